// A player in Copenhagen comes every evening of 2027. The first half of the year is offline; on 1 July the game gets a
// backend, which has new game data. The game is left open overnight, and restarted every few weeks.
//
// One evening a month is played in full. The other runs last only seconds, and what an evening would bring beyond that
// is handed to the controllers: see MakeUpForShortRun. Whether play can reach the goals of the missions is the matter
// of EconomyTest.
#include <gmock/gmock.h>

#include <cstdlib>
#include <set>

#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "core/variables/Variables.h"
#include "game/ShopperTest.h"
#include "harness/GameDataSets.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/maths/Random.h"
#include "platform/text/Format.h"
#include "screens/events/promotions/RunningPromotions.h"
#include "startup/data/QuarnHelperAsync.h"
#include "track/spawns/SpawnInfo.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor {
namespace {

using namespace Meta::Data;
using namespace testing;

constexpr const char* Zone = "Europe/Copenhagen";
constexpr int Days = 365, DayOfUpdate = 181, DaysBetweenRestarts = 23, DaysForAMissionSet = 6;
constexpr int FreeBoxSeconds = 4 * 3600;
constexpr float RunSeconds = 3;
/// So that the full evenings fall on every weekday.
constexpr int DaysBetweenFullEvenings = 30, StepsOfFullEvening = 5 * 3000;

/// Nothing is shipped with this word.
constexpr const char* NewWord = "midsummer";

// The calendar as the player knows it, worked out without the scheduler.

DateTime MidnightAfter(DateTime time) { return time.Date().AddDays(1); }

DateTime EndOfDailyEvent(DateTime time) {
  return MidnightAfter(time).AddDays(time.DayOfWeek() == DayOfWeek::Saturday ? 1 : 0);
}

// The slots of February and of the kites have room for a leap day, so in 2027 they take a day of the next.

DateTime EndOfFeature(DateTime time) {
  const DateTime february(2027, 2, 1), endOfFebruary = february.AddDays(29);
  if (february <= time && time < endOfFebruary) return endOfFebruary;
  return DateTime(time.Year(), time.Month(), 1).AddMonths(1);
}

DateTime EndOfSeason(DateTime time) {
  for (const DateTime end : {DateTime(2027, 5, 2), DateTime(2027, 9, 1), DateTime(2028, 1, 1)})
    if (time < end) return end;
  return {2028, 5, 1};
}

class YearTest : public ShopperTest {
 protected:
  static BaseHuntsMetaController& Hunts() { return Hub().HuntsController(); }
  static BaseMissionMetaController& Missions() { return Hub().MissionController(); }

  void PlayEvening(int day) {
    const DateTime date = DateTime(2027, 1, 1).AddDays(day);
    SCOPED_TRACE(date.ToString("ddd d MMM"));
    WaitUntil(date.AddHours(19));
    if (day == DayOfUpdate) {
      ASSERT_NO_FATAL_FAILURE(UpdateGameData());
    }
    if (day == DayOfUpdate || day % DaysBetweenRestarts == DaysBetweenRestarts - 1) {
      ASSERT_NO_FATAL_FAILURE(Restart());
    }
    ASSERT_NO_FATAL_FAILURE(ReturnHome());
    CheckTimers();
    CheckThereIsSomethingToDo(day);

    Random::Seed(day);  // However many frames were spent waiting for the backend.
    if (day % DaysBetweenFullEvenings == 9) {
      ASSERT_NO_FATAL_FAILURE(PlayInFull());
    }
    ASSERT_NO_FATAL_FAILURE(PlayRun(day));
    EXPECT_LE(Hub().FreeStuffController().GetTimeToNextFreeLootBox(), 0);
    Shopper.TakeFreeBox();
    EXPECT_EQ(Hub().FreeStuffController().GetTimeToNextFreeLootBox(), FreeBoxSeconds);
    if (!Shopper.Spend().empty()) LastDayWithPurchase = day;

    const DateTime midnight = MidnightAfter(date);
    if (midnight.ToUniversalTime().Hour() != midnight.AddDays(1).ToUniversalTime().Hour()) SitUpForClockChange();
    if (midnight == EndOfFeature(date) || midnight == EndOfSeason(date)) SitUpPastMidnight();
  }

