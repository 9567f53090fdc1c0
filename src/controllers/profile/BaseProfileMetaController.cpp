#include "controllers/profile/BaseProfileMetaController.h"

#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "platform/console/Console.h"
#include "platform/loop/Application.h"

namespace Tevo::Vaskor {

namespace {

/// A new profile is saved before its rewards are granted, and the mark is not saved with it. So one that the player
/// left at that moment is known by having nothing at all.
bool NeedsStartingRewards(const ProfileState& profile) {
  return profile.IsFreshProfile || (!profile.HasMadeProgress() && profile.CharacterInfo.OwnedCharacters.empty() &&
                                    profile.Wallet.GetAllCurrencies().Count() == 0);
}

}  // namespace

void BaseProfileMetaController::CreateNewProfile() {
  _profile = std::make_shared<ProfileState>();
  _profile->IsFreshProfile = true;
}

void BaseProfileMetaController::InitializeFreshProfile() {
  ProfileState& profile = CurrentProfile();
  if (!NeedsStartingRewards(profile)) return;
  // First, because a character among the rewards would make the roster look as if it had been filled.
  Manager.CharactersController().InitializeCharacterRoster();
  Manager.RewardsController().AddRewardsToWallet(DataManager().General()->NewProfileRewards,
                                                 Meta::Data::RewardOrigin::Default);
  profile.IsFreshProfile = false;
  OnProfileCreated.Raise(profile.ProfileID.value_or(""));
}

void BaseProfileMetaController::SaveProfileOnline(Action<> onDone) {
  Start(SaveOnlineAndReport(Manager.shared_from_this(), std::move(onDone)));
}

Task<> BaseProfileMetaController::SaveOnlineAndReport([[maybe_unused]] std::shared_ptr<GameStateManager> hub,
                                                      Action<> onDone) {
  try {
    co_await SaveProfileOnlineAsync();
  } catch (...) {
    Console::WriteException(std::current_exception());
  }
  onDone();
}

void BaseProfileMetaController::FinishRun(std::int64_t runScore) {
  Application::Current().MarkAsVital(Start(RecordRun(Manager.shared_from_this(), runScore)));
}

Task<> BaseProfileMetaController::RecordRun(std::shared_ptr<GameStateManager> hub, std::int64_t runScore) {
  // Before any wait: the player may close the game while the tournament is being fetched.
  const bool isHighscore = runScore > CurrentProfile().Highscore;
  if (isHighscore) CurrentProfile().Highscore = runScore;
  SaveLocally();
  try {
    co_await hub->TopRunController().FetchAndSetTournamentAsync(false);
    hub->TopRunController().UpdateHighScore(runScore);
  } catch (...) {
    Console::WriteException(std::current_exception());  // The tournament's trouble must not hide the high score.
  }
  if (isHighscore) OnHighscoreChanged.Raise(runScore);
  SaveLocally();
}

}  // namespace Tevo::Vaskor
