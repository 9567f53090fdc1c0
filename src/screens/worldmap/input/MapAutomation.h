#pragma once

#include <memory>

#include "platform/tasks/Task.h"
#include "screens/worldmap/config/MapPanelPart.h"

namespace Tevo::Vaskor {

/// Turns the camera to the selected city as the map opens, and to every city that is focused, and opens the popup
/// there. A finger on the map stops it.
class MapAutomation : public MapPanelPart {
 public:
  static void Describe(TypeBuilder<MapAutomation>& type);

  /// For a city without a button, the previous target stays.
  void DoRotateToCity(const Meta::Data::CityData& data, bool instant);
  void ResetAutoRotation();

 private:
  void HandleWake() override;
  void HandlePrepareShow() override;
  void HandlePrepareHide() override { Stop(); }
  void HandleFocusAssigned(const std::shared_ptr<Meta::Data::CityData>& data);
  void FocusFeaturedCity();
  void RefreshFeaturedCityButton();
  void Stop();

  Vector3 PivotToSelectedCityButtonVector() const;
  void DoAutomaticRotationToTarget(bool instant);
  Task<> DoAnimatedRotation();
  void Arrive();

  Handle<MapCityDataEventVariable> _mapCityFocused;
  Handle<MapConfig> _config;
  Handle<MapSetup> _mapSetup;
  Handle<MapInput> _mapInput;
  Handle<MapCameraController> _cameraController;
  Handle<CityInteractionPopup> _cityinteractionPopup;
  Handle<SceneObject> _3DRoot;
  Handle<UI::TevoButton> _featuredCityButton;

  Handle<MapCityButton> _currentAutoRotateTargetButton;
  /// The tilt in x and the turn in y, in degrees.
  Vector2 _autoRotateTargetAngle;
};

}  // namespace Tevo::Vaskor
