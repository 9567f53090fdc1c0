// Any text is either refused, or gives a manifest whose names stay inside their folder and their address.
#include <cstdlib>

#include "net/gamedata/GamedataTypes.h"
#include "net/providers/Downloader.h"
#include "net/storage/PersistentStorage.h"
#include "platform/console/Console.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace Tevo::Quarn;
  Tevo::RegisterGamedataTypes();
  Platform::Console::SetPrinter([](std::string_view, Platform::MessageType) {});
  const std::string_view text(reinterpret_cast<const char*>(data), size);
  // The result is ignored: it just has to cope with any text.
  AES256Encrypter::EncryptionKey::Decode(text);
  // A manifest that was accepted must still be accepted after being written out.
  if (const auto client = ClientManifest::Parse(text))
    if (!ClientManifest::Parse(client->ToString())) std::abort();
  if (const auto set = GamedataManifest::Parse(text)) {
    for (const GamedataObjectIdentifier& object : GamedataObjectIdentifier::FromManifest({set->Game, "key"}, *set)) {
      // Game, set and file all stem from the text. A raw question mark, hash, space or line break
      // among them would change what is requested, so they must not appear in the address.
      const std::string address = DownloadURL::ForGamedataObject("host", object.Game, object.Set, object.File);
      if (!address.starts_with("https://host/v1.0/") || address.find_first_of("?# \r\n") != address.npos) std::abort();
      // A slash would turn the name into a path that leads out of the storage folder.
      if (PersistentStorage::FilenameFromKey(StorageKey::For(object)).find('/') != std::string::npos) std::abort();
    }
  }
  return 0;
}
