#pragma once

#include <mutex>
#include <span>
#include <string>

#include "core/singletons/Singleton.h"
#include "log/fwd.h"
#include "logging/fwd.h"
#include "platform/events/Action.h"

namespace Tevo::Components::Logging {

/// Gives the categories their settings, and starts the capture of console messages into the store. Start-up asks for
/// its instance on the main thread; until then the categories write plainly, at level 0.
class LogManager final : public Singletons::Singleton<LogManager>, public Listener {
 public:
  ~LogManager() override;

  LogSettings& Settings() const { return *_settings; }
  /// Applies another record, which must live as long as it is in use. Only the first record's `Changed` is listened to.
  void SetSettings(LogSettings& settings);

  std::span<LogCategory> Categories() const;
  int GetCategoriesCount() const { return static_cast<int>(Categories().size()); }
  /// Throws OutOfRangeError for an id that no category has.
  std::string_view GetCategoryText(int id) const;

  ILogStorage& LogStorage() const { return *_logStorage; }
  /// Takes the captured messages into the store. Every frame begins with it; main thread only.
  void Tick();
  /// Called by the store for every entry, before it is kept.
  void NotifyEntry(const LogEntry& entry);

  [[deprecated("Ask the category itself.")]] static void LogLongString(LogCategory& category, int level,
                                                                       std::string_view data);

  /// Whether the captured messages also go to the log of the crash reports.
  void ForwardToCrashReports(bool isForwarding) { _isForwardingToCrashReports = isForwarding; }

  // Free texts that the log viewer shows.
  std::string UserData;
  std::string CurrentScene;

 private:
  friend Singleton;
  LogManager() = default;

  void Initialize() override;
  void UpdateCategorySettings();
  bool TryApplyByText();
  bool RebuildCategorySettings();
  void OnLogSettingsChanged();

  std::mutex _lockObject;
  LogSettings* _settings = nullptr;
  ILogStorage* _logStorage = nullptr;
  bool _isForwardingToCrashReports = false;
  /// Null when somebody had installed another back end.
  std::shared_ptr<ILogPlatform> _ownPlatform;
};

}  // namespace Tevo::Components::Logging
