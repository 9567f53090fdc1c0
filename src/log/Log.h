#pragma once

#include "log/LogCategory.h"

/// One category for each component: `Log::Json.LogWarningFormat("No key {0}", key)`. All of them exist before any code
/// runs and write to the console; the log manager only gives them their settings.
namespace Tevo::Components::Logging::Log {

/// Each stands at its id.
extern LogCategory All[25];

inline constinit LogCategory& VisualStateMachine = All[0];
inline constinit LogCategory& AssetCollection = All[1];
inline constinit LogCategory& UI = All[2];
inline constinit LogCategory& Quarn = All[3];
inline constinit LogCategory& TevoNetServiceTransport = All[4];
inline constinit LogCategory& StateMachine = All[5];
inline constinit LogCategory& PoolManager = All[6];
inline constinit LogCategory& Meta = All[7];
inline constinit LogCategory& Localization = All[8];
inline constinit LogCategory& Json = All[9];
inline constinit LogCategory& GoogleSheetSupport = All[10];
inline constinit LogCategory& Events = All[11];
inline constinit LogCategory& EditorExtensions = All[12];
inline constinit LogCategory& Settings = All[13];
inline constinit LogCategory& ComponentsManager = All[14];
inline constinit LogCategory& Bootstrap = All[15];
inline constinit LogCategory& Audio = All[16];
inline constinit LogCategory& AssetBundleSystem = All[17];
inline constinit LogCategory& AnimationEvents = All[18];
inline constinit LogCategory& Singletons = All[19];
inline constinit LogCategory& AdSystem = All[20];
inline constinit LogCategory& Utilities = All[21];
inline constinit LogCategory& Default = All[22];
inline constinit LogCategory& LogSystem = All[23];
inline constinit LogCategory& DeviceRatingSystem = All[24];

}  // namespace Tevo::Components::Logging::Log

namespace Tevo {
namespace Log = Components::Logging::Log;
}
