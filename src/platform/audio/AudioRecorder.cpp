#include "platform/audio/AudioRecorder.h"

#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioSource.h"
#include "platform/audio/mixing/AudioWorld.h"
#include "platform/audio/mixing/Mixdown.h"
#include "platform/base/Errors.h"

namespace Platform {

AudioRecorder::AudioRecorder() { ModuleOf<AudioWorld>().OnPlay.Add(this, &AudioRecorder::Note); }

AudioRecorder::~AudioRecorder() = default;

void AudioRecorder::Note(const AudioSource* source) {
  _played.push_back({source->Clip()->Name(), source->Owner()->Path(), ModuleOf<AudioWorld>().Now(), source->Volume,
                     source->Pitch(), source->IsMuted});
}

std::vector<std::string> AudioRecorder::TakePlayedClips() {
  std::vector<std::string> clips;
  for (PlayedSound& played : TakePlayed()) clips.push_back(std::move(played.Clip));
  return clips;
}

void AudioRecorder::RecordMix() {
  if (ModuleOf<AudioWorld>().IsLive()) throw InvalidOperationError("The mix goes to a device and cannot be recorded.");
  if (_mix) return;
  _mix = std::make_unique<Mixdown>(WhenNotReady::MakeThem);
  _heardUntil = ModuleOf<AudioWorld>().Now();
}

/// The clock has just advanced, and the sources still stand as they did through the time that has passed.
void AudioRecorder::RunPhase(FramePhase phase) {
  if (phase != FramePhase::Input || !_mix) return;
  AudioWorld& world = ModuleOf<AudioWorld>();
  const double from = std::exchange(_heardUntil, world.Now());
  const std::size_t count = std::max(0LL, std::llround(_heardUntil * MixRate) - std::llround(from * MixRate));
  world.PublishPlan(*_mix, from);
  _heard.resize(_heard.size() + count);
  _mix->Render(std::span(_heard).last(count));
}

}  // namespace Platform
