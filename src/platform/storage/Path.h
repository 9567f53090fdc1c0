#pragma once

#include <string>
#include <string_view>

/// Paths as text. Nothing here touches the disk.
namespace Platform::Path {

constexpr char Separator = '/';

bool IsRooted(std::string_view path);
/// `second` when that is rooted or `first` is empty; `first` when `second` is empty; else both, one separator apart.
std::string Join(std::string_view first, std::string_view second);

/// Whether a name taken from data stays inside the folder it is joined to: not rooted, no ".." step, no NUL.
/// Backslashes count as separators here.
bool StaysInside(std::string_view relativePath);
/// Join for names taken from data; throws ArgumentError unless the result stays inside `root`.
std::string JoinInside(std::string_view root, std::string_view relativePath);

/// The last step: "b.json" of "a/b.json" and of "a/b.json/".
std::string Name(std::string_view path);
/// ".json" of "a/b.json"; empty when the name has no dot.
std::string Extension(std::string_view path);
/// All but the last step; empty for a bare name and for the root.
std::string Parent(std::string_view path);
/// Rooted, from the working folder if need be, without "." and ".." steps or a closing separator.
std::string Full(std::string_view path);

/// `*` stands for any run of characters, `?` for one; "*.*" matches every name.
bool MatchesPattern(std::string_view name, std::string_view pattern);
/// A name that no other file has.
std::string RandomName();

}  // namespace Platform::Path
