#pragma once

#include <memory>
#include <vector>

#include "audio/triggers/AudioPlayableTriggerObject.h"
#include "platform/objects/Component.h"

namespace Tevo::Components::Audio {

class AudioPlayableMultiTrigger;
using AudioPlayableTriggersEvent = DesignerEvent<AudioPlayableMultiTrigger*>;

/// Holds rules, from its waking until it is destroyed.
class AudioPlayableMultiTrigger : public Component {
 public:
  static void Describe(TypeBuilder<AudioPlayableMultiTrigger>& type);

  /// Only while it is running, and once.
  virtual void Initialize();
  void Reinitialize();
  bool CheckIsInitialized();
  bool IsInitialized() const { return _isInitialized; }

  /// Runs the rules of that event type, which nothing else ever raises.
  void Execute(Handle<Events::ExecuteEventType> eventType);
  std::string ToString() const override;

  AudioPlayableTriggersEvent OnInitialized;
  std::vector<std::shared_ptr<AudioPlayableTriggerObject>> AudioPlayableTriggerList;

 protected:
  /// Throws ArgumentError, before it initializes any, when a rule has no target.
  void HandleWake() override;

 private:
  void HandleEnable() override { CheckIsInitialized(); }
  void ReleaseOnDestroy() override;
  /// Takes the clip events that are meant for the invokers beside it.
  void IgnoreClipEvent() {}

  bool _isInitialized = false;
};

/// The same for one rule, whose target is this object unless it names another.
class AudioPlayableTrigger : public AudioPlayableMultiTrigger {
 public:
  static void Describe(TypeBuilder<AudioPlayableTrigger>& type);

  Audio::AudioPlayable* AudioPlayable() const { return Rule ? Rule->AudioPlayable() : nullptr; }

  std::shared_ptr<AudioPlayableTriggerObject> Rule = std::make_shared<AudioPlayableTriggerObject>();

 private:
  void HandleWake() override;
};

/// Lets the control on its object be pressed only while all the rules that have that object as their target can act.
class AudioPlayableTriggerToggler : public Component {
 public:
  static void Describe(TypeBuilder<AudioPlayableTriggerToggler>& type);

 private:
  /// Throws MissingObjectError when there is no trigger.
  void HandleStart() override;
  void FollowRules();
  void FollowPlayable(AudioPlayableTriggerObject* rule);
  void Evaluate();

  /// The one on its own object when unset.
  Handle<AudioPlayableMultiTrigger> _audioPlayableMultiTrigger;
};

}  // namespace Tevo::Components::Audio
