/*
 * Registers the tunable values of the world map and of the city name colours under their member
 * names. The defaults stand in the header. Nothing here checks a range or an order between fields,
 * so values that depend on each other, such as the three camera fields of view, have to be kept
 * consistent where they are set. The one decision made here is which colour a city's name gets.
 */
#include "screens/worldmap/config/MapConfig.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

// The strings match the member names to the letter. A renamed member needs its string looked at
// too, as the compiler does not tie the two together.
void MapConfig::Describe(TypeBuilder<MapConfig>& type) {
  type.Base<Asset>();
  // The defaults keep the start between the limits: 20, 55, 80.
  type.Field("CameraStartingFOV", &MapConfig::CameraStartingFOV);
  type.Field("CameraMinimumFOV", &MapConfig::CameraMinimumFOV);
  type.Field("CameraMaximumFOV", &MapConfig::CameraMaximumFOV);
  // A share of the width, not pixels: .047 on a screen 2000 pixels wide is 94 pixels.
  type.Field("CityListShownLensShiftX", &MapConfig::CityListShownLensShiftX);
  type.Field("RotationSpeed", &MapConfig::RotationSpeed);
  type.Field("LetZoomAffectRotationSpeed", &MapConfig::LetZoomAffectRotationSpeed);
  type.Field("LockHorizontalRotationAtAngle", &MapConfig::LockHorizontalRotationAtAngle);
  type.Field("InteractableDragThreshold", &MapConfig::InteractableDragThreshold);
  // Counted by frame, not by second: at .32 a spin keeps .68 of itself each frame, about .31 after
  // three.
  type.Field("RotationDampeningFactor", &MapConfig::RotationDampeningFactor);
  type.Field("EditorZoomSpeed", &MapConfig::EditorZoomSpeed);
  // ZoomSpeed() returns this one. At .3, a pinch of 100 pixels is worth 30 degrees, half of the
  // default range from 20 to 80.
  type.Field("DeviceZoomSpeed", &MapConfig::DeviceZoomSpeed);
  type.Field("WheelZoomSpeed", &MapConfig::WheelZoomSpeed);
  type.Field("CityListAndLensShiftAnimation", &MapConfig::CityListAndLensShiftAnimation);
  type.Field("InstantAutoRotateOnScreenOpen", &MapConfig::InstantAutoRotateOnScreenOpen);
  type.Field("MinimumMovementDuration", &MapConfig::MinimumMovementDuration);
  type.Field("MaximumMovementDuration", &MapConfig::MaximumMovementDuration);
  // Seconds for half a turn: at 1.5, a quarter turn's share is .75.
  type.Field("AutoRotateAngleWeight", &MapConfig::AutoRotateAngleWeight);
  type.Field("CameraMovementCurve", &MapConfig::CameraMovementCurve);
  type.Field("ZoomOnAutoRotateEnabled", &MapConfig::ZoomOnAutoRotateEnabled);
  type.Field("ZoomOutMinimumAngleTargetFOV", &MapConfig::ZoomOutMinimumAngleTargetFOV);
  type.Field("ZoomOutMaximumAngleTargetFOV", &MapConfig::ZoomOutMaximumAngleTargetFOV);
  type.Field("ZoomInTargetFOV", &MapConfig::ZoomInTargetFOV);
  // An AnimationCurveSet holds a curve for the width and one for the height, which its own
  // Describe registers.
  type.Field("PopupOpenAnimation", &MapConfig::PopupOpenAnimation);
  type.Field("PopupCloseAnimation", &MapConfig::PopupCloseAnimation);
  type.Field("ElementAppearAnimation", &MapConfig::ElementAppearAnimation);
  type.Field("ElementDisappearAnimation", &MapConfig::ElementDisappearAnimation);
  type.Field("FadeBackgroundInCurve", &MapConfig::FadeBackgroundInCurve);
  type.Field("CityIconScaleInAnimation", &MapConfig::CityIconScaleInAnimation);
  type.Field("GlowLifeTimeFadeCurve", &MapConfig::GlowLifeTimeFadeCurve);
  type.Field("FadeInLableAndMultiplierCurve", &MapConfig::FadeInLableAndMultiplierCurve);
  type.Field("OkButtonScaleAnimation", &MapConfig::OkButtonScaleAnimation);
  type.Field("RevealWipeAnimation", &MapConfig::RevealWipeAnimation);
  type.Field("ShineAnimation", &MapConfig::ShineAnimation);
  type.Field("CityIconFallCurve", &MapConfig::CityIconFallCurve);
  type.Field("FadeOutForegroundCanvasCurve", &MapConfig::FadeOutForegroundCanvasCurve);
  type.Field("FadeBackgroundOutCurve", &MapConfig::FadeBackgroundOutCurve);
  type.Field("StarVFXStartTime", &MapConfig::StarVFXStartTime);
  type.Field("StarVFXDuration", &MapConfig::StarVFXDuration);
  type.Field("PopMultiplierAnimation", &MapConfig::PopMultiplierAnimation);
  // A share of the pop, not seconds: at .3, a pop of .5 seconds gives .15 seconds.
  type.Field("RefreshMultiplierValueTime", &MapConfig::RefreshMultiplierValueTime);
  type.Field("MinimimLoadScreenShownTime", &MapConfig::MinimimLoadScreenShownTime);
  type.Field("GlobeRadius", &MapConfig::GlobeRadius);
}

void CityButtonColorConfig::Describe(TypeBuilder<CityButtonColorConfig>& type) {
  type.Base<Asset>();
  type.Field("LockedTextColor", &CityButtonColorConfig::LockedTextColor);
  type.Field("OwnedTextColor", &CityButtonColorConfig::OwnedTextColor);
  type.Field("FeaturedTextColor", &CityButtonColorConfig::FeaturedTextColor);
  type.Field("CurrentSelectedTextColor", &CityButtonColorConfig::CurrentSelectedTextColor);
}

// Selection outranks featuring, and featuring outranks ownership: a featured city that is also
// selected gets the selected colour, and one that is featured but not owned gets the featured
// colour, not the locked one.
Color CityButtonColorConfig::TextColor(bool isSelected, bool isFeatured, bool isOwned) const {
  if (isSelected) return CurrentSelectedTextColor;
  if (isFeatured) return FeaturedTextColor;
  return isOwned ? OwnedTextColor : LockedTextColor;
}

}  // namespace Tevo::Vaskor
