/*
 * Lists account screens to visit, each row with a view and, where needed, the way that leads to it
 * and another start of the game. The ways press buttons as a player does, or set up data and
 * navigate straight to a view. A failed ASSERT_TRUE leaves only the function it stands in, and a
 * chain of && stops at the first press that fails.
 */
#include "harness/game/AccountScreens.h"

#include "controllers/online/ConflictResolveStateInfo.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "harness/game/OnlinePlay.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/text/DeviceLocale.h"
#include "screens/events/contests/GetResultSlice.h"
#include "ui/navigation/ViewConfig.h"

namespace Harness {
namespace {

using namespace Tevo;
using namespace Tevo::Vaskor;

/// Every start is another player's.
void Online(GameSetup& setup) {
  // One backend serves all these starts in the process, so each takes a new name, player-1,
  // player-2 and so on, or it would meet what an earlier row left there.
  static LocalBackend backend;
  static int players = 0;
  PlayOnline(setup, backend, Format("player-{0}", ++players));
}

void ReadAboutData(ScreenVisit& game, UI::ViewConfig&) {
  ASSERT_TRUE(game.Player().Presses("AgeSlider") && game.Player().Presses("ConfirmAge"));
}

void OpenFromThePause(ScreenVisit& game, UI::ViewConfig&) {
  ASSERT_TRUE(game.RunsAgain() && game.Player().Presses("Pause") && game.Player().Presses("Settings"));
}

void SeeTheTournamentAfterARun(ScreenVisit& game, UI::ViewConfig&) {
  ASSERT_TRUE(game.ReachesHome() && game.RunsAgain());
  // Set before the run is quit, so that the screen after it finds this score in the profile.
  game.Profile().Highscore = 200'000;
  game.Raise("PlayerQuitRun");
  ASSERT_TRUE(game.Player().Presses("TournamentTab"));
}

void ChooseAnotherLanguage(ScreenVisit& game, UI::ViewConfig& view) {
  PressInTurn({"Settings", "Language"})(game, view);
  ASSERT_TRUE(game.Shows("701_Language"));
  // The choice has to differ from the language in use: with pt he takes ar, with any other pt-BR.
  ASSERT_TRUE(game.Player().Presses(DeviceLocale::LanguageCode() == "pt" ? "ar" : "pt-BR"));
}

void ConnectOneService(ScreenVisit& game, UI::ViewConfig& view) {
  ASSERT_TRUE(game.ReachesHome());
  game.Hub().LocalStorage().DidShowRestoreProgressOverlay = true;
  PressInTurn({"Settings", "OnlineSave", "PlayGames/Connect"})(game, view);
  ASSERT_TRUE(game.Player().Sees("PlayGames/Disconnect"));
}

void MeetAConflict(ScreenVisit& game, UI::ViewConfig&) {
  const auto conflict = std::make_shared<ConflictResolveStateInfo>();
  conflict->LocalProfile = game.Hub().Profile();
  // The remote save is a fresh profile with only the values set below, while the local one is the
  // profile in play.
  conflict->RemoteProfile = std::make_shared<ProfileState>();
  conflict->RemoteProfile->Device = "Tablet";
  conflict->RemoteProfile->LastSaved = Clock::UtcNow().AddDays(-12);
  conflict->RemoteProfile->MissionInfo.CurrentMissionSet = 12;
  conflict->RemoteProfile->Highscore = 123'456;
  // Loaded by name and not taken from the argument, since CompareTheSaves comes through here on
  // its way to another view.
  Resources::Load<UI::ViewConfig>("views/030_SaveConflict")->NavigateToHere(conflict);
}

void CompareTheSaves(ScreenVisit& game, UI::ViewConfig& view) {
  MeetAConflict(game, view);
  ASSERT_TRUE(game.Player().Presses("MoreInfo"));
}

/// With Facebook connected, and last week's result waiting.
ScreenWay RanksAmongFriends(std::string tab) {
  // The tab is captured by value, because the way runs after this function has returned.
  return [tab](ScreenVisit& game, UI::ViewConfig& view) {
    PressInTurn({"Ranks", "Invite", "Connect"})(game, view);
    // Past the rewards for connecting.
    for (int second = 0; second < 60 && !game.Shows("600_TopRun", 50); ++second) game.Player().Types(Key::Escape);
    game.Hub().TopRunController().SetHasUnclaimedTopRunReward(true);
    game.Hub().TopRunController().UpdateHighScore(31'400);
    // Home comes in between so that the ranks are opened anew, after the result and the score are
    // set.
    ASSERT_TRUE(game.Opens("100_Home") && game.Opens("600_TopRun") && game.Player().Presses(tab));
  };
}

// Bracket and reveal are template arguments, so that each combination is a plain function that
// fits a row's Open. Without the reveal it stops at the unopened result; with it he presses Open
// and six seconds pass.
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
  const auto online = [](std::string view, ScreenWay way, std::string state = "") {
    return ScreenRow{.View = view, .Open = way, .State = state, .ChangeStart = Online};
  };
  // Rows may share a view, and State tells them apart: 600_TopRun has five. A new row for a listed
  // view needs a State that the others lack.
  return {
      {"020_AgeGate", ReadAboutData, BackKey::Ignored, "DataHandling",
       [](GameSetup& setup) { setup.Save = Save::None; }},
      {"030_SaveConflict", MeetAConflict, BackKey::Ignored},
      {"031_SaveConflictDetails", CompareTheSaves},

      {.View = "600_TopRun", .State = "Offline"},
      {.View = "600_TopRun", .Open = PressInTurn({"Ranks", "FriendsTab"}), .State = "Rivals"},
      online("600_TopRun", PressInTurn({"Ranks"}), "Tournament"),
      online("600_TopRun", RanksAmongFriends("TournamentTab"), "WeekOver"),
      online("600_TopRun", RanksAmongFriends("FriendsTab"), "Friends"),
      {"601_TopRunResult", SeeAResult<TopRunBracket::Gold, false>},
      {.View = "601_TopRunResult", .Open = SeeAResult<TopRunBracket::Gold, true>, .State = "Medal"},
      {.View = "601_TopRunResult", .Open = SeeAResult<TopRunBracket::None, true>, .State = "NoMedal"},
      online("610_Mailbox", PressInTurn({"Mail"})),

      {.View = "700_Settings"},
      {.View = "700_Settings", .Open = OpenFromThePause, .State = "InARun"},
      {"702_ConfirmLanguage", ChooseAnotherLanguage},
      {.View = "705_CloudSave", .State = "Offline"},
      online("705_CloudSave", ConnectOneService),
      {.View = "706_FacebookConnect", .State = "Offline"},
      online("706_FacebookConnect", PressInTurn({"Ranks", "Invite"})),

      {.View = "810_EndRun", .Open = SeeTheTournamentAfterARun, .State = "Offline"},
      online("810_EndRun", SeeTheTournamentAfterARun, "Tournament"),
  };
}

}  // namespace Harness
