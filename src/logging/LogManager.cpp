#include "logging/LogManager.h"

#include "json/settings/StaticSettings.h"
#include "log/Log.h"
#include "logging/EngineLogPlatform.h"
#include "logging/store/DefaultLogStorage.h"
#include "platform/console/CrashReports.h"

namespace Tevo::Components::Logging {
namespace {

/// Every record under each name that it goes by; a later one wins.
Dictionary<std::string, LogCategorySettings> IndexByNames(const LogSettings& settings) {
  Dictionary<std::string, LogCategorySettings> index;
  for (const auto& [key, record] : settings.Categories) {
    index[record.categoryClassName.value_or(key)] = record;
    index[record.categoryText.value_or(key)] = record;
  }
  return index;
}

/// Empties the store's queue in every frame, whatever scene is loaded, long before it is full.
struct LogTicker : Module {
  void RunPhase(FramePhase phase) override {
    if (phase == FramePhase::Input) LogManager::Instance().Tick();
  }
};

}  // namespace

void LogManager::Initialize() {
  // The back end goes first, so that the store also gets what reading the settings has to say.
  _logStorage = &DefaultLogStorage::Instance();
  if (!LogCategory::LogEngine()) {
    _ownPlatform = std::make_shared<EngineLogPlatform>(*_logStorage);
    LogCategory::SetLogEngine(_ownPlatform);
  }
  SetSettings(StaticSettings::Log());
  _settings->Changed.Add(this, &LogManager::OnLogSettingsChanged);
  ModuleOf<LogTicker>();
}

LogManager::~LogManager() {
  if (_ownPlatform) Console::SetHandler(nullptr);
  if (LogCategory::LogEngine() == _ownPlatform) LogCategory::SetLogEngine(nullptr);
  for (LogCategory& category : Categories()) category.ResetSetting();
}

void LogManager::SetSettings(LogSettings& settings) {
  const std::lock_guard lock(_lockObject);
  if (&settings == _settings) return;
  if (_settings) _settings->Changed.Remove(this, &LogManager::OnLogSettingsChanged);
  _settings = &settings;
  UpdateCategorySettings();
}

std::span<LogCategory> LogManager::Categories() const { return Log::All; }

std::string_view LogManager::GetCategoryText(int id) const {
  if (id < 0 || id >= GetCategoriesCount()) throw OutOfRangeError(Format("There is no log category {0}.", id));
  return Categories()[id].CategoryText;
}

void LogManager::Tick() { _logStorage->Tick(); }

void LogManager::NotifyEntry(const LogEntry& entry) {
  if (_isForwardingToCrashReports) CrashReports::LogLine(*entry.Condition);
}

void LogManager::LogLongString(LogCategory& category, int level, std::string_view data) {
  category.LogLongString(level, data);
}

void LogManager::UpdateCategorySettings() {
  if (TryApplyByText() || !RebuildCategorySettings()) return;
  if (_settings->Changed.ListenerCount() > 0)
    _settings->Changed.Raise();
  else
    OnLogSettingsChanged();
}

/// The usual case: the settings hold just our categories, each under its text.
bool LogManager::TryApplyByText() {
  if (_settings->Categories.size() != Categories().size()) return false;
  for (LogCategory& category : Categories()) {
    LogCategorySettings* record = _settings->Categories.Find(category.CategoryText);
    if (!record) return false;
    category.ApplySetting(*record);
  }
  return true;
}

/// Leaves one complete record for each category, under its text. True when one was missing or incomplete.
bool LogManager::RebuildCategorySettings() {
  const auto index = IndexByNames(*_settings);
  _settings->Categories.Clear();
  bool hasChanged = false;
  for (LogCategory& category : Categories()) {
    LogCategorySettings record = index.ValueOr(category.CategoryText, index.ValueOr(category.ClassName));
    hasChanged |= category.ApplySetting(record);
    _settings->Categories[category.CategoryText] = std::move(record);
  }
  return hasChanged;
}

void LogManager::OnLogSettingsChanged() {
  UpdateCategorySettings();
  Components::Settings::SettingsEngine::Save();
}

}  // namespace Tevo::Components::Logging
