#pragma once

#include "platform/events/Action.h"
#include "runner/fwd.h"

namespace Tevo::Vaskor {

/// Raises one channel when an ability has a single user and another when it has none. Either may be missing.
class AbilityEventData : public Listener {
 public:
  static void Describe(TypeBuilder<AbilityEventData>& type);

  RunnerCore::Character::ACharacterAbility* Ability() const { return _ability; }
  Common::EventChannel* AbilityOn() const { return _abilityOn; }
  Common::EventChannel* AbilityOff() const { return _abilityOff; }

  void SubscribeToEvent();
  void UnsubscribeToEvent();

 private:
  void UserCountChanged(int userCount);

  Handle<RunnerCore::Character::ACharacterAbility> _ability;
  Handle<Common::EventChannel> _abilityOn;
  Handle<Common::EventChannel> _abilityOff;
};

}  // namespace Tevo::Vaskor
