#pragma once

#include "platform/animation/Animator.h"
#include "track/fwd.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Fires a trigger of an animator when the runner enters a volume.
class AnimationActivator : public Component {
 public:
  static void Describe(TypeBuilder<AnimationActivator>& type);

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleCharacterEnter();

  Handle<Character::CharacterTrigger> _triggerOrNull;
  Handle<Animator> _animator;
  std::string _triggerName;
};

/// Shows its children one after another, round and round: from the start, or from when the runner enters a volume.
class SequenceActivator : public Component {
 public:
  static void Describe(TypeBuilder<SequenceActivator>& type);

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleFrame() override;
  void HandleDisable() override { _running = false; }
  void HandleCharacterEnter();

  Handle<Character::CharacterTrigger> _triggerOrNull;
  /// Seconds for each child.
  float _interval = 1;
  bool _hideAllByDefault = false;
  float _timer = 0;
  bool _running = false;
  int _activeIndex = -1;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
