#pragma once

#include <string>
#include <string_view>

namespace Platform {

/// The files shipped with the game, by their path below content/: "fonts/Title.ttf". Usable from any thread.
namespace PackagedFiles {

enum class Outcome { Read, Missing, Failed };

struct File {
  Outcome Result = Outcome::Missing;
  std::string Content;
  std::string Error;  ///< Says why it failed.

  explicit operator bool() const { return Result == Outcome::Read; }
};

/// The bytes of a file. A path that would leave the package fails.
File Read(std::string_view path);

/// As `Read`, without a leading byte-order mark.
File ReadText(std::string_view path);

bool Exists(std::string_view path);

/// The package's folder: `package/` beside the folder of the running program, unless another was set.
std::string Folder();

/// An empty text brings back the default.
void SetFolder(std::string folder);

}  // namespace PackagedFiles
}  // namespace Platform
