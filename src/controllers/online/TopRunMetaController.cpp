/*
 * Keeps the player in a tournament group at the backend, together with the saved score, country
 * and reward flag. A fetch drives it: it gets the group, creates one when there is none, or moves
 * on from a finished one, and Activate then brings the saved state in line. The saved week tells
 * whether the saved score belongs to the group at hand.
 */
#include "controllers/online/TopRunMetaController.h"

#include "account/auth/AuthenticationHelper.h"
#include "account/client/MetaServiceHelper.h"
#include "account/social/SocialManager.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "core/time/DateTimeCache.h"
#include "meta/Lookup.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/console/Console.h"
#include "platform/loop/Application.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {
namespace {

constexpr double MostSecondsForCatalogue = 60;

std::int64_t OwnScoreIn(const std::shared_ptr<TopRunGroup>& group) {
  // Zero also stands for no group, or a group without the player.
  return group && group->Me ? group->Me->scores.current : 0;
}

}  // namespace

bool TopRunMetaController::CanBeInTopRun() const {
  return Holds(CurrentProfile().LinkedSocialProviders, SocialProviderID::Facebook);
}

void TopRunMetaController::SetHasUnclaimedTopRunReward(bool hasReward) {
  TopRunInfo().HasUnclaimedTopRunReward = hasReward;
  SaveLocally();
}

std::string TopRunMetaController::CurrentCountry() const {
  std::optional<std::string>& country = TopRunInfo().CurrentCountry;
  if (IsNullOrEmpty(country)) {
    const std::string region = LocalStorage.Region.value_or("");
    // Written through the reference into the saved state, so later calls find it although the
    // method is const. A region "xx" that is not among the countries gives "cz".
    country = HostsTournament(region) ? region : FallbackCountry;
  }
  return *country;
}

bool TopRunMetaController::ShouldUpdateTopRun() const {
  return !ActiveTopRun || ActiveTopRun->HasExpired() || DateTimeCache::Now() >= _nextUpdate;
}

void TopRunMetaController::SetWantedCountry(const std::string& country) {
  if (!HostsTournament(country)) return Console::WriteWarning("Trying to set invalid top run country: {0}", country);
  // Empty means that no change is wanted. The choice is only noted here and takes effect when the
  // next tournament is created.
  TopRunInfo().NextCountry = country == CurrentCountry() ? "" : country;
  SaveLocally();
}

Task<bool> TopRunMetaController::FetchAndSetTournamentAsync(bool forceUpdate) {
  const auto hub = Manager.shared_from_this();
  if (!Common::OnlineState::IsAvailable() || !AuthenticationHelper::Instance().IsSignedIn()) co_return false;
  const Turns::Turn turn = co_await _fetchTurns.Wait();  // Two fetches would both try to join the next week.
  // Asked after the wait, since the fetch that held the turn may just have brought a fresh group.
  if (!forceUpdate && !ShouldUpdateTopRun()) co_return true;
  co_await WaitForCatalogue();
  // Set before the request, so a failed fetch also puts off the next one, as long as an unexpired
  // group is there.
  _nextUpdate = DateTimeCache::Now().AddSeconds(TopRunData().UpdateFrequency);
  // The player is found by this id, and the account may have changed since the last save.
  if (const std::optional<std::string> userId = AuthenticationHelper::Instance().UserId()) LocalStorage.UserID = userId;

  const TournamentResponse response = co_await MetaServiceHelper::Instance().GetTournamentGroup();
  std::shared_ptr<TopRunGroup> group = response.group;
  ProcessTopRun(group);
  if (response.StatusCode == HttpStatusCode::NotFound) {
    group = co_await CreateTournamentAsync();
  } else if (response.StatusCode == HttpStatusCode::PreconditionFailed) {
    // The known group is kept and its end moved out by the buffer. Without a group the fetch has
    // failed.
    if (ActiveTopRun) ActiveTopRun->end = ActiveTopRun->end.AddSeconds(ExpirationBufferSeconds);
    co_return ActiveTopRun != nullptr;
  } else if (!response.IsSuccess || !group) {
    co_return false;
  } else if (group->HasExpired()) {
    group = co_await MoveOnFrom(group);
  } else if (group->Me && TopRunInfo().CurrentWeek == group->week && OwnScoreIn(group) < TopRunInfo().CurrentScore) {
    // The backend missed a score: with 300 there and 500 saved, 500 goes out again. The week has
    // to match, or last week's 500 would be entered in the new group.
    SubmitHighScore(TopRunInfo().CurrentScore);
  }
  // Null, after a failed creation, clears the active group, so that the next fetch is due at once.
  co_return Activate(group);
}

