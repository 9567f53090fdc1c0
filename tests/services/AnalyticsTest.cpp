/*
 * Checks the analytics that write events and crash reports as lines of JSON into one shared file.
 * Tests write through Sink or CrashReports and read the file back with Written. Besides the
 * format, they cover what must hold when many threads write at once, when the folder cannot be
 * made, when the disk is full and when the game starts again.
 */
#include <thread>

#include "platform/storage/DiskHook.h"
#include "platform/text/Text.h"
#include "services/ServicesTest.h"
#include "services/analytics/JsonLinesAnalytics.h"

namespace Tevo::Vaskor::StandIns {
namespace {

using Components::Json::JsonDict;

class Analytics : public ServicesTest {
 protected:
  // Asks anew each time, since StartAgain replaces the service and a kept reference would be to
  // the old one.
  static IAnalytics& Sink() { return Services::Get<IAnalytics>(); }

  std::vector<std::string> Written(const std::string& name = "analytics.jsonl") const {
    // The line break after the last line would otherwise give an empty piece at the end.
    return Split(Files::ReadText(PathOf(name)), '\n', EmptyPieces::Drop);
  }
};

TEST_F(Analytics, AnEventIsOneLineWithItsParametersInOrder) {
  Sink().SetUserId("u1");
  Sink().SetUserProperty("game_data_version", "7");
  // 1 << 40 is 1099511627776, too large for 32 bits. The line break in "end" has to be escaped or
  // the event would take two lines, and NAN goes out as text because JSON has no number for it.
  Sink().LogEvent("run_finished", {{"score", std::int64_t(1) << 40}, {"end", "a\n\"b"}, {"fps", 59.5}, {"odd", NAN}});
  EXPECT_THAT(Written(), ElementsAre(R"({"time":"2027-01-04T12:00:00.000Z","kind":"event","user":"u1",)"
                                     R"("name":"run_finished","parameters":{"score":1099511627776,"end":"a\n\"b",)"
                                     R"("fps":59.5,"odd":"NaN"},"properties":{"game_data_version":"7"}})"));
  // Only the owner may read and write the file.
  EXPECT_EQ(std::filesystem::status(PathOf("analytics.jsonl")).permissions(), std::filesystem::perms(0600));
}

TEST_F(Analytics, CrashReportsGoOnWhileEventsAreNotCollected) {
  Sink().SetCollectionEnabled(false);
  Sink().LogEvent("dropped", {});
  CrashReports::SetUserId("u2");
  // \xFF is never valid in UTF-8, but the line must be written all the same.
  CrashReports::LogLine("before \xFF");
  CrashReports::LogException(FormatError("bad digit"));
  // Collection is on again after the restart, which is why "kept" is written.
  StartAgain();
  Sink().LogEvent("kept", {});

  const std::vector<std::string> lines = Written();
  ASSERT_THAT(lines, ElementsAre(HasSubstr("before"), HasSubstr("bad digit"), HasSubstr("kept")));
  const auto report = JsonDict::Deserialize(lines[1]);
  EXPECT_EQ(report->GetString("user"), "u2");
  EXPECT_EQ(report->GetString("type"), "Platform.FormatError");
  // TestBody is the function that GoogleTest makes of each test, so the trace must reach back to
  // the caller.
  EXPECT_THAT(*report->GetString("stackTrace", ""), HasSubstr("TestBody"));
}

TEST_F(Analytics, AFloodFromManyThreadsKeepsWholeLinesAndABoundedSize) {
  {
    // The threads join at the end of this block, so "last" is written after all 800 of their
    // entries.
    std::vector<std::jthread> threads;
    for (int thread = 0; thread < 4; ++thread)
      threads.emplace_back([] {
        for (int i = 0; i < 100; ++i) {
          CrashReports::LogLine(std::string(9000, 'x'));
          Sink().LogEvent("long", {{"text", std::string(9000, 'y')}});
        }
      });
  }
  CrashReports::LogLine("last");

  EXPECT_THAT(Written().back(), HasSubstr("last"));
  // The current file and one older one, however much is written.
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(PathOf("")), {}), 2);
  for (const std::string name : {"analytics.jsonl", "analytics.jsonl.1"}) {
    EXPECT_LE(Files::Size(PathOf(name)), JsonLinesAnalytics::MostFileBytes);
    for (const std::string& line : Written(name)) {
      // Leaves under 200 characters for all that surrounds the longest text. Lines torn or mixed
      // by the threads would not parse below.
      ASSERT_LT(line.size(), JsonLinesAnalytics::LongestText + 200);
      ASSERT_TRUE(JsonDict::Deserialize(line)->ContainsKey("kind"));
    }
  }
}

TEST_F(Analytics, AFileThatFailsWarnsOnceEvenWhenWarningsAreReported) {
  // A file takes the folder's name, so the folder cannot be made.
  Folder.Write("services", "in the way");
  // Each warning becomes a crash report, which goes to the same failing file. If that failure
  // warned too, warnings would breed warnings.
  Console::SetHandler([](std::string_view text, std::string_view, MessageType) { CrashReports::LogLine(text); });
  for (int i = 0; i < 3; ++i) Sink().LogEvent("lost", {});
  // The request must still complete, with no id, instead of leaving its caller waiting.
  EXPECT_EQ(CompletionOf<std::optional<std::string>>([](auto done) { Sink().RequestInstanceId(done); }), std::nullopt);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("get lost")));
}

TEST_F(Analytics, AfterAFullDiskWholeLinesAreKeptAgain) {
  Sink().LogEvent("before", {});
  {
    // Only writes fail, and only until the hook goes at the end of the block; the lines lost
    // meanwhile must leave no fragments behind.
    const DiskHook full(
        [](DiskOperation operation, const std::string&) { return operation == DiskOperation::Write ? ENOSPC : 0; });
    for (int i = 0; i < 3; ++i) Sink().LogEvent("lost", {});
  }
  Sink().LogEvent("after", {});
  EXPECT_THAT(Written(), ElementsAre(HasSubstr("before"), HasSubstr("after")));
  Step();
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("get lost")));
}

TEST_F(Analytics, TheInstanceIdOutlastsTheRun) {
  const auto instanceId = [&] {
    return CompletionOf<std::optional<std::string>>([](auto done) { Sink().RequestInstanceId(done); }).value();
  };
  EXPECT_TRUE(CompletionOf<bool>([](auto done) { Sink().CheckDependencies(done); }));
  const std::string first = instanceId();
  // The length of a UUID as text: 32 digits and 4 hyphens.
  EXPECT_EQ(first.size(), 36u);
  StartAgain();
  EXPECT_EQ(instanceId(), first);
}

}  // namespace
}  // namespace Tevo::Vaskor::StandIns
