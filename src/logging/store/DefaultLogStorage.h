#pragma once

#include <array>
#include <chrono>

#include "core/singletons/Singleton.h"
#include "logging/store/ILogStorage.h"
#include "logging/store/LogEvent.h"
#include "logging/store/MultiKeyDictionary.h"
#include "logging/store/ThreadedAlternatingReadWriteQueue.h"

namespace Tevo::Components::Logging {

/// Keeps the messages in memory, and drops them all whenever they outgrow the budget of the log settings. The thread
/// that first asks for it is the one that ticks.
class DefaultLogStorage final : public Singletons::Singleton<DefaultLogStorage>, public ILogStorage {
 public:
  /// What comes beyond this between two ticks is dropped, and the next tick says how much that was.
  static constexpr std::size_t MostWaitingEntries = 16'384;

  int NumberOfLogs() const override { return CountsOf(MessageType::Info).All; }
  int NumberOfLogsWarning() const override { return CountsOf(MessageType::Warning).All; }
  int NumberOfLogsError() const override { return CountsOf(MessageType::Error).All; }
  int NumberOfCollapsedLogs() const override { return CountsOf(MessageType::Info).Collapsed; }
  int NumberOfCollapsedLogsWarning() const override { return CountsOf(MessageType::Warning).Collapsed; }
  int NumberOfCollapsedLogsError() const override { return CountsOf(MessageType::Error).Collapsed; }

  float GcTotalMemoryMB() const override;
  float LogsMemUsageMB() const override { return _logsMemUsageMB; }
  float GraphMemUsageMB() const;
  float TotalMemUsageMB() const { return LogsMemUsageMB() + GraphMemUsageMB(); }
  float Fps() const { return _fps; }
  std::string FpsText() const override { return Format("{0:0.000}", _fps); }
  const std::string& LogDate() const override { return _logDate; }
  LogSettings& Settings() const;

  void AddLogEntry(std::shared_ptr<LogEntry> entry) override;
  void Tick() override;
  bool Clear() override;
  bool StoreLogs() override { return false; }

  Event<std::shared_ptr<LogEntry>>& OnLogAdded() override { return _onLogAdded; }
  Event<>& OnLogCleared() override { return _onLogCleared; }

  const Entries& GetLogs() const override { return _logs; }
  const Entries& GetCollapsedLogs() const override { return _collapsedLogs; }
  std::shared_ptr<LogEntry> GetCollapsedEntry(const LogEntry& selectedLog) const override;
  const Sample& GetSample(int sampleId) const override;
  int GetSampleCount() const override { return static_cast<int>(_samples.size()); }

 private:
  friend Singleton;
  DefaultLogStorage();

  struct Counts {
    int All = 0;
    int Collapsed = 0;
  };
  const Counts& CountsOf(MessageType type) const { return _counts[static_cast<int>(type)]; }

  void MeasureFrame();
  void StoreReadSide();
  void Store(const std::shared_ptr<LogEntry>& entry);
  void ShareTextsAndSample(LogEntry& entry);
  void Group(const std::shared_ptr<LogEntry>& entry);
  bool ClearLogs();

  ThreadedAlternatingReadWriteQueue<std::shared_ptr<LogEntry>> _threadedIncomingLogQueue{MostWaitingEntries};
  std::atomic<std::int64_t> _droppedCount = 0;

  Entries _logs;
  Entries _collapsedLogs;
  std::vector<Sample> _samples;
  // The keys of both point into the shared texts.
  Dictionary<std::string_view, SharedText> _cachedString;
  MultiKeyDictionary<std::string_view, std::string_view, std::shared_ptr<LogEntry>> _collapsedLogsLookup;
  std::array<Counts, 5> _counts;  // By message type.
  float _logsMemUsageMB = 0;

  LogEvent<std::shared_ptr<LogEntry>> _onLogAdded;
  LogEvent<> _onLogCleared;

  std::chrono::steady_clock::time_point _lastUpdate = std::chrono::steady_clock::now();
  float _fps = 0;
  /// Asking the allocator is slow, so it is asked at most once a tick, and only when somebody wants to know.
  mutable std::optional<float> _gcTotalMemoryMB;
  std::string _logDate;
};

}  // namespace Tevo::Components::Logging
