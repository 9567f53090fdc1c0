/*
 * Rebuilds the background layers when the route reports a theme, and in each frame that has a
 * runner moves its own object along with him and lets the layers drift. The layers hang under that
 * object, so one move carries them all.
 */
#include "track/themes/BackgroundController.h"

#include "platform/console/Console.h"
#include "platform/rendering/Material.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "track/IMainCharacterSystem.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/themes/ThemeConfig.h"

namespace Tevo::Vaskor {

void BackgroundController::Describe(TypeBuilder<BackgroundController>& type) {
  type.Base<Component>();
  type.Field("_routeGenerationSystem", &BackgroundController::_routeGenerationSystem);
  type.Field("_mainCharacterSystem", &BackgroundController::_mainCharacterSystem);
  type.Field("_baseMaterial", &BackgroundController::_baseMaterial);
}

void BackgroundController::HandleWake() {
  _routeGenerationSystem->OnThemeUpdate.Add(this, &BackgroundController::OnThemeUpdate);
}

void BackgroundController::OnThemeUpdate(const Handle<ThemeConfig>& theme) {
  // Returns before anything changes, so the layers of the theme before stay up.
  if (!_baseMaterial) return Console::WriteError("A base material is required in the BackgroundController");
  _distanceFromPlayer = theme->DistanceFromPlayer;
  // Destroying the controllers also destroys their pieces and tinted materials.
  _layers.clear();
  for (const BackgroundLayer& layer : theme->BackgroundLayers) {
    _layers.push_back(BackgroundLayerController::CreateLayerController(Owner(), layer, *_baseMaterial));
    _layers.back()->Prepare(theme->Limits);
  }
}

void BackgroundController::HandleFrame() {
  const CharacterMotor* motor = _mainCharacterSystem ? _mainCharacterSystem->Motor() : nullptr;
  if (!motor) return;
  // x and y stay 0, so the background ignores the runner's steps sideways and his jumps.
  Owner()->SetPosition({0, 0, motor->DrawnPosition().z + _distanceFromPlayer});
  // At 20 units a second and a frame of 0.05 seconds, each layer is told 1.
  for (const auto& layer : _layers) layer->Update(motor->Velocity.z * Time::DeltaTime());
}

}  // namespace Tevo::Vaskor
