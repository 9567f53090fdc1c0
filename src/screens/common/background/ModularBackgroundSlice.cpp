/*
 * Chooses between a still picture and the turning cylinder whenever the panel is about to show or
 * its context changes. The choice comes as a payload, from the navigation context or from the
 * view's defaults. For the cylinder, the settings are copied, the ring of particles is rebuilt and
 * the start rotation is set. From then on each frame turns the cylinder by those settings, while a
 * separate routine may change the speed of the particles.
 */
#include "screens/common/background/ModularBackgroundSlice.h"

#include <algorithm>

#include "platform/loop/Time.h"
#include "platform/maths/Rotation.h"
#include "platform/rendering/Sprite.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "screens/common/background/BackgroundCylinderParticles.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void ModularBackgroundContext::Describe(TypeBuilder<ModularBackgroundContext>& type) {
  type.Base<DefaultNavigationContextBase>();
  type.Field("_staticBackgroundType", &ModularBackgroundContext::_staticBackgroundType);
  type.Field("_dynamicBackgroundSettings", &ModularBackgroundContext::_dynamicBackgroundSettings);
}

// Each call makes a new payload with copies of the fields, so a change to it does not reach the
// view's defaults.
std::shared_ptr<UI::StateInfo> ModularBackgroundContext::GetStateInfo() const {
  const auto payload = std::make_shared<ModularBackgroundStateInfo>();
  payload->StaticBackgroundKind = _staticBackgroundType;
  payload->DynamicBackgroundSettings = _dynamicBackgroundSettings;
  return payload;
}

void ModularBackgroundSlice::Describe(TypeBuilder<ModularBackgroundSlice>& type) {
  type.Base<Slice>();
  type.Field("_staticBackgroundTextures", &ModularBackgroundSlice::_staticBackgroundTextures);
  type.Field("_staticBackground", &ModularBackgroundSlice::_staticBackground, UI::Required());
  type.Field("_cylinderRoot", &ModularBackgroundSlice::_cylinderRoot, UI::Required());
  type.Field("_cylinderParticles", &ModularBackgroundSlice::_cylinderParticles, UI::Required());
}

void ModularBackgroundSlice::PrepareShow() {
  Slice::PrepareShow();
  UpdateBackground();
}

void ModularBackgroundSlice::UpdateContext() {
  Slice::UpdateContext();
  UpdateBackground();
}

void ModularBackgroundSlice::UpdateBackground() {
  auto payload = NavigationContext()->TryGet<ModularBackgroundStateInfo>();
  if (!payload) {
    const UI::NavigationContext defaults(NavigationContext()->ViewConfig(), true);
    payload = defaults.TryGet<ModularBackgroundStateInfo>();
  }
  if (!payload) return;
  const bool isStatic = payload->IsStaticBackground();
  _cylinderRoot->SetActive(!isStatic);
  _staticBackground->SetEnabled(isStatic);
  if (isStatic) {
    const auto kind = static_cast<std::size_t>(payload->StaticBackgroundKind);
    // A kind beyond the end of the list gets the last picture: with 3 pictures, kind 4 shows the
    // one at index 2. The list must not be empty, or `at` throws.
    _staticBackground->SetSprite(_staticBackgroundTextures.at(std::min(kind, _staticBackgroundTextures.size() - 1)));
  } else if (payload->DynamicBackgroundSettings) {
    // A payload that asks for the cylinder but brings no settings skips this, and the earlier
    // settings stay in force.
    _backgroundSettings = payload->DynamicBackgroundSettings;
    ApplySettings();
  }
}

void ModularBackgroundSlice::ApplySettings() {
  // The panel is kept from page to page, and each showing would add another ring.
  _speedChange.Cancel();
  _cylinderParticles->HideParticles();
  if (_backgroundSettings->ShowParticles) {
    _cylinderParticles->ShowParticles();
    // The routine starts after the ring is made, since a speed reaches only the effects that exist
    // at that moment.
    if (_backgroundSettings->ChangeParticleSpeed) _speedChange = StartRoutine(ChangeParticleSpeed());
  }
  _cylinderRoot->SetRotation(FromEuler(_backgroundSettings->CylinderRotation.Value()));
}

Task<> ModularBackgroundSlice::ChangeParticleSpeed() {
  const float seconds = _backgroundSettings->ParticleSpeedChangeTime;
  // The time is advanced before the curve is read, so the first share is already above 0 and the
  // last may pass 1: with 2 seconds, 1.98 elapsed and a frame of 0.05, it is 1.015. A time of 0
  // leaves the speed as the template has it.
  for (float elapsed = 0; elapsed < seconds;) {
    elapsed += Time::DeltaTime();
    _cylinderParticles->SetSimulationSpeed(_backgroundSettings->ParticleSpeedChangeCurve.Evaluate(elapsed / seconds));
    co_await EndOfFrame();
  }
}

void ModularBackgroundSlice::HandleFrame() {
  if (!_backgroundSettings) return;
  if (_backgroundSettings->CylinderRotation.Variable)
    _cylinderRoot->SetRotation(FromEuler(_backgroundSettings->CylinderRotation.Value()));
  // The speed is scaled to the frame: 30 degrees a second make 0.6 in a frame of 0.02 seconds.
  // Where a shared variable has just set the rotation, the step is added to that value and does
  // not build up.
  if (_backgroundSettings->ApplyRotationSpeed)
    _cylinderRoot->SetLocalRotation(_cylinderRoot->LocalRotation() *
                                    FromEuler(_backgroundSettings->CylinderRotationSpeed.Value() * Time::DeltaTime()));
}

}  // namespace Tevo::Vaskor
