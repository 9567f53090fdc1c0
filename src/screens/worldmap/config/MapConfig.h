#pragma once

#include "platform/maths/Color.h"
#include "platform/objects/Asset.h"
#include "screens/worldmap/config/AnimationCurveTweens.h"

namespace Tevo::Vaskor {

/// Every number of the world map. Fields of view (FOV) are vertical, in degrees; times are seconds.
class MapConfig : public Asset {
 public:
  static void Describe(TypeBuilder<MapConfig>& type);

  /// Degrees for each pixel of a pinch. The game never runs inside an editor.
  float ZoomSpeed() const { return DeviceZoomSpeed; }

  // The camera.
  /// Also the one at which zoom leaves the speed of a drag as it is.
  float CameraStartingFOV = 55;
  float CameraMinimumFOV = 20;
  float CameraMaximumFOV = 80;
  /// In widths of the screen.
  float CityListShownLensShiftX = .047f;

  // Fingers.
  /// Degrees for each inch of a drag and second of the frame.
  float RotationSpeed = 1;
  bool LetZoomAffectRotationSpeed = true;
  /// The furthest tilt to the north and to the south, in degrees.
  float LockHorizontalRotationAtAngle = 60;
  /// A touch that travels this many pixels is no tap.
  float InteractableDragThreshold = 1;
  /// The share of the spin that is lost in each frame after the finger has lifted.
  float RotationDampeningFactor = .32f;
  float EditorZoomSpeed = 3;
  float DeviceZoomSpeed = .3f;
  /// Degrees for each notch.
  float WheelZoomSpeed = 3;
  Curve CityListAndLensShiftAnimation;

  // Turning to a city.
  bool InstantAutoRotateOnScreenOpen = true;
  float MinimumMovementDuration = .3f;
  float MaximumMovementDuration = 1.3f;
  /// How long half a turn round the globe takes. Shorter ones take their share of it.
  float AutoRotateAngleWeight = 1.5f;
  Curve CameraMovementCurve;
  bool ZoomOnAutoRotateEnabled = true;
  /// How far the camera zooms out in the middle of a turn: for the shortest one, and for half a turn round the globe.
  float ZoomOutMinimumAngleTargetFOV = 40;
  float ZoomOutMaximumAngleTargetFOV = 70;
  float ZoomInTargetFOV = 35;

  // The popup on a city.
  AnimationCurveSet PopupOpenAnimation, PopupCloseAnimation, ElementAppearAnimation, ElementDisappearAnimation;

  // The reveal of a new city.
  Curve FadeBackgroundInCurve;
  AnimationCurveSet CityIconScaleInAnimation;
  Curve GlowLifeTimeFadeCurve, FadeInLableAndMultiplierCurve;
  AnimationCurveSet OkButtonScaleAnimation;
  /// Only its duration counts.
  Curve RevealWipeAnimation;
  Curve ShineAnimation, CityIconFallCurve, FadeOutForegroundCanvasCurve, FadeBackgroundOutCurve;
  float StarVFXStartTime = 2;
  float StarVFXDuration = 3.5f;
  AnimationCurveSet PopMultiplierAnimation;
  /// The share of the pop after which the counter shows its new value.
  float RefreshMultiplierValueTime = .3f;

  float MinimimLoadScreenShownTime = .5f;
  /// From the globe's centre to its city buttons, in world units.
  float GlobeRadius = 2.52f;
};

/// The colours of a city's name.
class CityButtonColorConfig : public Asset {
 public:
  static void Describe(TypeBuilder<CityButtonColorConfig>& type);

  /// The first that applies.
  Color TextColor(bool isSelected, bool isFeatured, bool isOwned) const;

  Color LockedTextColor = Colors::White;
  Color OwnedTextColor = Colors::White;
  Color FeaturedTextColor = Colors::White;
  Color CurrentSelectedTextColor = Colors::White;
};

}  // namespace Tevo::Vaskor
