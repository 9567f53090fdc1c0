/*
 * Keeps a tournament group consistent around the player's score: a group is first prepared for
 * use, and each better run then updates the bracket and the order. A new best is entered locally
 * before it is submitted, and a claimed medal feeds the achievements. Fetching, submitting and the
 * flag for an unclaimed reward are left to derived classes.
 */
#include "controllers/social/BaseTopRunMetaController.h"

#include "account/Completion.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "controllers/notifications/BreadcrumbNotificationsHelper.h"
#include "core/dates/DateTimeExtensions.h"
#include "meta/Achievement.h"
#include "meta/storage/YelkoLocalStorage.h"

namespace Tevo::Vaskor {

const Meta::Data::TopRunData& BaseTopRunMetaController::TopRunData() const {
  // Static, so the returned reference stays valid after the call.
  static const Meta::Data::TopRunData beforeGameData;
  return DataManager().HasData() ? *DataManager().TopRun() : beforeGameData;
}

void BaseTopRunMetaController::FetchAndSetTournament(bool forceUpdate, Action<bool> onDone) {
  StartAndReport(FetchAndSetTournamentAsync(forceUpdate), std::move(onDone));
}

void BaseTopRunMetaController::UpdateHighScore(std::int64_t highScore) {
  if (!ActiveTopRun || !ActiveTopRun->Me || highScore <= ActiveTopRun->Me->scores.current) return;
  SetOwnScore(*ActiveTopRun, highScore);
  SubmitHighScore(highScore);
}

void BaseTopRunMetaController::ProcessTopRun(const std::shared_ptr<TopRunGroup>& group) const {
  if (!group) return;
  for (const auto& player : group->players) {
    player->CurrentBracket = group->brackets.current.GetBracket(player->scores.current);
    player->PastBracket = group->brackets.past.GetBracket(player->scores.past);
    // The first player with the local id becomes Me; the rest still get their brackets.
    if (group->Me || player->uid != LocalStorage.UserID) continue;
    player->IsMe = true;
    group->Me = player;
  }
  // An end of 12:00:00 becomes 12:00:30 and then 12:01:00. A second call on the same group would
  // move it on to 12:02:00, so a group must go through here once.
  group->end =
      Common::DateTimeExtensions::RoundUp(group->end.AddSeconds(ExpirationBufferSeconds), TimeSpan::FromMinutes(1));
  group->SortPlayersByScore();
  group->pastWeek = group->week > 1 ? group->week - 1 : 52;
}

void BaseTopRunMetaController::CollectTopRunReward(TopRunBracket bracket) {
  if (!HasUnclaimedTopRunReward()) return;
  Manager.BreadcrumbsController().RemoveNotification(BreadcrumbNotificationsHelper::TopRunUnclaimedReward(),
                                                     UINotificationType::Generic);
  SetHasUnclaimedTopRunReward(false);
  BaseAchievementsMetaController& achievements = Manager.AchievementsController();
  const auto count = [&](AchievementType type) {
    if (const auto achievement = achievements.GetAchievement(type)) ++achievement->Progress;
  };
  // A gold or diamond medal raises two counters: this one for any medal, and one below for its
  // rank.
  count(AchievementType::TopRunMedal);
  if (bracket == TopRunBracket::Gold) count(AchievementType::TopRunRank1);
  if (bracket == TopRunBracket::Diamond) count(AchievementType::TopRunRank0);
  achievements.SaveState(true);
}

void BaseTopRunMetaController::SetOwnScore(TopRunGroup& group, std::int64_t score) {
  if (!group.Me) return;
  // Bracket and order both derive from the score, so the three must change together.
  group.Me->scores.current = score;
  group.Me->CurrentBracket = group.brackets.current.GetBracket(score);
  group.SortPlayersByScore();
}

}  // namespace Tevo::Vaskor
