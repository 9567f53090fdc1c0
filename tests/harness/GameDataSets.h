#pragma once

#include "harness/Folders.h"
#include "harness/LocalBackend.h"
#include "json/dom/JsonDict.h"
#include "platform/crypto/Digest.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"

namespace Harness {

inline constexpr const char* ClientSecret = "0123456789secretword";

/// The files of the shipped set, with the texts of some sections replaced, and a manifest that fits them. An empty text
/// takes its section out.
inline Backend::GameDataHost::Files ShippedSetWith(const std::map<std::string, std::string>& sections,
                                                   const std::string& version = "published") {
  using namespace Platform;
  const auto read = [](const std::string& file) { return Files::ReadText(BuildFolder() / "package/gamedata" / file); };
  const auto manifest = Tevo::Components::Json::JsonDict::Deserialize(read("manifest.json"));
  Backend::GameDataHost::Files files;
  manifest->GetDict("objects")->RemoveIf([&](const auto& entry) {
    const auto replaced = sections.find(entry.first);
    return replaced != sections.end() && replaced->second.empty();
  });
  for (const auto& [name, entry] : *manifest->GetDict("objects")) {
    const std::string file = *entry.AsDict()->GetString("filename");
    files[file] = sections.contains(name) ? sections.at(name) : read(file);
    entry.AsDict()->Set("key", Digest::Sha1Hex(files[file]));
  }
  manifest->Set("version", version);
  files["manifest.json"] = manifest->Serialize();
  return files;
}

/// The text "Settings/Servers" of a game whose every server is this one.
inline std::string ServerSettingsFor(const LocalBackend& backend) {
  return Tevo::Components::Json::JsonDict{
      {"PollSite", backend.PollUrl()},        {"ProductionUrl", backend.Url()},
      {"ManifestHost", backend.SecureHost()}, {"GamedataHost", backend.SecureHost()},
      {"ClientSecret", ClientSecret},         {"TrustedCertificate", backend.Certificate()}}
      .Serialize();
}

}  // namespace Harness
