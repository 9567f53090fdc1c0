/*
 * Plays through two launches, a new player offline and then a veteran online, and checks the
 * analytics events that end up in the sink file. The helpers of the fixture each trigger a group
 * of events by pressing through the screens; their order matters, because each starts on the
 * screen where the one before it stopped. ReadSink then compares the keys of all written events
 * with the Catalogue, and the test compares chosen values. An event that is new, renamed or given
 * another parameter has to be entered in the Catalogue, and something in the journey has to cause
 * it.
 */
#include "ads/CappingRules.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "harness/Fields.h"
#include "harness/game/OnlineGameTest.h"
#include "meta/Achievement.h"
#include "platform/ui/widgets/TextField.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

/// Every event there is, with its keys after "event_id". A '#' marks a number.
const std::map<std::string, std::string> Catalogue = {
    {"account_created", "user_id"},
    {"achievement_claimed", "type #goal #tier #keys_collected"},
    {"ad_manager_request", "placement #screen ad_type"},
    {"ad_manager_response", "ad_type ad_status #screen placement"},
    {"age_gate", "#age"},
    {"asset_bundle_requested", "placement bundle_id #outcome #download_time"},
    {"bootstrap_completed", "sequence_id #online #loading_time"},
    {"bootstrap_step", "sequence_id step #loading_time #status"},
    {"cloud_save", "action #outcome"},
    {"currency_spent",
     "currency_type #currency_spent #currency_balance_after screens_before product_type product_id #item_quantity"},
    {"daily_login", "#login_timestamp"},
    {"data_consent", "outcome"},
    {"data_handling", "action"},
    {"device_info",
     "#device_rating #gpu_score #cpu_score #screen_height #screen_width #screen_ppi gpu #gpu_ram #gpu_shader_level "
     "#gpu_max_texture_size cpu #cpu_threads #cpu_frequency #system_memory"},
    {"ftue_step", "step"},
    {"game_continued", "#game_no #run_no revival_type"},
    {"game_started", "#game_no selected_city character character_outfit board board_ability #score_multiplier"},
    {"interstitial_ad_served", "placement"},
    {"mail_read", "mail_id header #has_attachment"},
    {"mission_completed", "target condition #goal #mission_set_no completion"},
    {"promocode_redeemed", "promocode"},
    {"rewarded_ad_clicked", "placement #screen ad_status"},
    {"rewarded_ad_served", "placement #screen #completed"},
    {"run_finished",
     "#game_no #run_no #run_time end_reason #hoverboards_used #hoverboard_hits #headstarts_used #score_boosters_used "
     "#coins_collected #keys_collected #boxes_collected #tokens_collected #score #letters_collected chunk_before "
     "chunk_current chunk_after #stumbles #double_coin #run_speed #avg_fps #max_frame_time_2s"},
    {"save_game_transfer", "transfer status"},
    {"seasonhunt_part_completed", "#game_no #run_no season_hunt_id #season_hunt_part #tokens_required"},
    {"social_link_requested", "social_provider status"},
    {"ui_clicked", "#screen_no screen_name"},
    {"wordhunt_completed", "#game_no #run_no word #consecutive_days"}};

// The helpers return void because ASSERT_ macros can only leave a void function. Such a failure
// ends the helper alone, so the test wraps the calls in ASSERT_NO_FATAL_FAILURE.
class AnalyticsJourney : public OnlineGameTest {
 protected:
  /// Checks the keys of all that has reached the sink, and gives each event's values, joined by blanks, by its name.
  std::map<std::string, std::vector<std::string>> ReadSink() const {
    std::map<std::string, std::vector<std::string>> sent;
    for (const std::string& line : Split(Files::ReadText(DataFolder.Path() / "services/analytics.jsonl"), '\n')) {
      const auto entry = Backend::JsonDict::Deserialize(line);
      // Entries without parameters are not held against the Catalogue and do not count as sent.
      if (!entry->ContainsKey("parameters")) continue;
      const auto parameters = entry->GetDict("parameters");
      std::vector<std::string> keys, values;
      for (const auto& [key, value] : *parameters) {
        // The type is part of the comparison: an age written as a number gives "#age", but written
        // as a string it gives "age" and fails.
        keys.push_back(value.AsString() ? key : '#' + key);
        if (key != "event_id") values.push_back(value.ToText());
      }
      const std::string name = entry->At("name").ToText();
      const auto known = Catalogue.find(name);
      // Keys must come in the Catalogue's order, with event_id first. An event that is not listed
      // fails even if event_id is its sole key, because the expected text then ends in a blank.
      EXPECT_EQ(Join(" ", keys), "event_id " + (known == Catalogue.end() ? "" : known->second)) << name;
      sent[name].push_back(Join(" ", values));
    }
    return sent;
  }

