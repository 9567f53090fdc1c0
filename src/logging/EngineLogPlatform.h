#pragma once

#include "log/EngineLogPlatformLean.h"
#include "logging/StringTreeLookup.h"

namespace Tevo::Components::Logging {

/// Writes as the lean back end does, and also hands every console message, from any thread and source, to the store.
class EngineLogPlatform final : public EngineLogPlatformLean {
 public:
  /// Becomes the console's handler for as long as the store lives, and must live as long.
  explicit EngineLogPlatform(ILogStorage& storage);

  /// A message belongs to the category that wrote it, or else to the first that claims a line of its stack.
  void CaptureLogThread(std::string_view condition, std::string_view stacktrace, MessageType type);

 private:
  ILogStorage& _storage;
  StringTreeLookup<const LogCategory> _filterLookupRoot;
};

}  // namespace Tevo::Components::Logging
