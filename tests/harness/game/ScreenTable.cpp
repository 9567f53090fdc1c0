/*
 * Lists the screens of the game as rows, each telling how to start the game, how to reach the view
 * and what the back key does there, and walks to them. The helpers are of two kinds: those that
 * take a GameSetup change the start before the launch, and those that take a ScreenVisit act in
 * the game once it runs. AllScreens joins the written rows with those for the account and adds a
 * plain row for each numbered view that has none. For each row StartsFor comes first, on an
 * emptied data folder, and SetOutFor then opens the view.
 */
#include "harness/game/ScreenTable.h"

#include <algorithm>

#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "core/channels/EventChannel.h"
#include "harness/game/AccountScreens.h"
#include "meta/GameDataManager.h"
#include "meta/PlayerScore.h"
#include "offers/rewards/RewardViewSystem.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "offers/shortfall/NotEnoughOtherCurrecySystem.h"
#include "offers/tokens/SeasonHuntStateInfos.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"
#include "platform/text/Text.h"
#include "screens/events/promotions/PromotionsHelper.h"
#include "screens/worldmap/config/MapConfig.h"
#include "screens/worldmap/reveal/MapCityRevealPopup.h"
#include "screens/worldmap/travel/CityExpiredPopup.h"
#include "screens/worldmap/travel/CityLoading.h"
#include "screens/worldmap/travel/FeaturedCityPopupSlice.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/panels/UIDialogWindow.h"
#include "ui/texts/LocalizationHelper.h"

