/*
 * Tests YelkoLocalStorage against real files, with DiskHook making single disk operations fail.
 * Most tests save a number of runs, spoil or replace the file, and then ask RunsAtNextStart what a
 * newly started game would find. Each save leaves a main file and a spare, and what cannot be used
 * is kept under another name, which SomeFileHolds looks for. Errors and warnings are taken within
 * the tests to show how often the player's trouble is reported.
 */
#include <cerrno>
#include <filesystem>
#include <utility>

#include "meta/MetaTest.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/console/CrashReports.h"
#include "platform/storage/DiskHook.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {
namespace {

struct CrashRecorder : ICrashSink {
  void SetUserId(std::string_view) override {}
  void LogLine(std::string_view) override {}
  // Only the message is kept, which is enough to count the reports and to search them for contents
  // of a save.
  void LogException(std::string_view, std::string_view message, std::string_view) override {
    Reports.emplace_back(message);
  }

  std::vector<std::string> Reports;
};

struct LocalStorageTest : MetaTest {
  // The storage shares the profile of the hub, so what a test changes through Profile is what
  // Storage writes.
  LocalStorageTest() { Storage.Profile = Hub->Held; }

  bool SaveWithRuns(int runs) {
    Profile.TotalRuns = runs;
    return Await(Storage.Save());
  }

  /// -1 without a profile.
  static int RunsAtNextStart() {
    // A fresh storage knows nothing but what is on the disk, so this cannot be fooled by a profile
    // that is still in memory.
    YelkoLocalStorage next;
    next.Initialize();
    return next.Profile ? next.Profile->TotalRuns : -1;
  }

  // All files beside the save are searched by content, which keeps the tests free of the names
  // given to the copies.
  bool SomeFileHolds(std::string_view content) const {
    const auto files = Folders::ListFiles(Path::Parent(Storage.FilePath()));
    return std::any_of(files.begin(), files.end(), [&](const auto& file) { return Files::ReadBytes(file) == content; });
  }

  YelkoLocalStorage Storage;
};

TEST_F(LocalStorageTest, SavesInItsPlaceUntilCleared) {
  EXPECT_EQ(RunsAtNextStart(), -1);
  ASSERT_TRUE(SaveWithRuns(5));
  EXPECT_TRUE(Storage.FilePath().ends_with("/Yelko/local_storage.json"));
  // The file starts with the UTF-8 byte order mark and ends with a line break, neither of which is
  // part of ToText.
  EXPECT_EQ(Files::ReadBytes(Storage.FilePath()), "\xEF\xBB\xBF" + Storage.ToText() + "\n");
  EXPECT_EQ(RunsAtNextStart(), 5);
  EXPECT_TRUE(Storage.Clear());
  // The second call finds nothing left to delete and says so.
  EXPECT_FALSE(Storage.Clear());
  EXPECT_EQ(RunsAtNextStart(), -1);
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());
}

TEST_F(LocalStorageTest, WhatIsDoneInOneFrameReachesTheDiskTogether) {
  int writes = 0;
  const DiskHook hook([&](DiskOperation operation, const std::string&) {
    // A finished file comes into its place by a rename, so counting renames counts the files
    // written. The hook returns 0 to let the operation go on.
    writes += operation == DiskOperation::Rename;
    return 0;
  });
  // Save takes no copy at once: the runs set after both calls still reach the disk. Two separate
  // writes would give four renames instead of two.
  const Future<bool> price = Storage.Save();
  Profile.TotalRuns = 1;
  const Future<bool> goods = Storage.Save();
  Profile.TotalRuns = 2;
  EXPECT_TRUE(Await(price) && goods.IsDone());
  EXPECT_EQ(writes, 2) << "The file and its spare.";
  EXPECT_EQ(RunsAtNextStart(), 2);

  {
    // The storage leaves its scope with a save still waiting, and its destructor has to write it,
    // including the change made after the call.
    YelkoLocalStorage leaving;
    leaving.Initialize();
    leaving.Save();
    leaving.Profile->TotalRuns = 3;
  }
  EXPECT_EQ(RunsAtNextStart(), 3) << "Without another frame.";
}

