#pragma once

#include <string>

namespace Tevo::Vaskor::PlatformHelper {

enum class RuntimePlatform { OsxEditor, OsxPlayer, WindowsPlayer, WindowsEditor, IPhonePlayer, Android, Other };

/// The folder of a platform's bundles; empty for a platform that has none.
inline std::string GetPlatformFromRuntime(RuntimePlatform platform) {
  switch (platform) {
    case RuntimePlatform::OsxEditor:
    case RuntimePlatform::OsxPlayer: return "OSX";
    case RuntimePlatform::WindowsPlayer:
    case RuntimePlatform::WindowsEditor: return "Windows";
    case RuntimePlatform::IPhonePlayer: return "iOS";
    case RuntimePlatform::Android: return "android";
    case RuntimePlatform::Other: break;
  }
  return "";
}

/// Wherever the game runs, its package is laid out as on the phone.
inline std::string GetPlatformString() { return GetPlatformFromRuntime(RuntimePlatform::Android); }

}  // namespace Tevo::Vaskor::PlatformHelper
