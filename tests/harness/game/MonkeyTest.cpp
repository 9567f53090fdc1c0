/*
 * Plays the game at random from a seed until the deeds are used up or something is wrong. A round
 * does one weighted deed, or looks for the way home, and then checks for error lines, lost
 * belongings and saves that hold half of an exchange. Deeds are noted with the view they were done
 * in, and a failure prints the seed and the notes that led to it. After a deed that upsets the
 * order of the saves, such as a kill or a full disk, the save check goes on from what the disk
 * holds. Only the first complaint is kept.
 */
#include "harness/game/MonkeyTest.h"

#include <sys/resource.h>

#include <algorithm>
#include <csignal>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iostream>

#include "account/client/MetaServiceHelper.h"
#include "ads/configuration/EditorAdConfiguration.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/online/SocialProviderConnectionHelper.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "harness/game/OnlinePlay.h"
#include "json/JsonApi.h"
#include "meta/Achievement.h"
#include "meta/GameDataManager.h"
#include "meta/data/AllSections.h"
#include "meta/profile/ProfileState.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/input/Input.h"
#include "platform/loop/Application.h"
#include "platform/network/Network.h"
#include "platform/objects/SceneObject.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Screen.h"
#include "platform/storage/Preferences.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/ui/graphics/Graphic.h"
#include "platform/ui/inspection/ScreenState.h"
#include "startup/items/LocalizationBootstrapItemAsync.h"
#include "startup/runner/BootstrapAsync.h"
#include "ui/texts/ITranslationLoader.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationPrefs.h"

namespace Harness {

using namespace Tevo;
using namespace Tevo::Vaskor;

namespace {

// Whole names, unlike in Sells, so "QuitGame" would not count.
bool LeadsOut(const std::string& button) { return button == "Quit" || button == "Negative" || button == "GoHome"; }

// Goes by the start of the name, so "BuyButton" and "OpenAll" count too.
bool Sells(const std::string& button) {
  constexpr const char* Buttons[] = {"Buy", "Claim", "Collect", "Open", "Skip", "Take", "Watch"};
  return std::ranges::any_of(Buttons, [&](const char* name) { return button.starts_with(name); });
}

constexpr const char* Locales[] = {"en_US", "de_DE", "pt_BR", "ar_EG"};

/// While this lives, every write to a file fails.
class FullDisk {
 public:
  FullDisk() {
    // A write beyond the size limit raises this signal, which by default ends the process. Once it
    // is ignored, the write returns an error instead. It stays ignored after the disk has room
    // again.
    std::signal(SIGXFSZ, SIG_IGN);
    getrlimit(RLIMIT_FSIZE, &_usual);
    // Only the soft limit drops to zero. The hard one is kept, since a process without privileges
    // could not raise it again, and the destructor could not undo the change.
    const rlimit none{0, _usual.rlim_max};
    setrlimit(RLIMIT_FSIZE, &none);
  }
  FullDisk(const FullDisk&) = delete;
  ~FullDisk() { setrlimit(RLIMIT_FSIZE, &_usual); }

