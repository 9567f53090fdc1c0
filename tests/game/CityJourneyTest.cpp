/*
 * Drives the world map as a player would: buying a city, trying one for an advert, travelling, and
 * meeting a change of month, a failed theme or a short wallet. Most tests start on the map, turn
 * the globe with LooksAt, press buttons by their path and then check the texts, the look of the
 * city tokens or the home screen. The clock, the save, the advert settings and the city data are
 * changed directly to reach rare states. Such changes must come before the step that reads them,
 * for example before the map opens or the player travels.
 */
#include "ads/AdsButtonWidget.h"
#include "ads/configuration/EditorAdConfiguration.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "core/channels/EventChannel.h"
#include "harness/game/MapTest.h"
#include "meta/data/CharacterData.h"
#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "platform/ui/layout/Rectangle.h"
#include "platform/ui/widgets/ScrollView.h"
#include "screens/worldmap/cities/CityInteractionPopup.h"
#include "screens/worldmap/cities/CityList.h"
#include "screens/worldmap/cities/TrialTexts.h"
#include "screens/worldmap/travel/FeaturedCityPopupSlice.h"
#include "track/themes/ThemeConfig.h"
#include "track/themes/ThemeSystem.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/SliceManager.h"

namespace Tevo::Vaskor {
namespace {

using Harness::Save;
using testing::ElementsAre;

// Adds access to the themes, the ownership of cities and the inner parts of the city list. The
// helpers look objects up anew at each call, so they can be used again after a restart or a change
// of screen.
class CityJourney : public MapTest {
 protected:
  static ThemeSystem& Themes() { return *Named<ThemeSystem>("ThemeSystem"); }
  // Gives a city without payment. It needs the city data to be loaded, and therefore runs inside
  // EditSave or after the start.
  static void Own(const std::string& id) { Cities().SetCityPermanentlyOwned(Cities().GetCity(id)); }
  template <class T>
  static T& OfList(const char* field) {
    // Reads a private handle of the list by its field name; renaming the field in CityList breaks
    // the tests that pass it.
    return *Harness::Field<Handle<T>>(*FindFirstComponent<CityList>(), field);
  }
  /// As the counters show it: "2/14".
  static std::string OutOfAll(int cities) { return Format("{0}/{1}", cities, Cities().GetCities().size()); }
  static std::vector<std::string> ListedCities() {
    std::vector<std::string> ids;
    // The children's order is the order on screen, and each entry carries its city's id as its
    // name.
    for (const SceneObject* entry : OfList<Rectangle>("_scrollViewContent").Owner()->Children())
      ids.push_back(entry->Name());
    return ids;
  }
  void ExpectHomeIn(const std::string& id) {
    // The large limit leaves time to load the theme. Afterwards the selected city, the loaded
    // theme and the camera must agree, since a fallback could change one without the others.
    ASSERT_TRUE(Shows("100_Home", 3000));
    EXPECT_EQ(Cities().CurrentSelectedCity()->ID(), id);
    EXPECT_EQ(ThemeSystem::GetThemeBundleId(*Themes().Theme()), Cities().GetCity(id)->MapCityData->AssetBundle);
    EXPECT_TRUE(Camera::Main());
  }
};

TEST_F(CityJourney, ABoughtCityIsRevealedAndTheNextRunIsThere) {
  ASSERT_TRUE(StartsOnTheMap());
  EXPECT_FALSE(Camera::Main()) << "The street is not drawn behind the map.";
  ASSERT_TRUE(LooksAt("rome"));
  ASSERT_TRUE(Player().Presses("CityPopup/Lock"));
  EXPECT_TRUE(Player().Reads("Title", "No ticket yet"));
  ASSERT_TRUE(Player().Presses("Positive"));

  ASSERT_TRUE(Player().Presses("Buy"));
  ASSERT_TRUE(Shows("401_CityReveal"));
  // The veteran-sized purse of 100 keys pays the price once; the price is read from the data, so
  // new prices do not break the test.
  EXPECT_EQ(Balance(CurrencyType::Keys), 100 - Cities().GetCity("rome")->MapCityData->UnlockProduct->Cost.Value);
  EXPECT_TRUE(Player().Reads("Reveal/Counter", OutOfAll(1)));
  // The first Escape ends the counting at its final number instead of closing the reveal. The
  // second, after Ok, comes while the screen is already leaving and must not close the map as
  // well.
  Player().Types(Key::Escape);
  EXPECT_TRUE(Player().Reads("Reveal/Counter", OutOfAll(2)));
  ASSERT_TRUE(Player().Presses("Ok"));
  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows("400_WorldMap"));
  EXPECT_TRUE(Player().Reads("CityCount", OutOfAll(2)));
  EXPECT_TRUE(Player().Reads("Multiplier", "x2"));
  EXPECT_TRUE(Player().SeesNo("CityList/Frame"));
  EXPECT_EQ(LookOf("rome"), "Owned");
  EXPECT_EQ(LookOf("sydney"), "FeaturedSelected");
  ASSERT_TRUE(Player().Presses("ListToggle"));
  EXPECT_TRUE(Player().Sees("CityList/rome/Owned")) << "One tap opens the list that the purchase has closed.";

