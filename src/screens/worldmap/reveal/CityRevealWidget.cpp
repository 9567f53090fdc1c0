/*
 * Plays the showing of a newly unlocked city in two acts, unlock and dismiss, each a routine that
 * calls back when it is through. Initialize must come first: it fills in the city and puts the
 * widget back to its starting look, so the same widget can serve one city after another.
 */
#include "screens/worldmap/reveal/CityRevealWidget.h"

#include "core/channels/EventChannel.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Label.h"
#include "screens/worldmap/config/MapConfig.h"
#include "screens/worldmap/reveal/MapCityIcon.h"
#include "screens/worldmap/reveal/MapCityMultiplier.h"
#include "screens/worldmap/reveal/StarShower.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void CityRevealWidget::Describe(TypeBuilder<CityRevealWidget>& type) {
  type.Base<Component>();
  type.Field("_mapConfig", &CityRevealWidget::_mapConfig, UI::Required());
  type.Field("_backgroundImage", &CityRevealWidget::_backgroundImage);
  type.Field("_glowCanvasGroup", &CityRevealWidget::_glowCanvasGroup, UI::Required());
  type.Field("_nameLabelAndMultiplierGroup", &CityRevealWidget::_nameLabelAndMultiplierGroup, UI::Required());
  type.Field("_foregroundCanvasGroup", &CityRevealWidget::_foregroundCanvasGroup, UI::Required());
  type.Field("_starParticles", &CityRevealWidget::_starParticles, UI::Required());
  type.Field("_cityMultiplierWidget", &CityRevealWidget::_cityMultiplierWidget, UI::Required());
  type.Field("_cityNameLabel", &CityRevealWidget::_cityNameLabel, UI::Required());
  type.Field("_cityIconWidget", &CityRevealWidget::_cityIconWidget, UI::Required());
  type.Field("_updateCityMultiplierEvent", &CityRevealWidget::_updateCityMultiplierEvent);
}

void CityRevealWidget::Initialize(const std::string& cityID) {
  // A routine left from the last city would go on changing the fades and positions that are reset
  // below.
  StopAllRoutines();
  _cityNameLabel->SetText(LocalizationHelper::GetCityName(cityID));
  _cityIconWidget->SetCity(cityID);
  _cityIconWidget->SetHidden();
  _cityIconWidget->Owner()->SetActive(false);
  _glowCanvasGroup->Alpha = _nameLabelAndMultiplierGroup->Alpha = 0;
  _cityMultiplierWidget->ShowOwnedCities(1);

  // Undoes what the last city's showing has left behind.
  _starParticles->Stop();
  _foregroundCanvasGroup->Alpha = 1;
  // Sets the height back to 0 and keeps x and z, since the fall in Dismiss moves the icon in y
  // alone.
  _cityIconWidget->Owner()->SetLocalPosition(_cityIconWidget->Owner()->LocalPosition() * Vector3(1, 0, 1));
}

void CityRevealWidget::DoCityUnlockRoutine(Action<> onDone) { StartRoutine(Unlock(std::move(onDone))); }

Task<> CityRevealWidget::Unlock(Action<> onDone) {
  using namespace AnimationCurveTweens;
  const MapConfig& config = *_mapConfig;
  const Handle<SceneObject> icon = _cityIconWidget->Owner();

  // The stars keep their own time beside the main sequence, and their start delay counts from
  // here, not from the end of the background fade.
  StartRoutine(ControlStars());
  if (_backgroundImage) co_await DoImageFade(_backgroundImage, config.FadeBackgroundInCurve);

  // Started without waiting, so the glow fades while the icon grows. The steps that are awaited
  // set the pace of the sequence.
  StartRoutine(DoCanvasGroupFade(_glowCanvasGroup, config.GlowLifeTimeFadeCurve));
  co_await DoScale(icon, config.CityIconScaleInAnimation);

  StartRoutine(DoCanvasGroupFade(_nameLabelAndMultiplierGroup, config.FadeInLableAndMultiplierCurve));
  co_await _cityIconWidget->DoRevealAndShineAnimation();

  if (_updateCityMultiplierEvent) _updateCityMultiplierEvent->Raise();
  _cityMultiplierWidget->StartRefreshAnimation();
  const float popSeconds = config.PopMultiplierAnimation.Duration();
  // The refresh animation is not awaited itself, so its configured duration is waited out before
  // the caller hears that the unlock is done.
  co_await Seconds(popSeconds);
  onDone();
}

Task<> CityRevealWidget::ControlStars() {
  co_await Seconds(_mapConfig->StarVFXStartTime);
  _starParticles->Play();
  co_await Seconds(_mapConfig->StarVFXDuration);
  _starParticles->Stop();
}

void CityRevealWidget::DoDismissRoutine(Action<> onDone) {
  // Cuts off an unlock that is still running, whose callback then never comes. The star routine
  // ends with it, perhaps before it has stopped the particles, which is why Initialize stops them
  // as well.
  StopAllRoutines();
  StartRoutine(Dismiss(std::move(onDone)));
}

Task<> CityRevealWidget::Dismiss(Action<> onDone) {
  using namespace AnimationCurveTweens;
  const MapConfig& config = *_mapConfig;
  const Handle<SceneObject> icon = _cityIconWidget->Owner();
  const Vector3 start = icon->LocalPosition();
  const float duration = config.CityIconFallCurve.LastKey().Time;
  const auto place = [&](float time) {
    // Height comes from the curve as an absolute local value, not as an offset from where the icon
    // stood.
    icon->SetLocalPosition({start.x, config.CityIconFallCurve.Evaluate(time), start.z});
  };
  const std::function<void(float)> fall = [&](float elapsed) { place(InverseLerp(0, duration, elapsed)); };

  co_await DoSteps(duration, fall);
  place(duration);
  // The foreground fades once the icon has fallen, and the background follows after that. The
  // callback waits for both, so the caller can take the widget away without cutting a fade short.
  co_await DoCanvasGroupFade(_foregroundCanvasGroup, config.FadeOutForegroundCanvasCurve);
  if (_backgroundImage) co_await DoImageFade(_backgroundImage, config.FadeBackgroundOutCurve);
  onDone();
}

}  // namespace Tevo::Vaskor
