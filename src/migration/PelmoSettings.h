#pragma once

#include <string>

#include "platform/fwd.h"

namespace Tevo::Vaskor {

/// The text "Settings/OlderEdition": where the older edition keeps its saves. The game ships without addresses.
struct PelmoSettings {
  static PelmoSettings Read();
  static void Describe(TypeBuilder<PelmoSettings>& type);

  /// Its folder on this device; when empty, the game's own.
  std::string UserdataPath;
  // Scheme and host of the old backend's two services: HTTPS, or HTTP on this machine.
  std::string AuthenticationUrl, CloudSaveUrl;
};

}  // namespace Tevo::Vaskor
