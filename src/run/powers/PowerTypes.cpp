#include "run/powers/PowerTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/pickups/JetpackCoinSpawner.h"
#include "run/pickups/Magnetizable.h"
#include "run/pickups/PickupVisuals.h"
#include "run/pickups/PogostickPickup.h"
#include "run/powers/ActivePowerups.h"
#include "run/powers/CharacterAbilityTracker.h"
#include "run/powers/ScorePowerEffects.h"

namespace Tevo {

void RegisterPowerTypes() {
  using namespace Vaskor;
  RegisterAll<Pickup, PickupAnimation, PickupGlow, Magnetizable>();
  RegisterAll<JetpackCoinSpawner, PogostickPickup, PogostickPickupConfig, PogostickCoinSpawner>();
  RegisterDerived<EventChannelEntityPickedUp, Common::EventChannelOf<EntityPickedUpEventArgs>>();
  RegisterAll<ActivePowerups, CharacterAbilityTracker>();
  RegisterAll<DoubleCoinsPowerEffect, DoubleScorePowerEffect, PlusTenScoreMultiplierPowerEffect>();
}

}  // namespace Tevo
