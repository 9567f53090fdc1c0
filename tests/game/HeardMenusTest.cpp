/*
 * Checks which clips the menus start when buttons are pressed, and whether the mix itself is
 * audible or silent. SoundsOf returns the names of the clips that follow one press, Hear the
 * samples of a stretch of time; both first throw away what was recorded before. The tests go from
 * the age gate through shop, offer and advert to the sound switches.
 */
#include "harness/Hearing.h"
#include "harness/game/ShopTest.h"
#include "platform/audio/AudioRecorder.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

class HeardMenus : public Harness::ShopTest {
 protected:
  /// The clips that a press starts, in its first moments.
  std::vector<std::string> SoundsOf(const std::string& name) {
    // Clears the clips of earlier steps, or they would be counted for this press.
    AudioRecorder::Current().TakePlayed();
    EXPECT_TRUE(Player().Presses(name));
    StepSeconds(0.3);
    return AudioRecorder::Current().TakePlayedClips();
  }
  Harness::Sound Hear(double seconds) {
    AudioRecorder::Current().RecordMix();
    StepSeconds(0.1);
    // Discards the first tenth of a second. Recording goes on, so the result covers only the time
    // that was asked for.
    AudioRecorder::Current().TakeMix();
    StepSeconds(seconds);
    return AudioRecorder::Current().TakeMix();
  }
};

TEST_F(HeardMenus, ButtonsSoundOnceFromTheAgeGateOn) {
  Launch({.Save = Harness::Save::None});
  ASSERT_TRUE(Player().Presses("AgeSlider"));
  EXPECT_THAT(SoundsOf("ConfirmAge"), ElementsAre("TapSound"));
  ASSERT_TRUE(Player().Presses("ConfirmData") && Player().Presses("Give") && ReachesHome());
  EXPECT_THAT(SoundsOf("Play"), AllOf(Contains("TapSound").Times(1), Contains("RunStartSound")));
}

TEST_F(HeardMenus, TheShopSoundsItsTabsPurchasesRefusalsAndBoxes) {
  ASSERT_TRUE(StartsWith(900, 0));
  EXPECT_THAT(SoundsOf("Stations/Shop"), ElementsAre("PageSound"));
  ASSERT_TRUE(Shows("200_Shop") && Browses("token_box") && Player().Presses("token_box/Take"));
  ASSERT_TRUE(Player().Sees("Closed/Close"));
  EXPECT_THAT(SoundsOf("Continue"), Contains("BoxOpenSound"));
  ASSERT_TRUE(TakesRewardsUntil("200_Shop"));
  EXPECT_THAT(SoundsOf("BoostsTab"), ElementsAre("TabSound"));
  EXPECT_THAT(SoundsOf("SingleUse/Buy"), UnorderedElementsAre("TapSound", "BuySound"));
  // The balance is exactly the price of an upgrade's first step, so the first press buys it and
  // the second is refused.
  SetBalance(Coins, Hub().DataManager().Shop()->Boosts.Upgrades.begin()->second[0]->Cost.Value);
  EXPECT_THAT(SoundsOf("Upgrades/Buy"), IsSupersetOf({"BuySound", "Booster3Sound"}));
  EXPECT_THAT(SoundsOf("Upgrades/Buy"), AllOf(Contains("RefusedSound"), Not(Contains("BuySound"))));
}

TEST_F(HeardMenus, EveryUpgradeOfAHastyBuyerSounds) {
  // The coins last for three upgrades in a row, so each press is a purchase, made only 0.3 s after
  // the one before.
  ASSERT_TRUE(StartsWith(90000, 0) && EntersShop() && Player().Presses("BoostsTab"));
  for (int upgrade = 0; upgrade < 3; ++upgrade)
    EXPECT_THAT(SoundsOf("Upgrades/Buy"), IsSupersetOf({"BuySound", "Booster3Sound"})) << upgrade;
}

TEST_F(HeardMenus, AnOffersButtonsSoundWhateverTheyAreBoundTo) {
  ASSERT_TRUE(StartsWith(2200, 5, 8));
  EXPECT_THAT(SoundsOf("Promotion"), Contains("TapSound").Times(1));
  ASSERT_TRUE(Shows("231_WelcomePack"));
  EXPECT_THAT(SoundsOf("Buy"), AllOf(Contains("TapSound").Times(1), Contains("BuySound")));
}

TEST_F(HeardMenus, AnAdvertAndTheSwitchesSilenceTheMusicWhichStaysOffAfterARestart) {
  ASSERT_TRUE(StartsWith(0, 0) && EntersShop() && Player().Presses("FreeTab"));
  // The music has to be heard first, or the silence during the advert would prove nothing.
  EXPECT_GT(Harness::PeakOf(Hear(1)), 0.05f);
  ASSERT_TRUE(Player().Presses("Hoverboards/Watch"));
  StepSeconds(0.5);
  EXPECT_EQ(Harness::PeakOf(Hear(1)), 0);
  ASSERT_TRUE(Player().Presses("CloseAdvert") && TakesRewardsUntil("200_Shop"));
  StepSeconds(2);
  EXPECT_GT(Harness::PeakOf(Hear(1)), 0.05f);

  ASSERT_TRUE(Player().Presses("Settings") && Shows("700_Settings"));
  EXPECT_THAT(SoundsOf("Music"), ElementsAre("SwitchOffSound"));
  EXPECT_THAT(SoundsOf("Effects"), ElementsAre("SwitchOffSound"));
  // Recording starts before the first frame, so that even a short burst of music at launch is
  // found. The press on Settings falls into it too, so the effects have to be silent as well.
  Setup.BeforeFirstFrame = [] { AudioRecorder::Current().RecordMix(); };
  ASSERT_TRUE(RestartsAtHome() && Player().Presses("Settings") && Shows("700_Settings"));
  EXPECT_EQ(Harness::PeakOf(AudioRecorder::Current().TakeMix()), 0);
  EXPECT_THAT(SoundsOf("Music"), ElementsAre("SwitchOnSound"));
  EXPECT_GT(Harness::PeakOf(Hear(1)), 0.05f);
}

}  // namespace
}  // namespace Tevo::Vaskor