void TopRunMetaController::SubmitHighScore(std::int64_t highScore) {
  // Kept before the check, because Activate shows it to an unlinked player as well.
  TopRunInfo().CurrentScore = highScore;
  if (!CanBeInTopRun()) return;
  const SocialManager& social = SocialManager::Instance();
  Application::Current().MarkAsVital(Start(MetaServiceHelper::Instance().SubmitNewHighscore(
      {{CurrentCountry()}, social.GetLocalName(), highScore, social.PackSocialIds()})));
}

Task<std::shared_ptr<TopRunGroup>> TopRunMetaController::CreateTournamentAsync() {
  const auto hub = Manager.shared_from_this();
  // The wish is used up here. A second call finds it empty and stays with the country already
  // switched to.
  if (!NextCountry().empty()) TopRunInfo().CurrentCountry = std::exchange(TopRunInfo().NextCountry, "");
  const TournamentRequest request{CurrentCountry()};
  // Reset before the request, so that a score made while the answer is on its way is not wiped.
  TopRunInfo().CurrentScore = 0;
  SaveLocally();
  const TournamentResponse response = co_await MetaServiceHelper::Instance().CreateTournamentGroup(request);
  if (response.StatusCode == HttpStatusCode::Conflict)
    Console::WriteWarning("Client thought that there was no active tournament and server disagreed");
  if (!response.IsSuccess) co_return nullptr;
  ProcessTopRun(response.group);
  co_return response.group;
}

Task<std::shared_ptr<TopRunGroup>> TopRunMetaController::MoveOnFrom(std::shared_ptr<TopRunGroup> finished) {
  // Flagged before joining, so that the reward is not lost when the backend refuses the new group.
  SetHasUnclaimedTopRunReward(OwnScoreIn(finished) > 0);
  const std::shared_ptr<TopRunGroup> next = co_await CreateTournamentAsync();
  if (next) co_return next;
  // One more try. If this fails too, the next fetch starts over.
  co_return co_await CreateTournamentAsync();
}

/// The first fetch is asked for before the catalogue is installed, and its countries decide where the player plays.
Task<> TopRunMetaController::WaitForCatalogue() const {
  // After a minute the fetch goes on without the catalogue rather than hold its turn for ever.
  const double end = Time::RealTime() + MostSecondsForCatalogue;
  while (!DataManager().HasData() && Time::RealTime() < end) {
    co_await NextFrame();
  }
}

bool TopRunMetaController::Activate(std::shared_ptr<TopRunGroup> group) {
  if (group && group->Me) {
    TopRunState& state = TopRunInfo();
    // Another device may have joined the new week. This profile still has last week's score then, and no medal for it.
    if (state.CurrentWeek != 0 && state.CurrentWeek != group->week) {
      // With week 12 and 500 points saved, a group of week 13 in which the player has 40 sets the
      // score to 40. This also runs after MoveOnFrom, and the new group's past score then replaces
      // the flag set there.
      state.CurrentScore = OwnScoreIn(group);
      SetHasUnclaimedTopRunReward(group->Me->scores.past > 0);
    }
    // Only after the comparison above, which needs the old week.
    state.CurrentWeek = group->week;
    SetOwnScore(*group, state.CurrentScore);  // The backend knows no score of an unlinked player.
  }
  ActiveTopRun = std::move(group);
  Manager.BreadcrumbsController().MarkTournament();
  return ActiveTopRun != nullptr;
}

bool TopRunMetaController::HostsTournament(const std::string& country) const {
  return !country.empty() && Holds(TopRunData().Countries, country);
}

}  // namespace Tevo::Vaskor
