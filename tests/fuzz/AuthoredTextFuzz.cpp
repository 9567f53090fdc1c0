// No authored text makes the packer throw or crash, and whatever it packs can be read again.
#include "app/GameTypes.h"
#include "json/AuthoredText.h"
#include "platform/console/Console.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/content/packing/Package.h"
#include "platform/loop/Engine.h"

using namespace Platform;

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const Engine engine;
  Tevo::RegisterGameTypes();
  Console::SetPrinter([](std::string_view, MessageType) {});
  const Package package({{"bundles/b/Fuzz.json", std::string(reinterpret_cast<const char*>(data), size)}},
                        Tevo::Components::Json::ReadAuthoredText);
  for (const auto& [path, file] : package.Files) BundleFile::Read(file);
  return 0;
}
