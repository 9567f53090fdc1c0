#include "log/Log.h"

namespace Tevo::Components::Logging::Log {

// Id, the class name by which older settings texts know the category, its text, and how its stack lines begin. Classes
// are looked for without their namespace too, so "AdSystem" claims every class whose name begins that way.
constinit LogCategory All[] = {
    {0, "VisualStateMachineLogCategory", "VisualStateMachine", {"Tevo.Components.VisualStateMachine."}},
    {1, "AssetCollectionLogCategory", "AssetCollection"},
    {2, "UILogCategory", "UI"},
    {3, "QuarnLogCategory", "Quarn", {"Tevo.Components.Quarn."}},
    {4, "TevoNetServiceTransportLogCategory", "TevoNetServiceTransport"},
    {5, "StateMachineLogCategory", "StateMachine", {"Tevo.Components.StateMachines."}},
    {6, "PoolManagerLogCategory", "PoolManager"},
    {7, "MetaLogCategory", "Meta", {"Tevo.Components.Meta."}},
    {8, "LocalizationLogCategory", "Localization", {"Tevo.Components.Localization."}},
    {9, "JsonLogCategory", "Json", {"Tevo.Components.Json."}},
    {10, "GoogleSheetSupportLogCategory", "Google Sheet Support", {"Tevo.Components.GoogleSheetSupport."}},
    {11, "EventsLogCategory", "Events", {"Tevo.Components.Events."}},
    {12, "EditorExtensionsLogCategory", "EditorExtensions", {"Tevo.Components.EditorExtensions."}},
    {13, "SettingsLogCategory", "Settings", {"Tevo.Components.Settings."}},
    {14, "ComponentsManagerLogCategory", "ComponentsManager", {"Tevo.Components.ComponentsManager."}},
    {15, "BootstrapLogCategory", "Bootstrap", {"Tevo.Components.Bootstraps."}},
    {16, "AudioLogCategory", "Audio", {"Tevo.Components.Audio."}},
    {17, "AssetBundleSystemLogCategory", "AssetBundleSystem"},
    {18, "AnimationEventsLogCategory", "AnimationEvents", {"Tevo.Components.AnimationEvents."}},
    {19, "SingletonsLogCategory", "Singletons"},
    {20, "AdSystemLogCategory", "AdSystem", {"AdSystem"}},
    {21, "UtilitiesCategory", "Utilities", {"TevoRandom:", "Tevo.Components.Utilities."}},
    {22, "LogDefault", "Default"},
    {23, "LogSystemLogCategory", "Log", {"LogManager:"}},
    {24, "DeviceRatingLogCategory", "DeviceRatingSystem", {"DeviceRatingSystem"}},
};

}  // namespace Tevo::Components::Logging::Log
