#include "harness/game/AccountScreens.h"

#include "controllers/online/BaseTopRunMetaController.h"
#include "controllers/online/ConflictResolveStateInfo.h"
#include "harness/game/OnlinePlay.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/text/DeviceLocale.h"
#include "screens/events/contests/GetResultSlice.h"
#include "ui/navigation/ViewConfig.h"

namespace Harness {
namespace {

using namespace Tevo;
using namespace Tevo::Vaskor;
using Way = decltype(ScreenRow::Open);

/// Every start is another player's.
void Online(GameSetup& setup) {
  static LocalBackend backend;
  static int players = 0;
  PlayOnline(setup, backend, Format("player-{0}", ++players));
}

/// From home.
Way Pressing(std::vector<std::string> names) {
  return [names](ScreenVisit& game, UI::ViewConfig&) {
    ASSERT_TRUE(game.ReachesHome());
    for (const std::string& name : names) ASSERT_TRUE(game.Player().Presses(name));
  };
}

void ChooseAnotherLanguage(ScreenVisit& game, UI::ViewConfig& view) {
  Pressing({"Settings", "Language"})(game, view);
  ASSERT_TRUE(game.Shows("701_Language"));
  ASSERT_TRUE(game.Player().Presses(DeviceLocale::LanguageCode() == "pt" ? "ar" : "pt-BR"));
}

void ConnectOneService(ScreenVisit& game, UI::ViewConfig& view) {
  ASSERT_TRUE(game.ReachesHome());
  game.Hub().LocalStorage().DidShowRestoreProgressOverlay = true;
  Pressing({"Settings", "OnlineSave", "PlayGames/Connect"})(game, view);
  ASSERT_TRUE(game.Player().Sees("PlayGames/Disconnect"));
}

void MeetAConflict(ScreenVisit& game, UI::ViewConfig&) {
  const auto conflict = std::make_shared<ConflictResolveStateInfo>();
  conflict->LocalProfile = game.Hub().Profile();
  conflict->RemoteProfile = std::make_shared<ProfileState>();
  conflict->RemoteProfile->Device = "Tablet";
  conflict->RemoteProfile->LastSaved = Clock::UtcNow().AddDays(-12);
  conflict->RemoteProfile->MissionInfo.CurrentMissionSet = 12;
  conflict->RemoteProfile->Highscore = 123'456;
  Resources::Load<UI::ViewConfig>("views/030_SaveConflict")->NavigateToHere(conflict);
}

void CompareTheSaves(ScreenVisit& game, UI::ViewConfig& view) {
  MeetAConflict(game, view);
  ASSERT_TRUE(game.Player().Presses("MoreInfo"));
}

/// With Facebook connected, and last week's result waiting.
Way RanksAmongFriends(std::string tab) {
  return [tab](ScreenVisit& game, UI::ViewConfig& view) {
    Pressing({"Ranks", "Invite", "Connect"})(game, view);
    // Past the rewards for connecting.
    for (int second = 0; second < 60 && !game.Shows("600_TopRun", 50); ++second) game.Player().Types(Key::Escape);
    game.Hub().TopRunController().SetHasUnclaimedTopRunReward();
    game.Hub().TopRunController().UpdateHighScore(31'400);
    ASSERT_TRUE(game.Opens("100_Home") && game.Opens("600_TopRun") && game.Player().Presses(tab));
  };
}

template <TopRunBracket Bracket, bool IsRevealed>
void SeeAResult(ScreenVisit& game, UI::ViewConfig& view) {
  const auto result = std::make_shared<GetResultStateInfo>();
  result->Score = Bracket == TopRunBracket::None ? 0 : 123'456;
  result->CountryID = "us";
  result->Week = 52;
  result->Bracket = Bracket;
  view.NavigateToHere(result);
  if (!IsRevealed) return;
  ASSERT_TRUE(game.Player().Presses("Open"));
  game.StepSeconds(6);
}

}  // namespace

std::vector<ScreenRow> AccountScreens() {
  const auto online = [](std::string view, Way way, std::string state = "") {
    return ScreenRow{.View = view, .Open = way, .State = state, .ChangeStart = Online};
  };
  return {
      {"030_SaveConflict", MeetAConflict, BackKey::Ignored},
      {"031_SaveConflictDetails", CompareTheSaves},

      {.View = "600_TopRun", .State = "Offline"},
      {.View = "600_TopRun", .Open = Pressing({"Ranks", "FriendsTab"}), .State = "Rivals"},
      online("600_TopRun", Pressing({"Ranks"}), "Tournament"),
      online("600_TopRun", RanksAmongFriends("TournamentTab"), "WeekOver"),
      online("600_TopRun", RanksAmongFriends("FriendsTab"), "Friends"),
      {"601_TopRunResult", SeeAResult<TopRunBracket::Gold, false>},
      {.View = "601_TopRunResult", .Open = SeeAResult<TopRunBracket::Gold, true>, .State = "Medal"},
      {.View = "601_TopRunResult", .Open = SeeAResult<TopRunBracket::None, true>, .State = "NoMedal"},
      online("610_Mailbox", Pressing({"Mail"})),

      {"702_ConfirmLanguage", ChooseAnotherLanguage},
      {.View = "705_CloudSave", .State = "Offline"},
      online("705_CloudSave", ConnectOneService),
      {.View = "706_FacebookConnect", .State = "Offline"},
      online("706_FacebookConnect", Pressing({"Ranks", "Invite"})),
  };
}

}  // namespace Harness
