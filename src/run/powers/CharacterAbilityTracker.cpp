/*
 * Ties the subscriptions of a list of abilities to the time this component is enabled.
 */
#include "run/powers/CharacterAbilityTracker.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void CharacterAbilityTracker::Describe(TypeBuilder<CharacterAbilityTracker>& type) {
  type.Base<Component>();
  type.Field("_abilities", &CharacterAbilityTracker::_abilities);
}

void CharacterAbilityTracker::HandleEnable() {
  // The reference matters: each entry registers its own address as the listener, and a copy would
  // be gone after its turn of the loop.
  for (AbilityEventData& ability : _abilities) ability.SubscribeToEvent();
}

void CharacterAbilityTracker::HandleDisable() {
  for (AbilityEventData& ability : _abilities) ability.UnsubscribeToEvent();
}

}  // namespace Tevo::Vaskor
