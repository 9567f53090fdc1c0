/*
 * Moves its owner up and down around the position it had on waking, and turns it a little further
 * in each frame.
 */
#include "screens/events/achievements/AchievementRewardKeyAnimation.h"

#include <cmath>

#include "platform/loop/Time.h"
#include "platform/objects/SceneObject.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void AchievementRewardKeyAnimation::Describe(TypeBuilder<AchievementRewardKeyAnimation>& type) {
  type.Base<Component>();
  type.Field("_yRotateSpeed", &AchievementRewardKeyAnimation::_yRotateSpeed);
  type.Field("_yBounceAmp", &AchievementRewardKeyAnimation::_yBounceAmp);
  type.Field("_yBounceSpeed", &AchievementRewardKeyAnimation::_yBounceSpeed);
  type.Field("_timeOffset", &AchievementRewardKeyAnimation::_timeOffset);
}

// Each frame adds its swing to this fixed position, so the bobbing cannot drift.
void AchievementRewardKeyAnimation::HandleWake() { _initialPosition = Owner()->LocalPosition(); }

void AchievementRewardKeyAnimation::HandleFrame() {
  // The sine keeps the height within one amplitude of the start, and the offset shifts the phase.
  const auto swing = static_cast<float>(std::sin((Time::Now() + _timeOffset) * _yBounceSpeed));
  Owner()->SetLocalPosition(_initialPosition + Axis::Up * swing * _yBounceAmp);
  const Quaternion turn = glm::angleAxis(glm::radians(_yRotateSpeed * Time::DeltaTime()), Axis::Up);
  // Each rotation builds on the last, so normalizing keeps rounding errors from piling up.
  Owner()->SetLocalRotation(glm::normalize(turn * Owner()->LocalRotation()));
}

}  // namespace Tevo::Vaskor
