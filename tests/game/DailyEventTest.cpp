/*
 * Plays the daily event of the home screen by setting the game's clock to chosen days of January
 * 2027 and reading what the popup then shows and where its buttons lead. A test starts at noon of
 * a day and opens the popup; for another day it moves the clock and lets frames pass. The first
 * test goes from Monday to Friday. The others prepare what the player owns or can pay, then check
 * Wednesday's offer and how the weekend's guests are skipped, by advert or for keys.
 */
#include <gmock/gmock.h>

#include "ads/AdsButtonWidget.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "harness/game/RunTest.h"
#include "platform/ui/graphics/Image.h"
#include "screens/events/daily/DailyEventButton.h"
#include "screens/events/daily/DailyEventPopUpSlice.h"

namespace Tevo::Vaskor {
namespace {

class DailyEvent : public Harness::RunTest {
 protected:
  /// The 4th of January 2027 is a Monday.
  static DateTime NoonOf(int day) { return DateTime(2027, 1, day, 12, 0, 0, DateTimeKind::Utc); }

  void Open() {
    ASSERT_TRUE(Player().Presses("DailyEvent"));
    ASSERT_TRUE(Shows("520_DailyEvent"));
  }
  void GoToDay(int day) {
    // The clock is set first, and the frames stepped after it let the game notice the new day.
    Now->SetUtcNow(NoonOf(day));
    StepSeconds(1.2);
  }
  void GoHome() {
    Player().Types(Key::Escape);
    ASSERT_TRUE(Shows("100_Home"));
  }
};

TEST_F(DailyEvent, EachWeekdayShowsItsEventAndLeadsToItAlsoWhenTheDayChangesAtHome) {
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::Veteran, .UtcNow = NoonOf(4), .Locale = "de_DE"}));
  Open();
  EXPECT_TRUE(Player().Reads("Card/Title", "Munkel-Montag"));
  EXPECT_TRUE(Player().SeesNo("Jackpots"));

  // The tile's chip warns in the last hour, and the popup ends with its event.
  const Image& chip = *FindFirstComponent<DailyEventButton>()->Owner()->FindChild("Face/Chip")->GetComponent<Image>();
  // Kept as a value, while chip stays a reference to the live image, so each later comparison
  // reads its present colour.
  const Color calm = chip.Color();
  // Noon plus 11.5 hours is 23:30: within the last hour, but still Monday, so the popup has to
  // stay.
  Now->Advance(TimeSpan::FromHours(11.5));
  StepSeconds(1.2);
  EXPECT_NE(chip.Color(), calm);
  EXPECT_TRUE(Shows("520_DailyEvent"));
  // No key is pressed here: Monday's popup must give way to the home screen by itself.
  GoToDay(5);
  ASSERT_TRUE(Shows("100_Home"));
  EXPECT_EQ(chip.Color(), calm);

  Open();
  EXPECT_TRUE(Player().Reads("Jackpot", "900000"));
  EXPECT_TRUE(Player().Reads("SuperJackpot", "1500000"));
  ASSERT_TRUE(Player().Presses("Go"));
  ASSERT_TRUE(Shows("200_Shop"));
  ASSERT_TRUE(Player().Presses("Stations/Home"));
  ASSERT_TRUE(Shows("100_Home"));

  GoToDay(6);
  Open();
  EXPECT_TRUE(Player().Reads("Description/Bottom", "Sammlung"));
  ASSERT_TRUE(Player().Presses("Go"));
  ASSERT_TRUE(Shows("310_Boards"));
  EXPECT_TRUE(Player().Reads("Action/Buy", "55000"));
  EXPECT_TRUE(Player().Reads("EventBanner", "Mitbring-Mittwoch"));
  EXPECT_TRUE(Player().Sees("EventTimer"));
  GoHome();

  GoToDay(7);
  Open();
  EXPECT_TRUE(Player().Reads("Card/Title", "Mabel"));
  ASSERT_TRUE(Player().Presses("Go"));
  ASSERT_TRUE(Shows("300_Characters"));
  EXPECT_TRUE(Player().Reads("Words/Name", "Mabel"));
  EXPECT_TRUE(Player().Reads("Timers/Bonus", "+6"));
  GoHome();

  // Friday's button leads to no other menu but straight into a run.
  GoToDay(8);
  Open();
  ASSERT_TRUE(Player().Presses("Go"));
  EXPECT_TRUE(Enters("Playing"));
  EXPECT_TRUE(Shows("800_Game"));
}

TEST_F(DailyEvent, OnWednesdayAnOwnedGuestIsNotOffered) {
  ASSERT_TRUE(StartsAtHome({.UtcNow = NoonOf(6)}));
  Open();
  EXPECT_TRUE(Player().Reads("Description/Bottom", "Only today"));
  GoHome();
  // The guest goes into the profile without a purchase, and the popup is then opened anew to show
  // its other text.
  Hub().ShopController().AddProductToProfile(
      *Hub().LiveEventsController().GetProductsForEvent("wildWednesday").front());
  Open();
  EXPECT_TRUE(Player().Reads("Description/Bottom", "Already in your"));
}

