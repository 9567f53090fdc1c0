/*
 * Connects a character trigger to a pickup's channel and then returns the pickup to its pool.
 * Derived pickups override HandleCharacterEnter to add their own effect around these two steps.
 */
#include "run/pickups/Pickup.h"

#include "assets/pooling/PoolManager.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "runner/triggers/CharacterTrigger.h"

namespace Tevo::Vaskor {

void Pickup::Describe(TypeBuilder<Pickup>& type) {
  type.Base<Component>();
  type.Field("_trigger", &Pickup::_trigger);
  type.Field("_onPickupEvent", &Pickup::_onPickupEvent);
  type.Field("_pickupRootTransform", &Pickup::_pickupRootTransform);
}

// The method is virtual, so registering it through the base still calls a derived pickup's
// override.
void Pickup::HandleWake() { _trigger->OnCharacterEnter.Add(this, &Pickup::HandleCharacterEnter); }

void Pickup::HandleCharacterEnter(CharacterMotor*) {
  // Raised before the despawn, so listeners hear of it while the pickup is still in place.
  if (_onPickupEvent) _onPickupEvent->Raise();
  Despawn();
}

void Pickup::Despawn() {
  if (!_pickupRootTransform)
    return Console::WriteWarning("Pickup [{0}] does not have a root transform defined. Can't despawn properly!",
                                 Name());
  // A listener may have taken it away already: the last token of a hunt clears all tokens.
  if (_pickupRootTransform->IsActiveSelf()) Components::Pooling::PoolManager::Despawn(_pickupRootTransform);
}

}  // namespace Tevo::Vaskor
