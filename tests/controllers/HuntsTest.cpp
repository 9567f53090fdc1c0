/*
 * Tests the three hunts: the daily word, the weekend's characters and the season's tokens. A test
 * writes its own words, sets or season parts into the catalogue, starts the hub on a chosen date,
 * picks things up and then moves the clock. Moving it with a restart checks saved state, and
 * moving it without one checks a game that stays open. Coins count as paid once they are in the
 * run's wallet or, after a restart, in the balance.
 */
#include "controllers/ControllersTest.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "track/spawns/SpawnConditions.h"

namespace Tevo::Vaskor {
namespace {

struct HuntsTest : ColdControllersTest {
  // Does nothing when the day's word is already complete. The loop ends only if pickups advance
  // the word, so a word hunt has to be running.
  static void SpellWord() {
    while (!Hunts().WordHuntState().HasCompletedWordHunt()) Hunts().WordHuntLetterPickedUp();
  }
  static void PickTokens(int count) {
    while (count-- > 0) Hunts().SeasonTokenPickedUp();
  }
  // Takes the token count first so that lists read in the order of the track; the data type itself
  // has it last.
  static std::shared_ptr<SeasonHuntRewardData> At(int tokens, RewardItemData reward,
                                                  std::optional<RewardItemData> fallback = {}) {
    return std::make_shared<SeasonHuntRewardData>(SeasonHuntRewardData{reward, fallback, tokens});
  }
  /// Makes these the parts of the season that begins on 1 January.
  void SetParts(std::vector<SeasonPartData> parts) const {
    for (const auto& season : Catalogue->Hunts()->SeasonHunts) {
      if (season->TimeSlot->ID != "season_kites") continue;
      season->SeasonParts.clear();
      for (const SeasonPartData& part : parts) season->SeasonParts.push_back(std::make_shared<SeasonPartData>(part));
    }
  }
};

TEST_F(HuntsTest, EachDayHasItsWordAndAStreakPaysMoreUntilADayIsMissed) {
  Catalogue->Hunts()->WordHunt.Words = {"Apple", "Train", "Coin"};
  Catalogue->Hunts()->WordHunt.RewardProgression = {CoinReward(1), CoinReward(20)};
  const struct {
    int Day;
    const char* Word;
    int Pays;
  } rows[] = {{1, "apple", 1}, {1, "apple", 0}, {2, "train", 20}, {3, "coin", 20}, {5, "train", 1}};
  // The run's wallet is emptied into the balance at each start, so it holds the current row's pay
  // alone. The second row repeats day 1 and earns 0 because the word is already done. Day 3 stays
  // at the last reward of 20, and day 5 falls back to 1 as day 4 was missed.
  for (const auto& row : rows) {
    StartAt({2024, 1, row.Day, 12});
    SpellWord();
    EXPECT_EQ(Hunts().WordHuntState().CurrentWord, row.Word) << row.Day;
    EXPECT_EQ(Profile().TemporaryRunWallet.GetCurrency(Coins), row.Pays) << row.Day;
  }
  RestartHub();
  // The achievement keeps the longest streak, days 1 to 3, although the current one began anew on
  // day 5.
  EXPECT_EQ(Achievements().GetAchievement(AchievementType::CompleteDailyInRow)->Progress, 3);
}

TEST_F(HuntsTest, TheWeekendSpellsItsCharactersAndASkipCountsAlsoForTheLast) {
  CharacterHuntData& hunt = Catalogue->Hunts()->CharacterHunt;
  hunt.Sets = {std::make_shared<CharacterSetData>(CharacterSetData{"set", {"Dexlin", "", "suri", ""}})};
  hunt.FillerSet->Characters = {"basil", "dusty", "nimbo"};
  hunt.Reward = CoinReward(5);
  Catalogue->LiveEvents()->GetLiveEventData("wordyWeekend")->RecurringData = {{.CharacterSetSelection = {{"set", 4}}}};
  StartAt({2026, 1, 17, 12});
  // Changed while the hub is running: the announcement must bring "king" into the set in place of
  // "suri". The two open places are filled from the filler set with dusty and nimbo.
  hunt.Sets[0]->Characters[2] = "king";
  AnnounceCatalogue();
  EXPECT_THAT(Hunts().GetCharacterSet(), ElementsAre("Dexlin", "dusty", "king", "nimbo"));
  EXPECT_TRUE(SpawnConditions::Current().HasCharacterHuntLetterToFind());

  // "Dexlin" has six letters, so six pickups complete the name. No more letters are due that day,
  // and the next name follows on Sunday.
  for (int letter = 0; letter < 6; ++letter) Hunts().CharacterHuntLetterPickedUp();
  EXPECT_EQ(Hunts().LastCharacterCompleted(), "Dexlin");
  EXPECT_FALSE(SpawnConditions::Current().HasCharacterHuntLetterToFind());
  StartAt({2026, 1, 18, 12});
  EXPECT_TRUE(Hunts().IsCurrentHuntCharacter("dusty"));
  EXPECT_TRUE(Characters().IsAvailable("dusty"));

  for (const char* next : {"king", "nimbo", ""}) {
    Hunts().CharacterHuntCharacterSkipped();
    EXPECT_EQ(Hunts().IsCurrentHuntCharacter(next), *next != 0) << next;
  }
  RestartHub();
  Hunts().CharacterHuntLetterPickedUp();
  EXPECT_TRUE(Hunts().CharacterHuntState().HasCompletedHunt());
  // Only index 0, the name that was spelled, has a prize waiting; the three skipped names end the
  // hunt without earning one. The letter picked up after the end changes nothing, and the balance
  // is 300 + 5.
  EXPECT_THAT(Hunts().CharacterHuntState().PendingCharacterRewards, ElementsAre(0));
  EXPECT_EQ(Balance(Coins), 305);

  // On the next Saturday the hunt begins again with the first name. The lower-case spelling also
  // shows that case is ignored.
  StartAt({2026, 1, 24, 12});
  EXPECT_TRUE(Hunts().IsCurrentHuntCharacter("dexlin"));
}

// Walks through the 105 Saturdays from 2 January 2027 to 30 December 2028 with the real catalogue
// and a hub that is not restarted, so ApplyLiveEvents alone has to turn each weekend over. The
// prizes stay pending, so the player still owns one character at the end and every weekend is
// tested under the same condition.
TEST_F(HuntsTest, EveryWeekendOfTwoYearsHasAPrizeForWhoHasOnlyTheFirstRunner) {
  StartAt({2027, 1, 1, 12});
  for (DateTime saturday(2027, 1, 2, 12); saturday < DateTime(2029, 1, 1); saturday = saturday.AddDays(7)) {
    // Adds the date to a failure's message, since the loop would otherwise not tell which weekend
    // has no prize.
    SCOPED_TRACE(saturday.ToString("d MMM yyyy"));
    SetTime(saturday);
    Hub().LiveEventsController().ApplyLiveEvents();
    EXPECT_THAT(Hunts().GetCharacterSet(), SizeIs(5));
    while (SpawnConditions::Current().HasCharacterHuntLetterToFind()) Hunts().CharacterHuntLetterPickedUp();
    EXPECT_THAT(Hunts().CharacterHuntState().PendingCharacterRewards, Not(IsEmpty()));
  }
  EXPECT_THAT(Profile().CharacterInfo.OwnedCharacters, SizeIs(1));
}

TEST_F(HuntsTest, ANameIsHuntedNoLongerThanItsWeekendAlsoInAGameThatStaysOpen) {
  Catalogue->Hunts()->CharacterHunt.Sets = {std::make_shared<CharacterSetData>(CharacterSetData{"set", {"dusty"}})};
  Catalogue->LiveEvents()->GetLiveEventData("wordyWeekend")->RecurringData = {{.CharacterSetSelection = {{"set", 0}}}};
  StartAt({2026, 1, 18, 12});
  Hunts().CharacterHuntLetterPickedUp();
  // The marker ends with the weekend, at the first moment of Monday, 19 January.
  EXPECT_EQ(Hub().BreadcrumbsController().GetNotifications("me.characters.dusty", true).at(0)->Expiration,
            DateTime(2026, 1, 19));
  for (const auto& [day, isHunted] : {std::pair(18, true), {19, false}}) {
    SetTime({2026, 1, day, 23});
    Hub().LiveEventsController().ApplyLiveEvents();
    EXPECT_EQ(Hunts().IsCurrentHuntCharacter("dusty"), isHunted) << day;
    EXPECT_EQ(Characters().IsAvailable("dusty"), isHunted) << day;
    // The letter found stays in the saved state after the weekend; only the hunt for the name is
    // over.
    EXPECT_EQ(Hunts().CharacterHuntState().CurrentLetterIndex, 1) << day;
  }
}

TEST_F(HuntsTest, TheSeasonReleasesItsRewardsPartByPart) {
  // The first part lasts three days, 1 to 3 January, and holds 20 tokens. The second raises the
  // total to 30, so on 4 January 30 - 20 = 10 tokens are free.
  SetParts({{3, 20, {At(10, CoinReward(1)), At(20, CoinReward(2))}}, {7, 30, {At(30, CoinReward(4))}}});
  StartAt({2026, 1, 3, 23});
  Hunts().SeasonHuntPartCompleted.Add(
      [this](int tokens, int place) { Heard.push_back(Format("{0} {1}", tokens, place)); });
  Hear(Hunts().SeasonHuntOutOfTokens, "out");
  PickTokens(20);
  EXPECT_EQ(Hunts().GetNextAllowedRewardData(), nullptr);
  EXPECT_FALSE(SpawnConditions::Current().HasSeasonTokensToFind());
  EXPECT_THAT(Hunts().RedeemAllSeasonHuntRewards(), ElementsAre(CoinReward(1), CoinReward(2)));

  SetTime({2026, 1, 4, 12});
  EXPECT_EQ(Hunts().TokensLeftInPool(), 10);
  PickTokens(10);
  // Places count on through the parts, so the second part's reward is number 3. "out" comes each
  // time the tokens released so far are used up.
  EXPECT_THAT(Heard, ElementsAre("10 1", "20 2", "out", "30 3", "out"));
  RestartHub();
  // Only the new reward is left after the restart; the two redeemed earlier are not paid again.
  EXPECT_THAT(Hunts().RedeemAllSeasonHuntRewards(), ElementsAre(CoinReward(4)));
}

// Three tokens reach the reward at 2 but not the one at 9, so the balance is 300 + 7 = 307. Both
// dates lie in the same season a year apart, so the state has to tell one year's run from the
// next.
TEST_F(HuntsTest, ASeasonThatReturnsAfterAYearPaysWhatWasReachedAndStartsAnew) {
  SetParts({{200, 9, {At(2, CoinReward(7)), At(9, CoinReward(50))}}});
  StartAt({2026, 4, 1, 12});
  PickTokens(3);
  StartAt({2027, 1, 5, 12});
  EXPECT_EQ(Balance(Coins), 307);
  EXPECT_EQ(Hunts().SeasonHuntState().TokensPickedUpThisSeason, 0);
}

TEST_F(HuntsTest, AClockThatWasAYearAheadBlocksNothing) {
  SetParts({{200, 9, {At(2, CoinReward(7))}}});
  StartAt({2027, 1, 5, 12});
  SpellWord();
  PickTokens(3);
  // Goes back a year. The word and tokens of 2027 must not count as today's, or the player could
  // collect nothing until the clock caught up.
  StartAt({2026, 1, 5, 12});
  EXPECT_FALSE(Hunts().WordHuntState().HasCompletedWordHunt());
  EXPECT_EQ(Hunts().SeasonHuntState().TokensPickedUpThisSeason, 0);
}

TEST_F(HuntsTest, WhatWasReachedIsGrantedAlsoWhenTheSeasonEndedUnseen) {
  const RewardItemData owned{RewardType::Hoverboard, "default"};
  // Covers each outcome: an owned board without a fallback pays nothing, one with a fallback pays
  // its 7 coins, the city is granted, and the reward at 9 was not reached.
  SetParts({{200,
             9,
             {At(1, owned), At(2, owned, CoinReward(7)), At(3, {RewardType::City, "rome"}), At(9, CoinReward(50))}}});
  StartAt({2026, 4, 1, 12});
  PickTokens(3);
  StartAt({2026, 6, 1, 12});
  // A second start after the change of season, which must not pay the old rewards again.
  RestartHub();
  EXPECT_EQ(Balance(Coins), 307);
  EXPECT_TRUE(Cities().GetCity("rome")->IsPermanentlyOwned());
  EXPECT_EQ(Hunts().SeasonHuntState().ThisSeasonTimeSlotId, "season_picnic");
  EXPECT_EQ(Hunts().SeasonHuntState().TokensPickedUpThisSeason, 0);
}

}  // namespace
}  // namespace Tevo::Vaskor
