/*
 * Checks how console messages reach a handler together with their writer's stack, how C++ symbols
 * become stack lines, and how a failure inside a crash sink ends as an ordinary console error.
 * Tests on the engine fixture read written errors back through Lines.
 */
#include <gmock/gmock.h>

#include <thread>

#include "harness/EngineTest.h"
#include "platform/console/CrashReports.h"
#include "platform/console/StackTrace.h"

namespace Toys {
struct Whistle {
  // Must stay a frame of its own; inlined into its caller, it could be absent from the top of the
  // trace.
  [[gnu::noinline]] static void Blow(Platform::StackTraceMode mode) {
    Platform::Console::Write(Platform::MessageType::Warning, "toot", nullptr, mode);
  }
};
}  // namespace Toys

namespace Platform {
namespace {

using testing::ElementsAre;
using testing::StartsWith;
using ConsoleTest = Harness::EngineTest;

TEST_F(ConsoleTest, TheHandlerGetsTheWritersStackOnTheWritersThread) {
  std::vector<std::string> traces;
  Console::SetHandler([&](std::string_view, std::string_view trace, MessageType) {
    traces.emplace_back(trace);
    // If this message were handed back, the handler would call itself without end.
    Console::WriteInfo("What a handler writes does not come back to it.");
  });
  // The join comes before traces is read, so the vector needs no lock.
  std::thread(Toys::Whistle::Blow, StackTraceMode::Script).join();
  Toys::Whistle::Blow(StackTraceMode::None);
  EXPECT_THAT(traces, ElementsAre(StartsWith("Toys.Whistle:Blow\n"), ""));
}

TEST_F(ConsoleTest, AMalformedFormatIsWrittenAsItStands) {
  // The first brace opens no valid placeholder, so {0} is not filled in either.
  Console::WriteError("{\"a\": {0}", 1);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("{\"a\": {0}"));
}

TEST(StackLines, NameTheTypeAndTheOperation) {
  // Return types, arguments, template parameters, lambdas and suffixes drop out. An unnamed
  // namespace is skipped, which leaves Tevo as the owner of Help.
  const std::pair<const char*, const char*> rows[] = {
      {"Tevo::Audio::Player::Play(int) const", "Tevo.Audio.Player:Play"},
      {"std::vector<int> Tevo::Pool<a::B, c>::Take<int>(a::B)", "Tevo.Pool:Take"},
      {"Tevo::(anonymous namespace)::Help(int)", "Tevo:Help"},
      {"Tevo::Hud::Show()::{lambda()#1}::operator()() const", "Tevo.Hud:Show"},
      {"Tevo::Hud::Name[abi:cxx11]() [clone .cold]", "Tevo.Hud:Name"},
  };
  for (const auto& [cpp, line] : rows) EXPECT_EQ(StackLineOf(cpp), line);
}

TEST_F(ConsoleTest, AFailingCrashSinkStopsNothing) {
  struct FailingSink : ICrashSink {
    void SetUserId(std::string_view) override {}
    void LogLine(std::string_view) override {}
    void LogException(std::string_view type, std::string_view message, std::string_view) override {
      // Throws what it was given, so the expected error line also proves which type name and
      // message the sink received.
      throw IoError(std::string(type) + " " + std::string(message));
    }
  };
  CrashReports::SetSink(std::make_shared<FailingSink>());
  CrashReports::LogException(FormatError("bad"));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("IoError: Platform.FormatError bad"));
}

}  // namespace
}  // namespace Platform