  std::set<std::string> Words, Events, Seasons, FeaturedCities, Promotions;
  int LastDayWithPurchase = 0, ClockChanges = 0, DaysWithMultiplier = 0;
  /// In the evenings that are played in full.
  int TokensFound = 0, LettersFound = 0;

 private:
  void WaitUntil(DateTime localTime) {
    Now->Advance(localTime.ToUniversalTime() - Clock::UtcNow());
    Step(2);
  }

  /// By the back key, through whatever follows a run or comes by itself.
  void ReturnHome() {
    for (int press = 0; press < 100 && ReachesHome() && CurrentView() != "100_Home"; ++press) {
      if (CurrentView() == "411_CityExpired") {
        ASSERT_TRUE(Player().Presses("ToMap") && Shows("400_WorldMap"));
      }
      Player().Types(Key::Escape);
      Step(4, .1);
    }
    ASSERT_EQ(CurrentView(), "100_Home");
  }

  void Restart() {
    const auto progress = [] {
      return std::tuple(Balance(CurrencyType::Coins), Profile().TotalRuns, Missions().CurrentMissionSet(),
                        Hunts().WordHuntState().CurrentStreak, Profile().CharacterInfo.OwnedCharacters.size());
    };
    const auto before = progress();
    ASSERT_TRUE(RestartsAtHome());
    EXPECT_EQ(progress(), before);
  }

  /// The new set has one more word, which moves all the others to other days.
  void UpdateGameData() {
    std::string hunts = Files::ReadText(Harness::BuildFolder() / "package/gamedata/hunts.json");
    hunts.insert(hunts.find('[', hunts.find("\"words\"")) + 1, Format("\"{0}\",", NewWord));
    _backend.PublishGameData(Harness::ShippedSetWith({{"hunts", hunts}}, "summer"));
    Setup.Settings["Servers"] = Harness::ServerSettingsFor(_backend);
    ASSERT_NO_FATAL_FAILURE(Restart());
    Step(4, 16);  // The service is asked after a minute.
    const auto isStored = [] { return QuarnHelperAsync::Instance().Dataset()->GamedataManifest->Version == "summer"; };
    ASSERT_TRUE(StepUntil(isStored, 3000));
    Step(2);
  }

  AssertionResult CountsDownTo(const std::string& tile, DateTime end) {
    const TimeSpan left = end.ToUniversalTime() - Hub().SchedulerController().CurrentTime().ToUniversalTime();
    return Harness::Player(Engine(), 2)
        .Reads(tile + "/Caption", *UIHelper::TryFormatTimeFourDigits(TimeSpan::Min(), left));
  }

  void CheckTimers() {
    const DateTime now = Clock::Now();
    EXPECT_TRUE(CountsDownTo("WordHunt", MidnightAfter(now)));
    EXPECT_TRUE(CountsDownTo("DailyEvent", EndOfDailyEvent(now)));
    EXPECT_TRUE(CountsDownTo("Map", EndOfFeature(now)));
    ASSERT_TRUE(Hunts().ActiveSeasonHunt());
    EXPECT_EQ(Hub().SchedulerController().GetTimeSlotStatus(Hunts().ActiveSeasonHunt()->TimeSlot).EndTime,
              EndOfSeason(now));
    for (const auto& promotion : RunningPromotions()) {
      Promotions.insert(promotion->ID);
      EXPECT_THAT(SecondsLeftOf(*promotion), AllOf(Gt(0), Le(promotion->TimeSlot->Duration().TotalSeconds())))
          << promotion->ID;
    }
  }

  void CheckThereIsSomethingToDo(int day) {
    const WordHuntState& word = Hunts().WordHuntState();
    ASSERT_TRUE(word.CurrentWord && Hunts().ActiveSeasonHunt() && Hub().CityController().FeaturedCity());
    EXPECT_EQ(word.CurrentLetterIndex, 0);
    EXPECT_EQ(word.CurrentStreak, day);
    EXPECT_TRUE(Hunts().CurrentSeasonPart());
    EXPECT_GT(std::ranges::count(Missions().GetActiveMissions(), false, &ActiveMission::IsCompleted), 0);
    Words.insert(*word.CurrentWord);
    Events.insert(Hub().LiveEventsController().GetLatestEventId());
    Seasons.insert(Hunts().ActiveSeasonHunt()->SeasonTokenId);
    FeaturedCities.insert(Hub().CityController().FeaturedCity()->ID());
  }

