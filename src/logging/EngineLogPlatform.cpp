#include "logging/EngineLogPlatform.h"

#include "log/Log.h"
#include "logging/store/ILogStorage.h"

namespace Tevo::Components::Logging {

EngineLogPlatform::EngineLogPlatform(ILogStorage& storage) : _storage(storage) {
  for (const LogCategory* category : Log::Categories())
    for (const std::string_view prefix : category->GetCallstackPrefixes()) _filterLookupRoot.Add(prefix, category);
  Console::SetHandler(
      Action<std::string_view, std::string_view, MessageType>(&storage, this, &EngineLogPlatform::CaptureLogThread));
}

void EngineLogPlatform::CaptureLogThread(std::string_view condition, std::string_view stacktrace, MessageType type) {
  const LogCategory* category = WritingCategory();
  if (!category) category = _filterLookupRoot.GetValueFromMultiple(stacktrace, '\n');
  if (!category) category = &Log::Default;
  _storage.AddLogEntry(std::make_shared<LogEntry>(condition, stacktrace, type, category->CategoryId));
}

}  // namespace Tevo::Components::Logging
