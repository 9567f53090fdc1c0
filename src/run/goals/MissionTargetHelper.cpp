/*
 * Translates what happens in the run and in the profile into pairs of a mission target and an
 * amount, and raises them through TargetUpdate. Channels, wallet, score, run time and the runner's
 * moves have their own handlers, and the reports made here leave through HandleEvent.
 * MissionSystem and AchievementSystem listen at the other end, and each decides what counts.
 * Initialize connects the channels, the wallet and the score, while MissionReporter connects the
 * runner.
 */
#include "run/goals/MissionTargetHelper.h"

#include "controllers/Hub.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "meta/Lookup.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/character/DeathCause.h"
#include "runner/character/CharacterMotor.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {

void MissionTargetHelper::Describe(TypeBuilder<MissionTargetHelper>& type) {
  type.Base<SystemAsset>();
  type.Field("_mainCharacterSystem", &MissionTargetHelper::_mainCharacterSystem);
  type.Field("_coinPickedEvent", &MissionTargetHelper::_coinPickedEvent);
  type.Field("_doubleCoinPickedEvent", &MissionTargetHelper::_doubleCoinPickedEvent);
  type.Field("_doubleJumpPickedEvent", &MissionTargetHelper::_doubleJumpPickedEvent);
  type.Field("_doubleScorePickedEvent", &MissionTargetHelper::_doubleScorePickedEvent);
  type.Field("_hoverboardPickedEvent", &MissionTargetHelper::_hoverboardPickedEvent);
  type.Field("_jetpackPickedEvent", &MissionTargetHelper::_jetpackPickedEvent);
  type.Field("_keyPickedEvent", &MissionTargetHelper::_keyPickedEvent);
  type.Field("_magnetPickedEvent", &MissionTargetHelper::_magnetPickedEvent);
  type.Field("_mysteryBoxPickedEvent", &MissionTargetHelper::_mysteryBoxPickedEvent);
  type.Field("_plusScorePickedEvent", &MissionTargetHelper::_plusScorePickedEvent);
  type.Field("_pogoStickPickedEvent", &MissionTargetHelper::_pogoStickPickedEvent);
  type.Field("_sneakersPickedEvent", &MissionTargetHelper::_sneakersPickedEvent);
  type.Field("_wordTokenPickedEvent", &MissionTargetHelper::_wordTokenPickedEvent);
  type.Field("_wordHuntCompleted", &MissionTargetHelper::_wordHuntCompleted);
  type.Field("_missionSkipped", &MissionTargetHelper::_missionSkipped);
  type.Field("_blockerPassed", &MissionTargetHelper::_blockerPassed);
  type.Field("_trainJumped", &MissionTargetHelper::_trainJumped);
  type.Field("_runScore", &MissionTargetHelper::_runScore);
  type.Field("_barrierTypes", &MissionTargetHelper::_barrierTypes);
  type.Field("_bushType", &MissionTargetHelper::_bushType);
  type.Field("_lightType", &MissionTargetHelper::_lightType);
  type.Field("_trainType", &MissionTargetHelper::_trainType);
  type.Field("_movingTrainType", &MissionTargetHelper::_movingTrainType);
}

void MissionTargetHelper::Initialize() {
  // Both systems that listen to this helper call Initialize. Without the guard each pickup would
  // be counted twice.
  if (std::exchange(_isInitialized, true)) return;
  GameStateManager& hub = GameStateManager::Instance();
  hub.OnProfileLoaded.Add(this, &MissionTargetHelper::HandleOnProfileLoaded);
  // Takes up a profile that was loaded earlier, without waiting for the next event.
  HandleOnProfileLoaded();
  hub.ProfileController().OnHighscoreChanged.Add(this, [this] { HandleEvent(MissionTarget::BeatHighScore, 1); });
  ListenToChannels();
  if (_runScore) {
    // Passes on the change, not the whole score. A fall, as when the score is set back, goes to
    // None and is dropped.
    _runScore->OnChanged.Add(
        this, [this] { HandleVariable(_runScore->Delta(), MissionTarget::CollectScore, MissionTarget::None); });
  }
}

