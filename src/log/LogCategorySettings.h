#pragma once

#include <optional>
#include <string>

#include "log/fwd.h"

namespace Tevo::Components::Logging {

/// One category's entry in the log settings. The members are spelt as the keys of the settings text.
struct LogCategorySettings {
  static void Describe(TypeBuilder<LogCategorySettings>& type);

  std::optional<std::string> categoryText;
  std::optional<std::string> categoryClassName;
  bool pauseOnError = false;
  bool pauseOnWarning = false;
  int logLevel = 0;
  int hideStackLevel = 0;
  std::optional<std::string> messagePrefix;
  bool hasInitializedMessagePrefix = false;
};

}  // namespace Tevo::Components::Logging
