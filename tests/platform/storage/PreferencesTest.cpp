/*
 * Checks that a store of keyed values outlives the engine through a text file. The fixture points
 * the engine at a temporary folder, and Restart does so again for the new engine. Values set
 * earlier are on disk once the old engine has ended, so reading them back tests both writing and
 * parsing.
 */
#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "harness/Folders.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/DiskHook.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Preferences.h"

namespace Platform {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class PreferencesTest : public Harness::EngineTest {
 protected:
  PreferencesTest() { AppFolders::SetPersistent(_folder.Path()); }

  void Restart() {
    RestartEngine();
    AppFolders::SetPersistent(_folder.Path());
  }

  Harness::TemporaryFolder _folder;
  // Initialised from _folder, so it must stay declared after it.
  const std::string _file = _folder.Path() / "preferences.txt";
};

TEST_F(PreferencesTest, QuittingKeepsEveryValueExactly) {
  const std::string awkward = " a\tb\r\n\\n é\\";
  Preferences::SetInt("lives", -3);
  Preferences::SetFloat("volume", 0.1f / 3);
  Preferences::SetString(awkward, awkward);
  Preferences::SetString("empty", "");
  Preferences::SetInt("gone", 1);
  Preferences::DeleteKey("gone");
  Restart();
  EXPECT_EQ(Preferences::GetInt("lives"), -3);
  EXPECT_EQ(Preferences::GetFloat("volume"), 0.1f / 3);
  EXPECT_EQ(Preferences::GetString(awkward), awkward);
  EXPECT_TRUE(Preferences::HasKey("empty"));
  EXPECT_FALSE(Preferences::HasKey("gone"));
  // The key was stored as an int, so asking for a float gives the default 9, not -3.
  EXPECT_EQ(Preferences::GetFloat("lives", 9), 9);
}

TEST_F(PreferencesTest, ADamagedFileGivesWhatItCanAndIsKept) {
  const std::string damaged = "int\tlives\t3\nint\tcoins\tmany\n";
  Files::Write(_file, damaged);
  EXPECT_EQ(Preferences::GetInt("lives"), 3);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("preferences.txt:2")));
  EXPECT_EQ(Files::ReadText(_file + ".unreadable"), damaged);
  Restart();
  EXPECT_EQ(Preferences::GetInt("lives"), 3);
}

TEST_F(PreferencesTest, AFailedSaveIsReportedAndTriedAgain) {
  Preferences::SetInt("lives", 3);
  {
    // Fails each disk operation while it lives; the block ends it before Restart, whose save then
    // succeeds.
    const DiskHook fullDisk([](DiskOperation, const std::string&) { return ENOSPC; });
    EXPECT_FALSE(Preferences::Save());
  }
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("No space left")));
  Restart();
  EXPECT_EQ(Preferences::GetInt("lives"), 3);
}

TEST_F(PreferencesTest, AnEngineThatWasGivenNoFolderLeavesNothingBehind) {
  RestartEngine();
  const std::string temporary = AppFolders::Temporary();
  Preferences::SetInt("lives", 3);
  RestartEngine();
  EXPECT_FALSE(Folders::Exists(temporary));
  EXPECT_FALSE(Preferences::HasKey("lives"));
}

}  // namespace
}  // namespace Platform