  // Starts without a save, so that the age and consent screens appear and their events are sent.
  // The long bot run gives the tutorial time for its steps, which the test later expects in full.
  void BeginOffline() {
    Launch({.Save = Harness::Save::None});
    ASSERT_TRUE(Presses({"AgeSlider", "ConfirmAge", "ConfirmData", "Give", "Play"}) && Enters("Playing"));
    for (int step = 0; step < 1500; ++step) BotStep();
  }

  void Shop() {
    ASSERT_TRUE(EntersShop() && Browses("coinPack_2") && Presses({"coinPack_2/Buy"}) && TakesRewardsUntil("200_Shop"));
    // This advert is the source of the NeedHoverBoards values that the test looks for, with 200 as
    // the number of the shop's screen.
    ASSERT_TRUE(Presses({"FreeTab", "Hoverboards/Watch", "CloseAdvert"}) && TakesRewardsUntil("200_Shop"));
    ASSERT_TRUE(Presses({"Stations/Home"}) && Shows("100_Home"));
    EXPECT_TRUE(Player().SeesNo("DailyVideo/Failed")) << "It takes over the shop's placement.";
  }

  void TakeGifts() {
    ASSERT_TRUE(Presses({"Mail", "Claim"}) && TakesRewardsUntil("610_Mailbox") && Presses({"Accept"}));
    ASSERT_TRUE(Shows("100_Home") && Presses({"Settings", "PromoCode"}) && Shows("130_PromoCodes"));
    // The text goes straight into the first field found, so the promo code screen has to be up
    // already; the line before waits for it.
    FindFirstComponent<TextField>()->SetText("WELCOME");
    ASSERT_TRUE(Presses({"Send"}) && TakesRewardsUntil("130_PromoCodes") && Presses({"Close"}));
  }

  void ConnectAndRestore() {
    ASSERT_TRUE(Presses({"OnlineSave", "Spotlight/Hint", "Restore", "Positive", "PlayGames/Connect"}));
    ASSERT_TRUE(Player().Sees("PlayGames/Disconnect") && Presses({"Close"}) && Opens("100_Home"));
  }

  void Run() {
    ASSERT_TRUE(Presses({"Play"}) && Enters("Playing"));
    for (int step = 0; step < 150; ++step) BotStep();
    BaseHuntsMetaController& hunts = Hub().HuntsController();
    for (std::size_t letter = 0; letter < hunts.WordHuntState().CurrentWord->size(); ++letter)
      Raise("WordHuntLetterPickedUp");
    // The number of tokens is read once, before the first is raised. Completing the part may
    // change what GetNextAllowedRewardData returns, and the loop must not follow it to the next
    // part.
    for (int tokens = hunts.GetNextAllowedRewardData()->TokensRequired; tokens > 0; --tokens)
      Raise("SeasonTokenPickedUp");
    // Paying with keys after the crash continues the same game, which is what game_continued
    // reports.
    ASSERT_TRUE(Crashes() && Presses({"UseKeys"}) && Enters("Playing"));
    // Shortens the wait between interstitials to one second, so that one is due when the player
    // goes home. It has to happen before GoHome, as the press on CloseAdvert below needs that
    // advert.
    Harness::SetField(&*FindAssets<InterstitialIntervalConditional>().at(0), "_seconds", 1.f);
    ASSERT_TRUE(Presses({"Pause", "Skip", "Quit", "Negative"}) && TakesRewardsUntil("810_EndRun"));
    ASSERT_TRUE(Presses({"GoHome", "CloseAdvert"}));
  }

