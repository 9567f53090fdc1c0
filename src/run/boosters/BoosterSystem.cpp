/*
 * Spends boosters from the wallet, offers them for a short time and carries the headstart from the
 * button press to the landing. A press goes through TrySpend, which raises the tier; the first
 * tier takes hold of the runner, and each successful press asks the route for a landing. The
 * answer comes to HandleLandingPlaced, which sends the motor flying, and the motor's finish event
 * leads to HandleFlightFinished. The tier says whether a headstart is active, while _holdsRunner
 * says whether invincibility, landing request and listener still have to be undone.
 */
#include "run/boosters/BoosterSystem.h"

#include "core/channels/EventChannel.h"
#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"
#include "offers/shortfall/NotEnoughOtherCurrecySystem.h"
#include "platform/console/Console.h"
#include "platform/loop/Time.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/character/CharacterInfo.h"
#include "run/character/CharacterStumble.h"
#include "run/powers/ActivePowerups.h"
#include "runner/character/CharacterMotor.h"
#include "track/entities/Despawners.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/spawns/SpawnController.h"
#include "track/spawns/Spawner.h"
#include "world/WorldConstants.h"

namespace Tevo::Vaskor {

namespace {

/// From this share of its flight on, a headstart cannot be lengthened.
constexpr float LastShareForUpgrade = 0.8f;
/// A set with fewer than three ids would be drawn from for ever.
constexpr int MaxLandingPowerupDraws = 200;

}  // namespace

// Holds pointers to members, so that TrySpend can serve both boosters with one body: Tier is
// resolved against the powerups asset and ViewTimer against the system itself.
struct BoosterSystem::Booster {
  CurrencyType Type;
  Handle<Common::IntVariable> ActivePowerups::*Tier;
  float BoosterSystem::*ViewTimer;
  std::string_view Name;
};

const BoosterSystem::Booster BoosterSystem::Headstart{CurrencyType::HeadStarts, &ActivePowerups::HeadstartTier,
                                                      &BoosterSystem::HeadstartViewTimer, "headstart"};
const BoosterSystem::Booster BoosterSystem::ScoreBooster{CurrencyType::ScoreBoosters, &ActivePowerups::ScoreBoosterTier,
                                                         &BoosterSystem::ScoreBoosterViewTimer, "score booster"};

void HeadstartTier::Describe(TypeBuilder<HeadstartTier>& type) {
  type.Base<Asset>();
  type.Field("Duration", &HeadstartTier::Duration);
  type.Field("FlightSpeed", &HeadstartTier::FlightSpeed);
  type.Field("LandSpeed", &HeadstartTier::LandSpeed);
  type.Field("LandSpeedOffset", &HeadstartTier::LandSpeedOffset);
  type.Field("Height", &HeadstartTier::Height);
}

void BoosterSystem::Describe(TypeBuilder<BoosterSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_activePowerups", &BoosterSystem::_activePowerups);
  type.Field("_mainCharacterSystem", &BoosterSystem::_mainCharacterSystem);
  type.Field("_routeGenerationSystem", &BoosterSystem::_routeGenerationSystem);
  type.Field("_notEnoughOtherCurrecySystem", &BoosterSystem::_notEnoughOtherCurrecySystem);
  type.Field("_runPaused", &BoosterSystem::_runPaused);
  type.Field("_boosterViewWindow", &BoosterSystem::_boosterViewWindow);
  type.Field("_debugActivateHeadstartEvent", &BoosterSystem::_debugActivateHeadstartEvent);
  type.Field("_headstartEngagedEvent", &BoosterSystem::_headstartEngagedEvent);
  type.Field("_headstartIncreasedEvent", &BoosterSystem::_headstartIncreasedEvent);
  type.Field("_headstartEndedEvent", &BoosterSystem::_headstartEndedEvent);
  type.Field("_scheduleLandingEvent", &BoosterSystem::_scheduleLandingEvent);
  type.Field("_landingPlacedEvent", &BoosterSystem::_landingPlacedEvent);
  type.Field("_playerQuitRunEvent", &BoosterSystem::_playerQuitRunEvent);
  type.Field("_speedChangeEventChannel", &BoosterSystem::_speedChangeEventChannel);
  type.Field("_heightAdjustTime", &BoosterSystem::_heightAdjustTime);
  type.Field("_headstartTiers", &BoosterSystem::_headstartTiers);
  type.Field("_spawnController", &BoosterSystem::_spawnController);
  type.Field("_spawnIds", &BoosterSystem::_spawnIds);
  type.Field("_despawnerTemplate", &BoosterSystem::_despawnerTemplate);
  type.Field("_scoreBoosterAddedEvent", &BoosterSystem::_scoreBoosterAddedEvent);
}

void BoosterSystem::Initialize() {
  SystemAsset::Initialize();
  ResetBoosters();
  // Removes the listeners before they are added, so that a second Initialize does not leave each
  // of them registered twice.
  HandleDisable();
  _debugActivateHeadstartEvent->AddListener(this, &BoosterSystem::HandleDebugActivateHeadstart);
  _playerQuitRunEvent->AddListener(this, &BoosterSystem::HandlePlayerQuitRun);
}

void BoosterSystem::HandleDisable() {
  if (_debugActivateHeadstartEvent)
    _debugActivateHeadstartEvent->RemoveListener(this, &BoosterSystem::HandleDebugActivateHeadstart);
  if (_playerQuitRunEvent) _playerQuitRunEvent->RemoveListener(this, &BoosterSystem::HandlePlayerQuitRun);
}

// Clears only tiers and timers. A runner who is still held stays invincible until ReleaseRunner is
// called, which therefore does not go by the tier.
void BoosterSystem::ResetBoosters() {
  _activePowerups->HeadstartTier->SetValue(0);
  _activePowerups->ScoreBoosterTier->SetValue(0);
  HeadstartViewTimer = ScoreBoosterViewTimer = 0;
}

int BoosterSystem::HeadstartTier() const { return _activePowerups->HeadstartTier->Value(); }

int BoosterSystem::ScoreBoosterTier() const { return _activePowerups->ScoreBoosterTier->Value(); }

// Tiers count from 1 and the list from 0, so tier 1 reads entry 0. Call this only while a
// headstart is active: at tier 0 the index is out of range and at() throws.
const HeadstartTier& BoosterSystem::CurrentHeadstartConfig() const { return *_headstartTiers.at(HeadstartTier() - 1); }

bool BoosterSystem::CanUseBooster(CurrencyType type) const {
  const auto profile = IGameState::CurrentProfile();
  // Only the presence of the key counts, not its value. TrySpend adds it, so a player who has used
  // up his last booster is still shown the button and can reach the offer to buy more.
  return profile->Wallet.HasCurrency(type) || profile->CurrencyAllowedInRun.ContainsKey(type);
}

void BoosterSystem::StartHeadstartTimer() {
  if (CanUseBooster(CurrencyType::HeadStarts)) HeadstartViewTimer = _boosterViewWindow;
}

void BoosterSystem::StartScoreBoosterTimer() {
  const bool isOffered = CanUseBooster(CurrencyType::ScoreBoosters) && ScoreBoosterTier() < MaxBoosterTier;
  // Sets the timer to 0 when there is nothing to offer, which closes a window that is still open.
  // StartHeadstartTimer leaves its timer as it is in that case.
  ScoreBoosterViewTimer = isOffered ? _boosterViewWindow : 0;
}

bool BoosterSystem::TrySpend(const Booster& booster) {
  const auto profile = IGameState::CurrentProfile();
  if (!profile->Wallet.HasCurrency(booster.Type)) {
    // A purchase only opens the window again; the player has to press once more to spend what he
    // bought. The timer's member pointer is captured by value, so the callback does not depend on
    // the booster reference.
    const auto offerAgain = [this, timer = booster.ViewTimer](bool hasBought) {
      if (hasBought) this->*timer = _boosterViewWindow;
    };
    if (_notEnoughOtherCurrecySystem) _notEnoughOtherCurrecySystem->Show(booster.Type, {this, offerAgain}, false);
    return false;
  }
  Common::IntVariable& tier = *((*_activePowerups).*booster.Tier);
  // Checked before the wallet is touched, so a refused press costs nothing.
  if (tier.Value() >= MaxBoosterTier) {
    Console::WriteWarning("Attempting to increase the {0} tier higher than 3! This should never happen", booster.Name);
    return false;
  }
  profile->Wallet.RemoveCurrency(booster.Type, 1);
  profile->CurrencyAllowedInRun[booster.Type] = true;
  IGameState::Current()->SaveProfileLocally(false);
  this->*booster.ViewTimer = _boosterViewWindow;
  tier.SetValue(tier.Value() + 1);
  return true;
}

void BoosterSystem::UseScoreBooster() {
  if (TrySpend(ScoreBooster) && _scoreBoosterAddedEvent) _scoreBoosterAddedEvent->Raise();
}

void BoosterSystem::UseHeadstart() {
  if (!TrySpend(Headstart)) return;
  // TrySpend has already raised the tier, so 1 means that this press began the headstart. Later
  // presses lengthen it and must not call StartFlight, which would set the elapsed time back to 0.
  if (HeadstartTier() == 1) {
    _headstartEngagedEvent->Raise();
    StartFlight();
  } else {
    // TrySpend has just opened the window again, and at the highest tier there is nothing left to
    // offer.
    if (HeadstartTier() == MaxBoosterTier) HeadstartViewTimer = 0;
    _headstartIncreasedEvent->Raise();
  }
  // Comes after StartFlight, because the distance is worked out from the elapsed time that
  // StartFlight resets.
  ScheduleLanding();
}

void BoosterSystem::HandleDebugActivateHeadstart() {
  // Puts one in the wallet first, so that TrySpend does not open the purchase offer instead.
  IGameState::CurrentProfile()->Wallet.AddCurrency(CurrencyType::HeadStarts, 1);
  UseHeadstart();
}

void BoosterSystem::UpdateBoosterSystem() {
  if (_runPaused->Value()) return;
  const float deltaTime = Time::DeltaTime();
  HeadstartViewTimer -= deltaTime;
  ScoreBoosterViewTimer -= deltaTime;
  if (!HeadstartActive()) return;
  // With a duration of 10 seconds the offer closes once 8 have passed. An upgrade to a tier of 20
  // seconds lowers the share at that moment to 0.4, so the window can stay open again.
  if (HeadstartViewTimer > 0 && _headstartTime / CurrentHeadstartConfig().Duration >= LastShareForUpgrade)
    HeadstartViewTimer = 0;
  _headstartTime += deltaTime;
}

void BoosterSystem::StartFlight() {
  // Ends a hold that outlived a reset of the tier, so that its landing request and listener do not
  // carry over into the new flight.
  ReleaseRunner();
  _holdsRunner = true;
  _headstartTime = 0;
  _mainCharacterSystem->MainCharacter()->Stumble()->AddInvincibilityOwner(this, false);
  SpawnLandingPowerups();
}

void BoosterSystem::ScheduleLanding() {
  const CharacterMotor& motor = *_mainCharacterSystem->Motor();
  const auto& tier = CurrentHeadstartConfig();
  // The landing lies as far ahead as the runner flies in the time that remains. At 4 seconds into
  // a tier of 10 seconds and 50 units a second, that is (10 - 4) * 50 = 300 units past his present
  // z. An upgrade uses the new tier's duration but keeps the time already flown.
  _landing.Ask({_routeGenerationSystem, _scheduleLandingEvent, _landingPlacedEvent}, motor,
               motor.WorldPlacerPosition().z + (tier.Duration - _headstartTime) * tier.FlightSpeed,
               {this, &BoosterSystem::HandleLandingPlaced});
}

void BoosterSystem::HandleLandingPlaced(float landingZ) {
  // The tier may have been reset while the request was waiting; without this test the lookup of
  // the current tier would fail.
  if (!HeadstartActive()) return;
  CharacterMotor* motor = _mainCharacterSystem->Motor();
  // The route answers some frames later, and he may have died meanwhile.
  if (!motor->IsActive()) return HandleFlightFinished();

  const auto& tier = CurrentHeadstartConfig();
  motor->FlyTo(landingZ, tier.Height, tier.FlightSpeed, _heightAdjustTime);
  // Not sooner, or the end of a jetpack's flight would be taken for that of this one.
  motor->Events()->OnFlightFinished.Remove(this, &BoosterSystem::HandleFlightFinished);
  // Added after a removal, because every upgrade places a landing again and the handler must be
  // registered only once.
  motor->Events()->OnFlightFinished.Add(this, &BoosterSystem::HandleFlightFinished);

  // The powerups were spawned at the motor's landing point of that moment. Now that the real
  // landing is known, only their z changes, so they keep their lanes and height.
  if (!_despawner) return;
  for (SceneObject* powerup : _despawner->Owner()->Children())
    powerup->SetPosition({powerup->Position().x, powerup->Position().y, landingZ});
}

void BoosterSystem::SpawnLandingPowerups() {
  if (_despawner) _despawner->DespawnAll();
  _despawner = Instantiate(_despawnerTemplate);

  // Collects up to three different ids. Null draws and repeats use up a draw without adding
  // anything, so fewer than three may come out.
  std::vector<const SpawnId*> ids;
  for (int draw = 0; draw < MaxLandingPowerupDraws && ids.size() < 3; ++draw) {
    const SpawnId* id = _spawnIds->GetRandomUnfilteredSpawnId();
    if (id && std::ranges::count(ids, id) == 0) ids.push_back(id);
  }
  Vector3 position(-RunnerCore::WorldConstants::CellWidth, CurrentHeadstartConfig().Height,
                   _mainCharacterSystem->Motor()->LandingPoint());
  // Fills the lanes from left to right, at x of minus one cell width, 0 and plus one. The step is
  // taken even when an id has no single spawner, which leaves that lane empty instead of shifting
  // the others.
  for (const SpawnId* id : ids) {
    if (auto* spawner = dynamic_cast<SingleSpawner*>(_spawnController->SpawnerForSpawnId(id)))
      spawner->Spawn(position, _despawner->Owner(), nullptr);
    position.x += RunnerCore::WorldConstants::CellWidth;
  }
}

void BoosterSystem::WorldReposition(float amount) {
  // The powerups are children of the despawner's object, so moving it carries them all along.
  if (_despawner) _despawner->Owner()->SetPosition(_despawner->Owner()->Position() + Axis::Back * amount);
}

void BoosterSystem::FinishFlightIfNeeded() {
  if (_mainCharacterSystem->Motor()->IsFlying()) HandleFlightFinished();
}

void BoosterSystem::HandleFlightFinished() {
  CharacterMotor* motor = _mainCharacterSystem->Motor();
  // Must run before the tier is set to 0, since the landing offset is read from the current tier.
  // A jetpack's flight without a headstart skips this.
  if (HeadstartActive()) {
    motor->AdjustSpeedTarget(CurrentHeadstartConfig().LandSpeedOffset);
    _speedChangeEventChannel->Raise();
  }
  // Takes this handler off OnFlightFinished before that event is raised below; otherwise the raise
  // would call it again.
  ReleaseRunner();
  _headstartEndedEvent->Raise();
  _activePowerups->HeadstartTier->SetValue(0);
  motor->Events()->OnFlightFinished.Raise();
  motor->SetIsFlying(false);
}

void BoosterSystem::HandlePlayerQuitRun() {
  if (_despawner) _despawner->DespawnAll();
  // A flight is finished when the run has ended; a headstart that still waits for its landing is not.
  const bool wasWaiting = _holdsRunner && !_mainCharacterSystem->Motor()->IsFlying();
  // Clears _holdsRunner, so whether the headstart was still waiting has to be worked out before
  // this call.
  ReleaseRunner();
  if (wasWaiting) _headstartEndedEvent->Raise();
  ResetBoosters();
}

void BoosterSystem::ReleaseRunner() {
  // Makes a second call harmless and keeps the removal of the invincibility owner paired with the
  // one StartFlight added.
  if (!std::exchange(_holdsRunner, false)) return;
  _landing.Withdraw();
  CharacterInfo* character = _mainCharacterSystem->MainCharacter();
  character->Stumble()->RemoveInvincibilityOwner(this);
  character->Motor()->Events()->OnFlightFinished.Remove(this, &BoosterSystem::HandleFlightFinished);
}

}  // namespace Tevo::Vaskor
