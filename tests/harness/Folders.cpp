/*
 * Derives the build and source folders from the running program's path, and provides a scratch
 * folder that is deleted along with its object.
 */
#include "harness/Folders.h"

#include <cstdlib>
#include <fstream>

namespace Harness {

namespace fs = std::filesystem;

// Found at run time, not compiled in: object files are shared between checkouts.
fs::path BuildFolder() { return fs::read_symlink("/proc/self/exe").parent_path().parent_path(); }

// The build folder must lie two levels below the sources: /src/out/debug/bin/test gives
// /src/out/debug, then /src.
fs::path SourceFolder() { return BuildFolder().parent_path().parent_path(); }

TemporaryFolder::TemporaryFolder() {
  std::string pattern = fs::temp_directory_path() / "sundash-XXXXXX";
  // mkdtemp replaces the X's in place, so the pattern then holds the real name.
  if (!mkdtemp(pattern.data())) throw std::runtime_error("Cannot create " + pattern);
  _path = pattern;
}

TemporaryFolder::~TemporaryFolder() {
  // With an error code, a failed deletion does not throw from the destructor.
  std::error_code ignored;
  fs::remove_all(_path, ignored);
}

std::string TemporaryFolder::Write(const std::string& relativePath, const std::string& content) const {
  const fs::path path = _path / relativePath;
  fs::create_directories(path.parent_path());
  std::ofstream(path, std::ios::binary) << content;
  return path;
}

}  // namespace Harness
