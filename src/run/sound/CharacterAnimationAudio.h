#pragma once

#include <vector>

#include "platform/animation/fwd.h"
#include "run/sound/AudioHandler.h"
#include "runner/character/CharacterAnimationClips.h"

namespace Tevo::Vaskor {

enum class AudioDurationType { OneShot = 0, LoopStart = 1, LoopStop = 2 };

struct KeyFrameInfo {
  static void Describe(TypeBuilder<KeyFrameInfo>& type);

  /// Counted at the clip's frame rate.
  int Keyframe = 0;
  Handle<AudioClipInfo> Audio;
  /// Whatever it says, the sound plays once.
  AudioDurationType DurationType = AudioDurationType::OneShot;
};

/// The sounds of one animation clip.
class KeyFrameAudioEventObject : public Asset {
 public:
  static void Describe(TypeBuilder<KeyFrameAudioEventObject>& type);

  RunnerCore::Character::CharacterAnimationClips::ClipName AnimationClip{};
  std::vector<KeyFrameInfo> KeyFrameInfomation;
};

/// Plays sounds at frames of the clips of the animator beside it. When it starts it replaces the events of those clips
/// with its own, for everybody who plays them.
class CharacterAnimationAudio : public AudioHandler {
 public:
  static void Describe(TypeBuilder<CharacterAnimationAudio>& type);

  void AddEventToAnimationClip(const KeyFrameAudioEventObject& key, AnimationClip& clip);
  /// What those events call.
  void PlayKeyframeAnimation(int soundIndex);

 private:
  void HandleStart() override;

  std::vector<Handle<KeyFrameAudioEventObject>> _keyFrameAudioEventObjects;
  std::vector<RunnerCore::Character::CharacterAnimationClips::ClipName> _excludedAnimations;

  /// An event carries an index into it.
  std::vector<KeyFrameInfo> _audioClipsInitialized;
};

}  // namespace Tevo::Vaskor
