#include <gmock/gmock.h>

#include "ads/CappingRules.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "harness/Content.h"
#include "harness/Fields.h"
#include "harness/game/RunTest.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "net/records/ClientManifest.h"
#include "platform/content/Resources.h"
#include "platform/loop/Time.h"
#include "screens/menus/home/MainMenuSlice.h"
#include "screens/menus/popups/UpdateTheAppSlice.h"
#include "screens/worldmap/travel/FeaturedCityPopupSlice.h"
#include "startup/data/QuarnHelperAsync.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/SliceManager.h"

namespace Tevo::Vaskor {
namespace {

using Harness::Save;

class Home : public Harness::RunTest {
 protected:
  /// Gives the home screen's template a bare popup as that field.
  static void SetPopup(const std::string& field, const std::string& name) {
    // The inner slice is named "Popup" because PopupPayload looks it up by that name. The
    // transitions are instant, so no animation delays the arrival.
    Harness::AddResource(name, R"({"type": "ViewConfig", "hidePrevious": false,
      "showTransitionConfig": "@InstantTransition", "hideTransitionConfig": "@InstantTransition",
      "sliceConfigList": [{"slice": {"type": "Template", "root": {"components": [{"type": "Slice", "sliceName": "Popup"}]}}}]})");
    // The field is written into the loaded home view itself, so a popup stays set for all later
    // arrivals of the same test.
    Harness::SetField(&*Resources::Load<UI::ViewConfig>("views/100_Home")->SliceConfigList().front().Slice(), field,
                      Resources::Load<UI::ViewConfig>(name));
  }
  template <class Payload>
  static std::shared_ptr<Payload> PopupPayload() {
    // Works only while a popup from SetPopup is showing, since the active slice is dereferenced. A
    // result that tests false means the popup was opened without a payload of that type.
    return Navigation().SliceManager()->GetActiveSlice("Popup")->NavigationContext()->TryGet<Payload>();
  }
  /// Gives the view on which the arrival ends.
  std::string ArriveAgain() {
    // Going home from home would be no arrival, so an empty view comes first. A fatal assertion
    // cannot be used in a function that returns a string, hence EXPECT.
    EXPECT_TRUE(Opens("804_Empty"));
    Navigation().QueueNavigation(Resources::Load<UI::ViewConfig>("views/100_Home"));
    // The view is read only after this wait, which leaves time for the queued navigation and for a
    // popup that follows it.
    Player().Waits(40);
    return CurrentView();
  }
  // A failed ASSERT leaves only this helper, so callers wrap it in ASSERT_NO_FATAL_FAILURE to stop
  // as well.
  void QuitARunForHome() {
    ASSERT_TRUE(Player().Presses("Play"));
    ASSERT_TRUE(Enters("Playing"));
    Raise("PlayerPausedRun");
    ASSERT_TRUE(Player().Presses("Quit"));
    ASSERT_TRUE(Player().Presses("Negative"));
    ASSERT_TRUE(Player().Presses("GoHome"));
    ASSERT_TRUE(Shows("100_Home"));
  }
};

TEST_F(Home, ANewPlayerStartsTheTutorialWithTheEnterKey) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::PastAgeGate}));
  ASSERT_EQ(CurrentView(), "101_FirstHome");
  Player().Types(Key::Enter);
  EXPECT_TRUE(Shows("801_Tutorial"));
}

TEST_F(Home, TheCrewStationLeadsWhereItsBadgePoints) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  for (const char* kind : {"characters.bram", "boards.kipper"}) {
    // Without this the badge of the first pass would still be there in the second, and two badges
    // would compete for the station.
    Profile().NotificationsState.CurrentNotifications.clear();
    Hub().BreadcrumbsController().AddOrUpdateNotification(Format("me.{0}", kind), UINotificationType::Event,
                                                          DateTime(2030, 1, 1), true);
    ASSERT_TRUE(Opens("100_Home") && Player().Presses("Crew"));
    // The first letter picks the page: "me.characters.bram" has to lead to 300_Characters,
    // "me.boards.kipper" to 310_Boards.
    EXPECT_TRUE(Shows(kind[0] == 'c' ? "300_Characters" : "310_Boards"));
  }
}

TEST_F(Home, ShowsWhatThePlayerHasAndExplainsTheMultiplier) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran, .EditSave = [] { Profile().MissionInfo.CurrentMissionSet = 7; }}));
  EXPECT_TRUE(Player().Reads("Highscore", "250000"));
  EXPECT_TRUE(Player().Reads("Coins", "500000"));
  EXPECT_TRUE(Player().Reads("Boards", "20"));
  // Taken away while the screen is already showing, so the reading has to follow the wallet: 100
  // keys less 37 leaves 63.
  Profile().Wallet.RemoveCurrency(CurrencyType::Keys, 37);
  EXPECT_TRUE(Player().Reads("Keys", "63"));
  // One more than the mission set written into the save: set 7 gives x8.
  EXPECT_TRUE(Player().Reads("Multiplier", "x8"));

  ASSERT_TRUE(Player().Presses("Multiplier"));
  ASSERT_TRUE(Shows("102_MultiplierTip"));
  EXPECT_TRUE(Player().Reads("MissionTip", "/30"));
  ASSERT_TRUE(Player().Presses("Cover"));
  ASSERT_TRUE(Shows("100_Home"));

  Player().Types(Key::Escape);
  EXPECT_TRUE(Player().Reads("Negative", "Quit"));
}

