#include "net/storage/Paths.h"

#include "platform/fwd.h"
#include "platform/storage/Path.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Quarn::Paths {

std::string MakeSafePath(std::string_view path) {
  std::string safe(path);
  for (char& letter : safe) {
    if (static_cast<unsigned char>(letter) < ' ') letter = '_';
    if (letter == '\\') letter = '/';
  }
  return safe;
}

std::string MakeSafePath(std::initializer_list<std::string_view> parts) {
  constexpr std::string_view slashes = "/\\";
  std::string path;
  for (const std::string_view& part : parts) {
    const bool isFirst = &part == parts.begin();
    if (!isFirst) path += '/';
    path += MakeSafePath(isFirst ? TrimEnd(part, slashes) : Trim(part, slashes));
  }
  return path;
}

std::string MakeSafeFilename(std::string_view name) { return Replace(MakeSafePath(name), "/", "_"); }

std::string GetDirectory(std::string_view filePath) { return Path::Parent(filePath); }

std::string GetFilenameWithoutExtension(std::string_view filePath) {
  const std::string name = Path::Name(filePath);
  return name.substr(0, name.rfind('.'));
}

}  // namespace Tevo::Components::Quarn::Paths
