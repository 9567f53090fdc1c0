#pragma once

#include <filesystem>
#include <string>

namespace Harness {

/// The checkout that this program was built from.
std::filesystem::path SourceFolder();
/// The build folder that this program lies in.
std::filesystem::path BuildFolder();

/// A fresh, empty folder that is deleted with this object.
class TemporaryFolder {
 public:
  TemporaryFolder();
  TemporaryFolder(const TemporaryFolder&) = delete;
  ~TemporaryFolder();

  const std::filesystem::path& Path() const { return _path; }
  /// Writes a file below the folder, with its parents, and returns its full path.
  std::string Write(const std::string& relativePath, const std::string& content) const;

 private:
  std::filesystem::path _path;
};

}  // namespace Harness
