#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "net/records/ClientManifest.h"
#include "net/records/GamedataManifest.h"
#include "net/storage/Encrypters.h"
#include "platform/text/TimeSpan.h"

namespace Tevo::Components::Quarn {

struct Stored {
  /// `nullopt` when it could not be decrypted.
  std::optional<std::string> Data;
  TimeSpan Age;
};

/// Texts by key. Calls block and never throw; any thread may call.
class IStorage {
 public:
  virtual ~IStorage() = default;
  virtual std::optional<Stored> Fetch(const std::string& key) const = 0;
  virtual bool Store(const std::string& key, const std::string& plain) = 0;
  /// True when everything else has been deleted.
  virtual bool Prune(const std::vector<std::string>& keysToKeep) = 0;
};

namespace StorageKey {
inline std::string For(const ClientIdentifier& client) { return client.Hash(); }
inline std::string For(const GamedataIdentifier& set) { return set.Key; }
inline std::string For(const GamedataObjectIdentifier& object) { return object.Hash; }
}  // namespace StorageKey

/// One file for each key. Files are replaced in one step, and are the owner's alone: a client manifest holds the
/// secret.
class PersistentStorage final : public IStorage {
 public:
  enum class Encoding { Utf8WithMark, Utf8 };

  explicit PersistentStorage(std::string directory, std::shared_ptr<const IEncrypter> encrypter = nullptr,
                             IWriteLog* logger = nullptr, Encoding encoding = Encoding::Utf8WithMark);

  static std::string FilenameFromKey(const std::string& key);
  static std::string FilepathFromKey(const std::string& directory, const std::string& key);
  const std::string& Directory() const { return _directory; }

  std::optional<Stored> Fetch(const std::string& key) const override;
  bool Store(const std::string& key, const std::string& plain) override;
  /// Leaves subfolders alone. A missing folder counts as empty.
  bool Prune(const std::vector<std::string>& keysToKeep) override;

 private:
  const std::string _directory;
  const std::shared_ptr<const IEncrypter> _encrypter;
  IWriteLog& _logger;
  const Encoding _encoding;
};

}  // namespace Tevo::Components::Quarn
