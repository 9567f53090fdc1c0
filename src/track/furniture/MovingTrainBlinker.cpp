/*
 * Flashes a train's lamps by writing the alpha of their material. Entering the trigger looks up
 * this train's own copy of the theme's light material and starts a routine, which samples the
 * config's curve once a frame. Without a helper, theme or copy there are no lamps, and the routine
 * runs without effect.
 */
#include "track/furniture/MovingTrainBlinker.h"

#include "platform/maths/Scalar.h"
#include "platform/rendering/Material.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "track/furniture/TrainMaterialHelper.h"
#include "track/themes/ThemeConfig.h"
#include "track/themes/ThemeSystem.h"

namespace Tevo::Vaskor {

void MovingTrainBlinkerConfig::Describe(TypeBuilder<MovingTrainBlinkerConfig>& type) {
  type.Base<Asset>();
  type.Field("Animation", &MovingTrainBlinkerConfig::Animation);
  type.Field("Duration", &MovingTrainBlinkerConfig::Duration);
  type.Field("Loops", &MovingTrainBlinkerConfig::Loops);
}

void MovingTrainBlinker::Describe(TypeBuilder<MovingTrainBlinker>& type) {
  type.Base<Component>();
  type.Field("_themeSystem", &MovingTrainBlinker::_themeSystem);
  type.Field("_config", &MovingTrainBlinker::_config);
  type.Operation("OnCharacterEnter", &MovingTrainBlinker::OnCharacterEnter);
}

void MovingTrainBlinker::OnCharacterEnter() {
  // The model is pooled, so every use of this chunk may bring another.
  const auto* helper = Owner()->Parent()->GetComponentInChildren<TrainMaterialHelper>();
  const ThemeConfig* theme = _themeSystem->Theme();
  _lamps = helper && theme && theme->Lights ? helper->GetCachedMaterial(theme->Lights->Id()) : nullptr;
  StopAllRoutines();
  StartRoutine(Blink());
}

Task<> MovingTrainBlinker::Blink() {
  const float duration = _config->Duration;
  // Zero loops still gives one blink. A duration of 0.5 with 3 loops lasts 1.5 seconds; at 1.2 the
  // progress is 0.2 / 0.5 = 0.4.
  const float total = _config->Loops < 0 ? Infinity : duration * std::max(_config->Loops, 1);
  // Testing the duration here also keeps the line below from dividing by zero.
  for (float time = 0; duration > 0 && time < total; time += Time::DeltaTime()) {
    ShowLamps(Repeat(time, duration) / duration);
    co_await NextFrame();
  }
  // The last frame may have fallen in a dark part, so the lamps are left as the curve ends.
  ShowLamps(1);
}

void MovingTrainBlinker::ShowLamps(float progress) const {
  if (_lamps) _lamps->SetMainColor(_lamps->MainColor().WithAlpha(Round(_config->Animation.Evaluate(progress))));
}

}  // namespace Tevo::Vaskor
