/*
 * Works out the motor's values from the abilities in use. AddAbility subscribes to an ability's
 * user count, and when that count changes in a way that matters, ProcessAbilities sorts the
 * abilities with users into one list for each interface. The getters fold those lists anew on each
 * call and fall back to the config, so a config must be set before they are called. A change to a
 * toggle's value shows at once, but an ability added without processing has no effect until the
 * next ProcessAbilities.
 */
#include "runner/abilities/CharacterMotorAbilities.h"

#include <optional>

#include "core/collections/ListExtensions.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotorConfig.h"

namespace Tevo::RunnerCore::Character {
namespace {

constexpr auto Largest = [](auto a, auto b) { return std::max(a, b); };
constexpr auto Smallest = [](auto a, auto b) { return std::min(a, b); };
constexpr auto Sum = std::plus();
constexpr auto All = std::logical_and();

/// Folds the values of one toggle that are on; `fallback` when none is.
template <class Ability, class T, class Rule>
T Combine(Rule rule, const std::vector<Handle<Ability>>& abilities, Common::ToggleValue<T> (Ability::*toggleOf)() const,
          std::type_identity_t<T> fallback) {
  // Starts empty so that the fallback never takes part in the fold. With Largest, a config speed
  // of 25 and one ability at 20, the result is 20, not 25.
  std::optional<T> combined;
  for (const Ability* ability : abilities) {
    if (!ability) continue;
    if (const auto toggle = (ability->*toggleOf)(); toggle.On) {
      combined = combined ? rule(*combined, toggle.Value) : toggle.Value;
    }
  }
  return combined.value_or(fallback);
}

// Rebuilds one list from scratch, keeping the order in which the abilities were added.
template <class Capability>
void CollectInUse(const std::vector<Handle<ACharacterAbility>>& abilities, std::vector<Handle<Capability>>& inUse) {
  inUse.clear();
  for (const Handle<ACharacterAbility>& ability : abilities) {
    auto* capable = ability.As<Capability>();
    // The cast is tested first, so UserCount is not called through an empty handle.
    if (capable && ability->UserCount() > 0) inUse.emplace_back(capable);
  }
}

}  // namespace

void CharacterMotorAbilities::Describe(TypeBuilder<CharacterMotorAbilities>& type) {
  type.Base<Component>();
  type.Field("_shrinkAbility", &CharacterMotorAbilities::_shrinkAbility);
  type.Field("_fastDiveAbility", &CharacterMotorAbilities::_fastDiveAbility);
  type.Field("_abilities", &CharacterMotorAbilities::_abilities);
  type.Field("_config", &CharacterMotorAbilities::_config);
}

// Abilities that a designer has listed are followed like any that are added later.
void CharacterMotorAbilities::HandleWake() {
  // The list is emptied before the loop because AddAbility skips what is already in it; otherwise
  // none of these abilities would be subscribed to.
  for (ACharacterAbility* ability : std::exchange(_abilities, {})) AddAbility(ability, false);
}

void CharacterMotorAbilities::HandleStart() {
  AddAbility(_shrinkAbility, false);
  AddAbility(_fastDiveAbility, false);
  // One pass here covers the abilities from HandleWake too, which were all added without
  // processing.
  ProcessAbilities(_config);
}

void CharacterMotorAbilities::AddAbility(ACharacterAbility* ability, bool process) {
  if (!ability || ListExtensions::ContainsElement(_abilities, ability)) return;
  _abilities.emplace_back(ability);
  ability->UserCountChanged.Add(this, &CharacterMotorAbilities::AbilityUserCountChanged);
  if (process) ProcessAbilities(_config);
}

void CharacterMotorAbilities::ProcessAbilities(CharacterMotorConfig* config) {
  // The config is kept because later passes, started by a user count, have none to pass in.
  _config = config;
  CollectInUse(_abilities, _movementAbilities);
  CollectInUse(_abilities, _jumpAbilities);
  CollectInUse(_abilities, _laneChangeAbilities);
  CollectInUse(_abilities, _collisionAbilities);
  CollectInUse(_abilities, _rollAbilities);
}

void CharacterMotorAbilities::AbilityUserCountChanged(int userCount) {
  // Only the first user's arrival or the last one's departure alters the lists. A drop from 2 to 1
  // also gets here and merely rebuilds the same lists; from 2 upwards the ability is in use
  // already.
  if (userCount <= 1) ProcessAbilities(_config);
}

float CharacterMotorAbilities::MinSpeed() const {
  return Combine(Largest, _movementAbilities, &IMovementAbility::MinSpeed, _config->InitialTargetSpeed);
}

float CharacterMotorAbilities::MaxSpeed() const {
  return Combine(Largest, _movementAbilities, &IMovementAbility::MaxSpeed, _config->FinalTargetSpeed);
}

float CharacterMotorAbilities::Gravity() const {
  // Gravity is negative, so the smallest value pulls hardest: -60 beats -40. Multipliers of 1.5
  // and 2 add up to 3.5, which turns -40 into -140.
  return Combine(Smallest, _movementAbilities, &IMovementAbility::Gravity, _config->Gravity) *
         Combine(Sum, _movementAbilities, &IMovementAbility::GravityMutiplier, 1);
}

float CharacterMotorAbilities::JumpHeight() const {
  return Combine(Largest, _jumpAbilities, &IJumpAbility::JumpHeight, _config->JumpHeight) *
         Combine(Sum, _jumpAbilities, &IJumpAbility::JumpHeightMultiplier, 1);
}

float CharacterMotorAbilities::AirJumpHeight() const {
  return Combine(Largest, _jumpAbilities, &IJumpAbility::AirJumpHeight, _config->AirJumpHeight) *
         Combine(Sum, _jumpAbilities, &IJumpAbility::JumpHeightMultiplier, 1);
}

int CharacterMotorAbilities::JumpLimit() const {
  // Keeps at least one jump even if an ability sets the limit to 0 or less.
  return std::max(1, Combine(Largest, _jumpAbilities, &IJumpAbility::JumpLimit, 1));
}

const Curve* CharacterMotorAbilities::JumpCurveOverride() const {
  // Curves cannot be folded, so the first one that is on wins, in the order of adding. The pointer
  // leads into the ability asset and is good only as long as that lives.
  for (const IJumpAbility* ability : _jumpAbilities) {
    if (ability && ability->JumpCurveOverride().On) return &ability->JumpCurveOverride().Value;
  }
  return nullptr;
}

float CharacterMotorAbilities::LaneChangeDuration() const {
  return Combine(Smallest, _laneChangeAbilities, &ILaneChangeAbility::LaneChangeDuration, _config->LaneChangeDuration);
}

float CharacterMotorAbilities::ColliderHeight() const {
  return Combine(Largest, _collisionAbilities, &ICollisionAbility::ColliderHeight, _config->ColliderHeight) *
         Combine(Sum, _collisionAbilities, &ICollisionAbility::ColliderHeightMultiplier, 1);
}

bool CharacterMotorAbilities::NoLowerCollision() const {
  // One toggle that is on with the value false is enough to keep the collision; toggles that are
  // off have no say.
  return Combine(All, _collisionAbilities, &ICollisionAbility::NoLowerCollision, false);
}

bool CharacterMotorAbilities::NoCornerCollision() const {
  return Combine(All, _collisionAbilities, &ICollisionAbility::NoCornerCollision, false);
}

float CharacterMotorAbilities::DiveSpeed() const {
  // Unlike the other overrides, these are summed: two at -90 give -180. The config's speed is used
  // only when no toggle is on.
  return Combine(Sum, _rollAbilities, &IRollAbility::DiveSpeed, _config->JumpDiveVelocityY);
}

float CharacterMotorAbilities::RollDuration() const { return _config->RollDuration; }

}  // namespace Tevo::RunnerCore::Character
