/*
 * Plays sounds through a pool of audio sources. The sound asset holds the ranges and writes a
 * fresh draw into the source it is given; the handler finds an idle source or makes one, lets the
 * asset set it up and starts it. Sources stay in the pool after they fall silent, so one that was
 * handed out may later carry another sound. Muting silences sources but does not keep sounds from
 * being started.
 */
#include "run/sound/AudioHandler.h"

#include "core/variables/Variables.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"
#include "platform/console/Console.h"
#include "platform/maths/Random.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void AudioClipInfo::Describe(TypeBuilder<AudioClipInfo>& type) {
  type.Base<Asset>();
  type.Field("_clip", &AudioClipInfo::Clip);
  type.Field("_minPitch", &AudioClipInfo::MinPitch);
  type.Field("_maxPitch", &AudioClipInfo::MaxPitch);
  type.Field("_minVolume", &AudioClipInfo::MinVolume);
  type.Field("_maxVolume", &AudioClipInfo::MaxVolume);
  type.Field("_rolloff", &AudioClipInfo::Rolloff);
  type.Field("_overrideMute", &AudioClipInfo::OverrideMute);
}

void AudioClipInfo::ApplyTo(AudioSource& source) const {
  source.SetClip(Clip);
  source.Rolloff = Rolloff;
  source.Volume = Random::Range(MinVolume, MaxVolume);
  source.SetPitch(Random::Range(MinPitch, MaxPitch));
}

std::string AudioClipInfo::ToString() const { return Format("[AudioClipInfo (Clip={0})]", Clip ? Clip->Name() : ""); }

void AudioHandler::Describe(TypeBuilder<AudioHandler>& type) {
  type.Base<Component>();
  type.Field("_numberOfAudioSources", &AudioHandler::_numberOfAudioSources);
  type.Field("_isSoundEffectsMuted", &AudioHandler::_isSoundEffectsMuted);
  type.Field("_outputGroup", &AudioHandler::_outputGroup);
  type.Field("_debug", &AudioHandler::_debug);
  // The public name leads to the private wrapper, which drops the source that PlayClip returns.
  type.Operation("PlayClip", &AudioHandler::Play);
  type.Operation("StopAllSources", &AudioHandler::StopAllSources);
}

void AudioHandler::SetupAudioSources() {
  for (int made = 0; made < _numberOfAudioSources; ++made) CreateAudioSource();
}

AudioSource* AudioHandler::CreateAudioSource() {
  return _audioSources.emplace_back(
      SceneObject::Create("CharacterAudioSource", Owner())->AddComponent<AudioSource>([this](AudioSource& source) {
        source.PlaysOnWake = false;
        source.OutputGroup = _outputGroup;
        // SetMuteState reaches just the sources already in the pool, so one that is made during a
        // mute has to take over the state here, or it would be heard.
        source.IsMuted = _isMuted || (_isSoundEffectsMuted && _isSoundEffectsMuted->Value());
      }));
}

AudioSource* AudioHandler::GetAvailableSource() {
  for (AudioSource* source : _audioSources)
    if (!source->IsPlaying()) return source;
  if (_debug) Console::WriteInfo("All {0} sources are in use. Adding a new one", _audioSources.size());
  return CreateAudioSource();
}

AudioSource* AudioHandler::PlayClip(AudioClipInfo* clip) {
  // The sound's own mute is tested before a source is taken, so a refused sound neither occupies
  // nor adds one. Callers must be ready for null.
  if (!clip || (clip->OverrideMute && clip->OverrideMute->Value())) return nullptr;
  AudioSource* source = GetAvailableSource();
  clip->ApplyTo(*source);
  source->Play();
  return source;
}

void AudioHandler::StopAllSources() {
  for (AudioSource* source : _audioSources) source->Stop();
}

void AudioHandler::SetMuteState(bool mute) {
  // Kept for the sources that CreateAudioSource adds later.
  _isMuted = mute;
  for (AudioSource* source : _audioSources) source->IsMuted = mute;
}

}  // namespace Tevo::Vaskor