void MissionTargetHelper::ListenToChannels() {
  using enum MissionTarget;
  // One row for each channel. The target is None where a pickup counts only as a powerup, such as
  // the double coin.
  const struct {
    Channel Source;
    MissionTarget Target;
    bool IsPowerup = false;
  } counts[] = {{_coinPickedEvent, PickupCoins},
                {_doubleCoinPickedEvent, None, true},
                {_doubleJumpPickedEvent, None, true},
                {_doubleScorePickedEvent, PickupScoreMultiplers, true},
                {_hoverboardPickedEvent, None, true},
                {_jetpackPickedEvent, PickupJetpacks, true},
                {_keyPickedEvent, PickupKeys},
                {_magnetPickedEvent, PickupMagnets, true},
                {_mysteryBoxPickedEvent, PickupMysteryBoxes},
                {_plusScorePickedEvent, None, true},
                {_pogoStickPickedEvent, PickupPogoSticks, true},
                {_sneakersPickedEvent, PickupSneakers, true},
                {_wordTokenPickedEvent, PickupWordTokens},
                {_wordHuntCompleted, CompleteWords},
                {_missionSkipped, SkipMissions},
                {_blockerPassed, DodgeBarriers},
                {_trainJumped, JumpTrains}};
  // The row is captured by value, since the table ends with this function. Channels that are unset
  // are passed over.
  for (const auto& count : counts)
    if (count.Source) count.Source->AddListener(this, [this, count] { HandlePickup(count.Target, count.IsPowerup); });
}

void MissionTargetHelper::HandleOnProfileLoaded() {
  const std::shared_ptr<ProfileState> profile = Hub::Profile();
  // Without a profile there is no wallet to listen to. OnProfileLoaded leads here again.
  if (!profile) return;
  // The same profile may be announced again.
  profile->Wallet.CurrencyUpdated.Remove(this, &MissionTargetHelper::HandleCurrencyUpdated);
  profile->Wallet.CurrencyUpdated.Add(this, &MissionTargetHelper::HandleCurrencyUpdated);
}

void MissionTargetHelper::HandleCurrencyUpdated(Currency currency, int delta) {
  using enum MissionTarget;
  // Gaining and spending are separate targets: a delta of -50 coins is reported as SpendCoins with
  // 50.
  switch (currency.CurrencyType) {
    case CurrencyType::Coins: return HandleVariable(delta, CollectCoins, SpendCoins);
    case CurrencyType::Keys: return HandleVariable(delta, CollectKeys, SpendKeys);
    case CurrencyType::Hoverboards: return HandleVariable(delta, CollectHoverboards, SpendHoverboards);
    case CurrencyType::HeadStarts: return HandleVariable(delta, CollectHeadstarts, SpendHeadstarts);
    case CurrencyType::ScoreBoosters: return HandleVariable(delta, CollectScoreBoosters, SpendScoreBoosters);
    default: return;
  }
}

// The amount passed on is never negative. The smallest int has no positive counterpart, so it is
// raised by one before the sign is turned: -2147483648 becomes 2147483647. A change of 0 is passed
// on as a decrease of 0.
void MissionTargetHelper::HandleVariable(int amount, MissionTarget increaseTarget, MissionTarget decreaseTarget) {
  if (amount >= 1)
    HandleEvent(increaseTarget, amount);
  else
    HandleEvent(decreaseTarget, -std::max(amount, -std::numeric_limits<int>::max()));
}

void MissionTargetHelper::HandleEvent(MissionTarget target, int amount) {
  // None is dropped here, so callers can pass it for a change that nobody counts.
  if (target != MissionTarget::None) TargetUpdate.Raise(target, amount);
}

// A magnet is reported twice, as PickupMagnets and as PickupPowerups. A double coin is reported
// only as the second, and a key only as PickupKeys.
void MissionTargetHelper::HandlePickup(MissionTarget target, bool isPowerup) {
  HandleEvent(target, 1);
  if (isPowerup) HandleEvent(MissionTarget::PickupPowerups, 1);
}

void MissionTargetHelper::HandleCharacterLand() {
  const auto* motor = _mainCharacterSystem->Motor();
  // The ground is read from the motor at the landing, so a jump that ends on the same train counts
  // again.
  if (motor && IsTrain(motor->LastGroundEntityType())) HandleEvent(MissionTarget::BoardTrain, 1);
}

void MissionTargetHelper::HandleCharacterSumble(const DeathCause& cause) {
  const Entity& entity = cause.EntityType;
  // An empty entity could match a bush or light type that is unset.
  if (!entity) return;
  if (Holds(_barrierTypes, entity)) HandleEvent(MissionTarget::StumbleIntoBarriers, 1);
  if (entity == _bushType) HandleEvent(MissionTarget::StumbleIntoBushes, 1);
  if (entity == _lightType) HandleEvent(MissionTarget::StumbleIntoLights, 1);
  if (IsTrain(entity)) HandleEvent(MissionTarget::StumbleIntoTrains, 1);
}

void MissionTargetHelper::HandleRunTime(float delta) {
  // Seconds are reported as the total passes them, and the fraction stays in the total. From 4.7 a
  // step of 0.5 leads to 5.2 and reports 1, the next leads to 5.7 and reports nothing, and a long
  // one of 2.5 leads to 8.2 and reports 3.
  const int reported = static_cast<int>(_runTime);
  _runTime += delta;
  if (const int seconds = static_cast<int>(_runTime) - reported; seconds > 0)
    HandleEvent(MissionTarget::StayInLane, seconds);
}

}  // namespace Tevo::Vaskor