TEST_F(LocalStorageTest, WhileItsFileCannotBeReadTheSpareGoesOnAndLaterWins) {
  // An initialized storage has read a profile of its own, so the runs are set there and not
  // through the fixture. The id marks the saves as belonging to one game, which decides below
  // whether the spare may win.
  const auto saveWithRuns = [this](YelkoLocalStorage& storage, int runs) {
    storage.Profile->ProfileID = "7";
    storage.Profile->TotalRuns = runs;
    return Await(storage.Save());
  };
  ASSERT_TRUE(saveWithRuns(Storage, 5));
  const std::string healthy = Files::ReadBytes(Storage.FilePath());
  Files::Delete(Storage.FilePath());
  // A link that leads nowhere occupies the name but cannot be read, which differs from a file that
  // is simply gone.
  std::filesystem::create_symlink("nowhere", Storage.FilePath());

  YelkoLocalStorage next;
  next.Initialize();
  ASSERT_TRUE(next.Profile && !next.HasUnreadSave());
  EXPECT_TRUE(saveWithRuns(next, 6) && saveWithRuns(next, 7));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("could not be read")));
  EXPECT_EQ(RunsAtNextStart(), 7);

  Files::Delete(Storage.FilePath());
  // The old file returns with 5 runs while the spare has reached 7. Both are of game "7", so the
  // later one wins.
  Files::Write(Storage.FilePath(), healthy);
  EXPECT_EQ(RunsAtNextStart(), 7);

  const std::string otherGame = Files::ReadBytes(Storage.FilePath() + ".spare");
  // Now the main file belongs to game "8", so its 5 runs count although the spare has 7. The next
  // save replaces that spare, hence the check that its bytes survive in some other file.
  Files::Write(Storage.FilePath(), Replace(healthy, "\"7\"", "\"8\""));
  next.Initialize();
  EXPECT_EQ(next.Profile->TotalRuns, 5);
  EXPECT_TRUE(Await(next.Save()));
  EXPECT_TRUE(SomeFileHolds(otherGame));
  EXPECT_EQ(RunsAtNextStart(), 5);
  EXPECT_THAT(Lines.TakeWarnings(), testing::Contains(HasSubstr("another game")));
}

TEST_F(LocalStorageTest, ASaveOfALaterGameIsKeptBesideOurs) {
  ASSERT_TRUE(SaveWithRuns(5));
  // This adds a key that our profile does not know, as a later game might. Writing the profile
  // back would lose it, so the original has to be kept.
  const std::string later =
      Replace(Storage.ToText(), "\"totalRuns\"", "\"petOwl\": {\"name\": \"Ulla\"}, \"totalRuns\"");
  Files::Write(Storage.FilePath(), later);
  // The second start reads our own file again. It must neither lose the copy made by the first nor
  // warn once more.
  for (int start = 0; start < 2; ++start) {
    Storage.Initialize();
    EXPECT_EQ(Storage.Profile->TotalRuns, 5);
    ASSERT_TRUE(Await(Storage.Save()));
    EXPECT_TRUE(SomeFileHolds(later));
  }
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("later version")));
}

TEST_F(LocalStorageTest, ACutOrForeignFileCostsNothingAndIsKept) {
  const auto crashes = std::make_shared<CrashRecorder>();
  CrashReports::SetSink(crashes);
  const std::string whole = Storage.ToText();
  // The contents run from cut text and zero bytes to valid JSON that is no save, and to saves in
  // which a field has the wrong type.
  const std::string damaged[] = {"",
                                 whole.substr(0, whole.size() / 2),
                                 whole.substr(0, whole.size() - 1),
                                 std::string(4096, '\0'),
                                 "null",
                                 "[]",
                                 "{}",
                                 R"({"Region": "eu-west"})",
                                 R"({"UserID": "7", "volume": 3})",
                                 R"({"Profile": {"name": "secret"}})",
                                 R"({"Profile": {"totalRuns": 1, "highscore": "secret"}})"};
  // Each round has its own number, from 11 to 21, so a save left over from the round before would
  // be noticed.
  for (int runs = 10; const std::string& content : damaged) {
    ASSERT_TRUE(SaveWithRuns(++runs));
    Files::Write(Storage.FilePath(), content);
    EXPECT_EQ(RunsAtNextStart(), runs) << content;
    EXPECT_EQ(RunsAtNextStart(), runs) << "also when the game ends before it saves again";
    ASSERT_TRUE(Await(Storage.Save()));
    EXPECT_TRUE(SomeFileHolds(content)) << content;
    // Two starts and a save together give one warning, since the damaged file is dealt with only
    // once.
    EXPECT_THAT(Lines.TakeWarnings(), SizeIs(1));
  }
  EXPECT_THAT(crashes->Reports, SizeIs(std::size(damaged)));
  // Two of the contents hold this word as a value. A report may tell what went wrong, but not
  // quote the player's save.
  EXPECT_THAT(crashes->Reports, testing::Each(testing::Not(HasSubstr("secret"))));

  // Clearing takes the kept copies along with the file and its spare.
  Storage.Clear();
  EXPECT_THAT(Folders::ListFiles(Path::Parent(Storage.FilePath())), IsEmpty());
}

