/*
 * Gives one time-based control over two kinds of component: a clip player, which keeps its own
 * clock, and an animator, whose time is counted here. Initialize picks the kind, SetAnimationClip
 * supplies the clip, and only then do Play, Stop and Tick have an effect. An animator is held at
 * speed 0 between steps, and _timeCurrentPrevious is its clock.
 */
#include "events/clips/AnimationComponentAdapter.h"

#include <utility>

#include "core/errors/Exceptions.h"
#include "core/scene/SceneObjectUtil.h"
#include "events/clips/AnimationEventsHandler.h"
#include "log/Log.h"
#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"

namespace Tevo::Components::AnimationEvents {

void AnimationComponentAdapter::Initialize(Component* component) {
  _shouldBePlaying = false;
  // At most one cast succeeds for a component that is only one of the two kinds; the other handle
  // becomes null, and later methods branch on that.
  _player = dynamic_cast<ClipPlayer*>(component);
  _animator = dynamic_cast<Animator*>(component);
  if (!_player && !_animator) Utilities::Exceptions::SwitchDefaultException::Throw(component);
  SceneObjectExtensions::GetOrAddComponent<AnimationEventsHandler>(component->Owner());
}

bool AnimationComponentAdapter::IsReady() const {
  return _animationClip && ((_player && _player->IsRunning()) || (_animator && _animator->IsRunning()));
}

bool AnimationComponentAdapter::HasController() const { return _animator && _animator->Controller(); }

Handle<AnimationClip> AnimationComponentAdapter::AnimationClip() const {
  return IsReady() ? _animationClip.Get() : nullptr;
}

void AnimationComponentAdapter::SetAnimationClip(Platform::AnimationClip* clip) {
  _animationClip = clip;
  // The clip is added to the player held at this moment, so Initialize has to come first. Play
  // looks the clip up by name, so a clip already there under that name is the one that plays.
  if (clip && _player && !_player->FindClip(clip->Name())) _player->AddClip(clip, clip->Name());
}

float AnimationComponentAdapter::TimeCurrent() const {
  if (_animator) return _timeCurrentPrevious;
  return _player && _player->CurrentClip() ? _player->ClipTime() : -1;
}

void AnimationComponentAdapter::SetTimeCurrent(float seconds) {
  if (HasController()) {
    for (int layer = 0; layer < _animator->LayerCount(); ++layer) {
      // Play takes a share of the state's length, not seconds: 1 s into a state of 4 s gives 0.25.
      // A state without length starts at 0, which avoids a division by zero.
      const AnimatorStateInfo state = _animator->CurrentState(layer);
      _animator->Play(state.FullNameHash, layer, state.Length > 0 ? seconds / state.Length : 0);
    }
    AdvanceAnimator(TickDeltaTime);
  } else if (_player && _player->CurrentClip() && _player->ClipTime() != seconds) {
    _player->SetClipTime(seconds);
  } else {
    return;
  }
  // Listeners hear only of a time that differs from the last one stored.
  if (std::exchange(_timeCurrentPrevious, seconds) != seconds) TimeCurrentChanged.Raise(seconds);
}

float AnimationComponentAdapter::TimeCurrentMax() const { return AnimationClip()->Length(); }

void AnimationComponentAdapter::ChangeTimeCurrentBy(float deltaTime) {
  // With a clip player this logs an error and changes nothing, as _animator is then null.
  if (_player)
    Log::AnimationEvents.LogErrorFormat("ChangeTimeCurrentBy() not compatible with _isAnimationBehaviour={0}", true);
  if (!_animator) return;
  AdvanceAnimator(deltaTime);
  _timeCurrentPrevious += deltaTime;
  TimeCurrentChanged.Raise(_timeCurrentPrevious);
}

void AnimationComponentAdapter::AdvanceAnimator(float seconds) {
  _animator->Speed = 1;
  _animator->Advance(seconds);
  // Back to 0, so that the animator does not run on by itself. The handle is tested again in case
  // the animator is gone after the advance.
  if (_animator) _animator->Speed = 0;
}

void AnimationComponentAdapter::Play() {
  if (!IsReady()) return;
  _shouldBePlaying = true;
  if (_player) _player->Play(_animationClip->Name());
}

void AnimationComponentAdapter::Stop() {
  if (!IsReady()) return;
  _shouldBePlaying = false;
  if (_player)
    _player->Stop();
  else
    _animator->Speed = 0;
}

bool AnimationComponentAdapter::IsPlaying() const {
  return IsReady() && (_player ? _player->IsPlaying() : _shouldBePlaying);
}

void AnimationComponentAdapter::Tick(float deltaTime) {
  if (!HasController() || !IsPlaying()) return;
  const float length = TimeCurrentMax();
  ChangeTimeCurrentBy(deltaTime);
  // With a length of 2, a time of 1.95 and a step of 0.1, the time becomes 2.05. A looped clip
  // then restarts at 0, dropping the extra 0.05; otherwise it is set to 2 and stopped. Listeners
  // hear 2.05 first and then the corrected time.
  if (TimeCurrent() > length) {
    SetTimeCurrent(IsLooped ? 0 : length);
    if (!IsLooped) Stop();
  }
  Log::AnimationEvents.LogFormat(1, "Tick, IsPlaying: {0} and TimeCurrent: {1}", IsPlaying(), TimeCurrent());
}

}  // namespace Tevo::Components::AnimationEvents