  ASSERT_TRUE(Player().Presses("Travel"));
  ASSERT_TRUE(Shows("402_CityLoading"));
  ExpectHomeIn("rome");
  // Fetched only after the arrival, because the map has no main camera. The reference serves both
  // height checks of the same flight.
  const SceneObject& eye = *Camera::Main()->Owner();
  EXPECT_TRUE(StepUntil([&] { return eye.Position().y > 60; }, 50)) << "The first look is from above the roofs.";
  StepSeconds(4);
  EXPECT_LT(eye.Position().y, 20);
  ASSERT_TRUE(Player().Presses("Play"));
  EXPECT_TRUE(Enters("Playing"));
  // A restart shows that the choice of city was saved, and not merely held in memory.
  ASSERT_TRUE(RestartsAtHome());
  ExpectHomeIn("rome");
}

TEST_F(CityJourney, ACityThatCannotBePaidForStaysLocked) {
  ASSERT_TRUE(StartsOnTheMap());
  // Leaves 3 of the 100 keys.
  Profile().Wallet.RemoveCurrency(CurrencyType::Keys, 97);
  // Takes the product away from cairo and keeps its price as a plain number. Without a product the
  // Buy button must do nothing, which is checked first; the price is used again for london.
  const int price = std::exchange(Cities().GetCity("cairo")->MapCityData->UnlockProduct, nullptr)->Cost.Value;
  ASSERT_TRUE(LooksAt("cairo"));
  EXPECT_THAT(Lines.TakeInfos(), testing::Contains("Missing shop data for city: cairo"));
  ASSERT_TRUE(Player().Presses("Buy"));
  EXPECT_EQ(CurrentView(), "400_WorldMap");

  Cities().GetCity("london")->MapCityData->UnlockProduct->Cost.Value = price;
  ASSERT_TRUE(LooksAt("london"));
  ASSERT_TRUE(Player().Presses("Buy"));
  ASSERT_TRUE(StepUntil([] { return CurrentView() != "400_WorldMap"; }, 50));
  // Asks the current view for its first slice, so the test does not depend on which offer screen
  // is chosen.
  const auto offer =
      Navigation().SliceManager()->GetActiveSlice(Navigation().CurrentView()->SliceConfigList()[0].SliceName());
  // The offer asks for what is missing and not for the full price: a price of 10 with 3 keys in
  // hand would give 7.
  EXPECT_EQ(offer->NavigationContext()->Get<NotEnoughCoinsOrKeysStateInfo>()->AmountNeeded, price - 3);
  ASSERT_TRUE(Shows(CurrentView()));
  Player().Types(Key::Escape);
  // Gives a second step back the time to show, if the key had reached the map too.
  StepSeconds(1);
  EXPECT_EQ(CurrentView(), "400_WorldMap") << "The back key closes the offer, and not the map too.";
  EXPECT_EQ(Balance(CurrencyType::Keys), 3);
  EXPECT_EQ(LookOf("london"), "Locked");
}

TEST_F(CityJourney, ATrialRunsOutOnTheOpenMapAndAfterARun) {
  ASSERT_TRUE(StartsOnTheMap());
  ASSERT_TRUE(LooksAt("tokyo"));
  EXPECT_TRUE(Player().Reads("TrialLength", "1 hour"));
  // 90,120 seconds are 86,400 for the day, 3,600 for the hour and 120 for the two minutes. The
  // blank at the end belongs to the text.
  EXPECT_EQ(TrialTexts::Duration(TimeSpan::FromSeconds(90'120)), "1 day 1 hour 2 minutes ");
  ASSERT_TRUE(Player().Presses("Try") && Player().Presses("CloseAdvert"));
  // The last digit is left out, so any time from 00:59:50 to 00:59:59 fits, however many steps the
  // advert took.
  EXPECT_TRUE(Player().Reads("TimeLeft", "00:59:5"));
  EXPECT_TRUE(Player().Sees("Travel"));
  EXPECT_TRUE(Player().Sees("CityList/tokyo/OnTrial"));

  // The map stays open while the trial ends, so the card has to change without being opened again.
  Now->Advance(TimeSpan::FromHours(1));
  EXPECT_TRUE(Player().Sees("Buy"));
  EXPECT_TRUE(Player().SeesNo("TimeLeft") && Player().SeesNo("Travel"));
  EXPECT_EQ(LookOf("tokyo"), "Locked");

  ASSERT_TRUE(Player().Presses("Try") && Player().Presses("CloseAdvert"));
  ASSERT_TRUE(Player().Presses("Travel"));
  ExpectHomeIn("tokyo");
  ASSERT_TRUE(Player().Presses("Play") && Enters("Playing"));
  // The trial ends in the middle of the run. The run may be finished, but RunAgain leads to the
  // notice instead of the street.
  Now->Advance(TimeSpan::FromHours(1));
  Raise("PlayerQuitRun");
  ASSERT_TRUE(Player().Presses("RunAgain"));
  EXPECT_TRUE(Player().Reads("CityExpiredPanel/Title", "Tokyo"));
  ASSERT_TRUE(Player().Presses("ToMap") && Player().Sees("Buy"));
  Player().Types(Key::Escape);
  // The expired city can no longer be the selected one, and home is in sydney again.
  ExpectHomeIn("sydney");
}

TEST_F(CityJourney, ATrialGoesToTheCityItWasAskedForHoweverLongTheAdvertLoads) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  // Makes the advert take long enough to load that the player can turn to another city first.
  FindAssets<Components::Ads::Configuration::EditorAdConfiguration>().at(0)->RewardedAdRequestConfig.RequestWaitTime =
      8;
  ASSERT_TRUE(OpensTheMap() && LooksAt("copenhagen") && Player().Presses("Try"));
  // The trial was asked for in copenhagen while cairo is in view. Closing the advert must bring
  // the card back to copenhagen and leave cairo without a trial.
  ASSERT_TRUE(LooksAt("cairo") && Player().Presses("CloseAdvert"));
  EXPECT_TRUE(Player().Reads("CityPopup/CityName", "Copenhagen"));
  EXPECT_TRUE(Player().Reads("TimeLeft", "00:59:5"));
  EXPECT_TRUE(Player().Sees("CityList/copenhagen/OnTrial") && Player().SeesNo("CityList/cairo/OnTrial"));
}

TEST_F(CityJourney, AnAdvertThatFailsLeavesTheGlobeWhereItTurnsTo) {
  using Components::Ads::Configuration::EditorAdConfiguration;
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  auto& adverts = FindAssets<EditorAdConfiguration>().at(0)->RewardedAdRequestConfig;
  // A rate of 1 makes every watch fail, here by a forced close.
  adverts.WatchFailureRate = 1;
  adverts.WatchFailureType = EditorAdConfiguration::WatchFailureType::ForceClose;
  ASSERT_TRUE(OpensTheMap() && LooksAt("copenhagen"));
  StepSeconds(4);  // It loads.
  ASSERT_TRUE(Player().Presses("CityList/cairo"));
  // Started on the component itself right after the tap on cairo, to have the failure fall into
  // the turn of the globe. The card must then show cairo and not jump back to copenhagen.
  FindFirstComponent<CityInteractionPopup>()->Owner()->GetComponentInChildren<AdsButtonWidget>()->ForcePlayAd();
  StepSeconds(8);
  EXPECT_TRUE(Player().Reads("CityPopup/CityName", "Cairo"));
}

TEST_F(CityJourney, TheMonthTurnsWhileTheMapIsOpen) {
  // From 20:30 to midnight are 3 hours 30 minutes; the start itself uses up some seconds, hence 3h
  // 29m.
  ASSERT_TRUE(StartsOnTheMap({.Save = Save::Veteran, .UtcNow = DateTime(2028, 1, 31, 20, 30, 0, DateTimeKind::Utc)}));
  EXPECT_TRUE(Player().Reads("FeaturedCity/Chip", "3h 29m")) << "It counts to the end of this year's January.";
  EXPECT_TRUE(Player().Sees("Stay") && Player().Sees("CityPopup/Free"));

  Now->Advance(TimeSpan::FromHours(4));
  EXPECT_TRUE(Player().Sees("Buy"));
  EXPECT_TRUE(Player().SeesNo("CityPopup/Free"));
  // It is now about 00:30 on the first of February, which has 29 days in 2028, so some 28 days and
  // 23 hours are left. The match leaves the number of days out.
  EXPECT_TRUE(Player().Reads("FeaturedCity/Chip", "d 23h"));
  EXPECT_EQ(LookOf("sydney"), "Locked");
  EXPECT_EQ(LookOf("rio"), "Featured");

  ASSERT_TRUE(Player().Presses("Back"));
  EXPECT_TRUE(Player().Reads("FeaturedCityPanel/Title", "Next stop: Rio de Janeiro"));
  EXPECT_TRUE(Player().Reads("Descriptions", "The wheels keep the beat."));
  const FeaturedCityPopupSlice& welcome = *FindFirstComponent<FeaturedCityPopupSlice>();
  const auto stops = Hub().HuntsController().ActiveSeasonHunt()->GetRewards();
  // With nothing but coins along the hunt there is no character to show, and the default one
  // stands in. The rewards are shared with the slice, so it sees the change at once.
  for (const auto& stop : stops) stop->Reward = {Meta::Data::RewardType::Currency, "Coins", 1};
  EXPECT_EQ(welcome.ResidentCharacter(), CharacterOutfitIdentifier("Dexlin", "default"));
  const auto& crew = Hub().DataManager().Characters()->Characters;
  stops[0]->Reward = {Meta::Data::RewardType::Character, crew[2]->ID};
  stops[1]->Reward = {Meta::Data::RewardType::Character, crew[1]->ID + "." + crew[1]->Outfits.at(1)->ID};
  // Two stops now give characters, and the one of the later stop is expected. The result names the
  // bundle and the first outfit, although the reward is for the second.
  EXPECT_EQ(welcome.ResidentCharacter(), CharacterOutfitIdentifier(crew[1]->BundleID, crew[1]->Outfits[0]->ID));
  ASSERT_TRUE(Player().Presses("Ok"));
  ExpectHomeIn("rio");

  ASSERT_TRUE(OpensTheMap() && Player().Presses("Stay"));
  EXPECT_EQ(CurrentView(), "100_Home") << "The selected city needs no loading.";
  ASSERT_TRUE(OpensTheMap());
  // Removed while the map is open: the panel has to go without a restart.
  Hub().DataManager().Cities()->FeaturedCityData.clear();
  EXPECT_TRUE(Player().SeesNo("FeaturedCity"));
}

TEST_F(CityJourney, AThemeThatFailsLeadsToTheNextBestCity) {
  // The fallback tries sydney, then newYork, and at last the city the player came from. Each row
  // breaks one theme more or starts elsewhere, and broken themes stay broken for the rows after
  // it.
  const struct {
    const char *Selected, *Banner;
    std::vector<std::string> Broken;
    const char* Arrival;
  } cases[] = {
      {"sydney", "Diverting to Sydney.", {"rome"}, "sydney"},
      {"seoul", "Diverting to Sydney.", {"rome"}, "sydney"},
      {"seoul", "Diverting to New York.", {"rome", "sydney"}, "newYork"},
      {"seoul", "Diverting to Seoul.", {"rome", "sydney", "newYork"}, "seoul"},
  };
  ASSERT_TRUE(StartsAtHome({.EditSave = [] { Own("rome"), Own("seoul"); }}));
  // The listener shares ownership of the list, so the list lives for as long as the listener does.
  const auto banners = std::make_shared<std::vector<std::string>>();
  Named<Common::EventChannelString>("GenericDropdownShow")->AddListener([banners](const std::string& text) {
    banners->push_back(text);
  });
  for (const auto& row : cases) {
    SCOPED_TRACE(row.Banner);
    // The row before may have ended elsewhere: the second one arrives in sydney, so the third has
    // to travel to seoul first. This happens before the row breaks its own themes.
    if (Cities().CurrentSelectedCity()->ID() != row.Selected) {
      ASSERT_TRUE(OpensTheMap() && LooksAt(row.Selected) && Player().Presses("Travel"));
      ExpectHomeIn(row.Selected);
    }
    for (const std::string& id : row.Broken) Cities().GetCity(id)->MapCityData->AssetBundle = "lost";
    ASSERT_TRUE(OpensTheMap() && LooksAt("rome") && Player().Presses("Travel"));
    ExpectHomeIn(row.Arrival);
    // Emptying the list while reading it leaves each row with its own banners, and exactly one is
    // allowed.
    EXPECT_THAT(std::exchange(*banners, {}), ElementsAre("The line to Rome is closed. " + std::string(row.Banner)));
    Lines.TakeErrors();  // Of the bundle that is not there.
  }
}

TEST_F(CityJourney, TheCardWaitsForAThemeThatIsOnItsWay) {
  ASSERT_TRUE(StartsOnTheMap({.EditSave = [] { Own("rome"); }}));
  CityInteractionPopup& popup = *FindFirstComponent<CityInteractionPopup>();
  const SceneObject& pin = *popup.Owner()->FindChild("Pin");
  // Starts loading and shows the card in the same step, so the check sees the loading state before
  // the theme can arrive.
  const auto showWhileLoading = [&] {
    Themes().CacheTheme(Cities().GetCity("rome")->MapCityData->AssetBundle);
    popup.Show(Token("rome").GetComponent<MapCityButton>());
    EXPECT_TRUE(pin.FindChild("Card/Downloading")->IsActive());
  };
  ASSERT_TRUE(LooksAt("rome"));
  showWhileLoading();
  EXPECT_TRUE(Player().Sees("Travel"));
  // A scale of exactly 1 means that the opening has run to its end.
  EXPECT_EQ(pin.LocalScale(), Vector3(1)) << "The refresh has not cut the opening short.";

  Cities().GetCity("rome")->MapCityData->AssetBundle = "Rome";  // The bundle has no theme of that spelling.
  showWhileLoading();
  EXPECT_TRUE(Player().Reads("Title", "Line closed"));
  Lines.TakeErrors();
}

TEST_F(CityJourney, TheListIsSortedOnceAndShrinksToFewCities) {
  ASSERT_TRUE(StartsOnTheMap({.Locale = "de_DE", .EditSave = [] {
                                Own("rome");
                                Cities().SetCityTemporarilyOwned(Cities().GetCity("tokyo"));
                              }}));
  // Comes after the start and is left out of the comparison below, but as an owned city seoul
  // survives the later erase.
  Own("seoul");
  const std::vector<std::string> order{"sydney", "tokyo", "newYork", "rome", "cairo", "copenhagen", "london"};
  std::vector<std::string> listed = ListedCities();
  // Cities outside the expected list are dropped, so new ones do not break the test. What remains
  // is the order: featured sydney, tokyo on trial, the owned cities, then the locked ones.
  std::erase_if(listed, [&](const std::string& id) { return std::ranges::find(order, id) == order.end(); });
  EXPECT_EQ(listed, order);
  EXPECT_TRUE(OfList<ScrollView>("_scrollRectComponent").IsEnabled());
  ASSERT_TRUE(Player().Presses("Back") && Shows("100_Home"));

  // Changes the live list of cities behind the const accessor. The map is closed at this point and
  // builds its list from what is left when it opens again.
  auto& cities = const_cast<std::vector<std::shared_ptr<MapCity>>&>(Cities().GetCities());
  std::erase_if(cities, [](const auto& city) { return !city->IsOwned() && city->ID() != "sydney"; });
  ASSERT_TRUE(OpensTheMap() && Player().Presses("ListToggle"));
  StepSeconds(1);
  // Five rows of 152 make 760. With all of them in view there is nothing to scroll.
  EXPECT_EQ(OfList<Rectangle>("_scrollViewArea").Size().y, 5 * 152);
  EXPECT_LT(glm::length(OfList<Rectangle>("_scrollFrame").AnchoredPosition()), .01);
  EXPECT_FALSE(OfList<ScrollView>("_scrollRectComponent").IsEnabled());
}

}  // namespace
}  // namespace Tevo::Vaskor
