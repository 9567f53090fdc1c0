#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Files of the asset-bundle system. One that is missing gives a warning and nothing; failures to write throw IoError.
/// A file name is joined to the path, and throws ArgumentError if it would leave it.
namespace Tevo::Vaskor::FileHelper {

bool ValidateFile(const std::string& fullPath);

std::optional<std::string> ReadBytesFromFile(const std::string& path, std::string_view fileName = {});
std::optional<std::string> ReadTextFromFile(const std::string& path, std::string_view fileName = {});
std::optional<std::vector<std::string>> ReadLinesFromFile(const std::string& path, std::string_view fileName = {});

void WriteBytesOnFile(std::string_view bytes, const std::string& path, std::string_view fileName);
void WriteTextOnFile(std::string_view text, const std::string& path, std::string_view fileName);
/// Makes the folder and gives the full path.
std::string WriteCommon(const std::string& path, std::string_view fileName);

void DeleteFile(const std::string& path, std::string_view fileName = {});

}  // namespace Tevo::Vaskor::FileHelper