TEST_F(DailyEvent, TheWeekendOffersToSkipAGuestOnlyWhenTheCrewHasALaterOne) {
  ASSERT_TRUE(StartsAtHome({.UtcNow = NoonOf(9)}));
  Open();
  EXPECT_TRUE(Player().Sees("NobodyAhead") && Player().SeesNo("Skip"));
  GoHome();
  // The set has five guests, so index 4 is the last one, and owning that one gives the skip
  // somewhere to go.
  Hub().CharactersController().AddCharacter(CharacterOutfitIdentifier(Hub().HuntsController().GetCharacterSet()[4]));
  Open();
  EXPECT_TRUE(Player().Sees("SkipForAdvert") && Player().SeesNo("NobodyAhead"));
}

TEST_F(DailyEvent, TheWeekendsGuestsAreSkippedByAdvertOrKeysUpToTheLast) {
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::Veteran, .UtcNow = NoonOf(9)}));
  const std::vector<std::string> guests = Hub().HuntsController().GetCharacterSet();
  ASSERT_EQ(guests.size(), 5u);
  for (const std::string& guest : guests) Hub().CharactersController().AddCharacter(CharacterOutfitIdentifier(guest));
  // One letter is found before the popup opens, so the D stands before the colour tag and the five
  // missing letters stand after it.
  Hub().HuntsController().CharacterHuntLetterPickedUp();
  Open();
  EXPECT_TRUE(Player().Reads("Word/Letters", "D<color=#C9D6E2FF>EXLIN"));
  EXPECT_TRUE(Player().SeesNo("SkipForKeys"));

  ASSERT_TRUE(Player().Presses("SkipForAdvert"));
  ASSERT_TRUE(Player().Presses("CloseAdvert"));
  EXPECT_TRUE(Player().Reads("Word/Shadow", "WREN"));
  ASSERT_TRUE(Player().Presses("Action/Select"));
  EXPECT_TRUE(Player().Sees("Action/Selected"));
  EXPECT_TRUE(Hub().CharactersController().IsSelected("wren", "default"));

  // Keys were not offered while the advert was. Its failure is raised by hand here to bring up the
  // button for keys.
  FindFirstComponent<DailyEventPopUpSlice>()
      ->Owner()
      ->GetComponentInChildren<AdsButtonWidget>()
      ->OnAdRequestFailure.Raise();
  // Leaves exactly 14 keys. A skip costs 5, so two of them leave 9 and then 4, one less than the
  // third needs.
  Profile().Wallet.RemoveCurrency(CurrencyType::Keys, Balance(CurrencyType::Keys) - 14);
  StepSeconds(.6);
  for (const int keysLeft : {9, 4}) {
    ASSERT_TRUE(Player().Presses("SkipForKeys") && Player().Presses("SkipForKeys"));
    EXPECT_EQ(Balance(CurrencyType::Keys), keysLeft) << "A double tap skips one.";
    StepSeconds(.6);
  }
  EXPECT_TRUE(Player().Reads("Word/Shadow", "SIGRID"));

  // One key short: the offer opens, and the skip is made as soon as that has covered it.
  ASSERT_TRUE(Player().Presses("SkipForKeys"));
  ASSERT_TRUE(Shows("220_NotEnoughCoinsOrKeys"));
  EXPECT_EQ(BuysWhatIsMissing(), 1);
  ASSERT_TRUE(Shows("520_DailyEvent"));
  // The 4 keys and the 1 just bought pay the price of 5, so none is left.
  EXPECT_EQ(Balance(CurrencyType::Keys), 0);
  EXPECT_TRUE(Player().Reads("Word/Shadow", "RUFUS"));
  // Rufus is the fifth and last of the set, so there is nobody to skip to.
  EXPECT_TRUE(Player().SeesNo("Skip"));
}

TEST_F(DailyEvent, KeysThatAreBoughtAsTheWeekendEndsAreNotSpentOnIt) {
  ASSERT_TRUE(StartsAtHome({.UtcNow = NoonOf(9)}));
  Profile().Wallet.RemoveCurrency(CurrencyType::Keys, Balance(CurrencyType::Keys));
  Open();
  // Called directly, because with this save and day the popup shows no skip button, as the test of
  // the later guest found.
  FindFirstComponent<DailyEventPopUpSlice>()->SkipCharacterHuntKeys();
  ASSERT_TRUE(Shows("220_NotEnoughCoinsOrKeys"));
  // The 11th is a Monday, so the event ends while the offer for keys is still open.
  GoToDay(11);
  EXPECT_EQ(BuysWhatIsMissing(), 5);
  EXPECT_TRUE(Shows("100_Home"));
  EXPECT_EQ(Balance(CurrencyType::Keys), 5);
}

}  // namespace
}  // namespace Tevo::Vaskor
