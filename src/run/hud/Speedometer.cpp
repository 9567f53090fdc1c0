/*
 * Shows a booster's tier with a needle and a row of gears. Speedometer holds the tier and tells
 * each gear which state to reach; the gears paint themselves and refuse to go back. Only enabling
 * a gear resets it, so the gauge has to be redrawn after that.
 */
#include "run/hud/Speedometer.h"

#include "platform/animation/Animator.h"
#include "platform/maths/Rotation.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"

namespace Tevo::Vaskor {

void SpeedometerGear::Describe(TypeBuilder<SpeedometerGear>& type) {
  type.Base<Component>();
  type.Field("_animator", &SpeedometerGear::_animator);
  type.Field("_baseImage", &SpeedometerGear::_baseImage);
  type.Field("_labelText", &SpeedometerGear::_labelText);
  type.Field("_basePrepared", &SpeedometerGear::_basePrepared);
  type.Field("_baseInactive", &SpeedometerGear::_baseInactive);
  type.Field("_baseActive", &SpeedometerGear::_baseActive);
  type.Field("_labelInactive", &SpeedometerGear::_labelInactive);
  type.Field("_labelActive", &SpeedometerGear::_labelActive);
  type.Operation("ActivateBase", &SpeedometerGear::ActivateBase);
}

void SpeedometerGear::HandleEnable() {
  _state = GearState::Disabled;
  Paint(_baseInactive, nullptr);
}

// A repeated or lower state changes nothing: an active gear (3) that is asked to become inactive
// (2) stays lit.
bool SpeedometerGear::AdvanceTo(GearState state) {
  if (state <= _state) return false;
  _state = state;
  return true;
}

void SpeedometerGear::Prepare() {
  if (AdvanceTo(GearState::Prepared)) Paint(_basePrepared, nullptr);
}

void SpeedometerGear::Enable() {
  if (AdvanceTo(GearState::Inactive)) Paint(_baseInactive, &_labelInactive);
}

// The state is active at once, while the colours are left to the animation unless `discrete`.
void SpeedometerGear::Activate(bool discrete) {
  if (AdvanceTo(GearState::Active)) discrete ? ActivateBase() : _animator->SetTrigger("Activate");
}

void SpeedometerGear::ActivateBase() { Paint(_baseActive, &_labelActive); }

void SpeedometerGear::Paint(Color base, const Color* label) {
  _baseImage->SetColor(base);
  _labelText->SetEnabled(label != nullptr);
  if (label) _labelText->SetColor(*label);
}

void Speedometer::Describe(TypeBuilder<Speedometer>& type) {
  type.Base<Component>();
  type.Field("_indicator", &Speedometer::_indicator);
  type.Field("_gears", &Speedometer::_gears);
  type.Field("_indicatorRotationTime", &Speedometer::_indicatorRotationTime);
  type.Field("_baseImage", &Speedometer::_baseImage);
  type.Field("_basePrepared", &Speedometer::_basePrepared);
  type.Field("_baseActive", &Speedometer::_baseActive);
}

// The owner is activated first, because enabled gears fall back to dark; a redraw before that
// would be lost.
void Speedometer::SetVisible(bool isVisible) {
  if (std::exchange(_visible, isVisible) == isVisible) return;
  Owner()->SetActive(isVisible);
  if (isVisible) Redraw();
}

void Speedometer::SetTier(int tier) {
  if (std::exchange(_tier, tier) != tier) UpdateTier(false);
}

// With five gears and tier 3, the needle turns to the gear at index 2, gears 0 to 2 light up, and
// 3 and 4 only show their labels. Below 1 the needle is hidden and the gears are just prepared. A
// tier beyond the last gear leaves the gauge as it was, which also keeps the index in range.
void Speedometer::UpdateTier(bool discrete) {
  if (_tier > std::ssize(_gears)) return;
  _baseImage->SetColor(_tier < 1 ? _basePrepared : _baseActive);
  _indicator->SetActive(_tier >= 1);
  if (_tier < 1) {
    for (const auto& gear : _gears) gear->Prepare();
    return;
  }
  // The old turn is stopped first, so that two tweens never pull at the same needle.
  _needleTurn.Kill();
  _needleTurn =
      Tweens::LocalRotation(_indicator, ToEuler(_gears[_tier - 1]->Owner()->LocalRotation()), _indicatorRotationTime);
  for (int i = 0; i < std::ssize(_gears); ++i) i < _tier ? _gears[i]->Activate(discrete) : _gears[i]->Enable();
}

}  // namespace Tevo::Vaskor
