// How a source is heard: what it tells the mix.
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioFilters.h"
#include "platform/audio/AudioListener.h"
#include "platform/audio/AudioMixer.h"
#include "platform/audio/AudioSource.h"
#include "platform/audio/mixing/Voice.h"
#include "platform/maths/Scalar.h"

namespace Platform {
namespace {

/// The mix learns of a play a little late, and starts at the beginning all the same: the attack is most of a sound.
/// Later than this it joins in where the source is.
constexpr double LatestStartSeconds = 0.25;

Vector3 AsHeardBy(const AudioListener* listener, const Vector3& position) {
  if (!listener) return position;
  return glm::conjugate(listener->Owner()->Rotation()) * (position - listener->Owner()->Position());
}

}  // namespace

void AudioSource::AddTo(MixPlan& plan, const AudioListener* listener, double time) {
  if (_cueNumber == 0) return;
  if (!_voice) _voice = std::make_shared<Voice>();

  VoiceOrder& order = plan.Voices.emplace_back();
  order.Player = _voice;
  // The voice lags behind the clock, so it is left to find the clip's end by itself.
  if (_isCued && _clip) order.Samples = _clip->Samples();
  order.Cue = _cueNumber;
  order.From = time - _cue.Time < LatestStartSeconds ? _cue.Position
               : IsPlayingAt(time)                   ? PositionAt(time)
                                                     : ClipSeconds();
  order.Delay = std::max(0.0, _cue.Time - time);
  order.Moment = _moment;
  order.Pitch = static_cast<float>(Speed());
  order.Loops = _loops && !_hasEnded;
  Place(order, listener, time);

  order.FirstFilter = plan.Filters.size();
  for (Component* component : Owner()->Components())
    if (auto* filter = dynamic_cast<AudioFilter*>(component); filter && filter->IsRunning())
      plan.Filters.push_back({filter->ProcessorFor(*this), filter->CurrentSettings()});
  order.FilterCount = plan.Filters.size() - order.FirstFilter;
}

void AudioSource::Place(VoiceOrder& order, const AudioListener* listener, double time) {
  float gain = IsMuted ? 0 : Within(Volume, 0, 1) * (OutputGroup ? OutputGroup->GainToOutput() : 1);
  float pan = StereoPan;
  if (const float blend = Within(SpatialBlend, 0, 1); blend > 0) {
    const Vector3 offset = AsHeardBy(listener, Owner()->Position());
    const float distance = glm::length(offset);
    const float side = distance > 0 ? offset.x / distance : 0;
    const float speedOfSound = listener ? listener->SpeedOfSound : AudioListener::MetresPerSecondInAir;
    gain *= Lerp(1, Within(GainAtDistance(distance), 0, 1), blend);
    pan = Lerp(pan, side * std::cos(Spread / 2 * DegreesToRadians), blend);
    order.Pitch *= _doppler.Follow(distance, time, speedOfSound, blend * Within(DopplerLevel, 0, 5));
  }
  order.Gains = GainsOfPan(std::isnan(pan) ? 0 : pan) * gain;
}

float AudioSource::GainAtDistance(float distance) const {
  if (Rolloff == AudioRolloff::Custom) return RolloffCurve.Evaluate(distance / MaxDistance);
  if (distance <= MinDistance) return 1;
  if (Rolloff == AudioRolloff::Logarithmic) return MinDistance / std::min(distance, MaxDistance);
  return distance < MaxDistance ? InverseLerp(MaxDistance, MinDistance, distance) : 0;
}

}  // namespace Platform
