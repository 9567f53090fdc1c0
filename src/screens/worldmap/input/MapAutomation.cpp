/*
 * Drives the map camera to a city by picking its button as the target, working out the tilt and
 * turn that face it, and going there at once or along a curve. Requests come from the opening of
 * the map, from the focus variable and from the featured city button, which goes through that same
 * variable. The target button and target angle are shared by all steps and are cleared on arrival
 * or when a touch or hiding stops the turn.
 */
#include "screens/worldmap/input/MapAutomation.h"

#include <algorithm>
#include <optional>

#include "platform/console/Console.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/VectorMaths.h"
#include "platform/types/TypeBuilder.h"
#include "screens/worldmap/cities/CityInteractionPopup.h"
#include "screens/worldmap/config/MapCities.h"
#include "screens/worldmap/config/MapCityDataEventVariable.h"
#include "screens/worldmap/config/MapConfig.h"
#include "screens/worldmap/globe/MapCityButton.h"
#include "screens/worldmap/globe/MapSetup.h"
#include "screens/worldmap/input/MapCameraController.h"
#include "screens/worldmap/input/MapInput.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Vaskor {

void MapAutomation::Describe(TypeBuilder<MapAutomation>& type) {
  type.Base<MapPanelPart>();
  type.Field("_mapCityFocused", &MapAutomation::_mapCityFocused, UI::Required());
  type.Field("_config", &MapAutomation::_config, UI::Required());
  type.Field("_mapSetup", &MapAutomation::_mapSetup, UI::Required());
  type.Field("_mapInput", &MapAutomation::_mapInput, UI::Required());
  type.Field("_cameraController", &MapAutomation::_cameraController, UI::Required());
  type.Field("_cityinteractionPopup", &MapAutomation::_cityinteractionPopup, UI::Required());
  type.Field("_3DRoot", &MapAutomation::_3DRoot, UI::Required());
  type.Field("_featuredCityButton", &MapAutomation::_featuredCityButton, UI::Required());
}

void MapAutomation::HandleWake() {
  MapPanelPart::HandleWake();
  _featuredCityButton->OnClick.Add(this, &MapAutomation::FocusFeaturedCity);
}

void MapAutomation::HandlePrepareShow() {
  Common::Subscriptions* const shown = _slice->WhileShown();
  _mapCityFocused->OnAssigned.Add(shown, this, &MapAutomation::HandleFocusAssigned);
  _mapInput->OnTouchInputStarted.Add(shown, this, &MapAutomation::Stop);
  Hub::Cities().OnFeaturedCityChanged.Add(shown, this, &MapAutomation::RefreshFeaturedCityButton);
  // The city already selected is turned to directly, without passing through the focus variable.
  if (const auto city = Hub::Cities().CurrentSelectedCity())
    DoRotateToCity(*city->MapCityData, _config->InstantAutoRotateOnScreenOpen);
  RefreshFeaturedCityButton();
}

void MapAutomation::HandleFocusAssigned(const std::shared_ptr<Meta::Data::CityData>& data) {
  if (!data || _mapInput->HasTouchInput()) return;
  // A repeated focus on the city now being turned to would restart the movement, so it is dropped.
  // After arrival the target is empty, and focusing the same city again opens its popup again.
  if (_currentAutoRotateTargetButton && _currentAutoRotateTargetButton->MapCity->ID() == data->ID) return;
  DoRotateToCity(*data, false);
}

void MapAutomation::FocusFeaturedCity() {
  if (const auto& city = Hub::Cities().FeaturedCity()) return _mapCityFocused->SetValue(city->MapCityData);
  Console::WriteWarning("Attempt to rotate to featured city, but no city is featured - button should be disabled");
}

void MapAutomation::RefreshFeaturedCityButton() {
  _featuredCityButton->Owner()->SetActive(Hub::Cities().FeaturedCity() != nullptr);
}

void MapAutomation::Stop() {
  // Ending the routine midway also keeps Arrive from running, so no popup opens and the camera
  // stays where it was.
  StopAllRoutines();
  ResetAutoRotation();
}

void MapAutomation::ResetAutoRotation() {
  _currentAutoRotateTargetButton = nullptr;
  _autoRotateTargetAngle = {};
}

void MapAutomation::DoRotateToCity(const Meta::Data::CityData& data, bool instant) {
  const auto& buttons = _mapSetup->CityButtons;
  const auto found =
      std::ranges::find_if(buttons, [&](const auto& button) { return button->MapCity->ID() == data.ID; });
  if (found != buttons.end()) _currentAutoRotateTargetButton = *found;
  // Without a matching button and without an earlier target there is nothing to turn to, and the
  // call does nothing.
  if (_currentAutoRotateTargetButton) DoAutomaticRotationToTarget(instant);
}

