/*
 * Builds forward-slash paths below one parent path, and creates or deletes folders there.
 * GetStorageLocationDirectory checks the subdirectory with Path::StaysInside before joining it to
 * the parent, and both the create and the delete call get their directory from it.
 */
#include "core/files/PersistentDataPathUtility.h"

#include "core/files/FileUtility.h"
#include "platform/base/Errors.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Path.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Utilities::IO {

PersistentDataPathUtility::PersistentDataPathUtility() : _parentPath(AppFolders::Persistent()) {}

std::string PersistentDataPathUtility::GetStorageLocationDirectory(std::string_view subdirectory) const {
  if (!Path::StaysInside(subdirectory))
    throw ArgumentError(Format("The subdirectory must be a relative path. value={0}", subdirectory));
  return FileUtility::ConvertToPathWithForwardSlashes(Path::Join(_parentPath, subdirectory));
}

std::string PersistentDataPathUtility::CreateStorageLocation(std::string_view subdirectory,
                                                             std::string_view filename) const {
  const std::string directory = GetStorageLocationDirectory(subdirectory);
  // Both names are checked before the folder is made, so a refused filename leaves no new
  // directory behind.
  if (filename.empty() || !Path::StaysInside(filename))
    throw ArgumentError(Format("The filename must exist. value={0}", filename));
  Folders::Create(directory);
  return FileUtility::ConvertToPathWithForwardSlashes(Path::Join(directory, filename));
}

bool PersistentDataPathUtility::DeleteStorageLocation(std::string_view subdirectory) const {
  // Names of nothing but dots and slashes, such as "", "." or "./", could stand for the parent
  // itself, and the recursive delete would then empty it.
  if (subdirectory.find_first_not_of("./\\") == std::string_view::npos)
    throw ArgumentError(Format("The subdirectory must be named. value={0}", subdirectory));
  return Folders::DeleteRecursively(GetStorageLocationDirectory(subdirectory));
}

}  // namespace Tevo::Components::Utilities::IO
