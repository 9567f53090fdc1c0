#include "net/storage/PersistentStorage.h"

#include <algorithm>
#include <chrono>

#include "net/records/ReportFailure.h"
#include "net/storage/Paths.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"
#include "platform/text/Clock.h"

namespace Tevo::Components::Quarn {
namespace {

TimeSpan AgeOfFile(const std::string& path) {
  const std::chrono::duration<double> sinceEpoch = Files::Times(path).LastWrite.time_since_epoch();
  return std::max(Clock::UtcNow() - DateTime::UnixEpoch().AddSeconds(sinceEpoch.count()), TimeSpan());
}

}  // namespace

PersistentStorage::PersistentStorage(std::string directory, std::shared_ptr<const IEncrypter> encrypter,
                                     IWriteLog* logger, Encoding encoding)
    : _directory(std::move(directory)),
      _encrypter(encrypter ? std::move(encrypter) : std::make_shared<const NullEncrypter>()),
      _logger(NullLogger::Unless(logger)),
      _encoding(encoding) {}

std::string PersistentStorage::FilenameFromKey(const std::string& key) { return Paths::MakeSafeFilename(key); }

std::string PersistentStorage::FilepathFromKey(const std::string& directory, const std::string& key) {
  return Paths::MakeSafePath({directory, FilenameFromKey(key)});
}

std::optional<Stored> PersistentStorage::Fetch(const std::string& key) const {
  const std::string path = FilepathFromKey(_directory, key);
  if (!Files::Exists(path)) {
    _logger.LogFormat(2, "Fetched: {0} ({1}) -- File not found", key, path);
    return std::nullopt;
  }
  try {
    Stored stored{_encrypter->Decrypt(Files::ReadText(path)), AgeOfFile(path)};
    _logger.LogFormat(2, "Fetched: {0} ({1})", key, path);
    return stored;
  } catch (const std::exception&) {
    _logger.LogErrorFormat("Fetch error: {0} ({1})", key, path);
    ReportFailure(_logger, std::current_exception());
    return std::nullopt;
  }
}

bool PersistentStorage::Store(const std::string& key, const std::string& plain) {
  const std::string path = FilepathFromKey(_directory, key);
  try {
    Files::Write(path, _encrypter->Encrypt(plain),
                 {.ByteOrderMark = _encoding == Encoding::Utf8WithMark,
                  .Privacy = FilePrivacy::OwnerOnly,
                  .CreateFolders = true});
    _logger.LogFormat(2, "Stored: {0} ({1})", key, path);
    return true;
  } catch (const std::exception&) {
    _logger.LogErrorFormat("Store error: {0} ({1})", key, path);
    ReportFailure(_logger, std::current_exception());
    return false;
  }
}

bool PersistentStorage::Prune(const std::vector<std::string>& keysToKeep) {
  std::vector<std::string> kept;
  for (const std::string& key : keysToKeep) kept.push_back(FilenameFromKey(key));
  _logger.LogFormat(2, "Prune:");
  if (!Folders::Exists(_directory)) return true;
  std::string name;
  try {
    for (const std::string& path : Folders::ListFiles(_directory)) {
      name = Path::Name(path);
      const bool isKept = std::ranges::find(kept, name) != kept.end();
      _logger.LogFormat(2, isKept ? "-- keeping: {0}" : "-- pruning: {0}", path);
      if (!isKept) Files::Delete(path);
    }
    return true;
  } catch (const std::exception&) {
    _logger.LogErrorFormat("Prune error: {0}", name);
    ReportFailure(_logger, std::current_exception());
    return false;
  }
}

}  // namespace Tevo::Components::Quarn
