#pragma once

#include "platform/animation/fwd.h"
#include "platform/objects/Component.h"
#include "screens/fwd.h"

namespace Tevo::Vaskor {

/// Moves the model of a box that is being opened.
class MenuLootboxController : public Component {
 public:
  static void Describe(TypeBuilder<MenuLootboxController>& type);

  bool HasStars() const { return _hasStars; }
  void SqueezeBox();
  void OpenBox();
  void OverrideOnSpeedup();

 private:
  Handle<Animator> _animator;
  float _animatorBoostSpeed = 3;
  bool _hasStars = false;
};

}  // namespace Tevo::Vaskor
