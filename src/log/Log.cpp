#include "log/Log.h"

namespace Tevo::Components::Logging::Log {

// Id, the class name by which older settings texts know the category, its text, and how its stack lines begin.
constinit LogCategory VisualStateMachine(0, "VisualStateMachineLogCategory", "VisualStateMachine",
                                         {"Tevo.Components.VisualStateMachine."});
constinit LogCategory AssetCollection(1, "AssetCollectionLogCategory", "AssetCollection");
constinit LogCategory UI(2, "UILogCategory", "UI");
constinit LogCategory Quarn(3, "QuarnLogCategory", "Quarn", {"Tevo.Components.Quarn."});
constinit LogCategory TevoNetServiceTransport(4, "TevoNetServiceTransportLogCategory", "TevoNetServiceTransport");
constinit LogCategory StateMachine(5, "StateMachineLogCategory", "StateMachine", {"Tevo.Components.StateMachines."});
constinit LogCategory PoolManager(6, "PoolManagerLogCategory", "PoolManager");
constinit LogCategory Meta(7, "MetaLogCategory", "Meta", {"Tevo.Components.Meta."});
constinit LogCategory Localization(8, "LocalizationLogCategory", "Localization", {"Tevo.Components.Localization."});
constinit LogCategory Json(9, "JsonLogCategory", "Json", {"Tevo.Components.Json."});
constinit LogCategory GoogleSheetSupport(10, "GoogleSheetSupportLogCategory", "Google Sheet Support",
                                         {"Tevo.Components.GoogleSheetSupport."});
constinit LogCategory Events(11, "EventsLogCategory", "Events", {"Tevo.Components.Events."});
constinit LogCategory EditorExtensions(12, "EditorExtensionsLogCategory", "EditorExtensions",
                                       {"Tevo.Components.EditorExtensions."});
constinit LogCategory Settings(13, "SettingsLogCategory", "Settings", {"Tevo.Components.Settings."});
constinit LogCategory ComponentsManager(14, "ComponentsManagerLogCategory", "ComponentsManager",
                                        {"Tevo.Components.ComponentsManager."});
constinit LogCategory Bootstrap(15, "BootstrapLogCategory", "Bootstrap", {"Tevo.Components.Bootstraps."});
constinit LogCategory Audio(16, "AudioLogCategory", "Audio", {"Tevo.Components.Audio."});
constinit LogCategory AssetBundleSystem(17, "AssetBundleSystemLogCategory", "AssetBundleSystem");
constinit LogCategory AnimationEvents(18, "AnimationEventsLogCategory", "AnimationEvents",
                                      {"Tevo.Components.AnimationEvents."});
constinit LogCategory Singletons(19, "SingletonsLogCategory", "Singletons");
constinit LogCategory AdSystem(20, "AdSystemLogCategory", "AdSystem", {"AdSystem"});
constinit LogCategory Utilities(21, "UtilitiesCategory", "Utilities", {"TevoRandom:", "Tevo.Components.Utilities."});
constinit LogCategory Default(22, "LogDefault", "Default");
constinit LogCategory LogSystem(23, "LogSystemLogCategory", "Log", {"LogManager:"});
constinit LogCategory DeviceRatingSystem(24, "DeviceRatingLogCategory", "DeviceRatingSystem", {"DeviceRatingSystem"});

std::span<LogCategory* const> Categories() {
  static constexpr LogCategory* All[] = {&VisualStateMachine,
                                         &AssetCollection,
                                         &UI,
                                         &Quarn,
                                         &TevoNetServiceTransport,
                                         &StateMachine,
                                         &PoolManager,
                                         &Meta,
                                         &Localization,
                                         &Json,
                                         &GoogleSheetSupport,
                                         &Events,
                                         &EditorExtensions,
                                         &Settings,
                                         &ComponentsManager,
                                         &Bootstrap,
                                         &Audio,
                                         &AssetBundleSystem,
                                         &AnimationEvents,
                                         &Singletons,
                                         &AdSystem,
                                         &Utilities,
                                         &Default,
                                         &LogSystem,
                                         &DeviceRatingSystem};
  return All;
}

}  // namespace Tevo::Components::Logging::Log
