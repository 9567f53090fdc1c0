#include "log/LogCategory.h"

#include <utility>

#include "log/EngineLogPlatformLean.h"
#include "log/LogCategorySettings.h"

namespace Tevo::Components::Logging {
namespace {

constinit std::mutex engineLock;
constinit std::shared_ptr<ILogPlatform> installedEngine;

/// Shared, so that a back end replaced meanwhile lives to the end of the call.
std::shared_ptr<ILogPlatform> EngineInUse() {
  static EngineLogPlatformLean plain;
  const auto installed = LogCategory::LogEngine();
  return installed ? installed : std::shared_ptr<ILogPlatform>(installed, &plain);
}

}  // namespace

std::shared_ptr<ILogPlatform> LogCategory::LogEngine() {
  const std::lock_guard lock(engineLock);
  return installedEngine;
}

void LogCategory::SetLogEngine(std::shared_ptr<ILogPlatform> engine) {
  const std::lock_guard lock(engineLock);
  installedEngine.swap(engine);
}

std::string LogCategory::MessagePrefix() const {
  const std::lock_guard lock(_prefixLock);
  return _messagePrefix ? *_messagePrefix : DefaultPrefix();
}

std::vector<std::string_view> LogCategory::GetCallstackPrefixes() const {
  std::vector<std::string_view> prefixes;
  for (const std::string_view prefix : _callstackPrefixes)
    if (!prefix.empty()) prefixes.push_back(prefix);
  return prefixes;
}

bool LogCategory::ApplySetting(LogCategorySettings& setting) {
  const bool isComplete = setting.categoryClassName == ClassName && setting.categoryText == CategoryText &&
                          setting.hasInitializedMessagePrefix;
  setting.categoryClassName = ClassName;
  setting.categoryText = CategoryText;
  if (!std::exchange(setting.hasInitializedMessagePrefix, true)) setting.messagePrefix = DefaultPrefix();

  _level = setting.logLevel;
  _hideStackLevel = setting.hideStackLevel;
  const std::lock_guard lock(_prefixLock);
  _messagePrefix = setting.messagePrefix.value_or("");
  return !isComplete;
}

void LogCategory::ResetSetting() {
  LogCategorySettings defaults;
  ApplySetting(defaults);
}

void LogCategory::LogFormatList(const Object* context, int level, std::string_view format, LogArguments args) {
  EngineInUse()->LogFormat(*this, level, context, format, args);
}

void LogCategory::LogWarningFormatList(const Object* context, int level, std::string_view format, LogArguments args) {
  EngineInUse()->LogWarningFormat(*this, level, context, format, args);
}

void LogCategory::LogErrorFormatList(const Object* context, int level, std::string_view format, LogArguments args) {
  EngineInUse()->LogErrorFormat(*this, level, context, format, args);
}

void LogCategory::LogLongString(LogLevel level, std::string_view data) {
  EngineInUse()->LogLongString(*this, level.Value, data);
}

void LogCategory::LogException(LogLevel level, const std::exception_ptr& exception) {
  EngineInUse()->LogException(*this, level.Value, exception);
}

}  // namespace Tevo::Components::Logging
