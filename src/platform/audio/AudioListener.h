#pragma once

#include "platform/objects/Component.h"

namespace Platform {

/// The ears, usually on the camera. Of several, the one switched on last hears; without any they are at the origin.
class AudioListener : public Component {
 public:
  static void Describe(TypeBuilder<AudioListener>& type);

  static constexpr float MetresPerSecondInAir = 343;
  /// In units of the world a second: how strongly moving sources change their pitch.
  float SpeedOfSound = MetresPerSecondInAir;

 protected:
  void HandleEnable() override;
  void HandleDisable() override;
};

}  // namespace Platform
