#pragma once

#include "log/ILogPlatform.h"
#include "platform/console/Console.h"

namespace Tevo::Components::Logging {

/// Filters by level and writes to the console, with the category's prefix. Categories use it until told otherwise.
class EngineLogPlatformLean : public ILogPlatform {
 public:
  /// Long texts are cut at line feeds into pieces of at most so many characters.
  static constexpr std::size_t PieceLength = 768;

  void LogFormat(const LogCategory& category, int level, const Object* context, std::string_view format,
                 LogArguments args) final;
  void LogWarningFormat(const LogCategory& category, int level, const Object* context, std::string_view format,
                        LogArguments args) final;
  void LogErrorFormat(const LogCategory& category, int level, const Object* context, std::string_view format,
                      LogArguments args) final;
  void LogException(const LogCategory& category, int level, const std::exception_ptr& exception) final;
  void LogLongString(const LogCategory& category, int level, std::string_view data) final;

 protected:
  /// The category whose message this thread is handing to the console right now, or null.
  static const LogCategory* WritingCategory();
};

}  // namespace Tevo::Components::Logging