  void CheckOnlyTodaysEventHolds() {
    const auto weightOf = [](const char* set, const char* spawn) {
      for (const auto& entry : Named<SpawnIdSet>(set)->Entries())
        if (entry.SpawnInfo->Name() == spawn) return entry.Weight;
      return 0u;
    };
    const DayOfWeek today = Clock::Now().DayOfWeek();
    EXPECT_EQ(weightOf("spawnIdSet_Selector_MysteryPowerup", "spawnId_None") == 0, today == DayOfWeek::Monday);
    EXPECT_EQ(weightOf("spawnIdSet_SuperMysteryBox", "spawnId_None") < 50, today == DayOfWeek::Friday);
    EXPECT_EQ(weightOf("spawnIdSet_LetterHuntCharacter", "spawnId_None") == 0,
              today == DayOfWeek::Saturday || today == DayOfWeek::Sunday);
    const int multiplier = Named<Common::IntVariable>("CharacterMultiplier")->Value();
    if (multiplier > 0) ++DaysWithMultiplier;
    EXPECT_TRUE(multiplier == 0 || today == DayOfWeek::Thursday);
  }

  /// Run after run, through all that lies between them. He crashes after two minutes, and again after each revive.
  void PlayInFull() {
    const int coins = Balance(CurrencyType::Coins), runs = Profile().TotalRuns;
    const int tokens = Hunts().SeasonHuntState().TokensPickedUpThisSeason;
    ASSERT_TRUE(RunsAgain());
    CheckOnlyTodaysEventHolds();
    Bot.FetchGifts();
    for (int step = 0; step < StepsOfFullEvening; ++step) {
      if (State() == "Playing" && Motor().ElapsedRunTime() > 120) Stumble().Kill({});
      BotStep();
    }
    Raise("PlayerQuitRun");
    ASSERT_TRUE(Enters("Idle"));
    ASSERT_NO_FATAL_FAILURE(ReturnHome());
    EXPECT_GT(Profile().TotalRuns, runs + 1);
    EXPECT_GT(Balance(CurrencyType::Coins), coins + 500);
    TokensFound += Hunts().SeasonHuntState().TokensPickedUpThisSeason - tokens;
    LettersFound += Hunts().WordHuntState().CurrentLetterIndex;
  }

  void PlayRun(int day) {
    ASSERT_TRUE(RunsAgain());
    CheckOnlyTodaysEventHolds();
    Bot.FetchGifts();
    while (State() == "Playing" && Motor().ElapsedRunTime() < RunSeconds) BotStep();
    MakeUpForShortRun(day);
    ASSERT_TRUE(EndsRun());
    ASSERT_NO_FATAL_FAILURE(ReturnHome());
  }

  /// Not by play: the coins and keys of an evening (see docs/gamedata.md), the day's word, a few of the season's
  /// tokens, a name on each day of the weekend, and every few days the missions that are still open.
  void MakeUpForShortRun(int day) {
    Profile().Wallet.AddCurrency(CurrencyType::Coins, 5000);
    Profile().Wallet.AddCurrency(CurrencyType::Keys, 3);
    while (!Hunts().WordHuntState().HasCompletedWordHunt()) Hunts().WordHuntLetterPickedUp();
    for (int token = 0; token < 5 && Hunts().HasTokensLeftInPool(); ++token) Hunts().SeasonTokenPickedUp();
    if (Hub().LiveEventsController().GetLatestEventId() == "wordyWeekend") {
      const CharacterHuntState& hunt = Hunts().CharacterHuntState();
      EXPECT_EQ(hunt.CurrentWordIndex, Clock::Now().DayOfWeek() == DayOfWeek::Saturday ? 0 : 1);
      EXPECT_FALSE(hunt.HasCompletedHunt());
      for (const int name = hunt.CurrentWordIndex; hunt.CurrentWordIndex == name && !hunt.HasCompletedHunt();)
        Hunts().CharacterHuntLetterPickedUp();
    }
    if (day % DaysForAMissionSet != 0) return;
    for (const auto& mission : std::vector(Missions().GetActiveMissions()))
      Missions().CompleteMission(mission, MissionCompletion::Objective);
  }

