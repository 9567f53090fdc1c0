// Bytes are a bundle or a FormatError. Anybody can compute a hash, so they are also tried as the payload of a sound
// file, and all its entries are built.
#include "app/GameTypes.h"
#include "platform/console/Console.h"
#include "platform/content/building/ContentBuilder.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/loop/Engine.h"

using namespace Platform;

namespace {

void Build(BundleContents contents) {
  const Engine engine;
  Tevo::RegisterGameTypes();
  Console::SetPrinter([](std::string_view, MessageType) {});
  ContentLibrary library;
  ContentSource source(std::move(contents));
  ContentBuilder builder(library, ContentBuilder::Hooks::Skip);
  for (SourceEntry& entry : source.Entries()) builder.Obtain(entry);
  builder.Finish();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const std::string_view bytes(reinterpret_cast<const char*>(data), size);
  try {
    Build(bytes.starts_with("SUN") ? BundleFile::Read(bytes) : BundleFile::ReadPayload(bytes));
  } catch (const FormatError&) {
  }
  return 0;
}
