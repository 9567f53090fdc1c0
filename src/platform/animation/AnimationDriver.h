#pragma once

#include "platform/objects/Component.h"

namespace Platform {

/// A component that the animation phase of every frame advances, in the order they were enabled.
class AnimationDriver : public Component {
 public:
  static void Describe(TypeBuilder<AnimationDriver>& type);

  /// Goes on while the game's time stands still.
  bool UsesUnscaledTime = false;

  /// May also be called by hand.
  virtual void Advance(float seconds) = 0;

 protected:
  void HandleEnable() override;
  void HandleDisable() override;
};

}  // namespace Platform
