/*
 * Keeps the clock of the sources and turns their state into plans for the mix. Once live, RunPhase
 * rewrites the draft plan in the audio phase and publishes it to whoever renders. A pause stops
 * the clock and publishes an empty plan at once.
 */
#include "platform/audio/mixing/AudioWorld.h"

#include "platform/audio/AudioSource.h"
#include "platform/audio/mixing/ClipLoader.h"
#include "platform/audio/mixing/Mixdown.h"
#include "platform/loop/Application.h"
#include "platform/loop/Time.h"

namespace Platform {

AudioWorld::AudioWorld() {
  Application::Current().OnPauseChanged.Add(this, &AudioWorld::HandlePause);
  HandlePause(Application::Current().IsPaused());
}

AudioWorld::~AudioWorld() = default;

// Paused at real time 10 with 2 seconds lost before, it stays at 8. Resumed at 15,
// `_pausedSeconds` becomes 7 and it goes on from 8.
double AudioWorld::Now() const { return (_isPaused ? _pauseStart : Time::RealTime()) - _pausedSeconds; }

Mixdown& AudioWorld::GoLive() {
  if (!IsLive()) {
    _liveMix = std::make_unique<Mixdown>(WhenNotReady::Wait);
    _loader = std::make_unique<ClipLoader>();
  }
  return *_liveMix;
}

void AudioWorld::LoadAhead(const std::shared_ptr<SampleBuffer>& samples) {
  if (IsLive()) _loader->Add(samples);
}

void AudioWorld::PublishPlan(Mixdown& mix, double time) {
  MixPlan& plan = mix.Plans().Draft();
  plan.Voices.clear();
  plan.Filters.clear();
  if (!_isPaused)
    for (AudioSource* source : Sources) source->AddTo(plan, Listeners.empty() ? nullptr : Listeners.back(), time);
  mix.Plans().Publish();
}

void AudioWorld::RunPhase(FramePhase phase) {
  if (phase == FramePhase::Audio && IsLive()) PublishPlan(*_liveMix, Now());
}

void AudioWorld::HandlePause(bool isPaused) {
  // This needs the old `_isPaused` and `_pauseStart`, so it comes before both are set anew.
  if (_isPaused) _pausedSeconds += Time::RealTime() - _pauseStart;
  _pauseStart = Time::RealTime();
  _isPaused = isPaused && !Application::Current().RunsInBackground;
  if (IsLive()) PublishPlan(*_liveMix, Now());  // No frame may follow.
}

}  // namespace Platform
