#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "harness/Folders.h"
#include "json/JsonApi.h"
#include "json/JsonTypes.h"
#include "json/settings/StaticSettings.h"
#include "json/storage/JsonFileSerializer.h"
#include "json/storage/LocalStorage.h"
#include "platform/content/Resources.h"
#include "platform/storage/DiskHook.h"
#include "platform/storage/Files.h"

namespace Tevo::Components::Json {
namespace {

using Settings::SettingsEngine;
using testing::ElementsAre;
using testing::HasSubstr;

struct Progress {
  static void Describe(TypeBuilder<Progress>& type) {
    type.Field("Coins", &Progress::Coins);
    type.Field("IsNew", &Progress::IsNew);
  }
  int Coins = 0;
  bool IsNew = true;
};

class LocalStorageTest : public Harness::EngineTest {
 protected:
  LocalStorageTest() { Register<Progress>(); }

  Harness::TemporaryFolder Folder;
  std::string Path = Folder.Path() / "progress.json";
  Progress Held{.Coins = 5};
  LocalStorage<Progress> Storage{Held, Path};
};

TEST_F(LocalStorageTest, StartsEmptyAndReadsWhatItWrote) {
  EXPECT_TRUE(Storage.CanLoad());
  EXPECT_FALSE(Storage.Read());
  EXPECT_TRUE(Storage.Write());
  EXPECT_EQ(Files::ReadBytes(Path), "\xEF\xBB\xBF{\n\t\"Coins\":5,\n\t\"IsNew\":true\n}\n");
  Held.Coins = 0;
  EXPECT_TRUE(Storage.Read());
  Storage.ReplaceWithInstance(nullptr);
  EXPECT_FALSE(Files::Exists(Path));
  EXPECT_EQ(Storage.Object()->Coins, 5);
}

TEST_F(LocalStorageTest, KeepsFieldsThatTheFileLacks) {
  Files::Write(Path, R"({"IsNew": false})");
  Storage.ReadAndSerializeOnto(Held);
  EXPECT_EQ(Held.Coins, 5);
  EXPECT_FALSE(Held.IsNew);
}

TEST_F(LocalStorageTest, SetsAnUnusableFileAside) {
  const auto readOnto = [&] { Storage.ReadAndSerializeOnto(Held); };
  const std::pair<const char*, std::function<void()>> rows[] = {
      {R"({"Coins": 9)", readOnto},
      {"[1]", readOnto},
      {R"({"IsNew": "secret"})", [&] { EXPECT_THROW(readOnto(), FormatError); }},
      {R"({"Coins": 9, "IsNew": "secret"})", [&] { EXPECT_FALSE(Storage.TryReadOnto(Held)); }},
      {"[1]", [&] { EXPECT_THROW(Storage.Read(), FormatError); }},
      {"null",
       [&] { EXPECT_THAT([&] { Storage.Read(); }, testing::ThrowsMessage<Error>(HasSubstr("obj= at url=" + Path))); }},
  };
  for (const auto& [text, read] : rows) {
    Files::Write(Path, text);
    read();
    Storage.Write();
    EXPECT_EQ(Held.Coins, 5);
    EXPECT_EQ(Files::ReadText(Path + ".unreadable"), text);
    EXPECT_THAT(Lines.TakeErrors(), ElementsAre(AllOf(HasSubstr(Path), Not(HasSubstr("secret")))));
    Files::Delete(Path + ".unreadable");
  }
}

TEST_F(LocalStorageTest, ADiskErrorLosesNothing) {
  Files::Write(Path, R"({"Coins": 900})");
  {
    const DiskHook full(
        [](DiskOperation operation, const std::string&) { return operation == DiskOperation::Write ? ENOSPC : 0; });
    EXPECT_THROW(Storage.Write(), IoError);
  }
  {
    const DiskHook worn(
        [](DiskOperation operation, const std::string&) { return operation == DiskOperation::Read ? EIO : 0; });
    EXPECT_THROW(Storage.ReadAndSerializeOnto(Held), IoError);
  }
  EXPECT_THROW(Storage.Write(), IoError);
  EXPECT_EQ(Files::ReadText(Path), R"({"Coins": 900})");
}

struct Branch {
  static void Describe(TypeBuilder<Branch>& type) { type.Field("Leaf", &Branch::Leaf, SerializeFile{"leaf"}); }
  Progress Leaf;
};

struct Tree {
  static void Describe(TypeBuilder<Tree>& type) {
    type.Field("First", &Tree::First, SerializeFile{"first"});
    type.Field("Second", &Tree::Second, SerializeFile{"second"});
    type.Field("Height", &Tree::Height);
  }
  std::shared_ptr<Branch> First;
  std::shared_ptr<Progress> Second;
  int Height = 0;
};

TEST(JsonFileSerializer, SpreadsATreeOverTextsBreadthFirst) {
  Dictionary<std::string, std::string> texts;
  const JsonFileSerializer files(
      [&](const std::string& name) { return texts.ContainsKey(name) ? std::optional(texts.At(name)) : std::nullopt; },
      [&](const std::string& name, const std::string& text) { texts.Add(name, text); });
  const Tree tree{.First = std::make_shared<Branch>(Branch{{.Coins = 3}}), .Height = 2};
  files.SerializeToMultipleFiles(Register<Tree>(), &tree, "root");
  using testing::Key;
  EXPECT_THAT(std::vector(texts.begin(), texts.end()),
              ElementsAre(Key("root"), Key("first"), Key("second"), Key("leaf")));
  EXPECT_EQ(texts.At("root"), "{\n\t\"Height\":2\n}");

  texts.Remove("second");
  const auto read = std::static_pointer_cast<Tree>(files.DeserializeFromMultipleFiles(TypeOf<Tree>(), "root"));
  EXPECT_EQ(read->First->Leaf.Coins, 3);
  EXPECT_TRUE(read->Second->IsNew);
}

class SettingsTest : public Harness::EngineTest {
 protected:
  SettingsTest() { RegisterJsonTypes(); }
};

TEST_F(SettingsTest, EachComponentHasItsSource) {
  Resources::AddText("Settings/TevoSettings",
                     R"({"Log": {"MemoryBudget": 9}, "TevoNetServiceTransport": {"RetryLimit": 1}})");
  Resources::AddText("Settings/ComponentsManager", R"({"_componentZipPath": ["a.zip"]})");
  EXPECT_EQ(StaticSettings::Log().MemoryBudget, 0.1f);
  EXPECT_EQ(StaticSettings::TevoNetServiceTransport().RetryLimit, 1);
  EXPECT_EQ(StaticSettings::TevoNetServiceTransport().ConnectionTimeoutSeconds, 10);
  EXPECT_THAT(StaticSettings::ComponentsManager()._componentZipPath, ElementsAre("a.zip"));
}

TEST_F(SettingsTest, AFinalBuildSkipsDebugSettings) {
  Resources::AddText("Settings/TevoSettings", R"({"Runtime": {"IsFinalBuild": true}})");
  Resources::AddText("Settings/ComponentsManager", R"({"_componentZipPath": ["a.zip"]})");
  EXPECT_TRUE(StaticSettings::ComponentsManager()._componentZipPath.empty());
}

TEST_F(SettingsTest, ABadValueCostsOnlyItsComponent) {
  Resources::AddText("Settings/LogSettings", R"({"MemoryBudget": 9, "ClearOnNewSceneLoaded": "yes"})");
  Resources::AddText("Settings/VisualStateMachine", "// Where they lie\n{\"DataPath\": \"Machines\"}");
  EXPECT_EQ(StaticSettings::Log().MemoryBudget, 0.1f);
  EXPECT_EQ(StaticSettings::VisualStateMachine().DataPath, "Machines");
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("LogSettings.json:1: \"ClearOnNewSceneLoaded\" must be")));
}

TEST_F(SettingsTest, OnlyAReloadReadsAgain) {
  const auto& before = StaticSettings::Localization();
  Resources::AddText("Settings/Localization", R"({"PluralizationDelimiter": "|"})");
  SettingsEngine::Load();
  EXPECT_EQ(&StaticSettings::Localization(), &before);
  SettingsEngine::Reload();
  EXPECT_EQ(StaticSettings::Localization().PluralizationDelimiter, "|");
  EXPECT_EQ(before.PluralizationDelimiter, ";");
}

}  // namespace
}  // namespace Tevo::Components::Json
