/*
 * Plays whole games and then compares the analytics events that were written to a file in the data
 * folder. The tests act through starts, button presses and raised events, and both forms of Sent
 * read the result back. As the file keeps the events of earlier starts, an exact list of matches
 * also proves that nothing was sent twice.
 */
#include <gmock/gmock.h>

#include "controllers/online/YelkoCloudSaveHelper.h"
#include "harness/GameDataSets.h"
#include "harness/game/RunTest.h"
#include "meta/PlayerScore.h"
#include "platform/storage/DiskHook.h"

namespace {

using namespace Tevo;
using namespace Tevo::Vaskor;
using namespace testing;
using Components::Json::JsonDict;

class Reporting : public Harness::RunTest {
 protected:
  /// The parameters of each event of that name which has reached the sink, over all starts.
  std::vector<JsonDict> Sent(std::string_view name) const {
    std::vector<JsonDict> events;
    // Read anew on each call, one JSON object a line, so a later call also sees what was sent in
    // between.
    for (const std::string& line : Split(Files::ReadText(DataFolder.Path() / "services/analytics.jsonl"), '\n'))
      if (const auto entry = JsonDict::Deserialize(line); entry->GetString("name") == name)
        events.push_back(*entry->GetDict("parameters"));
    return events;
  }

  /// Each event's values of those keys, joined by blanks.
  std::vector<std::string> Sent(std::string_view name, const std::vector<std::string>& keys) const {
    std::vector<std::string> lines;
    for (const JsonDict& event : Sent(name)) {
      std::vector<std::string> values;
      // Values become text, so numbers and strings can be compared in one line such as "121 1 Hit
      // 1".
      for (const std::string& key : keys) values.push_back(event.At(key).ToText());
      lines.push_back(Join(" ", values));
    }
    return lines;
  }
};

TEST_F(Reporting, AGameWithAReviveIsTwoRunsThatShareOutItsScore) {
  ASSERT_TRUE(StartsRunning({.Save = Harness::Save::Veteran}));
  // Raised before the crash, so the key belongs to the first run and the second one must report 0.
  Raise("KeyPickedUp");
  Step(50);
  ASSERT_TRUE(Crashes());
  ASSERT_TRUE(Player().Presses("UseKeys"));
  Step(100);
  // Quitting is raised twice, yet the second run may be reported as finished only once.
  Raise("ApplicationQuit");
  Raise("ApplicationQuit");

  EXPECT_THAT(Sent("game_started", {"game_no", "character", "character_outfit", "board"}),
              ElementsAre(StartsWith("121 Dexlin default ")));
  EXPECT_THAT(Sent("game_continued", {"game_no", "run_no", "revival_type"}), ElementsAre("121 1 Purchase"));
  ASSERT_THAT(Sent("run_finished", {"game_no", "run_no", "end_reason", "keys_collected"}),
              ElementsAre("121 1 Hit 1", "121 2 Quit 0"));
  const std::vector<JsonDict> runs = Sent("run_finished");
  EXPECT_GT(runs[0].GetInt("score"), 0);
  // Each run reports just its own share, so the two add up to the score of the whole game.
  EXPECT_EQ(runs[0].GetInt("score") + runs[1].GetInt("score"),
            Named<PlayerScoreContainer>("PlayerScoreContainer")->PlayerScore.PointsEarned());
  EXPECT_NE(runs[0].GetString("chunk_current"), "");

  const std::vector<std::string> sequence = Sent("bootstrap_completed", {"sequence_id"});
  ASSERT_THAT(sequence, SizeIs(1));
  // The steps carry the id of the one completed start, which ties them to it.
  EXPECT_THAT(Sent("bootstrap_step", {"sequence_id"}), AllOf(SizeIs(Ge(16u)), Each(sequence[0])));
  EXPECT_THAT(Sent("device_info"), SizeIs(1));
}

TEST_F(Reporting, OneOfflineLoginADayWaitsForTheNextStartOnline) {
  Launch({.Zone = "America/New_York"});
  // Starts take place at hours 0, 1 and 25. The second falls on the same day as the first and must
  // not count as another login.
  for (const int hoursLater : {1, 24}) {
    ASSERT_TRUE(PassesStartUp());
    Now->Advance(TimeSpan::FromHours(hoursLater));
    Relaunch();
  }
  ASSERT_TRUE(PassesStartUp());
  EXPECT_THAT(Sent("daily_login"), IsEmpty());
  {
    Now->Advance(TimeSpan::FromDays(1));
    // Fails reads of the stored analytics.json until the end of this block. The sink's name ends
    // in .jsonl and is not matched.
    const DiskHook disk([](DiskOperation operation, const std::string& path) {
      return operation == DiskOperation::Read && path.ends_with("analytics.json") ? EIO : 0;
    });
    Relaunch();
    ASSERT_TRUE(PassesStartUp());
  }

  Harness::LocalBackend backend;
  // Has to be set before the relaunch, which is the first start that finds a server.
  Setup.Settings = {{"Servers", Harness::ServerSettingsFor(backend)}};
  // The second start online shows that the waiting logins are not sent again.
  for (int start = 0; start < 2; ++start) {
    Relaunch();
    ASSERT_TRUE(PassesStartUp());
  }
  const std::vector<JsonDict> logins = Sent("daily_login");
  ASSERT_THAT(logins, SizeIs(2));
  // The logins kept are those of hours 0 and 25, in milliseconds. The start with the failed read
  // has added none and lost none, and ten seconds are allowed for the starts themselves.
  EXPECT_NEAR(logins[1].GetInt64("login_timestamp") - logins[0].GetInt64("login_timestamp"), 25 * 3'600'000, 10'000);
}

TEST_F(Reporting, ANewPlayersAnswersAndAChoiceOfSavesAreSentOnce) {
  Launch({.Save = Harness::Save::None});
  // The order is that of the screens, and a button that cannot be pressed ends the test.
  for (const char* button : {"AgeSlider", "ConfirmAge", "ConfirmData", "Give"}) ASSERT_TRUE(Player().Presses(button));
  EXPECT_THAT(Sent("account_created", {"user_id"}), ElementsAre(*Profile().ProfileID));
  EXPECT_THAT(Sent("age_gate", {"age"}), ElementsAre("32"));
  EXPECT_THAT(Sent("data_consent", {"outcome"}), ElementsAre("Given"));

  YelkoCloudSaveHelper::Events().OnRestoreProgress.Raise(true);
  Raise("PickVersionRequested");
  // The choice is raised twice but must be reported once.
  for (int time = 0; time < 2; ++time) YelkoCloudSaveHelper::Events().OnKeepCurrentProgress.Raise(false);
  EXPECT_THAT(Sent("cloud_save", {"action", "outcome"}), ElementsAre("keep_current_progress 0"));
}

}  // namespace
