/*
 * Keeps bundle files in a folder for each bundle, with the version's hash as the file name. No
 * index is kept: looking up, listing and removing all work from these paths, so the folder alone
 * is the state.
 */
#include "platform/content/bundles/BundleCache.h"

#include "platform/content/bundles/BundleFile.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"

namespace Platform {

bool BundleCache::Contains(const std::string& bundle, Hash128 version) const {
  return Files::Exists(PathOf(bundle, version));
}

std::string BundleCache::PathOf(const std::string& bundle, Hash128 version) const {
  return Path::Full(Path::Join(Path::JoinInside(_folder, bundle), version.ToString()));
}

std::vector<Hash128> BundleCache::VersionsOf(const std::string& bundle) const {
  const std::string folder = Path::JoinInside(_folder, bundle);
  std::vector<Hash128> versions;
  if (!Folders::Exists(folder)) return versions;
  for (const std::string& file : Folders::ListFiles(folder)) {
    // A file whose name is not a valid hash is no version and is passed over.
    if (const Hash128 version = Hash128::Parse(Path::Name(file)); version.IsValid()) versions.push_back(version);
  }
  return versions;
}

void BundleCache::Store(const std::string& bundle, Hash128 version, std::string_view file) const {
  // The contents are dropped; the call is there to throw before anything is written.
  BundleFile::Read(file, version);
  // The path comes from the file's own hash, because a zero `version` is not compared with it.
  Files::Write(PathOf(bundle, BundleFile::HashOf(file)), file, {.CreateFolders = true});
}

void BundleCache::Remove(const std::string& bundle, Hash128 version) const try {
  Files::Delete(PathOf(bundle, version));
} catch (const IoError&) {
}

void BundleCache::RemoveOtherVersions(const std::string& bundle, Hash128 kept) const {
  for (const Hash128 version : VersionsOf(bundle)) {
    if (version != kept) Remove(bundle, version);
  }
}

}  // namespace Platform
