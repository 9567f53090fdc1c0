#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "harness/Folders.h"
#include "json/JsonApi.h"
#include "json/JsonTypes.h"
#include "json/settings/StaticSettings.h"
#include "log/ILogPlatform.h"
#include "log/Log.h"
#include "logging/LogManager.h"
#include "logging/StringTreeLookup.h"
#include "logging/store/DefaultLogStorage.h"
#include "platform/content/Resources.h"
#include "platform/storage/Files.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor::Tests {
struct DeviceRatingSystem {
  [[gnu::noinline]] static void Complain() { Console::WriteWarning("known by its class alone"); }
};
}  // namespace Tevo::Vaskor::Tests

namespace Tevo::Components::Logging {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class LogManagerTest : public Harness::EngineTest {
 protected:
  LogManagerTest() { RegisterJsonTypes(); }

  static void UseSettings(std::string text) { Resources::AddText("Settings/LogSettings", std::move(text)); }
};

TEST_F(LogManagerTest, CompletesTheSettingsAndSaysSoOnce) {
  UseSettings(R"({"Categories": {"Gone": {"logLevel": 9}, "Audio": {"logLevel": 1},
      "Old": {"categoryClassName": "JsonLogCategory", "logLevel": 3, "hasInitializedMessagePrefix": true}}})");
  const LogSettings& settings = LogManager::Instance().Settings();
  EXPECT_EQ(Log::Json.Level(), 3);
  EXPECT_EQ(Log::Json.MessagePrefix(), "");
  EXPECT_EQ(settings.GetLogLevel("Json"), 3);
  EXPECT_EQ(settings.GetLogLevel("Audio"), 1);
  EXPECT_FALSE(settings.HasLogLevel("Gone"));
  EXPECT_EQ(settings.Categories.size(), 25u);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("only in the editor")));

  RestartEngine();
  EXPECT_EQ(Log::Json.Level(), 0);
}

TEST_F(LogManagerTest, AppliesAChangedRecord) {
  LogSettings& settings = LogManager::Instance().Settings();
  settings.Categories.At("UI").logLevel = 2;
  settings.Changed.Raise();
  EXPECT_EQ(Log::UI.Level(), 2);
}

TEST_F(LogManagerTest, BadSettingsAreThemselvesLogged) {
  UseSettings(R"({"MemoryBudget": "plenty"})");
  LogManager::Instance().Tick();
  EXPECT_EQ(LogManager::Instance().LogStorage().NumberOfLogsError(), 1);
  EXPECT_EQ(Lines.TakeErrors().size(), 1u);
}

TEST_F(LogManagerTest, KeepsABackEndThatWasThereFirst) {
  const auto dummy = std::make_shared<LogPlatformDummy>();
  LogCategory::SetLogEngine(dummy);
  LogManager::Instance();
  EXPECT_EQ(LogCategory::LogEngine(), dummy);
  LogCategory::SetLogEngine(nullptr);
}

TEST(StringTreeLookup, TakesTheShortestPrefixOfTheTopmostLine) {
  int shorter = 0, longer = 0, other = 0;
  StringTreeLookup<int> tree;
  tree.Add("Ad", &shorter);
  tree.Add("AdSystem", &longer);
  tree.Add("Meta.", &other);
  EXPECT_EQ(tree.GetValueFromMultiple("x.Meta.\nAdSystem:Show\nMeta.Load", '\n'), &shorter);
  EXPECT_EQ(tree.GetValueFromMultiple("Meta\n", '\n'), nullptr);
}

class LogStoreTest : public LogManagerTest {
 protected:
  LogStoreTest() {
    UseSettings(Files::ReadText(Harness::SourceFolder() / "content/resources/Settings/LogSettings.json"));
    Storage = &LogManager::Instance().LogStorage();
  }

  void Add(std::string_view text, MessageType type = MessageType::Info, std::string_view stack = "") {
    Storage->AddLogEntry(std::make_shared<LogEntry>(text, stack, type, 0));
  }
  std::vector<std::string> TickAndList() {
    Storage->Tick();
    std::vector<std::string> texts;
    for (const auto& entry : Storage->GetLogs()) texts.push_back(*entry->Condition);
    return texts;
  }

  ILogStorage* Storage;
};

TEST_F(LogStoreTest, TheShippedSettingsStartWithoutAWord) { EXPECT_THAT(TickAndList(), IsEmpty()); }

TEST_F(LogStoreTest, AttributesMessagesByWriterOrByStack) {
  Log::Audio.LogFormat("through a category");
  Console::WriteInfo("from nowhere");
  Json::JsonApi::Deserialize<DateTime>(R"("written straight to the console")");
  Vaskor::Tests::DeviceRatingSystem::Complain();
  Storage->Tick();
  std::vector<std::string_view> categories;
  for (const auto& entry : Storage->GetLogs())
    categories.push_back(LogManager::Instance().GetCategoryText(entry->CategoryId));
  EXPECT_THAT(categories, ElementsAre("Audio", "Default", "Json", "Json", "Json", "DeviceRatingSystem"));
}

