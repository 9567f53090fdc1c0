#pragma once

#include "log/LogCategory.h"

/// One category for each component: `Log::Json.LogWarningFormat("No key {0}", key)`. All of them exist before any code
/// runs and write to the console; the log manager only gives them their settings.
namespace Tevo::Components::Logging::Log {

extern LogCategory VisualStateMachine;
extern LogCategory AssetCollection;
extern LogCategory UI;
extern LogCategory Quarn;
extern LogCategory TevoNetServiceTransport;
extern LogCategory StateMachine;
extern LogCategory PoolManager;
extern LogCategory Meta;
extern LogCategory Localization;
extern LogCategory Json;
extern LogCategory GoogleSheetSupport;
extern LogCategory Events;
extern LogCategory EditorExtensions;
extern LogCategory Settings;
extern LogCategory ComponentsManager;
extern LogCategory Bootstrap;
extern LogCategory Audio;
extern LogCategory AssetBundleSystem;
extern LogCategory AnimationEvents;
extern LogCategory Singletons;
extern LogCategory AdSystem;
extern LogCategory Utilities;
extern LogCategory Default;
extern LogCategory LogSystem;
extern LogCategory DeviceRatingSystem;

/// Every category; its id is its index.
std::span<LogCategory* const> Categories();

}  // namespace Tevo::Components::Logging::Log

namespace Tevo {
namespace Log = Components::Logging::Log;
}
