/*
 * Feeds the same raw bytes to the Base64, gzip, inflate and preferences readers, and aborts when a
 * result outgrows its bound or preferences change in a round trip. Unpacking must end in an Error
 * or a result within Limit.
 */
#include <cstdlib>

#include "platform/crypto/Compression.h"
#include "platform/crypto/Encoding.h"
#include "platform/storage/PreferencesText.h"

using namespace Platform;

namespace {

constexpr std::size_t Limit = 1 << 16;

void Require(bool holds) {
  if (!holds) std::abort();
}

/// A reader may refuse its input, but only with one of our own errors.
template <class Read>
void Try(Read read) {
  try {
    read();
  } catch (const Error&) {
  }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const std::string_view bytes(reinterpret_cast<const char*>(data), size);
  Try([&] { Require(FromBase64(bytes).size() <= size); });
  Try([&] { Require(Compression::GUnzip(bytes, Limit).size() <= Limit); });
  Try([&] { Require(Compression::Inflate(bytes, Limit).size() <= Limit); });

  Preferences::Values read, readAgain;
  Preferences::ReadText(bytes, read);
  const std::string text = Preferences::ToText(read);
  // The first read's result is ignored, since the input may be garbage. Text that ToText wrote
  // itself must give 0 and come out identical.
  Require(Preferences::ReadText(text, readAgain) == 0 && Preferences::ToText(readAgain) == text);
  return 0;
}