 private:
  rlimit _usual{};
};

}  // namespace

// Weights are relative: they add up to 1020, or 990 without a backend, so about every second deed
// is a tap. The flag marks deeds that may get a tap just before them, so that they break into
// whatever the tap has set going.
const MonkeyTest::Deed MonkeyTest::Deeds[] = {
    {500, &MonkeyTest::Tap},
    {50, &MonkeyTest::BuyInHaste},
    {80, &MonkeyTest::Swipe},
    {20, &MonkeyTest::UseTwoFingers},
    {40, &MonkeyTest::PressAllAtOnce},
    {15, &MonkeyTest::Type},
    {100, &MonkeyTest::PressBack, true},
    {40, &MonkeyTest::LeaveAndReturn, true},
    {20, &MonkeyTest::LookAway, true},
    {10, &MonkeyTest::SetTheClock, true},
    {20, &MonkeyTest::StayUpLate, true},
    {10, &MonkeyTest::ChangeTheLanguage, true},
    {10, &MonkeyTest::ResizeTheWindow, true},
    {5, &MonkeyTest::FillTheDisk},
    {15, &MonkeyTest::TroubleTheNetwork, true},
    {20, &MonkeyTest::LoseAnAnswer},
    {10, &MonkeyTest::ChangeTheAdverts},
    {5, &MonkeyTest::QuitAndRestart, true},
    {20, &MonkeyTest::KillAndRestart, true},
    {15, &MonkeyTest::TroubleTheBackend},
    {15, &MonkeyTest::PlayOnAnotherDevice},
};

testing::AssertionResult MonkeyTest::BreaksNothing(int seed, int deeds) {
  constexpr int DeedsPerOuting = 80;
  Begin(seed);
  for (int deed = 1; deed <= deeds && _complaint.empty(); ++deed) {
    // 400 deeds make five trips home, so he does not spend the whole play in one corner.
    if (deed % DeedsPerOuting == 0)
      GoHome();
    else
      Act();
    Check();
  }
  WriteMap();
  if (_complaint.empty()) return testing::AssertionSuccess();
  return testing::AssertionFailure() << "Seed " << seed << ": " << _complaint << "\nafter\n  " << LastDeeds();
}

void MonkeyTest::Begin(int seed) {
  // Veteran stands here twice, so that half the draws start late in the game.
  constexpr Harness::Save Saves[] = {Save::None, Save::PastTutorial, Save::Veteran, Save::Veteran};
  _dice.seed(static_cast<unsigned>(seed));
  // Braced values are drawn from top to bottom. A draw added, removed or moved here changes what
  // each seed plays from then on.
  GameSetup setup{.Save = Saves[Below(4)],
                  .SeesPopups = Below(2) == 0,
                  .Seed = _dice(),
                  .Zone = "Europe/Copenhagen",
                  .Locale = Locales[Below(4)]};
  // Lands on some hour within a year of the default start, so that seasons and events differ
  // between seeds.
  setup.UtcNow = setup.UtcNow.AddHours(Below(365 * 24));
  setup.Settings["Store"] = R"({"packageId": "game"})";  // He is asked for a rating.
  // The dice are copied into the function, so however much the past draws, the play itself goes on
  // from the same point.
  if (setup.Save == Save::Veteran) setup.EditSave = [dice = _dice] { LiveALittle(dice); };
  // Odd seeds play with a backend, even ones without.
  const bool isOnline = seed % 2 == 1;
  if (isOnline) {
    Now.emplace(setup.UtcNow, setup.Zone);  // The backend reads it.
    PlayOnline(setup, _backend.emplace());
  }
  Launch(std::move(setup));
  Wait(100);
  // The age gate or a slow start-up may leave no profile yet, so it is asked for first.
  if (isOnline && Below(2) == 0 && Hub().Profile())
    SocialProviderConnectionHelper::ConnectToSocialProvider(SocialProviderID::Facebook, nullptr);
}

/// Gives him a past, so that he meets what comes late in the game.
void MonkeyTest::LiveALittle(std::mt19937 dice) {
  // Draws from the copy that was passed in, and never from the dice of the play.
  const auto below = [&](int limit) { return static_cast<int>(dice() % static_cast<unsigned>(limit)); };
  ProfileState& profile = Profile();
  profile.MissionInfo = {.CurrentMissionSet = below(45)};
  // Emptied first, or a type already in the save would be listed twice.
  profile.AchievementInfo.Achievements.clear();
  for (const auto& achievement : Hub().AchievementsController().AllAchievements())
    profile.AchievementInfo.Achievements.push_back({achievement->Type, below(2000), 0});
  profile.WordHuntInfo.CurrentStreak = below(8);
  for (const char* box : {"mystery_box", "super_mystery_box"})
    if (below(3) == 0) profile.Wallet.LootBoxQueue.AddPendingLootBox(box, Meta::Data::RewardOrigin::Pickup, 0);
  for (const auto& city : Hub().DataManager().Cities()->CityData)
    if (below(3) == 0) Hub().CityController().SetCityPermanentlyOwned(Hub().CityController().GetCity(city->ID));
  using enum CurrencyType;
  for (const CurrencyType token : {SprayCan, Boombox, Hat, Guitar, UFO})
    if (below(3) > 0) profile.Wallet.AddCurrency(token, below(400));
  // Makes one veteran in four poor. Of 500,000 coins and a draw of 1200 it takes 498,800, which
  // leaves the 1200.
  if (below(4) == 0) profile.Wallet.RemoveCurrency(Coins, profile.Wallet.GetCurrency(Coins) - below(3000));
  if (below(3) == 0) profile.Wallet.AddCurrency(Keys, 2000);  // For cities, and many more revives.
}

void MonkeyTest::Act() {
  // In a run the bot gets half the turns; in the other half the usual deeds disturb the run.
  if (CurrentView() == "800_Game" && Below(2) == 0) {
    Run();
  } else {
    // Both deeds need the backend. They are left out of the sum and of the walk alike, or a roll
    // could run past the last deed and do nothing.
    const auto isPossible = [this](const Deed& deed) {
      return _backend || (deed.Do != &MonkeyTest::TroubleTheBackend && deed.Do != &MonkeyTest::PlayOnAnotherDevice);
    };
    int weights = 0;
    for (const Deed& deed : Deeds) weights += isPossible(deed) ? deed.Weight : 0;
    // The deed that takes the roll below zero is done. A roll of 560 is 60 after Tap, 10 after
    // BuyInHaste and -70 at Swipe, so he swipes.
    int roll = Below(weights);
    for (const Deed& deed : Deeds) {
      if (!isPossible(deed) || (roll -= deed.Weight) >= 0) continue;
      if (deed.Interrupts && Below(2) == 0) {
        Tap();
        Wait(Below(15));
      }
      (this->*deed.Do)();
      break;
    }
  }
  // Sometimes in the middle of a transition, sometimes after it.
  Wait(Below(4) == 0 ? Below(10) : 20 + Below(50));
}

/// `likes` tells the names of the buttons that he prefers to all others.
MonkeyTest::Target MonkeyTest::ChooseTarget(bool (*likes)(const std::string& button)) {
  // Remains the choice if nothing can be hit, so callers have a point to press even on an empty
  // screen.
  Target chosen{"the ground", Screen::Size() / 2.f};
  int lowestDraw = std::numeric_limits<int>::max();
  const ScreenState screen;
  for (const Canvases::Entry& entry : screen.Graphics()) {
    const SceneObject& object = *entry.Graphic->Owner();
    const Vector2 middle = ScreenState::AreaOf(object).Center();
    // Judged by the middle, as that is where he presses: something half covered still counts while
    // its middle is free.
    if (!entry.TakesHits || !screen.IsInSight(object, middle) || screen.CoverOf(object, middle)) continue;
    const std::string path = object.Path();
    // The lowest draw wins, and the range grows with the square of the taps so far: 0 to 99 for a
    // button never tapped, 0 to 899 after two taps. So he turns to what is new, yet may come back
    // to the old.
    const int boredom = 1 + _timesTapped.ValueOr(path);
    // Liked buttons draw -1 to -100, which beats all others whatever their boredom. Among
    // themselves they have equal chances.
    const int draw = likes && likes(object.Name()) ? -1 - Below(100) : Below(100 * boredom * boredom);
    if (draw < lowestDraw) std::tie(lowestDraw, chosen) = std::tuple(draw, Target{path, middle});
  }
  // Counted under the full path, as the lookup above uses it, so this has to come before the path
  // is shortened. The cap keeps the largest range at 100 * 101 * 101 = 1,020,100, well within an
  // int.
  _timesTapped[chosen.Place] = std::min(_timesTapped.ValueOr(chosen.Place) + 1, 100);
  // Shortened for the notes and the map only.
  chosen.Place = Replace(Replace(chosen.Place, "UIRoot(Clone)/Panels/", ""), "Canvas/Panel/Safe/", "");
  _map.insert(CurrentView() + ": " + chosen.Place);
  return chosen;
}

void MonkeyTest::TapOn(const Target& target) {
  // One time in six he taps twice, to find what must not happen twice.
  const int taps = Below(6) == 0 ? 2 : 1;
  Note((taps == 2 ? "taps twice on " : "taps on ") + target.Place);
  for (int tap = 0; tap < taps; ++tap) {
    Input::Inject::TouchDown(0, target.Point);
    Input::Inject::TouchUp(0, target.Point);
    // Counts presses, not purchases: two taps on one pack make two. CheckSaves uses the number up.
    _packsPressed += Contains(target.Place, "Pack_");
    Wait(2 + Below(3));
  }
}

/// While one thing is paid for or a box opens, he is at the next.
void MonkeyTest::BuyInHaste() {
  // Two to four presses, at times with hardly a frame between them.
  for (int purchases = 2 + Below(3); purchases > 0; --purchases) {
    TapOn(ChooseTarget(&Sells));
    Wait(Below(10));
  }
}

void MonkeyTest::Swipe() {
  const Vector2 from(Below(Screen::Width()), Below(Screen::Height()));
  // One axis only, by -80 to 79 pixels a step. A draw of 30 moves the finger 150 pixels in five
  // steps, and a draw of 0 holds it still.
  const Vector2 stride = Vector2(Below(2) == 0 ? Vector2(1, 0) : Vector2(0, 1)) * static_cast<float>(Below(160) - 80);
  Note(Format("swipes from {0}, {1} by {2}, {3}", from.x, from.y, 5 * stride.x, 5 * stride.y));
  Input::Inject::TouchDown(0, from);
  for (float step = 1; step <= 5; ++step) {
    // A frame between the moves lets the game see a drag, not a single jump.
    Wait(1);
    Input::Inject::TouchMove(0, from + step * stride);
  }
  Input::Inject::TouchUp(0, from + 5.f * stride);
}

void MonkeyTest::UseTwoFingers() {
  const Vector2 other(Below(Screen::Width()), Below(Screen::Height()));
  Note(Format("holds a finger at {0}, {1}", other.x, other.y));
  // This is finger 1, because Tap and Swipe use finger 0 while it is held.
  Input::Inject::TouchDown(1, other);
  Wait(Below(20));
  Below(2) == 0 ? Tap() : Swipe();
  Wait(Below(20));
  // One time in four the system takes the touch away, and no lifting is reported.
  Below(4) == 0 ? Input::Inject::TouchCancel(1) : Input::Inject::TouchUp(1, other);
}

/// Two fingers and a key in one frame.
void MonkeyTest::PressAllAtOnce() {
  constexpr Key Keys[] = {Key::Escape, Key::Enter, Key::Left, Key::Up, Key(' ')};
  // Both are chosen before anything is pressed, and they may be the same button.
  const Target targets[] = {ChooseTarget(Below(2) == 0 ? &Sells : nullptr), ChooseTarget()};
  const Key key = Keys[Below(std::size(Keys))];
  Note(Format("presses {0}, {1} and the key {2}", targets[0].Place, targets[1].Place, static_cast<int>(key)));
  for (int finger : {0, 1}) Input::Inject::TouchDown(finger, targets[finger].Point);
  Input::Inject::KeyPress(key);
  for (int finger : {0, 1}) Input::Inject::TouchUp(finger, targets[finger].Point);
  // Two packs pressed at once count as two, so that CheckSaves knows they may share a save.
  for (const Target& target : targets) _packsPressed += Contains(target.Place, "Pack_");
  Wait(2);
}

void MonkeyTest::PressBack() {
  Note("presses back");
  Input::Inject::KeyPress(Key::Escape);
  Wait(1);
}

void MonkeyTest::Type() {
  // Besides plain words there are letters beyond ASCII with an emoji, signs that a formatter or
  // rich text could take for its own, and a script that runs from right to left.
  constexpr const char* Words[] = {"WELCOME", "nothing", "żółć 🦜", "{0} %s <b>", "مرحبا"};
  const std::string word = Words[Below(std::size(Words))];
  Note("types " + word);
  Input::Inject::Text(word);
  if (Below(2) == 0) Input::Inject::KeyPress(Key::Enter);
}

void MonkeyTest::Run() {
  Note("lets the bot run");
  if (Below(2) == 0) Bot.FetchGifts();
  // Mostly under 400 frames; one time in eight up to 4999, to get far into a run.
  const int frames = Below(8) == 0 ? 5000 : 400;
  // Ends early when the run does, so the bot is not stepped on the screens that follow.
  for (int frame = Below(frames); frame > 0 && State() == "Playing"; --frame) BotStep();
}

void MonkeyTest::LeaveAndReturn() {
  const int days = Below(8) == 0 ? 200 : 10;
  // Two times in three he is away for less than 90 minutes. Otherwise it is up to 10 days, or now
  // and then up to 200.
  const int minutes = Below(3) == 0 ? Below(days * 24 * 60) : Below(90);
  Note(Format("leaves for {0} minutes", minutes));
  Application::Current().SetFocus(false);
  // Sometimes only the focus goes, as when another window covers the game.
  if (Below(3) > 0) Application::Current().SetPaused(true);
  Wait(5);
  // The time passes while he is away, so the game meets the whole gap at once when he returns.
  Now->Advance(TimeSpan::FromMinutes(minutes));
  Application::Current().SetPaused(false);
  Application::Current().SetFocus(true);
}

/// With a finger on the screen.
void MonkeyTest::LookAway() {
  const Target target = ChooseTarget();
  Note("turns to another window while pressing " + target.Place);
  Input::Inject::TouchDown(0, target.Point);
  Wait(Below(4));
  // No TouchUp is sent: the finger is let go wherever it is, before the focus goes.
  Input::Inject::ReleaseAll();
  Application::Current().SetFocus(false);
  Wait(Below(60));
  Application::Current().SetFocus(true);
}

void MonkeyTest::SetTheClock() {
  // From 168 hours back to 167 ahead, so the game also meets times that it has already passed.
  const int hours = Below(14 * 24) - 7 * 24;
  Note(Format("sets the clock by {0} hours", hours));
  Now->SetUtcNow(Clock::UtcNow().AddHours(hours));
}

/// The day, the year or the clocks change during what he does next.
void MonkeyTest::StayUpLate() {
  using IsTurn = bool (*)(DateTime hour, DateTime next);
  // Each test gets the local times of two successive UTC hours. When summer time begins in
  // Copenhagen, 01:00 is followed by 03:00, so the difference is two hours and the third test is
  // true.
  constexpr std::pair<const char*, IsTurn> Turns[] = {
      {"midnight", [](DateTime hour, DateTime next) { return hour.Date() != next.Date(); }},
      {"new year", [](DateTime hour, DateTime next) { return hour.Year() != next.Year(); }},
      {"a change of the clocks", [](DateTime hour, DateTime next) { return next - hour != TimeSpan::FromHours(1); }}};
  const auto& [name, isTurn] = Turns[Below(std::size(Turns))];
  const TimeZone zone = Clock::Zone();
  const DateTime now = Clock::UtcNow();
  // The next full hour in UTC: at 14:25 it is 15:00.
  DateTime next = now.Date().AddHours(now.Hour() + 1);
  // Gives up after 366 days, as a zone without summer time never changes its clocks. He then
  // simply plays on at that later hour.
  for (int hours = 0; hours < 366 * 24 && !isTurn(zone.ToLocal(next.AddHours(-1)), zone.ToLocal(next)); ++hours)
    next = next.AddHours(1);
  Note(Format("plays on at {0}", name));
  // Stops up to two seconds short of the turn, so that it comes while he plays.
  const TimeSpan rest = next.AddSeconds(-Below(3)) - now;
  // At 14:59:59 the rest until two seconds before 15:00 is negative; the clock then stays where it
  // is.
  if (rest > TimeSpan()) Now->Advance(rest);
}

void MonkeyTest::ChangeTheLanguage() {
  namespace LocalizationPrefs = Components::Localization::LocalizationPrefs;
  const Handle<BootstrapAsync> startUp = BootstrapAsync::Instance();
  // Without a finished start-up there is nothing to load the new language with.
  if (!startUp || !startUp->MainBootstraped) return;
  // Kept in the setup too, because a relaunch makes the locale from there and would bring the old
  // language back.
  Setup.Locale = Locales[Below(std::size(Locales))];
  Note("changes the language to " + Setup.Locale);
  Locale.emplace(Setup.Locale);
  Preferences::DeleteKey(LocalizationPrefs::LanguageKey);
  LocalizationPrefs::ChooseLanguage(Localization::Instance().Loader());
  startUp->GetBootstrapItem<LocalizationBootstrapItemAsync>()->LoadFontsForSelectedLanguage(nullptr);
}

void MonkeyTest::ResizeTheWindow() {
  // The setup is not changed, so the next relaunch goes back to the first size.
  constexpr std::pair<int, int> Sizes[] = {{540, 960}, {540, 1200}, {720, 960}, {960, 540}, {320, 480}};
  const auto [width, height] = Sizes[Below(std::size(Sizes))];
  Note(Format("makes the window {0} by {1}", width, height));
  Screen::SetSize(width, height);
}

void MonkeyTest::FillTheDisk() {
  Note("has a full disk");
  {
    // Lives only in this block, so the save below finds room again.
    const FullDisk disk;
    // One to eight taps, as zero is counted too.
    for (int deed = Below(8); deed >= 0; --deed) {
      Tap();
      Wait(20 + Below(50));
    }
    // Failed writes may well log errors here. They are taken out and noted, or Check would
    // complain of them.
    for (const std::string& line : Lines.TakeErrors()) Note("is told: " + line.substr(0, 150));
  }
  if (Hub().Profile()) Hub().SaveProfileLocally(false);  // As soon as anything changes.
  Wait(10);
  // Saves may be lacking from the time of the full disk, so the comparison starts anew from the
  // one just written.
  ContinueFromDisk();
}

void MonkeyTest::TroubleTheNetwork() {
  // A network that is already cut comes back at the next such deed. One that is up is cut one time
  // in four.
  const bool cuts = !Network::IsCutOff() && Below(4) == 0;
  Note(cuts ? "loses the network" : "has the network");
  Network::SetReachability(cuts ? std::optional(Reachability::NotReachable) : std::nullopt);
}

/// The network goes just after a tap, and comes back. The backend may have done what it was asked to do.
void MonkeyTest::LoseAnAnswer() {
  const bool isHeard = _backend && Below(2) == 0;
  // Set before the tap, so that a request sent by the tap can meet it. If the tap sends none, the
  // fault waits for a later one.
  if (isHeard) _backend->AddFault({.Kind = Fault::Unanswered, .Times = 1 + Below(2)});
  TapOn(ChooseTarget(Below(2) == 0 ? &Sells : nullptr));
  Note(isHeard ? "loses the network before the answer" : "loses the network");
  Wait(Below(5));
  Network::SetReachability(Reachability::NotReachable);
  // Up to 149 frames without a network, enough for some requests to fail and for others to be
  // waiting still.
  Wait(Below(150));
  Network::SetReachability(std::nullopt);
}

void MonkeyTest::ChangeTheAdverts() {
  using Components::Ads::Configuration::EditorAdConfiguration;
  const auto configurations = FindAssets<EditorAdConfiguration>();
  if (configurations.empty()) return;  // The game has only begun to start.
  const Handle<EditorAdConfiguration> adverts = configurations.front();
  auto& rewarded = adverts->RewardedAdRequestConfig;
  // The bounds here and in the next line must follow the enums, or some values are never drawn.
  rewarded.AdAvailability = static_cast<EditorAdConfiguration::AdAvailability>(Below(3));
  rewarded.WatchFailureType = static_cast<EditorAdConfiguration::WatchFailureType>(Below(2));
  // Gives 0, 0.5 or 1: never, every other time on average, or always.
  rewarded.WatchFailureRate = static_cast<float>(Below(3)) / 2;
  rewarded.RequestWaitTime = static_cast<float>(Below(4));
  adverts->InterstitialRequestConfig.RequestFailureRate = static_cast<float>(Below(3)) / 2;
  Note(Format("meets other adverts: {0}, {1}", TextOf(rewarded.AdAvailability), rewarded.WatchFailureRate));
}

void MonkeyTest::TroubleTheBackend() {
  // 200 stands here twice, so that a broken body often comes with a status that promises a good
  // one.
  constexpr int Statuses[] = {200, 200, 400, 401, 404, 429, 500, 503};
  // Nothing at all, JSON that breaks off, valid JSON of the wrong shape, and a page from a network
  // that wants a sign-in.
  constexpr const char* Bodies[] = {"",
                                    "{",
                                    "[]",
                                    "null",
                                    "<html>Sign in to the hotel's network</html>",
                                    R"({"user": {"id": 7}, "profile": [], "group": "", "friends": {}, "mail": [null]})",
                                    R"({"profile": "{}", "hash": "0", "mail": [{}], "friends": [{}], "group": {}})"};
  // The bound takes CutBody for the last kind. A kind added after it would not be drawn.
  const Fault fault{.Kind = static_cast<Fault::Effect>(Below(Fault::CutBody + 1)),
                    .After = Below(3),
                    .Times = 1 + Below(4),
                    .Status = Statuses[Below(std::size(Statuses))],
                    .Body = Bodies[Below(std::size(Bodies))],
                    .Milliseconds = 20 + Below(500)};
  Note(Format("meets a fault of the backend: kind {0}, status {1}, {2}", static_cast<int>(fault.Kind), fault.Status,
              fault.Body));
  // Act chooses this deed only when there is a backend, so the pointer is not checked here.
  _backend->AddFault(fault);
  if (Below(4) == 0) _backend->ExpireIdTokens();
}

/// The next save of this one then finds a profile that it does not know.
void MonkeyTest::PlayOnAnotherDevice() {
  if (!Hub().Profile() || Profile().LinkedSocialProviders.empty()) return;
  Note("plays on another device");
  // Going through JSON makes a profile of its own, so the changes below do not touch the one being
  // played.
  const auto other = Components::Json::JsonApi::Deserialize<std::shared_ptr<ProfileState>>(
      Components::Json::JsonApi::Serialize(Profile()));
  // Three more runs and 1234 more coins make the stored profile differ from the one in this game.
  other->TotalRuns += 3;
  other->Wallet.AddCurrency(CurrencyType::Coins, 1234);
  other->Device = "Tablet";
  Start(MetaServiceHelper::Instance().StoreProfile({Components::Json::JsonApi::Serialize(*other)}));
}

void MonkeyTest::QuitAndRestart() {
  constexpr const char* Zones[] = {"Europe/Copenhagen", "America/Los_Angeles", "Pacific/Kiritimati"};
  const char* zone = Below(2) == 0 ? Zones[Below(std::size(Zones))] : nullptr;
  Note(zone ? Format("quits, and comes back in the zone {0}", zone) : "quits");
  // The engine ends before the zone changes, so the game never sees the change while it runs. The
  // clock outlives the relaunch and keeps the new zone.
  RestartEngine();
  if (zone) {
    Now->SetZone(zone);
    ContinueFromDisk();  // Its times are other local ones here.
  }
  Restart();
}

void MonkeyTest::KillAndRestart() {
  Kill();
  // One time in three he is killed again within 150 frames of the start, most likely while it is
  // still loading.
  if (Below(3) == 0) {
    Relaunch();
    Wait(Below(150));
    Kill();
  }
  Restart();
}

void MonkeyTest::Kill() {
  namespace fs = std::filesystem;
  Note("is killed");
  // Judges the saves made so far, before ContinueFromDisk drops them from the comparison.
  CheckSaves();
  // A killed program writes and sends nothing more, so what the ending engine writes is taken back.
  const TemporaryFolder atTheKill;
  // Has to be copied before the engine ends, since ending it may write files.
  fs::copy(DataFolder.Path(), atTheKill.Path(), fs::copy_options::recursive);
  Network::SetReachability(Reachability::NotReachable);
  RestartEngine();
  // Cleared first: a file that only the ending engine wrote would otherwise remain, and the copy
  // would fail on those that exist.
  fs::remove_all(DataFolder.Path());
  fs::copy(atTheKill.Path(), DataFolder.Path(), fs::copy_options::recursive);
  ContinueFromDisk();
}

void MonkeyTest::Restart() {
  // The new game begins with a new bot, which remembers nothing of the old run.
  Bot = {};
  Relaunch();
  if (!StepUntil([] { return CurrentView() != "" && CurrentView() != "012_Loading"; }, 3000))
    return Complain("The game does not start again.");
  // The profile is a new object after a restart, so the check is told to compare it all the same.
  CheckBelongings(true);
}

void MonkeyTest::GoHome() {
  constexpr int MostTries = 250;
  Note("looks for the way home");
  // Checks after each step, so a fault on the way ends the search with its own complaint.
  for (int tries = 0; _complaint.empty() && !CurrentView().ends_with("Home"); ++tries) {
    // The complaint also ends the loop, after this last try.
    if (tries == MostTries) Complain("There is no way out of " + CurrentView() + ".");
    // The tutorial goes on only for one who does as it says, and the back key would resume a run for ever.
    if (State() == "Playing" || CurrentView() == "801_Tutorial") {
      Raise("PlayerPausedRun");
    } else if (Below(3) == 0 && CurrentView() != "802_Pause") {
      PressBack();
    } else {
      // Three times in four he prefers a button that leads out. The fourth press is free, for
      // screens that have none by such a name.
      TapOn(ChooseTarget(Below(4) > 0 ? &LeadsOut : nullptr));
    }
    Wait(40);
    Check();
  }
}

void MonkeyTest::Check() {
  Graphics& graphics = ModuleOf<Graphics>();
  graphics.PlansOnlyWhenAsked = true;  // One frame after each deed is enough, and saves a third of the time.
  graphics.LastFrame();
  // Warnings are only told in the notes; an error line ends the play.
  for (const std::string& line : Lines.TakeWarnings()) Note("is warned: " + line.substr(0, 150));
  for (const std::string& line : Lines.TakeErrors()) Complain("An error line: " + line);
  CheckBelongings(false);
  CheckSaves();
  // To quit is a fair outcome of his deeds and no fault, so the game is started again and the play
  // goes on.
  if (_complaint.empty() && Application::Current().IsQuitRequested()) {
    Note("starts the game again");
    Restart();
  }
}

void MonkeyTest::CheckBelongings(bool hasRestarted) {
  const std::shared_ptr<ProfileState> profile = Hub().Profile();
  // During a run nothing is compared, and the last state from before it stays the measure for what
  // comes after.
  if (!profile || !Hub().DataManager().HasData() || IsInRun()) return;
  const Belongings now(*profile);
  // A different profile object without a restart may be another player's or another device's, so
  // it only becomes the new measure. If the old one is gone, lock gives null and nothing is
  // compared.
  if (_belongings && (hasRestarted || _owner.lock() == profile))
    if (const std::string loss = now.LossSince(*_belongings); !loss.empty()) return Complain(loss);
  // Moves on with each check, so something won a moment ago must not vanish either.
  _belongings = now;
  _owner = profile;
}

void MonkeyTest::ContinueFromDisk() { _saves.ContinueFrom(DataFolder.Path()); }

void MonkeyTest::CheckSaves() {
  if (!Meta::GameDataManager::Instance().HasData()) return;  // The start-up is still under way.
  // Reads the count and sets it to zero. Even a single press forces a save, so that the next
  // purchase falls into another one.
  if (const int packs = std::exchange(_packsPressed, 0)) {
    Await(Hub().LocalStorage().Save());
    // Keys bought for coins, and coins for keys, look like a loss when one save holds both.
    if (packs > 1) ContinueFromDisk();
  }
  const bool isInRun = IsInRun();
  // A save found now may stem from the run that ended since the last check, so that one counts as
  // well.
  if (const std::string fault = _saves.TakeHalfDeed(isInRun || _wasInRun); !fault.empty()) Complain(fault);
  _wasInRun = isInRun;
}

void MonkeyTest::Complain(const std::string& complaint) {
  // What follows from a first fault would only hide it, so later complaints are dropped.
  if (_complaint.empty()) _complaint = complaint;
}

// Steps the frames and notes the views passed through on the way, even those that show only
// briefly. A quit request ends it early. That the frames run out is the usual end, so the result
// is dropped.
void MonkeyTest::Wait(int frames) {
  static_cast<void>(StepUntil(
      [this] {
        if (_lastView != CurrentView()) _map.insert(_lastView = CurrentView());
        return Application::Current().IsQuitRequested();
      },
      frames));
}

void MonkeyTest::Note(const std::string& deed) { _deeds.push_back(CurrentView() + ": " + deed); }

std::string MonkeyTest::LastDeeds() const {
  // Where he is stuck, it is the way in that tells why.
  const auto last = std::find_if(_deeds.rbegin(), _deeds.rend(),
                                 [](const std::string& deed) { return !deed.starts_with(CurrentView() + ": "); });
  // The index of the first deed in the present view: if the last one elsewhere has index 59, this
  // is 60. If all were done here, it is 0.
  const auto arrival = _deeds.rend() - last;
  std::vector<std::string> told;
  // With 100 notes and an arrival at 60, it tells 40 to 69, then "...", then 90 to 99. With 75
  // notes the two parts meet and nothing is left out.
  for (std::ptrdiff_t index = std::max<std::ptrdiff_t>(0, arrival - 20); index < std::ssize(_deeds); ++index) {
    if (index < arrival + 10 || index >= std::ssize(_deeds) - 10)
      told.push_back(_deeds[index]);
    else if (index == arrival + 10)
      told.push_back("...");
  }
  return Join("\n  ", told);
}

void MonkeyTest::WriteMap() const {
  // Printed if the variable is set at all, whatever its value, and also when the play has gone
  // well.
  if (std::getenv("MONKEY_DIARY")) std::cout << Join("\n", _deeds) << std::endl;
  const char* file = std::getenv("MONKEY_MAP");
  if (!file) return;
  // Appended, so many seeds can gather their places in one file. A place that several of them
  // reach stands there several times.
  std::ofstream map(file, std::ios::app);
  for (const std::string& place : _map) map << place << '\n';
}

}  // namespace Harness
