#pragma once

#include <vector>

#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

/// Flashes its children at random intervals.
class MenuLightningEffect : public Component {
 public:
  static void Describe(TypeBuilder<MenuLightningEffect>& type);

 private:
  void HandleWake() override;
  void HandleFrame() override;
  Task<> DelayedDisable();
  void SetChildrenActive(bool isActive) const;

  // All in seconds. A delay runs from the start of one flash to the next, so flashes may overlap.
  float _duration = 0;
  float _minDelay = 0;
  float _maxDelay = 0;

  float _currentDelay = 0;
  std::vector<Handle<SceneObject>> _children;
};

}  // namespace Tevo::Vaskor