TEST_F(Home, AnAdvertFollowsARunOnlyOnceInAWhile) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  std::vector<std::string> served;
  Named<EventChannelInterstitial>("InterstitialShown")->AddListener([&](const InterstitialEventData& advert) {
    served.push_back(advert.PlacementID);
  });
  // As if the first interval had just passed.
  Player().Waits(600);
  // The interval becomes as long as the game has been running. The long wait before it makes it
  // long enough that the second run below ends well inside the next interval.
  Harness::SetField(&*FindAssets<InterstitialIntervalConditional>().at(0), "_seconds", float(Time::UnscaledNow()));
  EXPECT_EQ(ArriveAgain(), "100_Home");
  // The interval is over, yet an arrival that does not come from a run serves nothing.
  EXPECT_THAT(served, testing::IsEmpty());

  ASSERT_NO_FATAL_FAILURE(QuitARunForHome());
  EXPECT_EQ(Navigation().GetLastVisitedScreens(0).size(), 1u);
  ASSERT_TRUE(Player().Presses("CloseAdvert"));
  ASSERT_NO_FATAL_FAILURE(QuitARunForHome());
  // A single entry proves both halves: the first return served an advert, and the second came too
  // early for another.
  EXPECT_THAT(served, testing::ElementsAre("ReturnFromRun"));
}

TEST_F(Home, TheUpdatePromptComesBeforeTheFeaturedCity) {
  using Quarn::ManifestLifecycle;
  ASSERT_TRUE(StartsAtHome());
  Hub().LocalStorage().NewFeaturedCityPopupShownForID = "";
  SetPopup("_updateAppView", "191_Update");
  SetPopup("_featuredCityPopup", "192_City");
  // Else every arrival would load the manifest again.
  QuarnHelperAsync::Instance().QuarnConnectionMode = QuarnConnectionMode::Online;
  // The reference points into the manifest that the helper holds, so it is good only as long as no
  // other manifest is loaded in its place.
  auto& lifecycle = const_cast<Quarn::ClientManifest&>(*QuarnHelperAsync::Instance().Manifest()).Lifecycle;

  lifecycle = ManifestLifecycle::retired;
  Profile().UpdateViewLastSeen = Clock::UtcNow() - TimeSpan::FromHours(8);
  ASSERT_EQ(ArriveAgain(), "191_Update");
  EXPECT_FALSE(PopupPayload<UpdateAppViewInfo>()) << "Without a store there is no way out but closing it.";
  Resources::AddText("Settings/Store",
                     R"({"androidUrl": "https://example.org/run", "iosUrl": "https://example.org/run"})");
  // Just seen, and still it comes back: a retired version is prompted whatever the time since the
  // last prompt.
  Profile().UpdateViewLastSeen = Clock::UtcNow();
  ASSERT_EQ(ArriveAgain(), "191_Update");
  EXPECT_TRUE(PopupPayload<UpdateAppViewInfo>());

  // A deprecated version gets the prompt without a payload even though a store is now known, so it
  // can be closed.
  lifecycle = ManifestLifecycle::deprecated;
  Profile().UpdateViewLastSeen = Clock::UtcNow() - TimeSpan::FromHours(8);
  ASSERT_EQ(ArriveAgain(), "191_Update");
  EXPECT_FALSE(PopupPayload<UpdateAppViewInfo>());

  // The soft prompt rests for eight hours. At 8 hours it came, at 7.9 it does not, and the
  // featured city gets its turn.
  Profile().UpdateViewLastSeen = Clock::UtcNow() - TimeSpan::FromHours(7.9);
  ASSERT_EQ(ArriveAgain(), "192_City");
  EXPECT_EQ(PopupPayload<FeaturedCityStateInfo>()->cityId, Hub().CityController().FeaturedCity()->ID());
  // The same city is not shown twice, so the next arrival ends on the home screen itself.
  EXPECT_EQ(ArriveAgain(), "100_Home");

  SetPopup("_rateVaskorDantrelView", "193_Rate");
  Resources::AddText("Settings/Store", R"({"packageId": "org.example.run"})");
  // The rating comes last: it shows here with the update prompt resting and the city already seen.
  Profile().RateVaskorDantrelState = {.AskAfterRunNumber = 0};
  EXPECT_EQ(ArriveAgain(), "193_Rate");
}

}  // namespace
}  // namespace Tevo::Vaskor
