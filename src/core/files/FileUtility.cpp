#include "core/files/FileUtility.h"

#include "core/files/SystemFileSystemInfo.h"
#include "log/Log.h"
#include "platform/base/Errors.h"
#include "platform/storage/Path.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Utilities {
namespace FileUtility {
namespace {

std::string WithSystemSlashesIf(bool wanted, std::string_view path) {
  return wanted ? ConvertSlashesToSystemSeperatorChar(path) : std::string(path);
}

std::string PercentEscaped(std::string_view step) {
  constexpr std::string_view PlainSigns = "-._~!$&'()*+,;=:@";
  std::string escaped;
  for (const char byte : step) {
    const bool isPlain = IsAsciiLetter(byte) || IsAsciiDigit(byte) || PlainSigns.find(byte) != PlainSigns.npos;
    escaped += isPlain ? std::string(1, byte) : Format("%{0:X2}", static_cast<std::uint8_t>(byte));
  }
  return escaped;
}

std::string RelativeAddress(std::string_view baseDirectory, std::string_view target) {
  const std::vector<std::string> from = Split(baseDirectory, Path::Separator, EmptyPieces::Drop);
  std::vector<std::string> to = Split(Path::Full(target), Path::Separator, EmptyPieces::Drop);
  if (target.ends_with(Path::Separator) || to.empty()) to.emplace_back();

  // The last step of an address is a name in a directory, so it is never part of the common way.
  const auto [fromRest, toRest] = std::mismatch(from.begin(), from.end(), to.begin(), to.end() - 1);
  to.erase(to.begin(), toRest);
  to.insert(to.begin(), from.end() - fromRest, "..");
  return Join("/", to, PercentEscaped);
}

template <class Listing>
std::vector<std::string> ListOrLog(Listing list) {
  try {
    return list();
  } catch (const IoError& failure) {
    Log::Utilities.LogErrorFormat("{0}", failure);
    return {};
  }
}

}  // namespace

std::string ConvertToPathWithBackSlashes(std::string_view path) { return Replace(path, "/", "\\"); }

std::string ConvertToPathWithForwardSlashes(std::string_view path) { return Replace(path, "\\", "/"); }

std::string ConvertSlashesToSystemSeperatorChar(std::string_view path) { return std::string(path); }

bool IsLocalPath(std::string_view path) {
  const std::string address = ConvertToPathWithForwardSlashes(path);
  return !address.starts_with("http://") && !address.starts_with("https://") && !address.starts_with("ftp://");
}

std::string CombinePaths(std::string_view pathA, std::string_view pathB, bool fixSlashesToMatchSystem) {
  return WithSystemSlashesIf(fixSlashesToMatchSystem, Path::Join(pathA, pathB));
}

std::string ConvertAbsolutePathToAssetFolderRelativePath(std::string_view absolutePath, bool fixSlashesToMatchSystem) {
  if (absolutePath.empty()) return {};
  if (!Path::IsRooted(absolutePath))
    Log::Utilities.LogWarningFormat(
        "The parsed in path '{0}' is not rooted, a rooted path is expected for this convertion.", absolutePath);
  return WithSystemSlashesIf(fixSlashesToMatchSystem, RelativeAddress(Folders::Working(), absolutePath));
}

std::string ConvertAssetFolderRelativePathToAbsolutePath(std::string_view path, bool fixSlashesToMatchSystem) {
  if (path.empty()) return {};
  if (Path::IsRooted(path))
    Log::Utilities.LogWarningFormat("The parsed in path '{0}' is already rooted.", path);
  else if (!path.starts_with("Assets"))
    Log::Utilities.LogWarningFormat(
        "The parsed in path '{0}' does not start with 'Assets' which is expected for this path convertion.", path);
  return CombinePaths(Folders::Working(), path, fixSlashesToMatchSystem);
}

FileSequence::Iterator::Iterator(std::string directory, std::string pattern)
    : _pattern(std::move(pattern)), _directories{std::move(directory)} {
  ListUntilAFileIsFound();
}

FileSequence::Iterator& FileSequence::Iterator::operator++() {
  ++_nextFile;
  ListUntilAFileIsFound();
  return *this;
}

void FileSequence::Iterator::ListUntilAFileIsFound() {
  while (_nextFile == _files.size() && _nextDirectory < _directories.size()) {
    const std::string directory = _directories[_nextDirectory++];
    for (std::string& below : ListOrLog([&] { return Folders::ListFolders(directory); }))
      _directories.push_back(std::move(below));
    _files = ListOrLog([&] { return Folders::ListFiles(directory, _pattern); });
    _nextFile = 0;
  }
}

FileSequence GetFiles(std::string directoryPath, std::string fileSearchPattern) {
  return {std::move(directoryPath), std::move(fileSearchPattern)};
}

std::vector<std::shared_ptr<Base::WrappedSystem::IO::IFileInfo>> GetAllFilesInDirectoryRecursive(
    const std::string& path) {
  if (!Folders::Exists(path)) return {};
  auto files = SystemWrappers::IO::SystemDirectoryInfo(path).GetFiles("*.*", SearchDepth::AllBelow);
  std::erase_if(files, [](const auto& file) { return !file->Exists(); });
  return files;
}

void MoveDirectory(const std::string& path, const std::string& newPath) {
  if (!EqualsIgnoringCase(path, newPath)) return Folders::Move(path, newPath);
  // The stop on the way lies beside the directory: one rename, and no copy to another disk.
  const std::string stop = Path::Join(Path::Parent(path), Path::RandomName());
  Folders::Move(path, stop);
  try {
    Folders::Move(stop, newPath);
  } catch (const IoError&) {
    Folders::Move(stop, path);
    throw;
  }
}

}  // namespace FileUtility

std::string PathUtility::CombinePaths(const std::vector<std::string>& paths) {
  std::string combined;
  for (const std::string& path : paths) combined = Path::Join(combined, path);
  return combined;
}

}  // namespace Tevo::Components::Utilities
