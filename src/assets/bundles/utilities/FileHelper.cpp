/*
 * Reads, writes and deletes files given as a folder and a name, which Path::JoinInside joins
 * before the disk is touched. Reads and deletions ask ValidateFile first, so a missing file is an
 * ordinary case for them. Writes go through WriteCommon, which prepares the folder.
 */
#include "assets/bundles/utilities/FileHelper.h"

#include "assets/bundles/AbsLog.h"
#include "core/text/StringUtility.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"

namespace Tevo::Vaskor::FileHelper {

using Abs::LogLevels;

bool ValidateFile(const std::string& fullPath) {
  if (Files::Exists(fullPath)) return true;
  Abs::Log.LogWarningFormat(LogLevels::EchoLowPriority, "{0} does NOT exist !!", fullPath);
  return false;
}

std::optional<std::string> ReadBytesFromFile(const std::string& path, std::string_view fileName) {
  const std::string file = Path::JoinInside(path, fileName);
  return ValidateFile(file) ? std::optional(Files::ReadBytes(file)) : std::nullopt;
}

std::optional<std::string> ReadTextFromFile(const std::string& path, std::string_view fileName) {
  const std::string file = Path::JoinInside(path, fileName);
  return ValidateFile(file) ? std::optional(Files::ReadText(file)) : std::nullopt;
}

// A missing file gives nullopt, while an empty one gives a list, so callers can tell them apart.
std::optional<std::vector<std::string>> ReadLinesFromFile(const std::string& path, std::string_view fileName) {
  const std::optional<std::string> text = ReadTextFromFile(path, fileName);
  if (!text) return std::nullopt;
  std::vector<std::string> lines = Common::StringUtility::SplitStringOnNewlines(*text);
  // A text such as "a\nb\n" would otherwise give a third, empty line. Blank lines further up are
  // kept.
  if (!lines.empty() && lines.back().empty()) lines.pop_back();
  return lines;
}

void WriteBytesOnFile(std::string_view bytes, const std::string& path, std::string_view fileName) {
  Files::Write(WriteCommon(path, fileName), bytes);
}

void WriteTextOnFile(std::string_view text, const std::string& path, std::string_view fileName) {
  WriteBytesOnFile(text, path, fileName);
}

std::string WriteCommon(const std::string& path, std::string_view fileName) {
  // Joined before the folder is created, so a name that is refused throws without leaving a new
  // folder behind.
  const std::string file = Path::JoinInside(path, fileName);
  Folders::Create(path);
  Abs::Log.LogFormat(LogLevels::EchoLowPriority,
                     "<color=white>Writing</color> the given content to <color=white>{0}</color>.", file);
  return file;
}

void DeleteFile(const std::string& path, std::string_view fileName) {
  if (const std::string file = Path::JoinInside(path, fileName); ValidateFile(file)) Files::Delete(file);
}

}  // namespace Tevo::Vaskor::FileHelper
