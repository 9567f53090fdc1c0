#include "harness/game/MonkeyTest.h"

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <iostream>

#include "harness/game/OnlinePlay.h"
#include "meta/profile/ProfileState.h"
#include "platform/input/Input.h"
#include "platform/loop/Application.h"
#include "platform/network/Network.h"
#include "platform/objects/SceneObject.h"
#include "platform/rendering/Screen.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/ui/graphics/Graphic.h"
#include "platform/ui/inspection/ScreenState.h"

namespace Harness {

using namespace Tevo;
using namespace Tevo::Vaskor;

namespace {

/// The adverts report two harmless things as errors: one that the player closes early, and a placement that the next
/// screen asks for while the last one still holds it.
bool IsNoFault(const std::string& errorLine) {
  return Contains(errorLine, "WATCH failed!") || Contains(errorLine, "Cannot request another rewarded ad");
}

bool LeadsOut(const std::string& button) { return button == "Quit" || button == "Negative" || button == "GoHome"; }

}  // namespace

testing::AssertionResult MonkeyTest::BreaksNothing(int seed, int deeds) {
  constexpr int DeedsPerOuting = 80;
  Begin(seed);
  for (int deed = 1; deed <= deeds && _complaint.empty(); ++deed) {
    if (deed % DeedsPerOuting == 0)
      GoHome();
    else
      Act();
    Check();
  }
  if (std::getenv("MONKEY_DIARY")) std::cout << Join("\n", _deeds) << std::endl;
  if (_complaint.empty()) return testing::AssertionSuccess();
  return testing::AssertionFailure() << "Seed " << seed << ": " << _complaint << "\nafter\n  " << LastDeeds();
}

void MonkeyTest::Begin(int seed) {
  constexpr Harness::Save Saves[] = {Save::None, Save::PastTutorial, Save::Veteran, Save::Veteran};
  constexpr const char* Locales[] = {"en_US", "de_DE", "pt_BR", "ar_EG"};
  _dice.seed(static_cast<unsigned>(seed));
  GameSetup setup{.Save = Saves[Below(4)],
                  .SeesPopups = Below(2) == 0,
                  .Seed = _dice(),
                  .Zone = "Europe/Copenhagen",
                  .Locale = Locales[Below(4)]};
  setup.UtcNow = setup.UtcNow.AddHours(Below(365 * 24));
  if (seed % 2 == 1) {
    Now.emplace(setup.UtcNow, setup.Zone);  // The backend reads it.
    PlayOnline(setup, _backend.emplace());
  }
  Launch(std::move(setup));
  Wait(100);
}

void MonkeyTest::Act() {
  const int roll = Below(100);
  if (CurrentView() == "800_Game" && roll < 50) {
    Note("lets the bot run");
    for (int frame = Below(400); frame > 0 && State() == "Playing"; --frame) BotStep();
  } else if (roll < 74) {
    Tap();
  } else if (roll < 84) {
    Swipe();
  } else if (roll < 92) {
    PressBack();
  } else if (roll < 96) {
    LeaveAndReturn();
  } else if (roll < 99) {
    _backend&& Below(2) == 0 ? TroubleTheBackend() : TroubleTheNetwork();
  } else {
    KillAndRestart();
  }
  // Sometimes in the middle of a transition, sometimes after it.
  Wait(Below(4) == 0 ? Below(10) : 20 + Below(50));
}

void MonkeyTest::Tap(bool wantsToLeave) {
  std::string target = "the ground";
  Vector2 point = Screen::Size() / 2.f;
  int lowestDraw = std::numeric_limits<int>::max();
  const ScreenState screen;
  for (const Canvases::Entry& entry : screen.Graphics()) {
    const SceneObject& object = *entry.Graphic->Owner();
    const Vector2 middle = ScreenState::AreaOf(object).Center();
    if (!entry.TakesHits || !screen.IsInSight(object, middle) || screen.CoverOf(object, middle)) continue;
    const std::string path = object.Path();
    const int boredom = 1 + _timesTapped.ValueOr(path);
    const int draw = wantsToLeave && LeadsOut(object.Name()) ? -1 : Below(100 * boredom * boredom);
    if (draw < lowestDraw) std::tie(lowestDraw, target, point) = std::tie(draw, path, middle);
  }
  _timesTapped[target] = std::min(_timesTapped.ValueOr(target) + 1, 100);
  const int taps = Below(6) == 0 ? 2 : 1;
  Note((taps == 2 ? "taps twice on " : "taps on ") +
       Replace(Replace(target, "UIRoot(Clone)/Panels/", ""), "Canvas/Panel/Safe/", ""));
  for (int tap = 0; tap < taps; ++tap) {
    Input::Inject::TouchDown(0, point);
    Input::Inject::TouchUp(0, point);
    Wait(2 + Below(3));
  }
}

void MonkeyTest::Swipe() {
  const Vector2 from(Below(Screen::Width()), Below(Screen::Height()));
  const Vector2 stride = Vector2(Below(2) == 0 ? Vector2(1, 0) : Vector2(0, 1)) * static_cast<float>(Below(160) - 80);
  Note(Format("swipes from {0}, {1} by {2}, {3}", from.x, from.y, 5 * stride.x, 5 * stride.y));
  Input::Inject::TouchDown(0, from);
  for (float step = 1; step <= 5; ++step) {
    Wait(1);
    Input::Inject::TouchMove(0, from + step * stride);
  }
  Input::Inject::TouchUp(0, from + 5.f * stride);
}

void MonkeyTest::PressBack() {
  Note("presses back");
  Input::Inject::KeyPress(Key::Escape);
  Wait(1);
}

void MonkeyTest::LeaveAndReturn() {
  const int minutes = Below(3) == 0 ? Below(10 * 24 * 60) : Below(90);
  Note(Format("leaves for {0} minutes", minutes));
  Application::Current().SetFocus(false);
  Application::Current().SetPaused(true);
  Wait(5);
  Now->Advance(TimeSpan::FromMinutes(minutes));
  Application::Current().SetPaused(false);
  Application::Current().SetFocus(true);
}

void MonkeyTest::TroubleTheBackend() {
  constexpr int Statuses[] = {400, 401, 404, 429, 500, 503};
  const Fault fault{.Kind = static_cast<Fault::Effect>(Below(Fault::CutBody + 1)),
                    .After = Below(3),
                    .Times = 1 + Below(4),
                    .Status = Statuses[Below(std::size(Statuses))]};
  Note(Format("meets a fault of the backend: kind {0}, status {1}", static_cast<int>(fault.Kind), fault.Status));
  _backend->AddFault(fault);
  if (Below(4) == 0) _backend->ExpireIdTokens();
}

void MonkeyTest::TroubleTheNetwork() {
  const bool cuts = !Network::IsCutOff() && Below(2) == 0;
  Note(cuts ? "loses the network" : "has the network");
  Network::SetReachability(cuts ? std::optional(Reachability::NotReachable) : std::nullopt);
}

void MonkeyTest::KillAndRestart() {
  namespace fs = std::filesystem;
  if (!Hub().Profile()) return;
  Note("is killed");
  const Progress before = ProgressNow();
  // A killed program writes and sends nothing more, so what the ending engine writes is taken back.
  const TemporaryFolder atTheKill;
  fs::copy(DataFolder.Path(), atTheKill.Path(), fs::copy_options::recursive);
  Network::SetReachability(Reachability::NotReachable);
  RestartEngine();
  fs::remove_all(DataFolder.Path());
  fs::copy(atTheKill.Path(), DataFolder.Path(), fs::copy_options::recursive);

  Restart();
  if (!_complaint.empty()) return;
  const Progress after = ProgressNow();
  // A run is counted when it starts, and saved when it ends.
  if (after.Highscore < before.Highscore || after.Runs < before.Runs - 1 || after.MissionSet < before.MissionSet ||
      after.Things < before.Things) {
    _complaint = Format("The kill took progress: score {0} to {1}, runs {2} to {3}, set {4} to {5}, things {6} to {7}.",
                        before.Highscore, after.Highscore, before.Runs, after.Runs, before.MissionSet, after.MissionSet,
                        before.Things, after.Things);
  }
}

void MonkeyTest::Restart() {
  Bot = {};
  Relaunch();
  if (!StepUntil([] { return CurrentView() != "" && CurrentView() != "012_Loading"; }, 3000))
    _complaint = "The game does not start again.";
}

void MonkeyTest::GoHome() {
  constexpr int MostTries = 250;
  Note("looks for the way home");
  for (int tries = 0; _complaint.empty() && !CurrentView().ends_with("Home"); ++tries) {
    if (tries == MostTries) _complaint = "There is no way out of " + CurrentView() + ".";
    // The tutorial goes on only for one who does as it says, and the back key would resume a run for ever.
    if (State() == "Playing" || CurrentView() == "801_Tutorial") {
      Raise("PlayerPausedRun");
    } else if (Below(3) == 0 && CurrentView() != "802_Pause") {
      PressBack();
    } else {
      Tap(Below(4) > 0);
    }
    Wait(40);
    Check();
  }
}

void MonkeyTest::Check() {
  for (const std::string& line : Lines.TakeWarnings()) Note("is warned: " + line.substr(0, 150));
  for (const std::string& line : Lines.TakeErrors())
    if (!IsNoFault(line) && _complaint.empty()) _complaint = "An error line: " + line;
  if (const auto profile = Hub().Profile()) {
    for (const auto& [currency, balance] : profile->Wallet.GetAllCurrencies())
      if (balance < 0) _complaint = Format("He has {0} of {1}.", balance, currency);
  }
  if (_complaint.empty() && Application::Current().IsQuitRequested()) {
    Note("starts the game again");
    Restart();
  }
}

void MonkeyTest::Wait(int frames) {
  static_cast<void>(StepUntil([] { return Application::Current().IsQuitRequested(); }, frames));
}

void MonkeyTest::Note(const std::string& deed) { _deeds.push_back(CurrentView() + ": " + deed); }

std::string MonkeyTest::LastDeeds() const {
  // Where he is stuck, it is the way in that tells why.
  const auto last = std::find_if(_deeds.rbegin(), _deeds.rend(),
                                 [](const std::string& deed) { return !deed.starts_with(CurrentView() + ": "); });
  const auto arrival = _deeds.rend() - last;
  std::vector<std::string> told;
  for (std::ptrdiff_t index = std::max<std::ptrdiff_t>(0, arrival - 20); index < std::ssize(_deeds); ++index) {
    if (index < arrival + 10 || index >= std::ssize(_deeds) - 10)
      told.push_back(_deeds[index]);
    else if (index == arrival + 10)
      told.push_back("...");
  }
  return Join("\n  ", told);
}

MonkeyTest::Progress MonkeyTest::ProgressNow() {
  const ProfileState& profile = Profile();
  const std::size_t things =
      profile.CharacterInfo.OwnedCharacters.size() + profile.BoardInventoryInfo.OwnedBoards.size() +
      profile.CharacterInfo.NumberOfOwnedOutfits() + profile.BoardInventoryInfo.NumberOfOwnedBoardUpgrades();
  return {profile.Highscore, profile.TotalRuns, profile.MissionInfo.CurrentMissionSet, things};
}

}  // namespace Harness
