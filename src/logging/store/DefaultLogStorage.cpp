#include "logging/store/DefaultLogStorage.h"

#include "json/settings/SettingsRecords.h"
#include "log/Log.h"
#include "logging/LogManager.h"
#include "platform/device/Memory.h"
#include "platform/text/Clock.h"

namespace Tevo::Components::Logging {
namespace {

constexpr float MegabytesPerByte = 1.0f / 1024 / 1024;
constexpr std::size_t ExpectedSampleCount = 216'000;

}  // namespace

DefaultLogStorage::DefaultLogStorage() : _logDate(Clock::Now().ToString()) {
  _samples.reserve(ExpectedSampleCount);
  _threadedIncomingLogQueue.SetReadThread(std::this_thread::get_id());
}

LogSettings& DefaultLogStorage::Settings() const { return LogManager::Instance().Settings(); }

float DefaultLogStorage::GcTotalMemoryMB() const {
  if (!_gcTotalMemoryMB) _gcTotalMemoryMB = Memory::BytesInUse() * MegabytesPerByte;
  return *_gcTotalMemoryMB;
}

float DefaultLogStorage::GraphMemUsageMB() const { return Sample::MemSize() * _samples.size() * MegabytesPerByte; }

void DefaultLogStorage::AddLogEntry(std::shared_ptr<LogEntry> entry) {
  if (!_threadedIncomingLogQueue.Enqueue(std::move(entry))) ++_droppedCount;
}

void DefaultLogStorage::Tick() {
  MeasureFrame();
  StoreReadSide();  // What the last tick left behind when it failed.
  _threadedIncomingLogQueue.SwapQueues();
  StoreReadSide();
  if (const std::int64_t dropped = _droppedCount.exchange(0))
    Log::LogSystem.LogWarningFormat("{0} messages were not stored, because too many were waiting.", dropped);
}

void DefaultLogStorage::MeasureFrame() {
  const auto now = std::chrono::steady_clock::now();
  const std::chrono::duration<double> frame = now - std::exchange(_lastUpdate, now);
  if (frame.count() > 0) _fps = static_cast<float>(1 / frame.count());
  _gcTotalMemoryMB.reset();
}

void DefaultLogStorage::StoreReadSide() {
  while (const auto entry = _threadedIncomingLogQueue.TryDequeue()) Store(*entry);
}

void DefaultLogStorage::Store(const std::shared_ptr<LogEntry>& entry) {
  LogManager::Instance().NotifyEntry(*entry);
  ShareTextsAndSample(*entry);
  const float usage = entry->GetMemoryUsage() * MegabytesPerByte;
  _logsMemUsageMB += usage;
  if (const float budget = Settings().MemoryBudget; TotalMemUsageMB() > budget) {
    StoreLogs();
    ClearLogs();
    _logsMemUsageMB = usage;
    ShareTextsAndSample(*entry);
    Log::Default.LogFormat("Memory Usage Reached {0} mb so the log was cleared", budget);
  }
  Group(entry);
  _logs.push_back(entry);
  _onLogAdded.RaiseGuarded(entry);
}

void DefaultLogStorage::ShareTextsAndSample(LogEntry& entry) {
  for (SharedText* text : {&entry.Condition, &entry.Stacktrace})
    if (!_cachedString.TryAdd(**text, *text)) *text = _cachedString.At(**text);
  entry.SampleId = GetSampleCount();
  _samples.push_back({.memory = GcTotalMemoryMB(), .fps = _fps, .fpsText = FpsText()});
}

void DefaultLogStorage::Group(const std::shared_ptr<LogEntry>& entry) {
  Counts& counts = _counts.at(static_cast<int>(entry->EntryType));
  ++counts.All;
  std::shared_ptr<LogEntry>& first = _collapsedLogsLookup[*entry->Condition][*entry->Stacktrace];
  entry->WasDuplicate = first != nullptr;
  if (first) {
    ++first->Count;
  } else {
    first = _collapsedLogs.emplace_back(entry);
    ++counts.Collapsed;
  }
}

bool DefaultLogStorage::Clear() {
  _counts = {};
  return ClearLogs();
}

bool DefaultLogStorage::ClearLogs() {
  if (_logs.empty()) return false;
  _logs.clear();
  _collapsedLogs.clear();
  _collapsedLogsLookup.Clear();
  _samples.clear();
  _cachedString.Clear();
  _logsMemUsageMB = 0;
  _onLogCleared.RaiseGuarded();
  Memory::Reclaim();
  return true;
}

std::shared_ptr<LogEntry> DefaultLogStorage::GetCollapsedEntry(const LogEntry& selectedLog) const {
  return _collapsedLogsLookup.At(*selectedLog.Condition).At(*selectedLog.Stacktrace);
}

const Sample& DefaultLogStorage::GetSample(int sampleId) const {
  if (sampleId < 0 || sampleId >= GetSampleCount()) throw OutOfRangeError(Format("There is no sample {0}.", sampleId));
  return _samples[sampleId];
}

}  // namespace Tevo::Components::Logging
