#pragma once

#include <array>
#include <atomic>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

#include "log/IWriteLog.h"

namespace Tevo::Components::Logging {

/// One component's log level, and the prefix of its messages. It filters nothing itself: every call goes to the
/// installed back end.
class LogCategory final : public IWriteLog {
 public:
  constexpr LogCategory(int categoryId, std::string_view className, std::string_view text,
                        std::array<std::string_view, 2> callstackPrefixes = {})
      : CategoryId(categoryId), ClassName(className), CategoryText(text), _callstackPrefixes(callstackPrefixes) {}

  /// The back end of all categories. While none is installed they write plainly to the console.
  static std::shared_ptr<ILogPlatform> LogEngine();
  static void SetLogEngine(std::shared_ptr<ILogPlatform> engine);

  int Level() const override { return _level; }
  /// How many levels, counted down from `Level`, are written without a stack trace.
  int HideStackLevel() const { return _hideStackLevel; }
  std::string MessagePrefix() const;
  /// Console messages from elsewhere belong to this category when a line of their stack begins with one of these.
  std::vector<std::string_view> GetCallstackPrefixes() const;

  /// Takes over levels and prefix, after completing the record. True when that changed the record.
  bool ApplySetting(LogCategorySettings& setting);
  /// Back to how the program started.
  void ResetSetting();

  void LogFormatList(const Object* context, int level, std::string_view format, LogArguments args) override;
  void LogWarningFormatList(const Object* context, int level, std::string_view format, LogArguments args) override;
  void LogErrorFormatList(const Object* context, int level, std::string_view format, LogArguments args) override;
  void LogLongString(LogLevel level, std::string_view data) override;
  void LogException(const std::exception_ptr& exception) override { LogException(0, exception); }
  void LogException(LogLevel level, const std::exception_ptr& exception) override;

  const int CategoryId;
  const std::string_view ClassName;
  const std::string_view CategoryText;

 private:
  std::string DefaultPrefix() const { return std::string(CategoryText) + " - "; }

  const std::array<std::string_view, 2> _callstackPrefixes;
  std::atomic<int> _level = 0;
  std::atomic<int> _hideStackLevel = 0;
  mutable std::mutex _prefixLock;
  std::optional<std::string> _messagePrefix;
};

}  // namespace Tevo::Components::Logging
