#pragma once

#include "json/settings/SettingsRecords.h"

namespace Tevo::Components::Settings {

class ISettingsProvider;

/// Each component's one settings record. The first access reads them all from the resources, so it belongs on the main
/// thread; from then on any thread may ask. A record lives as long as the engine, also when a reload has replaced it.
class StaticSettings {
 public:
  static ComponentsManagerSettings& ComponentsManager();
  static LocalizationSettings& Localization();
  static Logging::LogSettings& Log();
  static RuntimeSettings& Runtime();
  static TevoNetServiceTransportSettings& TevoNetServiceTransport();
  static UISettings& UI();
  static VisualStateMachineSettings& VisualStateMachine();
};

/// Fills StaticSettings from the texts "Settings/…".
class SettingsEngine {
 public:
  static void RegisterTypes();

  /// Only the first call reads.
  static void Load();
  /// Replaces every record by a newly read one.
  static void Reload();
  /// Null before the first load.
  static ISettingsProvider* GetSettingsProvider();
  static std::optional<std::string> ReadFileText(const std::string& filename);

  // The running game never changes its settings texts.
  static void Save();
  static void Backup() {}
  static void Restore() {}
};

}  // namespace Tevo::Components::Settings

namespace Tevo {
using Components::Settings::StaticSettings;
}