  void CollectAnAchievement() {
    const auto achievement = Hub().AchievementsController().GetAchievement(AchievementType::PickupKeys);
    // Fills the progress up to the goal instead of playing for it, so that the Collect button is
    // there to press.
    achievement->Progress = achievement->Goal;
    Hub().AchievementsController().SaveState(false);
    ASSERT_TRUE(Presses({"Stations/Missions", "AchievementsTab", "Collect", "Continue"}));
    ASSERT_TRUE(Player().Sees("Gain") && Presses({"Continue"}) && Shows("500_Missions"));
  }
};

TEST_F(AnalyticsJourney, EveryEventReachesTheSinkWithItsParameters) {
  ASSERT_NO_FATAL_FAILURE(BeginOffline());
  // The second launch brings a wallet and progress that a new player lacks. The sink is read only
  // at the end, so it must still hold what the offline launch wrote.
  ASSERT_TRUE(StartsOnline({.Save = Harness::Save::Veteran}));
  ASSERT_NO_FATAL_FAILURE(Shop());
  ASSERT_NO_FATAL_FAILURE(TakeGifts());
  ASSERT_NO_FATAL_FAILURE(ConnectAndRestore());
  ASSERT_NO_FATAL_FAILURE(Run());
  ASSERT_NO_FATAL_FAILURE(CollectAnAchievement());

  auto sent = ReadSink();
  // Looking up a missing name in sent adds an empty list, so an event that never came fails here
  // under its own name.
  for (const auto& [name, keys] : Catalogue) EXPECT_THAT(sent[name], Not(IsEmpty())) << name;
  // The 1 is consecutive_days: this is the first day on which the word is completed.
  const std::string wordOfTheDay = *Hub().HuntsController().WordHuntState().CurrentWord + " 1";
  // Values stand in the order of the Catalogue's keys. For currency_spent that means 9 keys spent,
  // 91 of 100 left, the screens 100 and 200 before it, and 5000 coins bought as coinPack_2.
  const std::pair<const char*, std::string> expected[] = {
      {"achievement_claimed", "PickupKeys 3 0 2"},
      {"ad_manager_request", "AppOpen 100 Interstitial"},
      {"ad_manager_response", "RewardedVideo Available 200 NeedHoverBoards"},
      {"cloud_save", "first_cloud_save 1"},
      {"currency_spent", "Keys 9 91 100,200 Consumable coinPack_2 5000"},
      {"interstitial_ad_served", "ReturnFromRun"},
      {"mail_read", "welcome Welcome aboard! 1"},
      {"mission_completed", " 1 Purchase"},
      {"promocode_redeemed", "WELCOME"},
      {"rewarded_ad_clicked", "NeedHoverBoards 200 Available"},
      {"rewarded_ad_served", "NeedHoverBoards 200 1"},
      {"seasonhunt_part_completed", "season_kites 1 15"},
      {"social_link_requested", "PlayGames account_linked"},
      {"wordhunt_completed", wordOfTheDay}};
  // Matching the end leaves out leading values such as game_no and run_no. The blank at the start
  // of " 1 Purchase" keeps mission set 11 from passing as set 1.
  for (const auto& [name, values] : expected) EXPECT_THAT(sent[name], testing::Contains(testing::EndsWith(values)));
  // These two lists must match completely and in order, so an extra click or a repeated tutorial
  // step fails too.
  EXPECT_THAT(sent["ftue_step"], ElementsAre("DataHandleShown", "TapToPlay", "Jump1", "Roll1", "Left1", "Right1"));
  EXPECT_THAT(sent["ui_clicked"], ElementsAre("200 Shop", "700 Settings", "500 Missions"));
}

}  // namespace
}  // namespace Tevo::Vaskor