  void SitUpPastMidnight() {
    WaitUntil(MidnightAfter(Clock::Now()).AddSeconds(-2));
    CheckTimers();
    StepSeconds(4);
    CheckTimers();
  }

  /// A box taken at midnight is followed by the next after four hours, whatever the clock shows by then.
  void SitUpForClockChange() {
    ++ClockChanges;
    WaitUntil(MidnightAfter(Clock::Now()).AddSeconds(10));
    Shopper.TakeFreeBox();
    for (int left = FreeBoxSeconds; left >= 0; left -= 1800) {
      EXPECT_EQ(Hub().FreeStuffController().GetTimeToNextFreeLootBox(), left);
      Step(2);
      CheckTimers();
      Now->Advance(TimeSpan::FromSeconds(1800));
    }
  }

  Harness::LocalBackend _backend;
};

TEST_F(YearTest, EveryTimerIsRightAndThereIsAlwaysSomethingToDo) {
  ASSERT_TRUE(StartsAtHome({.UtcNow{2027, 1, 1, 12, 0, 0, DateTimeKind::Utc}, .Zone = Zone, .EditSave = [] {
                              Profile().TutorialState.TutorialCompletionTime = Clock::Now();
                            }}));
  for (int day = 0; day < Days && !HasFailure(); ++day) PlayEvening(day);
  if (HasFailure()) return;

  const Meta::GameDataManager& data = Hub().DataManager();
  EXPECT_EQ(ClockChanges, 2);
  EXPECT_GT(DaysWithMultiplier, 0);
  EXPECT_GT(TokensFound, 0);
  EXPECT_GT(LettersFound, 10);
  EXPECT_THAT(Words, AllOf(Contains(NewWord), SizeIs(data.Hunts()->WordHunt.Words.size())));
  EXPECT_THAT(Events, SizeIs(6));
  EXPECT_THAT(Seasons, SizeIs(3));
  EXPECT_THAT(FeaturedCities, SizeIs(12));
  EXPECT_THAT(Promotions, SizeIs(data.Promotions()->Promotions.size()));
  EXPECT_GT(Missions().CurrentMissionSet(), Days / DaysForAMissionSet);
  for (const auto& wish : Shopper.Wishes()) ADD_FAILURE() << "A year has not brought " << wish->Id;
  std::puts(Format("{0} sets of missions; the last purchase on day {1}.", Missions().CurrentMissionSet(),
                   LastDayWithPurchase + 1)
                .c_str());

  Hub().SaveProfileLocally(true);
  if (const char* copy = std::getenv("YEAR_SAVE")) Files::Copy(Hub().LocalStorage().FilePath(), copy);
}

// The test above wrote the file once, as YEAR_SAVE=FILE makes it do. Every later version must load it: never replace
// it.
TEST_F(YearTest, TheSaveOfAVeteranIsStillLoaded) {
  DataFolder.Write("Yelko/local_storage.json",
                   Files::ReadText(Harness::SourceFolder() / "tests/game/saves/AfterAYear.json"));
  ASSERT_TRUE(
      StartsAtHome({.Save = Harness::Save::None, .UtcNow{2028, 1, 1, 18, 0, 0, DateTimeKind::Utc}, .Zone = Zone}));
  EXPECT_EQ(CurrentView(), "100_Home");
  EXPECT_EQ(Hunts().WordHuntState().CurrentStreak, Days);
  EXPECT_EQ(Balance(CurrencyType::Coins), 2'535'420);
  EXPECT_EQ(Missions().CurrentMissionSet(), 61);
  EXPECT_THAT(Profile().CharacterInfo.OwnedCharacters, SizeIs(14));
  EXPECT_EQ(Hub().CityController().OwnedCitiesAmount(), 14);
  EXPECT_EQ(Profile().UpgradeInfo.GetPowerupLevel("magnet"), 6);
  EXPECT_TRUE(RunsAgain());
}

}  // namespace
}  // namespace Tevo::Vaskor
