#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

namespace Tevo::Components::Quarn::Paths {

/// Control characters become "_", and backslashes "/".
std::string MakeSafePath(std::string_view path);
/// Joins the parts, one "/" apart.
std::string MakeSafePath(std::initializer_list<std::string_view> parts);
/// Both kinds of slash become "_" too.
std::string MakeSafeFilename(std::string_view name);
std::string GetDirectory(std::string_view filePath);
std::string GetFilenameWithoutExtension(std::string_view filePath);

}  // namespace Tevo::Components::Quarn::Paths
