/*
 * Shares a small pool of looping sources among the trains that have registered. In each step the
 * trains are sorted by their distance from the camera along the track, and the nearest ones within
 * range hold a voice while the others give theirs back. The sources then follow the models of
 * their trains. Pause and mute silence the sources without taking them from their trains.
 * Initialize has to run before the first update, as it builds the pool.
 */
#include "run/sound/TrainAudioSystem.h"

#include <algorithm>

#include "core/variables/Variables.h"
#include "platform/audio/AudioMixer.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/camera/CameraController.h"

namespace Tevo::Vaskor {
namespace {

/// The train's own object stays where the runner will meet it; its model comes from further away.
Vector3 SeenPosition(const MovingTrain& train) { return train.Owner()->Position() + Axis::Forward * train.Distance(); }

}  // namespace

void TrainAudioSystem::Describe(TypeBuilder<TrainAudioSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_numberOfSources", &TrainAudioSystem::_numberOfSources);
  type.Field("_maxDistanceForTrainAudio", &TrainAudioSystem::_maxDistanceForTrainAudio);
  type.Field("_passingTrainAudioClip", &TrainAudioSystem::_passingTrainAudioClip);
  type.Field("_minDistance", &TrainAudioSystem::_minDistance);
  type.Field("_maxDistance", &TrainAudioSystem::_maxDistance);
  type.Field("_isSoundEffectMuted", &TrainAudioSystem::_isSoundEffectMuted);
  type.Field("_isGamePaused", &TrainAudioSystem::_isGamePaused);
  type.Field("_mainCharacterSystem", &TrainAudioSystem::_mainCharacterSystem);
  type.Field("_outputGroup", &TrainAudioSystem::_outputGroup);
  type.Field("_onTrainHeard", &TrainAudioSystem::_onTrainHeard);
  type.Field("_debug", &TrainAudioSystem::_debug);
}

void TrainAudioSystem::Initialize() {
  SystemAsset::Initialize();
  if (_debug) Console::WriteInfo("Train audio system initialized");
  for (const MovingTrain* train : std::exchange(_movingTrains, {})) StopAudio(train);
  // A second pass would build another set of sources and subscribe the handler twice.
  if (!_voices.empty()) return;  // The pool is kept.
  SetupAudioSourceMapping();
  _isGamePaused->OnChanged.Add(this, &TrainAudioSystem::HandleMuteOrPause);
  _isSoundEffectMuted->OnChanged.Add(this, &TrainAudioSystem::HandleMuteOrPause);
  // Brings the new sources in line with the flags as they stand now; the argument is ignored.
  HandleMuteOrPause(false);
}

void TrainAudioSystem::HandleDisable() {
  SystemAsset::HandleDisable();
  if (_debug) Console::WriteInfo("Train audio system disabled");
  for (Common::BoolVariable* variable : {_isGamePaused, _isSoundEffectMuted})
    if (variable) variable->OnChanged.Remove(this, &TrainAudioSystem::HandleMuteOrPause);
}

void TrainAudioSystem::SetupAudioSourceMapping() {
  SceneObject* group = SceneObject::Create("TrainAudioSources");
  // The pool outlives a change of scene, which lets a later Initialize find it and use it again.
  group->KeepAcrossScenes();
  for (int i = 0; i < _numberOfSources; ++i) {
    _voices.push_back(
        {SceneObject::Create("TrainAudioSource", group)->AddComponent<AudioSource>([this](AudioSource& source) {
          // The clip's settings go on first, so that the values set below win over them.
          _passingTrainAudioClip->ApplyTo(source);
          source.MinDistance = _minDistance;
          source.MaxDistance = _maxDistance;
          source.OutputGroup = _outputGroup;
          source.SpatialBlend = 1;
          source.PlaysOnWake = false;
          source.SetLoops(true);
        })});
  }
}

void TrainAudioSystem::RegisterMovingTrain(MovingTrain* train) {
  if (_debug) Console::WriteInfo("Registering train");
  // A train listed twice would take two ranks in the sorted list, and with three sources only two
  // trains would be heard.
  if (std::ranges::count(_movingTrains, Handle(train)) > 0)
    return Console::WriteWarning("Train already registered!! This should not happen!");
  _movingTrains.emplace_back(train);
}

void TrainAudioSystem::UnregisterMovingTrain(MovingTrain* train) {
  if (_debug) Console::WriteInfo("unregistering train");
  // Gives the voice back first, so that no source goes on following a train that is no longer
  // listed.
  StopAudio(train);
  std::erase(_movingTrains, train);
}

void TrainAudioSystem::UpdateTrainAudio() {
  // Muted sources keep their trains and their places until the first step after the mute ends.
  if (IsMuted()) return;
  // Frees the sources of trains that were destroyed.
  if (std::erase_if(_movingTrains, [](const Handle<MovingTrain>& train) { return !train; }) > 0)
    for (const Voice& voice : _voices)
      if (!voice.Train) voice.Source->Stop();

  // A revive deactivates trains near the runner. They count as infinitely far away.
  const float cameraZ = _mainCharacterSystem->MainCamera()->Owner()->Position().z;
  const auto distanceOf = [cameraZ](const Handle<MovingTrain>& train) {
    // With the train's object at z 500, a Distance of 80 and the camera at z 470, the model is
    // seen at 580 and the result is 110. A train behind the camera counts the same way. Infinity
    // fails the range test below, so an inactive train loses its source.
    return train->Owner()->IsActive() ? std::abs(SeenPosition(*train).z - cameraZ) : Infinity;
  };
  std::ranges::sort(_movingTrains, {}, distanceOf);

  // From far to near, so that sources are given back before they are asked for.
  for (auto i = std::ssize(_movingTrains) - 1; i >= 0; --i) {
    // With 3 sources and trains at 10, 50, 120 and 200, the last is stopped although it is within
    // 300, because its index 3 is past the pool. If it held a source until now, that source is
    // free again before the train at 120 asks.
    const bool isHeard = i < _numberOfSources && distanceOf(_movingTrains[i]) < _maxDistanceForTrainAudio;
    isHeard ? PlayAudio(_movingTrains[i]) : StopAudio(_movingTrains[i]);
  }
  for (const Voice& voice : _voices)
    if (voice.Train) voice.Source->Owner()->SetPosition(SeenPosition(*voice.Train));
}

void TrainAudioSystem::PlayAudio(MovingTrain* train) {
  // A train that keeps its voice is left alone: its loop does not start over, and the event is
  // raised just once for each time it comes into hearing.
  if (std::ranges::any_of(_voices, [=](const Voice& voice) { return voice.Train == train; })) return;
  const auto free = std::ranges::find_if(_voices, [](const Voice& voice) { return !voice.Train; });
  if (free == _voices.end())
    return Console::WriteWarning("We're out of train audio sources for moving trains. This should never happen!?");
  free->Train = train;
  free->Source->Play();
  _onTrainHeard.Raise();
}

// Does nothing for a train without a voice, so callers need not check first.
void TrainAudioSystem::StopAudio(const MovingTrain* train) {
  const auto voice = std::ranges::find_if(_voices, [=](const Voice& held) { return held.Train == train; });
  if (voice == _voices.end()) return;
  if (voice->Source) voice->Source->Stop();
  voice->Train = nullptr;
  // Moves the freed voice to the end: A, B, C becomes A, C, B when B is given back. PlayAudio
  // takes the first free voice, which is thus the one that has rested longest.
  std::rotate(voice, voice + 1, _voices.end());
}

bool TrainAudioSystem::IsMuted() const { return _isGamePaused->Value() || _isSoundEffectMuted->Value(); }

// Serves both flags, so the value passed in is not enough: a pause may end while the sound effects
// are still muted. IsMuted reads the two afresh.
void TrainAudioSystem::HandleMuteOrPause(bool) {
  for (const Voice& voice : _voices)
    if (voice.Source) voice.Source->IsMuted = IsMuted();
}

}  // namespace Tevo::Vaskor