namespace Harness {
namespace {

using namespace Tevo;
using namespace Tevo::Vaskor;

// Fills in a header, a content, two answers and the corner button, so that all these parts of the
// dialog can be seen at once.
void AskWhetherToLeave(ScreenVisit&, UI::ViewConfig& view) {
  const auto question = std::make_shared<Common::UIDialogWindowStateInfo>();
  question->DialogWindowType = Common::UIDialogWindowType::Choice;
  question->ShowCornerCloseButton = true;
  question->HeaderText = LocalizationHelper::GetUIFlowText("leaving");
  question->ContentText = LocalizationHelper::GetShortText("runProgressLost");
  question->PositiveButtonText = Common::UIDialogWindowHelper::DefaultStayText();
  question->NegativeButtonText = Common::UIDialogWindowHelper::DefaultLeaveText();
  view.NavigateToHere(question);
}

/// Without a marker the page opens on its first row, whose cards are then there to press.
auto InTheCrew(std::vector<std::string> buttons) {
  // PressInTurn begins at home, so the way into the crew is put in front here and the rows name
  // only what follows: {"odalie"} becomes Crew, odalie.
  buttons.insert(buttons.begin(), "Crew");
  return [press = PressInTurn(buttons)](ScreenVisit& game, UI::ViewConfig& view) {
    game.Profile().NotificationsState.CurrentNotifications.clear();
    press(game, view);
  };
}

/// Of 2027, in which the 4th is a Monday.
template <int Day>
void OnDayOfJanuary(GameSetup& setup) {
  // Noon keeps the date the same in any time zone less than twelve hours away. Day 7, for example,
  // gives a Thursday, and 9 a Saturday.
  setup.UtcNow = DateTime(2027, 1, Day, 12, 0, 0, DateTimeKind::Utc);
}

template <int Month, int Tokens>
void WithSeasonTokens(GameSetup& setup) {
  setup.UtcNow = DateTime(2027, Month, 20, 12, 0, 0, DateTimeKind::Utc);
  // Only stored here: the controllers it asks for belong to the game that this setup has yet to
  // start.
  setup.EditSave = [] {
    BaseHuntsMetaController& hunts = ScreenVisit::Hub().HuntsController();
    // The refresh comes first, and the counts are then written into the state that it leaves
    // behind.
    hunts.RefreshSeasonHunt();
    // Both counts get the same number, so 50 tokens come with the rewards received up to 50.
    hunts.SeasonHuntState().TokensPickedUpThisSeason = Tokens;
    hunts.SeasonHuntState().HighestRewardLevelsReceivedThisSeason = Tokens;
  };
}

void OpenBetweenSeasons(ScreenVisit& game, UI::ViewConfig& view) {
  BaseHuntsMetaController& hunts = game.Hub().HuntsController();
  // The slot is taken away before the refresh, which then finds the season without one. This needs
  // a season to be active when the game starts.
  hunts.ActiveSeasonHunt()->TimeSlot = nullptr;
  hunts.RefreshSeasonHunt();
  view.NavigateToHere();
}

/// With a streak of two days.
template <int Letters>
void HuntLetters(ScreenVisit& game, UI::ViewConfig&) {
  ASSERT_TRUE(game.ReachesHome());
  // The streak and the letters are set at home, before the press that opens the hunt, so that the
  // screen already finds them there.
  game.Profile().WordHuntInfo.CurrentStreak = 2;
  game.Profile().WordHuntInfo.CurrentLetterIndex = Letters;
  ASSERT_TRUE(game.Player().Presses("WordHunt"));
}

// The same StartARun leads to 801_Tutorial from this save and to 800_Game from the usual one.
void BeforeTheTutorial(GameSetup& setup) { setup.Save = Save::PastAgeGate; }

void StartARun(ScreenVisit& game, UI::ViewConfig&) {
  ASSERT_TRUE(game.ReachesHome());
  // Raises the channel without waiting for the state Playing, as RunsAgain would do. The row of
  // the tutorial uses this way too.
  game.Raise("PlayerStartedRun");
}

// RunsAgain returns only once the run is in play, so the button is pressed in a run that is under
// way; if it refuses, nothing is pressed.
void Pause(ScreenVisit& game, UI::ViewConfig&) { ASSERT_TRUE(game.RunsAgain() && game.Player().Presses("Pause")); }

void Crash(ScreenVisit& game, UI::ViewConfig&) { ASSERT_TRUE(game.RunsAgain() && game.Crashes()); }

template <int Points>
void EndARunWith(ScreenVisit& game, UI::ViewConfig&) {
  ASSERT_TRUE(game.RunsAgain());
  // Sets the mark that decides which screen follows: 1,234,567 points beat 200,000 and lead to the
  // new highscore, while 54,321 do not and lead to the plain end of the run.
  game.Profile().Highscore = 200'000;
  game.Named<PlayerScoreContainer>("PlayerScoreContainer")->PlayerScore.AddPoints(Points);
  const auto coinPickedUp = game.Named<Common::EventChannel>("CoinPickedUp");
  // The coins come through the channel that a pickup raises, so the listeners count 120 of them
  // without any being run over.
  for (int coin = 0; coin < 120; ++coin) coinPickedUp->Raise();
  game.Raise("PlayerQuitRun");
}

using Meta::Data::RewardType;

/// Stops at the reward's own view, or at its details where the row names those.
auto Reward(Meta::Data::RewardItemData reward, RewardPlacement placement = RewardPlacement::Default) {
  // Everything is captured by copy, as the way is kept in a row and called long after this
  // function has returned.
  return [=](ScreenVisit& game, UI::ViewConfig&) {
    game.Hub().RewardsController().AddRewardToWallet(reward, Meta::Data::RewardOrigin::Shop);
    const auto views = game.Named<RewardViewSystem>("RewardViewSystem");
    // Rewards of the season hunt go through the call for several rewards, with two stacks of coins
    // behind the first and a payload of their own. All other placements show the single reward.
    if (placement != RewardPlacement::SeasonHuntRewards) return void(views->ShowRewardView(reward, placement));
    const Meta::Data::RewardItemData coins{RewardType::Currency, "Coins", 100};
    views->ShowMultipleRewardViews({reward, coins, coins}, placement, {},
                                   std::make_shared<SeasonHuntRewardStateInfo>());
  };
}

void WinABoxWithAName(ScreenVisit& game, UI::ViewConfig&) {
  // The payload carries the name to the box. Unlike Reward, this way puts nothing into the wallet
  // and only shows the view.
  const auto name = std::make_shared<CharacterHuntRewardStateInfo>();
  name->CharacterName = LocalizationHelper::GetCharacterName("raptorio");
  game.Named<RewardViewSystem>("RewardViewSystem")
      ->ShowRewardView({RewardType::LootBox, "super_mystery_box"}, RewardPlacement::CharacterEventRewards, {}, name);
}

void OpenABox(ScreenVisit& game, UI::ViewConfig& view) {
  // Builds the way for the box and calls it on the spot. Continue is pressed only once the view of
  // the closed box is there, and it leads on to the details.
  Reward({RewardType::LootBox, "mystery_box"})(game, view);
  ASSERT_TRUE(game.Shows("751_OpenLootbox") && game.Player().Presses("Continue"));
}

void AskWhatIsInside(ScreenVisit& game, UI::ViewConfig& view) {
  Reward({RewardType::LootBox, "super_mystery_box"})(game, view);
  ASSERT_TRUE(game.Player().Presses("Prizes"));
}

void LookAtALockedCity(ScreenVisit& game, UI::ViewConfig&) {
  // The city is pressed by its entry in the list, so the list has to be opened first.
  ASSERT_TRUE(game.Opens("400_WorldMap") && game.Player().Presses("ListToggle"));
  ASSERT_TRUE(game.Player().Presses("CityList/copenhagen"));
}

void RevealACity(ScreenVisit& game, UI::ViewConfig& view) {
  const auto reveal = std::make_shared<CityRevealContext>();
  reveal->CityID = "sanFrancisco";
  // The city is made the player's own before the view opens, and the payload names the same one.
  game.Hub().CityController().SetCityPermanentlyOwned(game.Hub().CityController().GetCity(reveal->CityID));
  view.NavigateToHere(reveal);
}

void WaitForACity(ScreenVisit& game, UI::ViewConfig& view) {
  const auto journey = std::make_shared<CityLoadingStateInfo>();
  journey->CityData = game.Hub().CityController().CurrentSelectedCity()->MapCityData;
  // Raised before the view opens, so that the loading screen is still there when it is looked at.
  game.Named<MapConfig>("MapConfig")->MinimimLoadScreenShownTime = 60;
  view.NavigateToHere(journey);
}

void WelcomeToACity(ScreenVisit&, UI::ViewConfig& view) {
  const auto featured = std::make_shared<FeaturedCityStateInfo>();
  featured->cityId = "sanFrancisco";
  view.NavigateToHere(featured);
}

void AnnounceAnExpiredCity(ScreenVisit&, UI::ViewConfig& view) {
  const auto expiration = std::make_shared<CityExpirationContext>();
  expiration->CityName = LocalizationHelper::GetCityName("rio");
  view.NavigateToHere(expiration);
}

/// A free box that waits would scroll the shop away from its promotions.
void TakeTheFreeBox() {
  // Uses the game's own clock, not the computer's, so the box counts as just taken on whatever day
  // the row has set.
  ScreenVisit::Profile().FreeStuffInfo.LastCollectedFreeLootboxTime = Clock::Now();
  ScreenVisit::Profile().NotificationsState.CurrentNotifications.clear();
}

template <int Day>
void AfterTheFreeBoxOfJanuary(GameSetup& setup) {
  OnDayOfJanuary<Day>(setup);
  // Takes the place of any edit already in the setup; a row that needs another one as well has to
  // call both from its own.
  setup.EditSave = TakeTheFreeBox;
}

auto OpenShopAt(std::string name) {
  return [name](ScreenVisit& game, UI::ViewConfig&) {
    ASSERT_TRUE(game.ReachesHome() && game.Opens("200_Shop") && game.Player().Presses(name));
  };
}

void OpenFreeTabWithALink(ScreenVisit& game, UI::ViewConfig& view) {
  // The link is put into the shop's data before the shop opens, so that the tab is built with it.
  game.Hub().DataManager().Shop()->FreeStuff.SocialMediaLinks = {"https://example.org/"};
  OpenShopAt("FreeTab")(game, view);
}

/// With the second value pack on offer, the free boxes taken and an upgrade complete.
void AsARegularCustomer(GameSetup& setup) {
  setup.EditSave = [] {
    ProfileState& profile = ScreenVisit::Profile();
    profile.OwnedOnlyBuyOnceProducts = {"welcomePack", "valuePack_1"};
    profile.FreeStuffInfo.FreeTokenBoxClaimed = true;
    TakeTheFreeBox();
    // Handed over as products through the shop's controller, instead of writing levels into the
    // profile. Both ids must exist among the products, as the result is dereferenced.
    for (const char* id : {"magnet_level6", "jetpack_level2"})
      ScreenVisit::Hub().ShopController().AddProductToProfile(
          *ScreenVisit::Hub().DataManager().Products()->GetProduct(id));
  };
}

auto OpenPromotion(std::string id) {
  return [id](ScreenVisit& game, UI::ViewConfig& view) {
    ASSERT_TRUE(game.ReachesHome());
    // The popup gets its payload from the promotion's own data. The rows for some promotions also
    // set a date, since not all of them are opened on the usual day.
    view.NavigateToHere(PromotionsHelper::PopupStateInfo(game.Hub().DataManager().Promotions()->GetPromotionData(id)));
  };
}

template <class Payload>
auto OfferFor(CurrencyType currency) {
  return [currency](ScreenVisit&, UI::ViewConfig& view) {
    const auto offer = std::make_shared<Payload>();
    offer->CurrencyType = currency;
    // Only this payload gets an amount and a callback; as the branch is chosen at compile time,
    // the other type needs neither field.
    if constexpr (std::is_same_v<Payload, NotEnoughCoinsOrKeysStateInfo>) {
      // Coins give an amount in five digits and keys a single one, so the two rows show the view
      // with a long and a short number.
      offer->AmountNeeded = currency == CurrencyType::Coins ? 23'450 : 2;
      offer->Callback = [] { UI::UIManager::Instance()->NavigationManager()->GoBack(); };
    }
    view.NavigateToHere(offer);
  };
}

ScreenWay ScrollTheDebugScreenTo(std::string name) {
  return [name](ScreenVisit& game, UI::ViewConfig& view) {
    // Pressing a part by its name brings it into view, so each of these rows shows another stretch
    // of the same page.
    ASSERT_TRUE(game.Opens(view.Name()) && game.Player().Presses(name));
  };
}

/// In a set that has a reward of its own, with one mission done and the advert on offer.
void PastTheStory(GameSetup& setup) {
  setup.EditSave = [] {
    MissionState& missions = ScreenVisit::Profile().MissionInfo;
    missions.CurrentMissionSet = 30;
    missions.ActiveMissions = {{.Progress = 3}, {.Completed = true}, {.Progress = 2}};
    // Emptied, so that no earlier use of the advert stands in the way of the offer.
    missions.CurrentCompleteWithAdsMissionSetAt = {};
  };
}

/// One that can be collected, one at its last tier, and half a set of trophies.
void WithAchievements(GameSetup& setup) {
  setup.EditSave = [] {
    AchievementsState& state = ScreenVisit::Profile().AchievementInfo;
    // The rows of 757_AchievementBag press Collect on this list, so one entry must keep enough
    // progress for its tier; here it is the first, with 900.
    state.Achievements = {{AchievementType::PickupPowerups, 900, 2},
                          {AchievementType::ScoreNoDodgeSingleRun, 0, 3},
                          {AchievementType::TrophySet1, 0, 2},
                          {AchievementType::CoinsFromFriends, 0, 1}};
    state.TrophyCase.TrophiesEarned = {"trophy.headphones", "trophy.tapeblack"};
  };
}

/// A view needs a row only when its default payloads do not open it, when the back key does not leave it, or when it
/// has more states worth looking at.
std::vector<ScreenRow> WrittenRows() {
  // A row with a changed start but no way to open it relies on the start alone to lead there, as
  // 020_AgeGate does without a save. A plain row such as {"500_Missions"} is still needed beside
  // those with a state, because AllScreens adds one only for views that have no row at all.
  return {
      // Start-up.
      {.View = "012_Loading", .Back = BackKey::Ignored},
      {.View = "020_AgeGate",
       .Back = BackKey::Ignored,
       .ChangeStart = [](GameSetup& setup) { setup.Save = Save::None; }},
      {"090_Dialog", AskWhetherToLeave},

      // Home and its popups.
      {.View = "101_FirstHome", .ChangeStart = BeforeTheTutorial},

      // Shop and offers.
      {"200_Shop"},
      {.View = "200_Shop", .Open = OpenShopAt("OffersTab"), .State = "Regular", .ChangeStart = AsARegularCustomer},
      {.View = "200_Shop", .Open = OpenShopAt("BoostsTab"), .State = "Boosts", .ChangeStart = AsARegularCustomer},
      {.View = "200_Shop", .Open = OpenFreeTabWithALink, .State = "Free"},
      {.View = "200_Shop",
       .Open = OpenShopAt("OffersTab"),
       .State = "Sale",
       .ChangeStart = AfterTheFreeBoxOfJanuary<24>,
       .SecondsToSettle = 2},
      {.View = "200_Shop",
       .Open = OpenShopAt("OffersTab"),
       .State = "Boards",
       .ChangeStart = AfterTheFreeBoxOfJanuary<18>},
      {.View = "200_Shop",
       .Open = OpenShopAt("OffersTab"),
       .State = "Guest",
       .ChangeStart = AfterTheFreeBoxOfJanuary<25>},
      {"220_NotEnoughCoinsOrKeys", OfferFor<NotEnoughCoinsOrKeysStateInfo>(CurrencyType::Coins)},
      {.View = "220_NotEnoughCoinsOrKeys",
       .Open = OfferFor<NotEnoughCoinsOrKeysStateInfo>(CurrencyType::Keys),
       .State = "Keys"},
      {"221_NotEnoughOtherCurrency", OfferFor<NotEnoughOtherCurrencyStateInfo>(CurrencyType::Hoverboards)},
      {.View = "221_NotEnoughOtherCurrency",
       .Open = OfferFor<NotEnoughOtherCurrencyStateInfo>(CurrencyType::Hat),
       .State = "Tokens"},
      {.View = "230_ProductPromotion", .Open = OpenPromotion("boardStack"), .ChangeStart = AfterTheFreeBoxOfJanuary<8>},
      {"231_WelcomePack", OpenPromotion("welcome")},
      {.View = "232_CharacterPromotion",
       .Open = OpenPromotion("guestStar"),
       .ChangeStart = AfterTheFreeBoxOfJanuary<25>},
      {.View = "233_ThreeProducts", .Open = OpenPromotion("oddBoards"), .ChangeStart = AfterTheFreeBoxOfJanuary<18>},

      // Characters and boards.
      {"300_Characters", InTheCrew({"odalie"}), BackKey::Leaves, "ForSale"},
      {"300_Characters", InTheCrew({"odalie", "Outfit2"}), BackKey::Leaves, "Locked"},
      {"300_Characters", InTheCrew({"suri"}), BackKey::Leaves, "Tokens"},
      {"300_Characters", InTheCrew({"raptorio"}), BackKey::Leaves, "Facebook"},
      {"300_Characters", InTheCrew({"BoardsTab", "kipper", "Upgrade1"}), BackKey::Leaves, "LockedUpgrade"},
      {"300_Characters", PressInTurn({"DailyEvent", "Go"}), BackKey::Leaves, "Event", OnDayOfJanuary<7>},
      {"300_Characters"},

      // World map.
      {.View = "400_WorldMap", .Open = LookAtALockedCity, .State = "List", .SecondsToSettle = 2},
      {.View = "400_WorldMap"},
      {.View = "400_WorldMap",
       .Open = [](ScreenVisit& game,
                  UI::ViewConfig&) { ASSERT_TRUE(game.ReachesHome() && game.Player().Presses("Map")); },
       .State = "LastDay",
       .ChangeStart = [](GameSetup& setup) { setup.UtcNow = DateTime(2027, 1, 31, 1, 0, 0, DateTimeKind::Utc); }},
      {.View = "401_CityReveal", .Open = RevealACity, .SecondsToSettle = 3.5},
      {"402_CityLoading", WaitForACity, BackKey::Ignored},
      {"410_FeaturedCity", WelcomeToACity},
      {"411_CityExpired", AnnounceAnExpiredCity},

      // Goals and events.
      {"500_Missions"},
      {"500_Missions", PressInTurn({"Missions"}), BackKey::Leaves, "Repeatable", PastTheStory},
      {"500_Missions", PressInTurn({"Missions", "AchievementsTab"}), BackKey::Leaves, "Achievements", WithAchievements},
      {"510_SeasonHunt", PressInTurn({"Hunt"})},
      {"510_SeasonHunt", PressInTurn({"Hunt"}), BackKey::Leaves, "UnderWay", WithSeasonTokens<1, 50>},
      {"510_SeasonHunt", PressInTurn({"Hunt"}), BackKey::Leaves, "AllDone", WithSeasonTokens<4, 360>},
      {"510_SeasonHunt", OpenBetweenSeasons, BackKey::Leaves, "NoSeason"},
      {"511_WordHunt", HuntLetters<3>, BackKey::Leaves, "LongWord", OnDayOfJanuary<9>},
      {"511_WordHunt", HuntLetters<20>, BackKey::Leaves, "Found"},
      {"520_DailyEvent"},
      {"520_DailyEvent", PressInTurn({"DailyEvent"}), BackKey::Leaves, "Tuesday", OnDayOfJanuary<5>},
      {"520_DailyEvent", PressInTurn({"DailyEvent"}), BackKey::Leaves, "Wednesday", OnDayOfJanuary<6>},
      {"520_DailyEvent", PressInTurn({"DailyEvent"}), BackKey::Leaves, "Thursday", OnDayOfJanuary<7>},
      {"520_DailyEvent", PressInTurn({"DailyEvent"}), BackKey::Leaves, "Friday", OnDayOfJanuary<8>},
      {"520_DailyEvent", PressInTurn({"DailyEvent"}), BackKey::Leaves, "Weekend", OnDayOfJanuary<9>},

      // Rewards. Contests, mail and settings are in AccountScreens.cpp.
      {"750_Reward", Reward({RewardType::City, "london"})},
      {"751_OpenLootbox", Reward({RewardType::LootBox, "token_box"})},
      {"752_RewardDetails", OpenABox},
      {"752_RewardDetails", Reward({RewardType::Currency, "ScoreBoosters", 3, 3}), BackKey::Leaves, "Boosters"},
      {"752_RewardDetails", Reward({RewardType::Currency, "SprayCan", 2, 2}), BackKey::Leaves, "Tokens"},
      {"752_RewardDetails", Reward({RewardType::Trophy, "trophy.diamond"}), BackKey::Leaves, "Trophy"},
      {"752_RewardDetails", Reward({RewardType::Hoverboard, "kipper"}, RewardPlacement::SeasonHuntRewards),
       BackKey::Leaves, "SeasonBoard"},
      {"753_NewCharacter", Reward({RewardType::Character, "Lumra"}, RewardPlacement::SeasonHuntRewards)},
      {"754_NewBoard", Reward({RewardType::Hoverboard, "kipper"})},
      {"755_LootTable", AskWhatIsInside},
      {"756_CharacterFromBox", Reward({RewardType::Character, "Dexlin.seaside"}, RewardPlacement::OpenLootbox)},
      {"757_AchievementBag", PressInTurn({"Missions", "AchievementsTab", "Collect"}), BackKey::Ignored, "Closed",
       WithAchievements},
      {"757_AchievementBag", PressInTurn({"Missions", "AchievementsTab", "Collect", "Continue"}), BackKey::Leaves, "",
       WithAchievements},
      {"758_SeasonBox", Reward({RewardType::LootBox, "super_mystery_box"}, RewardPlacement::SeasonHuntRewards)},
      {"759_NameBox", WinABoxWithAName},

      // The run.
      {"800_Game", StartARun, BackKey::Pauses},
      {.View = "801_Tutorial", .Open = StartARun, .Back = BackKey::Pauses, .ChangeStart = BeforeTheTutorial},
      {"802_Pause", Pause},
      {"803_Revive", Crash},
      {.View = "804_Empty", .Back = BackKey::Ignored},
      {.View = "805_NewHighscore", .Open = EndARunWith<1'234'567>, .SecondsToSettle = 2},
      {.View = "806_RewardBackdrop", .Back = BackKey::Ignored},
      {.View = "810_EndRun", .Open = EndARunWith<54'321>, .SecondsToSettle = 2},

      // Debug.
      {"900_DebugSettings"},
      {"900_DebugSettings", ScrollTheDebugScreenTo("Times"), BackKey::Leaves, "Tournament"},
      {"900_DebugSettings", ScrollTheDebugScreenTo("Day"), BackKey::Leaves, "Days"},
      {"900_DebugSettings", ScrollTheDebugScreenTo("UserData"), BackKey::Leaves, "Adverts"},
      {"900_DebugSettings", ScrollTheDebugScreenTo("InstanceId"), BackKey::Leaves, "Build"},
  };
}

}  // namespace

ScreenWay PressInTurn(std::vector<std::string> buttons) {
  // The list is copied into the way, which outlives this call. A failed assertion ends only the
  // way itself, so the buttons after it are not pressed, but its caller runs on.
  return [buttons](ScreenVisit& game, UI::ViewConfig&) {
    ASSERT_TRUE(game.ReachesHome());
    for (const std::string& button : buttons) {
      ASSERT_TRUE(game.Player().Presses(button));
      // A second passes after every press, the last one too, so that what it opens can settle
      // before the next button is looked for.
      game.StepSeconds(1);
    }
  };
}

std::vector<ScreenRow> AllScreens() {
  std::vector<ScreenRow> rows = WrittenRows();
  for (const ScreenRow& row : AccountScreens()) rows.push_back(row);
  for (const std::string& file : Folders::ListFiles(SourceFolder() / "content/resources/views", "*.json")) {
    // Cuts off the ending only, so "500_Missions.json" gives the view 500_Missions.
    const std::string name = Path::Name(file), view = name.substr(0, name.rfind('.'));
    // Views without a digit in front are left out. The rest get a plain row if they have none, so
    // a new view file joins the table by itself and is opened with its default payload.
    if (IsAsciiDigit(view.front()) && std::ranges::count(rows, view, &ScreenRow::View) == 0) rows.push_back({view});
  }
  // Stable, so rows of the same view keep the order in which they were written: for
  // 300_Characters, ForSale stays first and the plain row last.
  std::ranges::stable_sort(rows, {}, &ScreenRow::View);
  return rows;
}

testing::AssertionResult ScreenVisit::StartsFor(const ScreenRow& row, GameSetup setup) {
  RestartEngine();  // The last one saves its preferences as it ends.
  Folders::DeleteRecursively(DataFolder.Path());
  Folders::Create(DataFolder.Path());
  // An unchanged start is followed to the home screen. A changed one is only launched and reported
  // as a success at once, since it may end elsewhere, as at the age gate; a way that needs home
  // must then reach it itself.
  if (!row.ChangeStart) return StartsAtHome(std::move(setup));
  row.ChangeStart(setup);
  Launch(std::move(setup));
  return testing::AssertionSuccess();
}

void ScreenVisit::SetOutFor(const ScreenRow& row) {
  const Handle<UI::ViewConfig> view = Resources::Load<UI::ViewConfig>("views/" + row.View);
  // A way of its own comes first. Without one, a changed start is left where it has led, and
  // otherwise the view is opened with its default payload, unless it is showing already.
  if (row.Open)
    row.Open(*this, *view);
  else if (!row.ChangeStart && CurrentView() != row.View)
    view->NavigateToHere(true);
}

bool ScreenVisit::GoesHome() {
  constexpr int MostPresses = 30;
  for (int press = 0; press < MostPresses; ++press) {
    // The view is looked at before each press, so at home no key is pressed at all. ReachesHome
    // then has the last word on whether he has arrived.
    if (CurrentView() == "100_Home") return ReachesHome();
    Player().Types(Key::Escape);
    StepSeconds(1);
  }
  // Reached when 30 presses, a second apart, were not enough, as on a view that ignores the back
  // key.
  return false;
}

}  // namespace Harness
