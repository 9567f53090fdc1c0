#pragma once

#include <string>
#include <vector>

#include "log/LogCategorySettings.h"
#include "platform/base/Dictionary.h"
#include "platform/events/Event.h"

// One record for each component. The names of the members are the keys of the texts in content/resources/Settings.

namespace Tevo::Components::Logging {

/// Where logs would be uploaded to. No server or account is built in.
struct LogFTPSettings {
  static void Describe(TypeBuilder<LogFTPSettings>& type);

  bool StoreLogsWithFtp = true;
  /// With {0} for the log folder and {1} for the user id.
  std::string StoreLogsFtpUri;
  int FtpBuffers = 3;
  std::optional<std::string> Username;
  std::optional<std::string> Password;
};

struct LogSettings {
  static void Describe(TypeBuilder<LogSettings>& type);

  bool HasLogLevel(std::string_view categoryName) const { return Categories.ContainsKey(categoryName); }
  /// 0 for a category that has no entry.
  int GetLogLevel(std::string_view categoryName) const;

  /// Of the log store, in MB.
  float MemoryBudget = 0.1f;
  /// By category text.
  Dictionary<std::string, LogCategorySettings> Categories;
  std::string LogsPathWin;
  LogFTPSettings Ftp;
  /// Raise it after changing the record, to have the log manager apply it.
  Event<> Changed;
  bool ClearOnNewSceneLoaded = false;
};

}  // namespace Tevo::Components::Logging

namespace Tevo::Components::Settings {

struct RuntimeSettings {
  static void Describe(TypeBuilder<RuntimeSettings>& type);

  /// A release or release candidate.
  bool IsFinalBuild = false;
};

struct ComponentsManagerSettings {
  static void Describe(TypeBuilder<ComponentsManagerSettings>& type);

  std::vector<std::string> _componentZipPath;
};

struct LocalizationSettings {
  static void Describe(TypeBuilder<LocalizationSettings>& type);

  std::string DefaultLanguage = "en";
  /// Only its first character is used.
  std::string PluralizationDelimiter = ";";
};

struct TevoNetServiceTransportSettings {
  static void Describe(TypeBuilder<TevoNetServiceTransportSettings>& type);

  /// Further attempts after the first has failed.
  int RetryLimit = 3;
  /// Counts while nothing has been downloaded; below 1 there is none.
  int ConnectionTimeoutSeconds = 10;
};

/// Where tools put new assets of the interface.
struct UISettings {
  static void Describe(TypeBuilder<UISettings>& type);

  std::string NewViewConfigTargetDirectory = "Assets/Art/UI/ViewConfigs/";
  std::string NewTransitionConfigTargetDirectory = "Assets/Art/UI/TransitionConfigs/";
  std::string NewAnimatorTransitionTriggerTargetDirectory =
      "Assets/Art/UI/TransitionConfigs/AnimatorTransitionTriggers/";
  std::string SkinnedTemplateAssetSourceDirectory = "Assets/Art/UI/SkinnedTemplates/";
  std::string DefaultNavigationContextTargetDirectory = "Assets/";
};

struct VisualStateMachineSettings {
  static void Describe(TypeBuilder<VisualStateMachineSettings>& type);

  std::string DataPath = "Resources/VisualStateMachine";
};

}  // namespace Tevo::Components::Settings
