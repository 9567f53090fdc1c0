#pragma once

#include <memory>
#include <string>

#include "logging/fwd.h"
#include "platform/console/Console.h"
#include "platform/text/Unicode.h"

namespace Tevo::Components::Logging {

/// Equal texts in the store are one object.
using SharedText = std::shared_ptr<const std::string>;

/// One console message.
struct LogEntry {
  LogEntry(std::string_view condition, std::string_view stacktrace, MessageType type, int categoryId)
      : EntryType(type),
        Condition(std::make_shared<const std::string>(condition)),
        Stacktrace(std::make_shared<const std::string>(stacktrace)),
        CategoryId(categoryId) {}

  /// In bytes, as the budget counts them: two for each character, and none for the texts of a duplicate.
  float GetMemoryUsage() const {
    const std::size_t characters = WasDuplicate ? 0 : Utf16Length(*Condition) + Utf16Length(*Stacktrace);
    return static_cast<float>(3 * sizeof(void*) + 30 + 2 * characters);
  }
  std::shared_ptr<LogEntry> CreateCopy() const { return std::make_shared<LogEntry>(*this); }

  /// Grows on the first entry of a group of identical messages.
  int Count = 1;
  MessageType EntryType;
  SharedText Condition;
  SharedText Stacktrace;
  int SampleId = 0;
  int CategoryId;
  /// The same text with the same stack was stored before.
  bool WasDuplicate = false;
};

/// Frame rate and memory at the time a message was stored.
struct Sample {
  /// What one counts against the budget, in bytes.
  static constexpr int MemSize() { return 13; }

  float time = 0;
  std::uint8_t loadedScene = 0;
  /// In MB.
  float memory = 0;
  float fps = 0;
  std::string fpsText;
};

}  // namespace Tevo::Components::Logging