TEST_F(LocalStorageTest, AfterAReadErrorNothingIsMovedOrOverwritten) {
  for (const bool isOnlyTheSpareLeft : {false, true}) {
    ASSERT_TRUE(SaveWithRuns(5));
    if (isOnlyTheSpareLeft) Files::Delete(Storage.FilePath());
    YelkoLocalStorage unlucky;
    {
      // The files are there but cannot be opened for the moment. The hook ends with this block, so
      // the checks below meet a working disk again.
      const DiskHook hook(
          [](DiskOperation operation, const std::string&) { return operation == DiskOperation::Open ? EMFILE : 0; });
      unlucky.Initialize();
    }
    EXPECT_EQ(unlucky.Profile, nullptr);
    EXPECT_TRUE(unlucky.HasUnreadSave());
    // The profile is null as with no save at all, but HasUnreadSave tells the difference and makes
    // saving refuse. It is tried twice because a first refusal must not clear the way for the
    // second.
    EXPECT_FALSE(Await(unlucky.Save()) || Await(unlucky.Save()));
    EXPECT_TRUE(unlucky.IsFailing());
    EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("could not be read")));
    EXPECT_EQ(RunsAtNextStart(), 5);

    // Only a start that can read the save lifts the refusal.
    unlucky.Initialize();
    EXPECT_TRUE(Await(unlucky.Save()));
    EXPECT_FALSE(unlucky.IsFailing());
  }
}

TEST_F(LocalStorageTest, AFileThatCannotBeMovedAsideIsNotOverwritten) {
  // Nothing has been saved yet in this test, so the folder has to be created along with the file.
  Files::Write(Storage.FilePath(), "{\"Profile\": cut", {.CreateFolders = true});
  {
    bool isFirstRename = true;
    const DiskHook hook([&](DiskOperation operation, const std::string&) {
      // The exchange runs for renames only, because && stops before it otherwise. The first rename
      // fails and later ones succeed.
      return operation == DiskOperation::Rename && std::exchange(isFirstRename, false) ? EIO : 0;
    });
    Storage.Initialize();
    // Without this the test could pass although no rename had been tried.
    ASSERT_FALSE(isFirstRename);
  }
  EXPECT_TRUE(SaveWithRuns(1));
  EXPECT_TRUE(SomeFileHolds("{\"Profile\": cut"));
}

TEST_F(LocalStorageTest, WhatAFullDiskHasRefusedIsStoredLaterWithoutAnotherDeed) {
  const auto savesInVain = [this](YelkoLocalStorage& storage, int runs) {
    const DiskHook full(
        [](DiskOperation operation, const std::string&) { return operation == DiskOperation::Write ? ENOSPC : 0; });
    Profile.TotalRuns = runs;
    return !Await(storage.Save()) && storage.IsFailing();
  };
  ASSERT_TRUE(savesInVain(Storage, 2));
  // No further Save is called: the frames alone have to bring the failed one to the disk.
  EXPECT_TRUE(StepUntil([this] { return !Storage.IsFailing(); }));
  EXPECT_EQ(RunsAtNextStart(), 2);

  ASSERT_TRUE(savesInVain(Storage, 3));
  Storage.Clear();
  // This leaves time for a retry, which would bring the deleted save back if Clear did not call it
  // off.
  StepSeconds(10);
  EXPECT_EQ(RunsAtNextStart(), -1) << "What was deleted stays so.";

  {
    // The disk is full only inside the lambda, so it works again by the time the destructor makes
    // its last attempt.
    YelkoLocalStorage leaving;
    leaving.Profile = Hub->Held;
    ASSERT_TRUE(savesInVain(leaving, 4));
  }
  EXPECT_EQ(RunsAtNextStart(), 4) << "Without another frame.";
  Lines.TakeErrors();
}

TEST_F(LocalStorageTest, ADiskThatFailsAtAnyStepLeavesTheOldSaveOrTheNew) {
  // The number of steps is not known beforehand; starting with 1 merely lets the first round in.
  for (int failingStep = 0, steps = 1; failingStep < steps; ++failingStep) {
    ASSERT_TRUE(SaveWithRuns(1));
    bool wasSaved = false;
    {
      steps = 0;
      // From the failing step on everything fails, like a disk that stays full. When steps ends up
      // no greater than failingStep, nothing has failed and the loop is over.
      const DiskHook hook([&](DiskOperation, const std::string&) { return steps++ >= failingStep ? ENOSPC : 0; });
      wasSaved = SaveWithRuns(2);
    }
    const int runs = RunsAtNextStart();
    // The old save is acceptable only if the failure was reported. The new one is acceptable
    // either way, as a late step may fail after it has arrived.
    EXPECT_TRUE(runs == 2 || (runs == 1 && !wasSaved)) << "step " << failingStep << " gave " << runs;
    Lines.TakeErrors();
    steps += steps > failingStep;  // A failure cuts the save short; the next round gets further.
  }
}

}  // namespace
}  // namespace Tevo::Vaskor
