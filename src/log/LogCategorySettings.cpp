#include "log/LogCategorySettings.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Logging {

void LogCategorySettings::Describe(TypeBuilder<LogCategorySettings>& type) {
  type.Field("categoryText", &LogCategorySettings::categoryText);
  type.Field("categoryClassName", &LogCategorySettings::categoryClassName);
  type.Field("pauseOnError", &LogCategorySettings::pauseOnError);
  type.Field("pauseOnWarning", &LogCategorySettings::pauseOnWarning);
  type.Field("logLevel", &LogCategorySettings::logLevel);
  type.Field("hideStackLevel", &LogCategorySettings::hideStackLevel);
  type.Field("messagePrefix", &LogCategorySettings::messagePrefix);
  type.Field("hasInitializedMessagePrefix", &LogCategorySettings::hasInitializedMessagePrefix);
}

}  // namespace Tevo::Components::Logging
