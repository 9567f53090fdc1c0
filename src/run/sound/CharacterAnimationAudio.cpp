/*
 * Turns authored lists of frames and sounds into events on animation clips, and plays the sounds
 * when those events fire. At the start each list is matched by name to a clip of the animator, and
 * its entries are copied into one running list. An event carries just the index of its entry,
 * which the playing method looks up again, so entries must keep their places once events have been
 * written.
 */
#include "run/sound/CharacterAnimationAudio.h"

#include <algorithm>

#include "core/variables/Variables.h"
#include "platform/animation/Animator.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

namespace {

// Describe registers the method under this name and the events call it by the same name, so both
// must use this constant.
constexpr const char* KeyframeOperation = "PlayKeyframeAnimation";

// Gives the first clip of that name, or null when the animator, its controller or the clip is
// missing.
AnimationClip* FindClip(const Animator* animator, std::string_view name) {
  if (!animator || !animator->Controller()) return nullptr;
  for (AnimationClip* clip : animator->Controller()->Clips())
    if (clip->Name() == name) return clip;
  return nullptr;
}

}  // namespace

void KeyFrameInfo::Describe(TypeBuilder<KeyFrameInfo>& type) {
  type.Field("Keyframe", &KeyFrameInfo::Keyframe);
  type.Field("Audio", &KeyFrameInfo::Audio);
  type.Field("DurationType", &KeyFrameInfo::DurationType);
}

void KeyFrameAudioEventObject::Describe(TypeBuilder<KeyFrameAudioEventObject>& type) {
  type.Base<Asset>();
  type.Field("AnimationClip", &KeyFrameAudioEventObject::AnimationClip);
  type.Field("KeyFrameInfomation", &KeyFrameAudioEventObject::KeyFrameInfomation);
}

void CharacterAnimationAudio::Describe(TypeBuilder<CharacterAnimationAudio>& type) {
  type.Base<AudioHandler>();
  type.Field("_keyFrameAudioEventObjects", &CharacterAnimationAudio::_keyFrameAudioEventObjects);
  type.Field("_excludedAnimations", &CharacterAnimationAudio::_excludedAnimations);
  type.Operation(KeyframeOperation, &CharacterAnimationAudio::PlayKeyframeAnimation);
}

void CharacterAnimationAudio::HandleStart() {
  for (const Handle<KeyFrameAudioEventObject>& key : _keyFrameAudioEventObjects) {
    // An excluded clip is passed over before the clearing below, so it keeps the events it has.
    if (std::ranges::count(_excludedAnimations, key->AnimationClip) > 0) continue;
    const std::string name = TextOf(key->AnimationClip);
    if (AnimationClip* clip = FindClip(GetComponent<Animator>(), name)) {
      clip->Events.clear();
      AddEventToAnimationClip(*key, *clip);
    } else {
      Console::WriteWarning(
          "<color=#008000ff>{0}</color> Query produced no valid result. check: correct enum is selected in keyframe "
          "audio object and that all needed information in the object is present",
          name);
    }
  }
}

void CharacterAnimationAudio::AddEventToAnimationClip(const KeyFrameAudioEventObject& key, AnimationClip& clip) {
  for (const KeyFrameInfo& info : key.KeyFrameInfomation) {
    // Frames become seconds: frame 60 at 30 frames per second gives 2. The index is the list's
    // size before the entry is added, so it is the place the entry is about to take.
    clip.Events.push_back({.Time = info.Keyframe / clip.FrameRate,
                           .Operation = KeyframeOperation,
                           .Number = static_cast<int>(_audioClipsInitialized.size())});
    _audioClipsInitialized.push_back(info);
  }
}

void CharacterAnimationAudio::PlayKeyframeAnimation(int soundIndex) {
  if (_isSoundEffectsMuted && _isSoundEffectsMuted->Value()) return;
  // The clip's events reach whoever plays the clip, so an index that does not fit this list is
  // dropped.
  if (soundIndex >= 0 && soundIndex < std::ssize(_audioClipsInitialized))
    PlayClip(_audioClipsInitialized[soundIndex].Audio);
}

}  // namespace Tevo::Vaskor