Vector3 MapAutomation::PivotToSelectedCityButtonVector() const {
  return _currentAutoRotateTargetButton->Owner()->Position() - _3DRoot->Position();
}

void MapAutomation::DoAutomaticRotationToTarget(bool instant) {
  const Vector3 toCity = PivotToSelectedCityButtonVector();
  // Straight above or below the centre, the city's direction has no horizontal part and so gives
  // no heading. The camera then keeps its current turn.
  const bool isAtPole = Approximately(ProjectOnPlane(toCity, _3DRoot->Up()), Vector3());
  const float limit = _config->LockHorizontalRotationAtAngle;
  // The tilt is the city's height above the equator: 90 degrees from the up axis gives 0, and 30
  // degrees from it gives 60, before the limit applies.
  _autoRotateTargetAngle = {Clamp(90 - Angle(_3DRoot->Up(), toCity), -limit, limit),
                            isAtPole ? _cameraController->CurrentRotation().y
                                     : SignedAngle(-_3DRoot->Forward(), ProjectOnPlane(toCity, Axis::Up), Axis::Up)};
  // An earlier turn must end first, or two routines would both set the camera. The target set
  // above is left alone.
  StopAllRoutines();
  if (!instant) {
    StartRoutine(DoAnimatedRotation());
    return;
  }
  _cameraController->SetFieldOfViewClamped(_config->ZoomInTargetFOV);
  Arrive();
}

Task<> MapAutomation::DoAnimatedRotation() {
  const MapConfig& config = *_config;
  MapCameraController& camera = *_cameraController;
  const Vector2 current = camera.CurrentRotation(), target = _autoRotateTargetAngle;
  // Start is restated relative to the target so that the blend takes the short way round. From 350
  // to 10 the difference is 20, so start becomes -10 and the turn passes through 0 instead of
  // going back through 180.
  const Vector2 start = target - Vector2(DeltaAngle(current.x, target.x), DeltaAngle(current.y, target.y));
  // A share of the half circle: 90 degrees apart gives .5. It sets both the duration and how far
  // the camera zooms out on the way.
  const float halfTurns = Angle(FromEuler(current.x, current.y, 0), FromEuler(target.x, target.y, 0)) / 180;
  const float duration =
      Clamp(halfTurns * config.AutoRotateAngleWeight, config.MinimumMovementDuration, config.MaximumMovementDuration);
  const float startFov = camera.CurrentFOV();
  const float widestFov = Lerp(config.ZoomOutMinimumAngleTargetFOV, config.ZoomOutMaximumAngleTargetFOV, halfTurns);
  std::optional<float> halfWayFov;

  const std::function<void(float)> step = [&](float elapsed) {
    const float share = InverseLerp(0, duration, elapsed);
    const Curve& easing = config.CameraMovementCurve;
    // The curve may have any length, so the share is stretched to its last key: with that key at
    // 2, a share of .5 reads the curve at 1. The unclamped blend lets the curve overshoot the
    // target.
    const Vector2 angles = LerpUnclamped(start, target, easing.Evaluate(share * easing.LastKey().Time));
    camera.SetRotation(angles.y, angles.x);
    if (!config.ZoomOnAutoRotateEnabled) return;

    // The first half never zooms in, and the second never out.
    const float fov = camera.CurrentFOV();
    if (share <= .5f) return camera.SetFieldOfViewClamped(std::max(Lerp(startFov, widestFov, 2 * share), fov));
    // Zooming in starts from the view actually reached at the first step past the middle, which
    // the clamp may have held short of the widest one.
    if (!halfWayFov) halfWayFov = fov;
    camera.SetFieldOfViewClamped(std::min(Lerp(*halfWayFov, config.ZoomInTargetFOV, 2 * share - 1), fov));
  };
  co_await AnimationCurveTweens::DoSteps(duration, step);
  Arrive();
}

void MapAutomation::Arrive() {
  // Lands exactly on the target, wherever the curve ended. The popup needs the target button, so
  // the reset comes last.
  _cameraController->SetRotation(_autoRotateTargetAngle.y, _autoRotateTargetAngle.x);
  _cityinteractionPopup->Show(_currentAutoRotateTargetButton);
  ResetAutoRotation();
}

}  // namespace Tevo::Vaskor
