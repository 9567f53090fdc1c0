#include "json/settings/StaticSettings.h"

#include <mutex>

#include "json/JsonAttributes.h"
#include "json/settings/SettingsParser.h"
#include "platform/console/Console.h"
#include "platform/content/Resources.h"
#include "platform/loop/Module.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Settings {
namespace {

constexpr const char* RootResourceName = "TevoSettings";
constexpr const char* ResourceLoadPath = "Settings/{0}";

/// The records, and where each is read from.
struct SettingsRoot {
  static void Describe(TypeBuilder<SettingsRoot>& type) {
    using Json::SerializeFile;
    type.Field("ComponentsManager", &SettingsRoot::ComponentsManager, SerializeFile{"ComponentsManager"},
               DebugSetting{});
    type.Field("Localization", &SettingsRoot::Localization, SerializeFile{"Localization"});
    type.Field("Log", &SettingsRoot::Log, SerializeFile{"LogSettings"});
    type.Field("Runtime", &SettingsRoot::Runtime);
    type.Field("TevoNetServiceTransport", &SettingsRoot::TevoNetServiceTransport);
    type.Field("UI", &SettingsRoot::UI, SerializeFile{"UISettings"});
    type.Field("VisualStateMachine", &SettingsRoot::VisualStateMachine, SerializeFile{"VisualStateMachine"});
  }

  std::shared_ptr<ComponentsManagerSettings> ComponentsManager = std::make_shared<ComponentsManagerSettings>();
  std::shared_ptr<LocalizationSettings> Localization;
  std::shared_ptr<Logging::LogSettings> Log;
  std::shared_ptr<RuntimeSettings> Runtime;
  std::shared_ptr<TevoNetServiceTransportSettings> TevoNetServiceTransport;
  std::shared_ptr<UISettings> UI;
  std::shared_ptr<VisualStateMachineSettings> VisualStateMachine;
};

class LoadedSettings : public Module {
 public:
  template <class T>
  T& Get(std::shared_ptr<T> SettingsRoot::*record) {
    const std::lock_guard lock(_loadLock);
    if (_providers.empty()) Read();
    return *(_root.*record);
  }

  void Reload() {
    const std::lock_guard lock(_loadLock);
    Read();
  }

  ISettingsProvider* Provider() {
    const std::lock_guard lock(_loadLock);
    return _providers.empty() ? nullptr : _providers.back().get();
  }

 private:
  void Read() {
    const TypeInfo& rootType = TypeOf<SettingsRoot>();
    auto parser =
        std::make_unique<CachingRootFileJsonSettingsParser>(&SettingsEngine::ReadFileText, rootType, RootResourceName);
    ISettingsProvider& provider =
        *_providers.emplace_back(std::make_unique<DefaultSettingsProvider>(std::move(parser)));
    const auto runtime =
        std::static_pointer_cast<RuntimeSettings>(provider.ReflectionGetSettings(TypeOf<RuntimeSettings>()));
    for (const FieldInfo& field : rootType.Fields)
      if (SettingsHelper::ShouldSerializeField(field, runtime->IsFinalBuild))
        field.Value->SetShared(field.In(&_root), provider.ReflectionGetSettings(*field.Value->Type()));
  }

  std::mutex _loadLock;
  SettingsRoot _root;
  /// The last is in use; the earlier ones keep their records alive for whoever still reads them.
  std::vector<std::unique_ptr<ISettingsProvider>> _providers;
};

LoadedSettings& Loaded() { return ModuleOf<LoadedSettings>(); }

}  // namespace

ComponentsManagerSettings& StaticSettings::ComponentsManager() {
  return Loaded().Get(&SettingsRoot::ComponentsManager);
}
LocalizationSettings& StaticSettings::Localization() { return Loaded().Get(&SettingsRoot::Localization); }
Logging::LogSettings& StaticSettings::Log() { return Loaded().Get(&SettingsRoot::Log); }
RuntimeSettings& StaticSettings::Runtime() { return Loaded().Get(&SettingsRoot::Runtime); }
TevoNetServiceTransportSettings& StaticSettings::TevoNetServiceTransport() {
  return Loaded().Get(&SettingsRoot::TevoNetServiceTransport);
}
UISettings& StaticSettings::UI() { return Loaded().Get(&SettingsRoot::UI); }
VisualStateMachineSettings& StaticSettings::VisualStateMachine() {
  return Loaded().Get(&SettingsRoot::VisualStateMachine);
}

void SettingsEngine::RegisterTypes() { Register<SettingsRoot>(); }
void SettingsEngine::Load() { StaticSettings::Runtime(); }
void SettingsEngine::Reload() { Loaded().Reload(); }
ISettingsProvider* SettingsEngine::GetSettingsProvider() { return Loaded().Provider(); }

std::optional<std::string> SettingsEngine::ReadFileText(const std::string& filename) {
  auto text = Resources::LoadText(Format(ResourceLoadPath, filename));
  return text ? std::optional(std::move(text->Content)) : std::nullopt;
}

void SettingsEngine::Save() { Console::WriteWarning("Saving settings is available only in the editor."); }

}  // namespace Tevo::Components::Settings
