#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "log/EngineDebugLogger.h"
#include "log/ILogPlatform.h"
#include "log/Log.h"
#include "log/LogCategorySettings.h"
#include "platform/console/Console.h"
#include "platform/objects/Asset.h"

namespace Tevo::Components::Logging {
namespace {

using testing::ElementsAre;

class LogCategoryTest : public Harness::EngineTest {
 protected:
  LogCategoryTest() {
    Console::SetHandler([this](std::string_view text, std::string_view stack, MessageType type) {
      Written.push_back(Format("{0} {1}{2}", static_cast<int>(type), text, stack.empty() ? " (no stack)" : ""));
    });
  }

  void SetLevels(int level, int hideStackLevel) {
    LogCategorySettings setting{
        .logLevel = level, .hideStackLevel = hideStackLevel, .hasInitializedMessagePrefix = true};
    Category.ApplySetting(setting);
  }

  LogCategory Category{0, "TestLogCategory", "Test"};
  std::vector<std::string> Written;
};

TEST_F(LogCategoryTest, EveryCategoryStandsAtItsId) {
  for (int id = 0; const LogCategory& category : Log::All) EXPECT_EQ(category.CategoryId, id++);
  EXPECT_EQ(Log::DeviceRatingSystem.CategoryText, "DeviceRatingSystem");
}

TEST_F(LogCategoryTest, TakesContextAndLevelOrNeither) {
  enum class Verbosity { Vital, Echo };
  const Handle<Asset> subject = CreateAsset<Asset>("Subject");
  Category.LogFormat("{0} and {1}", 1, "two");
  Category.LogWarningFormat(0, "{{kept}}");
  Category.LogErrorFormat(subject, Verbosity::Vital, std::string("{0}"), 0);
  Category.LogFormat(subject.Get(), "stray { {0}", 1);
  Category.LogFormat(Verbosity::Echo, "too talkative");
  Category.LogException(std::make_exception_ptr(IoError("full")));
  EXPECT_THAT(Written, ElementsAre("3 Test - 1 and two", "2 Test - {kept}", "0 Test - 0", "3 Test - stray { {0}",
                                   "4 IoError: full"));
  Lines.TakeErrors();
}

TEST_F(LogCategoryTest, HidesTheStackOfTheMostTalkativeLevels) {
  SetLevels(2, 1);
  for (int level = 0; level < 4; ++level) Category.LogFormat(level, "level {0}", level);
  SetLevels(-1, 0);
  Category.LogErrorFormat("silenced");
  EXPECT_THAT(Written, ElementsAre("3 level 0", "3 level 1", "3 level 2 (no stack)"));
}

TEST_F(LogCategoryTest, CompletesASettingOnce) {
  LogCategorySettings setting;
  EXPECT_TRUE(Category.ApplySetting(setting));
  EXPECT_EQ(setting.messagePrefix, "Test - ");
  EXPECT_FALSE(Category.ApplySetting(setting));
}

TEST_F(LogCategoryTest, CutsLongTextsAtLineFeeds) {
  const auto line = [](std::size_t length) { return std::string(length, 'x'); };
  const std::pair<std::string, std::vector<std::size_t>> rows[] = {
      {line(2000), {2000}},
      {line(10) + "\n" + line(1500), {10, 1500}},
      {line(300) + "\n" + line(467), {768}},
      {line(300) + "\n" + line(467) + "\n" + line(769) + "\n" + line(5), {768, 775}},
  };
  for (const auto& [text, expected] : rows) {
    Written.clear();
    Category.LogLongString(0, text);
    std::vector<std::size_t> lengths;
    for (const std::string& piece : Written) lengths.push_back(piece.size() - 2);
    EXPECT_EQ(lengths, expected);
  }
}

TEST_F(LogCategoryTest, UsesTheInstalledBackEnd) {
  LogCategory::SetLogEngine(std::make_shared<LogPlatformDummy>());
  Category.LogFormat("dropped");
  LogCategory::SetLogEngine(nullptr);
  Category.LogFormat("written");
  EXPECT_THAT(Written, ElementsAre("3 Test - written"));
}

using EngineDebugLoggerTest = Harness::EngineTest;

TEST_F(EngineDebugLoggerTest, WritesUpToItsLevelAndLeavesBareTextsAlone) {
  EngineDebugLogger log;
  log.LogFormat(5, "{{ stays");
  log.LogFormat(6, "too talkative");
  log.LogWarningFormat("{0} apples", 3);
  EXPECT_THAT(Lines.TakeInfos(), testing::ElementsAre("{{ stays"));
  EXPECT_THAT(Lines.TakeWarnings(), testing::ElementsAre("3 apples"));

  EngineDebugLogger silent(-1);
  silent.LogException(0, std::make_exception_ptr(Error("dropped")));
  silent.LogException(std::make_exception_ptr(Error("always")));
  EXPECT_THAT(Lines.TakeErrors(), testing::ElementsAre(testing::HasSubstr("always")));
}

}  // namespace
}  // namespace Tevo::Components::Logging
