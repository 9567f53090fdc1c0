#include "json/settings/SettingsRecords.h"

#include "json/settings/SettingsParser.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Logging {

void LogFTPSettings::Describe(TypeBuilder<LogFTPSettings>& type) {
  type.Field("StoreLogsWithFtp", &LogFTPSettings::StoreLogsWithFtp);
  type.Field("StoreLogsFtpUri", &LogFTPSettings::StoreLogsFtpUri);
  type.Field("FtpBuffers", &LogFTPSettings::FtpBuffers);
  type.Field("Username", &LogFTPSettings::Username);
  type.Field("Password", &LogFTPSettings::Password);
}

void LogSettings::Describe(TypeBuilder<LogSettings>& type) {
  type.Field("MemoryBudget", &LogSettings::MemoryBudget);
  type.Field("Categories", &LogSettings::Categories);
  type.Field("LogsPathWin", &LogSettings::LogsPathWin, Settings::DebugSetting{});
  type.Field("Ftp", &LogSettings::Ftp, Settings::DebugSetting{});
  type.Field("ClearOnNewSceneLoaded", &LogSettings::ClearOnNewSceneLoaded);
}

int LogSettings::GetLogLevel(std::string_view categoryName) const {
  const LogCategorySettings* category = Categories.Find(categoryName);
  return category ? category->logLevel : 0;
}

}  // namespace Tevo::Components::Logging

namespace Tevo::Components::Settings {

void RuntimeSettings::Describe(TypeBuilder<RuntimeSettings>& type) {
  type.Field("IsFinalBuild", &RuntimeSettings::IsFinalBuild);
}

void ComponentsManagerSettings::Describe(TypeBuilder<ComponentsManagerSettings>& type) {
  type.Field("_componentZipPath", &ComponentsManagerSettings::_componentZipPath, DebugSetting{});
}

void LocalizationSettings::Describe(TypeBuilder<LocalizationSettings>& type) {
  type.Field("DefaultLanguage", &LocalizationSettings::DefaultLanguage);
  type.Field("PluralizationDelimiter", &LocalizationSettings::PluralizationDelimiter);
}

void TevoNetServiceTransportSettings::Describe(TypeBuilder<TevoNetServiceTransportSettings>& type) {
  type.Field("RetryLimit", &TevoNetServiceTransportSettings::RetryLimit);
  type.Field("ConnectionTimeoutSeconds", &TevoNetServiceTransportSettings::ConnectionTimeoutSeconds);
}

void UISettings::Describe(TypeBuilder<UISettings>& type) {
  type.Field("NewViewConfigTargetDirectory", &UISettings::NewViewConfigTargetDirectory);
  type.Field("NewTransitionConfigTargetDirectory", &UISettings::NewTransitionConfigTargetDirectory);
  type.Field("NewAnimatorTransitionTriggerTargetDirectory", &UISettings::NewAnimatorTransitionTriggerTargetDirectory);
  type.Field("SkinnedTemplateAssetSourceDirectory", &UISettings::SkinnedTemplateAssetSourceDirectory);
  type.Field("DefaultNavigationContextTargetDirectory", &UISettings::DefaultNavigationContextTargetDirectory);
}

void VisualStateMachineSettings::Describe(TypeBuilder<VisualStateMachineSettings>& type) {
  type.Field("DataPath", &VisualStateMachineSettings::DataPath);
}

}  // namespace Tevo::Components::Settings
