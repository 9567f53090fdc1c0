/*
 * Decodes any bytes as a picture and aborts if a non-empty one does not keep its bytes through
 * encoding as PNG and decoding again.
 */
#include <cstdlib>

#include "platform/rendering/Pixels.h"

using Platform::Pixels;

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* bytes, std::size_t size) {
  const std::optional<Pixels> picture = Pixels::Decode({reinterpret_cast<const char*>(bytes), size}, 256);
  if (!picture || picture->Bytes.empty()) return 0;
  const std::optional<Pixels> again = Pixels::Decode(picture->EncodePng());
  if (!again || again->Bytes != picture->Bytes) std::abort();
  return 0;
}
