#pragma once

#include <vector>

#include "logging/store/LogEntry.h"
#include "platform/events/Event.h"

namespace Tevo::Components::Logging {

/// The captured console messages, for the log viewer. Only AddLogEntry is for other threads than the one that ticks.
class ILogStorage : public Listener {
 public:
  using Entries = std::vector<std::shared_ptr<LogEntry>>;

  virtual ~ILogStorage() = default;

  // Info messages, warnings and errors since the start or the last Clear; the collapsed ones count distinct messages.
  virtual int NumberOfLogs() const = 0;
  virtual int NumberOfLogsWarning() const = 0;
  virtual int NumberOfLogsError() const = 0;
  virtual int NumberOfCollapsedLogs() const = 0;
  virtual int NumberOfCollapsedLogsWarning() const = 0;
  virtual int NumberOfCollapsedLogsError() const = 0;

  /// What the whole program has allocated.
  virtual float GcTotalMemoryMB() const = 0;
  virtual float LogsMemUsageMB() const = 0;
  virtual std::string FpsText() const = 0;
  /// When the store was made.
  virtual const std::string& LogDate() const = 0;

  /// Queues an entry for the next tick.
  virtual void AddLogEntry(std::shared_ptr<LogEntry> entry) = 0;
  virtual void Tick() = 0;
  /// Also resets the counters. False when nothing was stored.
  virtual bool Clear() = 0;
  /// Keeps the entries beyond memory, if the store can.
  virtual bool StoreLogs() = 0;

  virtual Event<std::shared_ptr<LogEntry>>& OnLogAdded() = 0;
  virtual Event<>& OnLogCleared() = 0;

  // Oldest first. The lists change during a tick.
  virtual const Entries& GetLogs() const = 0;
  virtual const Entries& GetCollapsedLogs() const = 0;
  /// The first stored entry with the same text and stack. Throws KeyNotFoundError when there is none.
  virtual std::shared_ptr<LogEntry> GetCollapsedEntry(const LogEntry& selectedLog) const = 0;
  /// Throws OutOfRangeError outside the list.
  virtual const Sample& GetSample(int sampleId) const = 0;
  virtual int GetSampleCount() const = 0;
};

}  // namespace Tevo::Components::Logging
