/*
 * Enters the powers, pickups, boosters and their helpers in the type registry, all from one
 * function that keeps no state of its own. Plain types go into the lists, two are registered
 * together with a base, and one enum is given as pairs of name and value.
 */
#include "run/powers/PowerTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/boosters/BoosterSystem.h"
#include "run/pickups/HuntPickups.h"
#include "run/pickups/JetpackCoinSpawner.h"
#include "run/pickups/Magnetizable.h"
#include "run/pickups/Magnetizer.h"
#include "run/pickups/PickupVisuals.h"
#include "run/pickups/PogostickPickup.h"
#include "run/powers/ActivePowerups.h"
#include "run/powers/CharacterAbilityTracker.h"
#include "run/powers/GliderPowerEffect.h"
#include "run/powers/JetpackPowerEffect.h"
#include "run/powers/MovementPowerEffects.h"
#include "run/powers/PowerupEventController.h"
#include "run/powers/ScorePowerEffects.h"
#include "run/powers/TeleportPowerEffect.h"

namespace Tevo {

void RegisterPowerTypes() {
  using namespace Vaskor;
  // The names are given as text, so renaming an enumerator does not change them by itself.
  RegisterEnum<LetterType>({{"WordHunt", LetterType::WordHunt}, {"CharacterHunt", LetterType::CharacterHunt}});
  RegisterAll<Pickup, PickupAnimation, PickupGlow, Magnetizable, Magnetizer, LetterPickup, LetterSpawner>();
  RegisterDerived<SeasonTokenPickup, Pickup>();
  RegisterAll<JetpackCoinSpawner, PogostickPickup, PogostickPickupConfig, PogostickCoinSpawner>();
  RegisterDerived<EventChannelEntityPickedUp, Common::EventChannelOf<EntityPickedUpEventArgs>>();
  RegisterAll<ActivePowerups, CharacterAbilityTracker, PowerupEventController, BoosterSystem, HeadstartTier>();
  // The shared bases, such as GroundPowerEffect, are not listed; the Describe of each of these
  // effects names its base through `type.Base`.
  RegisterAll<SpeedupPowerEffect, LowriderPowerEffect, JumpAbilityPowerEffect, TeleportPowerEffect>();
  RegisterAll<JetpackPowerEffect, GliderPowerEffect, GliderAbility>();
  RegisterAll<DoubleCoinsPowerEffect, DoubleScorePowerEffect, PlusTenScoreMultiplierPowerEffect>();
}

}  // namespace Tevo
