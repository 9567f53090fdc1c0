#pragma once

#include "platform/maths/Vector.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

/// Lets a key beside the cup bob and turn.
class AchievementRewardKeyAnimation : public Component {
 public:
  static void Describe(TypeBuilder<AchievementRewardKeyAnimation>& type);

 private:
  void HandleWake() override;
  void HandleFrame() override;

  /// Degrees a second.
  float _yRotateSpeed = .1f;
  float _yBounceAmp = .1f;
  float _yBounceSpeed = .1f;
  float _timeOffset = 0;

  Vector3 _initialPosition{};
};

}  // namespace Tevo::Vaskor
