/*
 * Tests how characters, boards and cities come to be owned, selected, lent and taken back.
 * Purchases go through each controller's TryPurchase method, with DebugForceFreePurchase on where
 * the price does not matter, and Heard records which events they raise and in what order. A
 * restart or a moved clock then shows what was saved and what was only on loan. The three fixtures
 * are one class under different names, which groups the tests in the output.
 */
#include "controllers/ControllersTest.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"

namespace Tevo::Vaskor {
namespace {

using CharactersTest = ControllersTest;
using BoardsTest = ControllersTest;
using CitiesTest = ControllersTest;

TEST_F(CharactersTest, BuyingSelectsAndTellsACharacterFromAnOutfit) {
  Hear(Characters().OnCharacterAdded, "character");
  Hear(Characters().OnOutfitAdded, "outfit");
  Hear(Characters().OnSelectedCharacterChanged, "selected");
  SetBalance(Coins, 0);
  Characters().TryPurchaseCharacter(Outfit("odalie.default"), KeepResult());
  // A purchase that fails for lack of coins must raise no event, not even for the selection.
  EXPECT_EQ(Result.Status, PurchaseStatus::InsufficientFunds);
  EXPECT_THAT(Heard, IsEmpty());

  Shop().DebugForceFreePurchase = true;
  // The first purchase adds a character and the second an outfit, each followed by its selection.
  // The third is a repeat: it reports AlreadyPurchased and raises nothing, so four events remain.
  for (const char* id : {"odalie.default", "odalie.cocoa", "odalie.cocoa"})
    Characters().TryPurchaseCharacter(Outfit(id), KeepResult());
  EXPECT_EQ(Result.Status, PurchaseStatus::AlreadyPurchased);
  EXPECT_THAT(Heard, ElementsAre("character", "selected", "outfit", "selected"));
  RestartHub();
  EXPECT_TRUE(Characters().IsSelected("odalie", "cocoa"));
}

// The character is already selected when it is added, so the addition cannot rely on a change of
// selection to save it. "bram" and "bram.default" name the same outfit.
TEST_F(CharactersTest, OneThatWasTriedOnBeforeItWasBoughtIsSaved) {
  Characters().SelectCharacter("bram", "default");
  Characters().AddCharacter(Outfit("bram"));
  EXPECT_TRUE(Profile().CharacterInfo.HasOutfit(Outfit("bram.default")));
}

TEST_F(CharactersTest, AGuestLeavesWithItsEventUnlessItWasBought) {
  const auto event = Catalogue->LiveEvents()->GetLiveEventData("wildWednesday");
  const auto group = Catalogue->Shop()->GetProductGroup("characters");
  // Puts both characters in the shop for the length of the event; 14 January 2026 is a Wednesday.
  event->RecurringData = {{.ProductToGroups = {{Product("dusty_default"), group}, {Product("nimbo_default"), group}}}};
  Catalogue->Hunts()->SeasonHunts.clear();
  SetTime({2026, 1, 14, 12});
  RestartHub();
  Hub().BreadcrumbsController().GatherNotifications();
  EXPECT_THAT(MarkersUnder("me.characters.dusty"), ElementsAre("me.characters.dusty Event"));
  Shop().DebugForceFreePurchase = true;
  Characters().TryPurchaseCharacter(Outfit("dusty.default"), KeepResult());
  // The list includes seen markers too, so an empty one means that buying removed the marker
  // rather than just marking it as seen.
  EXPECT_THAT(MarkersUnder("me.characters.dusty"), IsEmpty());
  EXPECT_TRUE(Characters().IsAvailable("nimbo"));

  // A day later the event is over. Dusty was bought and stays, while nimbo was only a guest and
  // goes.
  SetTime({2026, 1, 15, 12});
  AnnounceCatalogue();
  EXPECT_TRUE(Characters().IsAvailable("dusty"));
  EXPECT_FALSE(Characters().IsAvailable("nimbo"));
}

// The next outfit shown is odalie's first at 5000, although bram costs less. The cheap cocoa
// outfit is passed over, both here and when unlocking, because odalie herself is not owned yet.
TEST_F(CharactersTest, TokensUnlockTheFirstOutfitThatTheyPayFor) {
  Product("odalie_default")->Cost = {UFO, 5000};
  Product("odalie_cocoa")->Cost = {UFO, 1};
  Product("bram_default")->Cost = {UFO, 2};
  int target = 0;
  EXPECT_EQ(Characters().GetNextTokenUnlockableOutfit(UFO, target), CharacterOutfitIdentifier("odalie", ""));
  EXPECT_EQ(target, 5000);

  const int required = Characters().GetRemainingRequiredTokens(UFO);
  SetBalance(UFO, 2);
  // Two tokens pay for bram at the first attempt. The second finds nothing to unlock but still
  // calls back, with an empty identifier.
  for (int attempt = 0; attempt < 2; ++attempt)
    Characters().TryUnlockTokenCharacter(UFO, [this](CharacterOutfitIdentifier id) { Heard.push_back(id.ToString()); });
  EXPECT_THAT(Heard, ElementsAre("bram.default", ""));
  EXPECT_TRUE(Characters().IsSelected("bram", "default"));
  // Unlocking bram lowers the tokens still required by exactly his price of 2.
  EXPECT_EQ(Characters().GetRemainingRequiredTokens(UFO), required - 2);
}

TEST_F(CharactersTest, TheGiftForSigningInIsForThoseOldEnoughAndGivenOnce) {
  EXPECT_FALSE(Characters().IsAvailable("raptorio"));
  Hub().DataProtectionController().SetUserAge(30);
  // Setting the age alone does not rebuild the list of available characters, so it is refreshed
  // before the check.
  Characters().ForceRefreshAvailableCharacters();
  EXPECT_TRUE(Characters().IsAvailable("raptorio"));
  EXPECT_EQ(Characters().TryGetSpecialCharacter(SpecialCharacterType::FacebookLogin), Outfit("raptorio.default"));
  // The second request gets None, as the gift has already been handed out.
  EXPECT_EQ(Characters().TryGetSpecialCharacter(SpecialCharacterType::FacebookLogin), CharacterOutfitIdentifier::None);
}

TEST_F(BoardsTest, BuyingSelectsSwitchesOnAndCounts) {
  Hear(Boards().OnBoardAdded, "board");
  Hear(Boards().OnBoardUpgradeAdded, "upgrade");
  Hear(Boards().OnSelectedBoardChanged, "selected");
  Hear(Boards().OnBoardUpgradeStateChanged, "switched");
  Shop().DebugForceFreePurchase = true;
  // The board is added and selected, and its upgrade is added and switched on. The last purchase
  // ends in an error and raises nothing, so the upgrade chosen before stays.
  for (const char* id : {"kipper", "kipper.jumper", "kipper.wings"})
    Boards().TryPurchaseBoardOrUpgrade(Board(id), KeepResult());
  EXPECT_EQ(Result.Status, PurchaseStatus::Error);
  EXPECT_THAT(Heard, ElementsAre("board", "selected", "upgrade", "switched"));
  EXPECT_EQ(Boards().GetSelectedVariation(), Board("kipper.jumper"));

  Boards().TurnOffUpgrade(Board("kipper.jumper"));
  RestartHub();
  EXPECT_EQ(Boards().GetSelectedVariation(), Board("kipper.default"));
  // Counts the starting board and kipper; the upgrade is not a board of its own.
  EXPECT_EQ(Achievements().GetAchievement(AchievementType::OwnBoards)->Progress, 2);
}

// The saved selection is not in the catalogue, so the first start has to replace it. The second
// start shows that the replacement holds.
TEST_F(BoardsTest, ASelectedBoardThatIsGoneGivesWayToTheStartingOne) {
  Boards().SelectBoard("withdrawn");
  Catalogue->Boards()->DefaultBoards.StartingBoardIDs = {"rug.glider"};
  RestartHub();
  RestartHub();
  EXPECT_EQ(Boards().GetSelectedVariation(), Board("rug.glider"));
}

TEST_F(BoardsTest, TheDebugSwitchLendsBoardsAndTakesThemBack) {
  for (const bool isOn : {true, false}) {
    Boards().DebugAllBoardsUnlocked = isOn;
    Boards().ForceRefreshAvailableBoards();
    EXPECT_EQ(Boards().IsOwned(Board("kipper.jumper")), isOn);
  }
  // The lent boards never reach the profile, which still has only the starting one. Otherwise
  // switching off could not take them back.
  EXPECT_THAT(Profile().BoardInventoryInfo.OwnedBoards, SizeIs(1));
}

TEST_F(CitiesTest, ALentCityGoesBackUnlessItIsBoughtMeanwhile) {
  Catalogue->Cities()->FeaturedCityData.clear();
  // Both cities are lent for up to an hour. Buying cairo in that time must turn its loan into
  // ownership, while rome is left to run out.
  for (const char* id : {"rome", "cairo"}) Cities().SetCityTemporarilyOwned(Cities().GetCity(id));
  Cities().SetCurrentSelectedCity("rome");
  Shop().DebugForceFreePurchase = true;
  Cities().TryPurchaseCity("cairo", KeepResult());
  RestartHub();
  // The loan is saved with its time, so a restart alone does not end it.
  EXPECT_FALSE(Cities().IsSelectedCityExpired());

  Hear(Cities().OnCityOwnedStateChanged, "changed");
  Now.Advance(TimeSpan::FromHours(1));
  Cities().RefreshCityStates();
  EXPECT_TRUE(Cities().IsSelectedCityExpired());
  EXPECT_TRUE(Cities().GetCity("cairo")->IsOwned());
  EXPECT_THAT(Profile().CityInfo.CityStateEntries, SizeIs(2));
  // Only rome changes hands when the hour is over; cairo is already owned, so no second event
  // comes.
  EXPECT_THAT(Heard, SizeIs(1));
}

TEST_F(CitiesTest, AFeatureIsNotAnnouncedAgainAtTheNextStart) {
  Catalogue->Cities()->FeaturedCityData = {{"tokyo", RunningSlot()}};
  const auto isAnnounced = [] {
    Cities().RefreshCityStates();
    Cities().SetCurrentSelectedCity("tokyo");
    return Cities().ShouldShowNewFeaturedCityPopup();
  };
  // Asserted, because the check after the restart would prove nothing if the popup had not been
  // due at first.
  ASSERT_TRUE(isAnnounced());
  Cities().FlagFeaturedCityPopupAsShown();
  RestartHub();
  EXPECT_FALSE(isAnnounced());
}

// Both features run all day, and the first in the list is taken. Once flagged as shown, the popup
// does not return when the same catalogue is announced again.
TEST_F(CitiesTest, TheFirstRunningFeatureWinsAndIsAnnouncedOnce) {
  Catalogue->Cities()->FeaturedCityData = {{"tokyo", RunningSlot()}, {"rio", RunningSlot()}};
  Cities().RefreshCityStates();
  // Subscribed after the first refresh, so the switch to tokyo is not counted.
  Hear(Cities().OnFeaturedCityChanged, "changed");
  Cities().SetCurrentSelectedCity("tokyo");
  EXPECT_FALSE(Cities().IsSelectedCityExpired());
  EXPECT_TRUE(Cities().ShouldShowNewFeaturedCityPopup());
  Cities().FlagFeaturedCityPopupAsShown();
  AnnounceCatalogue();
  EXPECT_FALSE(Cities().ShouldShowNewFeaturedCityPopup());

  // Both features end with the day. The first refresh raises the change, and the second finds
  // nothing new and has to stay silent.
  Now.Advance(TimeSpan::FromDays(1));
  Cities().RefreshCityStates();
  Cities().RefreshCityStates();
  EXPECT_THAT(Heard, SizeIs(1));
  EXPECT_EQ(Cities().GetCurrentFallbackCity()->ID(), "newYork");
}

}  // namespace
}  // namespace Tevo::Vaskor
