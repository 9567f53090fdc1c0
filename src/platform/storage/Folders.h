#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Platform {

enum class SearchDepth { TopOnly, AllBelow };

/// Folders, from any thread. Failures are IoErrors that name the folder.
namespace Folders {

bool Exists(const std::string& path);
/// Makes every missing level.
void Create(const std::string& path);
/// The folder must be empty.
void Delete(const std::string& path);
/// Deletes everything in it too, but never follows a link out of it. False when there was no such folder.
bool DeleteRecursively(const std::string& path);
/// The target must not exist.
void Move(const std::string& source, const std::string& target);

// Listings give `path` joined with each entry whose name matches, sorted, so that every machine sees one order.
std::vector<std::string> ListFiles(const std::string& path, std::string_view pattern = "*",
                                   SearchDepth depth = SearchDepth::TopOnly);
std::vector<std::string> ListFolders(const std::string& path, std::string_view pattern = "*",
                                     SearchDepth depth = SearchDepth::TopOnly);
std::vector<std::string> ListEntries(const std::string& path, std::string_view pattern = "*",
                                     SearchDepth depth = SearchDepth::TopOnly);

std::string Working();
void SetWorking(const std::string& path);

}  // namespace Folders
}  // namespace Platform
