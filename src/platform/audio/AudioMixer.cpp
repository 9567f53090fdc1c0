/*
 * Works out how loud a mixer group is and moves groups between snapshots. A volume comes from the
 * exposed parameter if one was set, else from the latest transition, else from the group's own
 * field. Nothing is updated per frame: a transition stores its ends and start time, and its value
 * is computed from the audio clock whenever it is asked for.
 */
#include "platform/audio/AudioMixer.h"

#include "platform/audio/mixing/AudioWorld.h"
#include "platform/audio/signal/Signal.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void AudioMixerGroup::Describe(TypeBuilder<AudioMixerGroup>& type) {
  type.Base<Asset>();
  type.Field("Parent", &AudioMixerGroup::Parent);
  type.Field("Volume", &AudioMixerGroup::Volume);
  type.Field("ExposedAs", &AudioMixerGroup::ExposedAs);
}

float AudioMixerGroup::CurrentVolume() const {
  // The limits apply on reading only. A parameter set to 30 is stored as 30, but reads and sounds
  // as 20.
  return Within(_exposedVolume ? *_exposedVolume : SnapshotVolume(), SilentVolume, HighestVolume);
}

// Going from -20 to 0 in 2 seconds, it gives -15 after half a second. With 0 seconds the
// comparison fails at once, so nothing is divided by zero. A finished transition stays in place,
// and from then on Volume matters only as the target of snapshots that leave the group out.
float AudioMixerGroup::SnapshotVolume() const {
  if (!_transition) return Volume;
  const double elapsed = ModuleOf<AudioWorld>().Now() - _transition->Start;
  if (elapsed < _transition->Seconds) return Lerp(_transition->From, _transition->To, elapsed / _transition->Seconds);
  return _transition->To;
}

float AudioMixerGroup::GainToOutput() const {
  constexpr int DeepestGroup = 16;  // Content may name its parents in a circle.
  float decibels = 0;
  const AudioMixerGroup* group = this;
  for (int depth = 0; group && depth < DeepestGroup; ++depth, group = group->Parent) {
    const float volume = group->CurrentVolume();
    if (volume <= SilentVolume) return 0;
    // Adding decibels multiplies gains: a group at -6 under a parent at -4 comes out at -10.
    decibels += volume;
  }
  return static_cast<float>(GainOfDecibels(decibels));
}

void AudioMixer::Describe(TypeBuilder<AudioMixer>& type) {
  type.Base<Asset>();
  type.Field("Groups", &AudioMixer::Groups);
}

bool AudioMixer::SetParameter(std::string_view name, float decibels) {
  AudioMixerGroup* group = FindExposed(name);
  if (group) group->_exposedVolume = decibels;
  return group != nullptr;
}

std::optional<float> AudioMixer::Parameter(std::string_view name) const {
  const AudioMixerGroup* group = FindExposed(name);
  return group ? std::optional(group->CurrentVolume()) : std::nullopt;
}

// The first group with the name wins. An empty name finds nothing, or it would match every group
// that is not exposed.
AudioMixerGroup* AudioMixer::FindExposed(std::string_view name) const {
  for (AudioMixerGroup* group : Groups)
    if (group && !name.empty() && group->ExposedAs == name) return group;
  return nullptr;
}

void AudioMixerSnapshot::Level::Describe(TypeBuilder<Level>& type) {
  type.Field("Group", &Level::Group);
  type.Field("Volume", &Level::Volume);
}

void AudioMixerSnapshot::Describe(TypeBuilder<AudioMixerSnapshot>& type) {
  type.Base<Asset>();
  type.Field("Mixer", &AudioMixerSnapshot::Mixer);
  type.Field("Levels", &AudioMixerSnapshot::Levels);
  type.Operation("TransitionTo", &AudioMixerSnapshot::TransitionTo);
}

void AudioMixerSnapshot::TransitionTo(float seconds) {
  for (AudioMixerGroup* group : Mixer->Groups) {
    if (!group) continue;
    float target = group->Volume;
    for (const Level& level : Levels)
      if (level.Group == group) target = level.Volume;
    // Starts from SnapshotVolume, not CurrentVolume, so that an exposed value does not leak into
    // the transition it hides. It is read before the old transition is replaced, so a change of
    // course halfway makes no jump.
    group->_transition = {group->SnapshotVolume(), target, ModuleOf<AudioWorld>().Now(), seconds};
  }
}

}  // namespace Platform
