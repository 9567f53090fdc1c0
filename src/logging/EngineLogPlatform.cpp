#include "logging/EngineLogPlatform.h"

#include "log/Log.h"
#include "logging/store/ILogStorage.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Logging {

EngineLogPlatform::EngineLogPlatform(ILogStorage& storage) : _storage(storage) {
  for (const LogCategory& category : Log::All)
    for (const std::string_view prefix : category.GetCallstackPrefixes()) _filterLookupRoot.Add(prefix, &category);
  Console::SetHandler(
      Action<std::string_view, std::string_view, MessageType>(&storage, this, &EngineLogPlatform::CaptureLogThread));
}

void EngineLogPlatform::CaptureLogThread(std::string_view condition, std::string_view stacktrace, MessageType type) {
  const LogCategory* category = WritingCategory();
  // A stack line begins with its namespaces, and some prefixes are that of a class: each name in the line is tried.
  if (!category)
    for (const std::string& line : Split(stacktrace, '\n'))
      if ((category = _filterLookupRoot.GetValueFromMultiple(line, '.'))) break;
  if (!category) category = &Log::Default;
  _storage.AddLogEntry(std::make_shared<LogEntry>(condition, stacktrace, type, category->CategoryId));
}

}  // namespace Tevo::Components::Logging
