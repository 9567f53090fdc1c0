/*
 * Reads the shipped set from packaged files or text resources and gives out an object's text only
 * if its SHA-1 is the one asked for. ProvideManifest loads the manifest through the subclass's
 * PathOf and Read and keeps it. ProvideObject checks the request against that manifest, reads the
 * file and passes the text through IfHashIsRight. The two sources differ in that check: one
 * compares the object's own entry, the other the key of the whole set.
 */
#include "net/providers/BuiltinGamedata.h"

#include "net/records/ReportFailure.h"
#include "net/storage/Paths.h"
#include "platform/content/PackagedFiles.h"
#include "platform/content/Resources.h"
#include "platform/crypto/Digest.h"
#include "platform/tasks/Workers.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Quarn {
namespace {

// A missing file and a failed read both give `nullopt`, but only the failure is reported; callers
// log the absence in their own words.
std::optional<std::string> ReadPackagedText(const std::string& path, IWriteLog& logger) {
  PackagedFiles::File file = PackagedFiles::ReadText(path);
  if (file) return std::move(file.Content);
  if (file.Result == PackagedFiles::Outcome::Failed)
    ReportFailure(logger, std::make_exception_ptr(IoError(file.Error)));
  return std::nullopt;
}

Future<std::optional<std::string>> ReadPackagedTextOnWorker(const std::string& path, IWriteLog& logger) {
  // The path is copied into the job, but the logger is held by reference and must outlive the
  // read.
  return RunOnWorker([path, &logger] { return ReadPackagedText(path, logger); });
}

}  // namespace

FolderOfBuiltinGamedata::FolderOfBuiltinGamedata(const std::string& folder, IWriteLog* logger)
    : _folder(Paths::MakeSafePath(folder)), _logger(NullLogger::Unless(logger)) {}

const BuiltinGamedataManifest* FolderOfBuiltinGamedata::ProvideManifest() {
  // The flag is set before the load, so after a failed first call later ones return null without
  // reading or logging again. The pointer leads into this object and is valid no longer than it.
  if (std::exchange(_isLoaded, true)) return _manifest ? &*_manifest : nullptr;
  const std::string path = PathOf("manifest.json");
  const std::optional<std::string> text = Read(path);
  if (!text) {
    _logger.LogFormat(1, "No gamedata manifest available at {0}: {1}", Words().KindOfPath, path);
    return nullptr;
  }
  const std::optional<GamedataManifest> manifest = GamedataManifest::Parse(*text);
  if (!manifest) {
    _logger.LogErrorFormat("Gamedata manifest in {0} is invalid: {1}", Words().Place, path);
    return nullptr;
  }
  // The set's key is the hash of the manifest's text as it was read, so even a changed space makes
  // it another set. The raw text is kept because parsing and writing it again might not give the
  // same hash.
  _manifest = {{manifest->Game, Digest::Sha1Hex(*text)}, *manifest, *text};
  _logger.LogFormat(1, "Gamedata manifest loaded from {0}: {1}", Words().Place, path);
  _logger.LogFormat(2, "-- Identifier: {0}", _manifest->Identifier);
  return &*_manifest;
}

// Hashes the text as it was read, so a file whose line ends were converted in packaging is refused
// even if its manifest entry matches. The caller gets the same `nullopt` as for a missing object;
// the log tells them apart.
std::optional<std::string> FolderOfBuiltinGamedata::IfHashIsRight(const GamedataObjectIdentifier& object,
                                                                  std::string text) const {
  const std::string hash = Digest::Sha1Hex(text);
  _logger.LogFormat(2, "-- path: {0}", PathOf(object.File));
  _logger.LogFormat(2, "-- hash: {0}", hash);
  if (hash == object.Hash) return text;
  _logger.LogErrorFormat("Built-in gamedata object had wrong hash: {0} expected: {1} found: {2}", object.File,
                         object.Hash, hash);
  return std::nullopt;
}

// The object is taken by value, as it is still needed after the wait for the worker.
Task<std::optional<std::string>> StreamingAssetsBuiltinGamedataProvider::ProvideObject(
    GamedataObjectIdentifier object) {
  const BuiltinGamedataManifest* shipped = ProvideManifest();
  if (!shipped) co_return std::nullopt;
  const GemdataManifestObject* entry = shipped->Manifest.Objects.Find(object.Name);
  if (!entry) {
    _logger.LogFormat(1, "No gamedata object available in streaming assets manifest with name: {0}", object.Name);
    co_return std::nullopt;
  }
  // Compares the object and not the set. If a newer set asks for an object with the hash that
  // shipped, it is served from here; if the object has changed, the request ends before any file
  // is read.
  if (entry->Key != object.Hash) {
    _logger.LogFormat(
        1, "Built-in gamedata object in streaming assets manifest has wrong key: {0} expected: {1} found: {2}",
        object.Name, object.Hash, entry->Key);
    co_return std::nullopt;
  }
  const std::string path = PathOf(object.File);
  std::optional<std::string> text = co_await ReadPackagedTextOnWorker(path, _logger);
  if (!text) {
    _logger.LogFormat(1, "No gamedata object available at streaming asset path: {0} (filename was: {1})", path,
                      object.File);
    co_return std::nullopt;
  }
  _logger.LogFormat(2, "Loaded from streaming assets: {0}", object.File);
  co_return IfHashIsRight(object, std::move(*text));
}

std::string StreamingAssetsBuiltinGamedataProvider::PathOf(const std::string& filename) const {
  // Lowers the folder and the file name alike, so "Units.json" is looked for as "units.json".
  return ToLower(Paths::MakeSafePath({_folder, filename}));
}

std::optional<std::string> StreamingAssetsBuiltinGamedataProvider::Read(const std::string& path) const {
  return ReadPackagedText(path, _logger);
}

Task<std::optional<std::string>> ResourcesBuiltinGamedataProvider::ProvideObject(GamedataObjectIdentifier object) {
  const BuiltinGamedataManifest* shipped = ProvideManifest();
  // Another set gets nothing, even for an object that is the same in both. As this is no error, it
  // is not logged.
  if (!shipped || shipped->Identifier.Key != object.Set) co_return std::nullopt;
  const std::string path = PathOf(object.File);
  // Nothing is awaited here, so the read holds up the thread that runs the task, unlike the one
  // from streaming assets.
  std::optional<std::string> text = Read(path);
  if (!text) {
    _logger.LogFormat(1, "No gamedata object available at resource path: {0}  (filename was: {1})", path, object.File);
    co_return std::nullopt;
  }
  _logger.LogFormat(2, "Loaded Resource: {0}", object.File);
  co_return IfHashIsRight(object, std::move(*text));
}

std::string ResourcesBuiltinGamedataProvider::PathOf(const std::string& filename) const {
  // Resources are looked up without their extension: "manifest.json" becomes "manifest". Two files
  // that differ only in the extension would therefore share a path.
  return Paths::MakeSafePath({_folder, Paths::GetFilenameWithoutExtension(filename)});
}

std::optional<std::string> ResourcesBuiltinGamedataProvider::Read(const std::string& path) const {
  const std::optional<Resources::Text> resource = Resources::LoadText(path);
  return resource ? std::optional(resource->Content) : std::nullopt;
}

}  // namespace Tevo::Components::Quarn