TEST_F(LogStoreTest, GroupsIdenticalMessages) {
  for (const char* stack : {"A", "A", "B", "A"}) Add("low", MessageType::Warning, stack);
  Add("thrown", MessageType::Exception);
  Storage->Tick();
  const auto& logs = Storage->GetLogs();
  EXPECT_EQ(Storage->GetCollapsedLogs().size(), 3u);
  EXPECT_EQ(Storage->GetCollapsedEntry(*logs[3]), logs[0]);
  EXPECT_EQ(logs[0]->Count, 3);
  EXPECT_TRUE(logs[1]->WasDuplicate && !logs[2]->WasDuplicate);
  EXPECT_EQ(logs[2]->Condition, logs[0]->Condition);
  EXPECT_EQ(Storage->NumberOfLogsWarning(), 4);
  EXPECT_EQ(Storage->NumberOfCollapsedLogsWarning(), 2);
  EXPECT_EQ(Storage->NumberOfLogsError(), 0);
  EXPECT_TRUE(Storage->Clear());
  EXPECT_EQ(Storage->NumberOfLogsWarning(), 0);
  EXPECT_FALSE(Storage->Clear());
}

TEST_F(LogStoreTest, StartsAfreshOverBudget) {
  StaticSettings::Log().MemoryBudget = 0.5f;
  std::string heard;
  Storage->OnLogAdded().Add([&] { heard += "added "; });
  Storage->OnLogCleared().Add([&] { heard += "cleared "; });
  Add(std::string(200'000, 'a'));
  Add(std::string(70'000, 'b'));
  EXPECT_EQ(TickAndList().size(), 1u);
  EXPECT_EQ(heard, "added cleared added ");
  EXPECT_EQ(Storage->GetLogs()[0]->SampleId, 0);
  EXPECT_EQ(Storage->NumberOfLogs(), 2);
  EXPECT_EQ(TickAndList().back(), "Default - Memory Usage Reached 0.5 mb so the log was cleared");
}

TEST_F(LogStoreTest, ABadListenerStopsNothing) {
  int heard = 0;
  Storage->OnLogAdded().Add([] { throw Error("bad"); });
  Storage->OnLogAdded().Add([&] { ++heard; });
  Add("one");
  Add("two");
  for (int tick = 0; tick < 3; ++tick) Storage->Tick();
  EXPECT_THAT(TickAndList(), ElementsAre("one", "two", "Error: bad"));
  EXPECT_EQ(heard, 3);
  Lines.TakeErrors();
}

TEST_F(LogStoreTest, WithoutTicksTheQueueStopsGrowing) {
  for (std::size_t i = 0; i < DefaultLogStorage::MostWaitingEntries + 3; ++i) Add("again");
  Storage->Tick();
  EXPECT_EQ(Storage->GetLogs().size(), DefaultLogStorage::MostWaitingEntries);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("3 messages")));
}

TEST_F(LogStoreTest, FramesAloneBringEveryThreadsMessagesIntoTheStore) {
  std::jthread([] { Log::Meta.LogFormat("first"); }).join();
  Log::UI.LogFormat("second");
  Step(1);
  ASSERT_EQ(Storage->GetLogs().size(), 2u);
  EXPECT_EQ(*Storage->GetLogs()[0]->Condition, "Meta - first");

  constexpr int Half = DefaultLogStorage::MostWaitingEntries / 2;
  for (int frame = 0; frame < 3; ++frame) {
    for (int i = 0; i < Half; ++i) Add("again", MessageType::Warning);
    Step(1);
  }
  EXPECT_EQ(Storage->NumberOfLogsWarning(), 3 * Half);
}

TEST_F(LogStoreTest, KeepsTheOrderOfEveryThread) {
  constexpr int Count = 100;
  LogCategory* const categories[] = {&Log::Audio, &Log::Meta, &Log::UI};
  {
    std::vector<std::jthread> writers;
    for (LogCategory* category : categories)
      writers.emplace_back([category] {
        for (int i = 0; i < Count; ++i) category->LogFormat("{0}", i);
      });
    for (int tick = 0; tick < 50; ++tick) Storage->Tick();
  }
  Storage->Tick();
  std::map<int, int> next;
  for (const auto& entry : Storage->GetLogs())
    ASSERT_EQ(*entry->Condition,
              Format("{0} - {1}", Log::All[entry->CategoryId].CategoryText, next[entry->CategoryId]++));
  EXPECT_EQ(Storage->NumberOfLogs(), 3 * Count);
}

TEST(AlternatingQueue, OnlyOneThreadReads) {
  ThreadedAlternatingReadWriteQueue<int> queue;
  queue.Enqueue(1);
  queue.SwapQueues();
  EXPECT_THROW(queue.SwapQueues(), ThreadedAlternateReadWriteQueueException);
  std::thread([&] { EXPECT_THROW(queue.TryDequeue(), ThreadedAlternateReadWriteQueueException); }).join();
  EXPECT_EQ(queue.Dequeue(), 1);
}

}  // namespace
}  // namespace Tevo::Components::Logging
