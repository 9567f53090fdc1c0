/*
 * Puts the letters and tokens of the running hunts on the track and keeps them up to date. A
 * spawner asks the profile for the current letter, spawns a pickup only if there is one, then
 * resets it and gives it its mesh. While enabled, a pickup listens to its hunt: a letter changes
 * its mesh or despawns, a token despawns when no more are needed.
 */
#include "run/pickups/HuntPickups.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "core/variables/Variables.h"
#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"
#include "platform/animation/Animator.h"
#include "platform/console/Console.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/text/Unicode.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

namespace {

std::optional<char32_t> CurrentHuntLetter(LetterType type) {
  const auto profile = IGameState::CurrentProfile();
  if (!profile) return std::nullopt;
  // A capital 'C' is 2 after 'A' and so becomes 'c'. An empty letter fails the comparison below
  // and is returned as it is.
  const std::optional<char32_t> letter = type == LetterType::CharacterHunt
                                             ? profile->CharacterHuntInfo.GetCurrentLetter()
                                             : profile->WordHuntInfo.GetCurrentLetter();
  // A character's hunt spells his id, which may have capitals.
  return letter >= U'A' && letter <= U'Z' ? *letter - U'A' + U'a' : letter;
}

/// Null while pools are filled before the profile has loaded, and while the game shuts down.
BaseHuntsMetaController* RunningHunts() { return IGameState::CurrentProfile() ? &Hub::Hunts() : nullptr; }

// Returns a reference, so that listeners are added to and removed from the controller's own event.
auto& LetterUpdated(BaseHuntsMetaController& hunts, LetterType type) {
  return type == LetterType::CharacterHunt ? hunts.CharacterLetterUpdated : hunts.WordLetterUpdated;
}

}  // namespace

void LetterPickup::Describe(TypeBuilder<LetterPickup>& type) {
  type.Base<Pickup>();
  type.Field("_letterType", &LetterPickup::_letterType);
  type.Field("_letterMeshes", &LetterPickup::_letterMeshes);
  type.Field("_letterMeshFilter", &LetterPickup::_letterMeshFilter);
  type.Field("_animator", &LetterPickup::_animator);
  type.Field("_glowAnimator", &LetterPickup::_glowAnimator);
  type.Field("_runPaused", &LetterPickup::_runPaused);
  type.Field("_animationRoot", &LetterPickup::_animationRoot);
}

void LetterPickup::HandleEnable() {
  _runPaused->OnChanged.Add(this, &LetterPickup::OnPause);
  // The pause may have begun before this pickup was enabled, so its present value is applied at
  // once.
  OnPause(_runPaused->Value());
  if (auto* hunts = RunningHunts()) LetterUpdated(*hunts, _letterType).Add(this, &LetterPickup::HandleLetterUpdated);
}

void LetterPickup::HandleDisable() {
  if (_runPaused) _runPaused->OnChanged.Remove(this, &LetterPickup::OnPause);
  if (auto* hunts = RunningHunts()) LetterUpdated(*hunts, _letterType).Remove(this, &LetterPickup::HandleLetterUpdated);
}

// The flag is set before the base handles the pickup, so that a letter update raised meanwhile
// doesn't change or despawn the one just taken.
void LetterPickup::HandleCharacterEnter(CharacterMotor* motor) {
  _pickedUp = true;
  Pickup::HandleCharacterEnter(motor);
}

void LetterPickup::ResetPickup() {
  _pickedUp = false;
  _animationRoot->SetRotation({});
  _animationRoot->SetLocalPosition({});
}

// The meshes must be in alphabetical order from 'a': 'd' takes index 3. Any other character, or
// one past the end of the list, is logged and leaves the old mesh.
void LetterPickup::UpdateLetterModel(char32_t letter) {
  if (letter < 'a' || letter - 'a' >= _letterMeshes.size())
    return Console::WriteError("Couldn't find mesh for letter {0}", ToUtf8(std::u32string(1, letter)));
  _letterMeshFilter->SetSharedMesh(_letterMeshes[letter - 'a']);
}

void LetterPickup::HandleLetterUpdated() {
  if (_pickedUp) return;
  const std::optional<char32_t> letter = CurrentHuntLetter(_letterType);
  letter ? UpdateLetterModel(*letter) : Despawn();
}

void LetterPickup::OnPause(bool isPaused) {
  for (const auto& animator : {_animator, _glowAnimator})
    if (animator) animator->SetEnabled(!isPaused);
}

void LetterSpawner::Describe(TypeBuilder<LetterSpawner>& type) {
  type.Base<Spawner>();
  type.Field("_letterType", &LetterSpawner::_letterType);
}

void LetterSpawner::Spawn(Vector3 position, SceneObject* parent, Component* runner) {
  // Cleared first, so that after an early return nobody finds the object of an earlier spawn.
  SpawnedTransform = nullptr;
  const std::optional<char32_t> letter = CurrentHuntLetter(_letterType);
  if (!letter) return;
  SingleSpawner::Spawn(position, parent, runner);
  if (!SpawnedTransform) return;

  const Handle pickup = SpawnedTransform->GetComponentInChildren<LetterPickup>();
  // The types have to match, since the first letter comes from the spawner's hunt and later ones
  // from the pickup's.
  if (pickup->Type() != _letterType) {
    return Console::WriteError("The letter type on the pickup: {0} is not the same as the type set on the spawner: {1}",
                               pickup->ToString(), ToString());
  }
  // A reused pickup may still be marked as taken, and would then ignore letter updates.
  pickup->ResetPickup();
  pickup->UpdateLetterModel(*letter);
}

// The same null check guards adding and removing, so neither needs a loaded profile.
void SeasonTokenPickup::HandleEnable() {
  if (auto* hunts = RunningHunts()) hunts->SeasonHuntOutOfTokens.Add(this, &Pickup::Despawn);
}

void SeasonTokenPickup::HandleDisable() {
  if (auto* hunts = RunningHunts()) hunts->SeasonHuntOutOfTokens.Remove(this, &Pickup::Despawn);
}

}  // namespace Tevo::Vaskor
