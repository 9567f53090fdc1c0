/*
 * Translates an ability's user count into two channel events, from SubscribeToEvent until
 * UnsubscribeToEvent.
 */
#include "run/powers/AbilityEventData.h"

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"
#include "runner/abilities/ACharacterAbility.h"

namespace Tevo::Vaskor {

void AbilityEventData::Describe(TypeBuilder<AbilityEventData>& type) {
  type.Field("_ability", &AbilityEventData::_ability);
  type.Field("_abilityOn", &AbilityEventData::_abilityOn);
  type.Field("_abilityOff", &AbilityEventData::_abilityOff);
}

void AbilityEventData::SubscribeToEvent() { _ability->UserCountChanged.Add(this, &AbilityEventData::UserCountChanged); }

void AbilityEventData::UnsubscribeToEvent() {
  if (_ability) _ability->UserCountChanged.Remove(this, &AbilityEventData::UserCountChanged);
}

// Reacts to the new count alone, not to its direction: 1, 2, 1, 0 raises the on channel, nothing,
// the on channel again and then the off channel.
void AbilityEventData::UserCountChanged(int userCount) {
  if (userCount == 1 && _abilityOn) _abilityOn->Raise();
  if (userCount == 0 && _abilityOff) _abilityOff->Raise();
}

}  // namespace Tevo::Vaskor
