/*
 * Tests paths, files and folders against a real temporary folder. Where a disk error is needed, a
 * DiskHook sees each disk operation first and returns 0 to let it pass or an error number to make
 * it fail. The hook works for as long as it lives, so its scope decides which calls it affects.
 */
#include <gmock/gmock.h>
#include <sys/stat.h>

#include "harness/Folders.h"
#include "platform/base/Errors.h"
#include "platform/storage/DiskHook.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"

namespace Platform {
namespace {

using testing::AnyOf;
using testing::ElementsAre;

TEST(Path, Joins) {
  // An absolute second part replaces the first, and an empty part adds no slash.
  const std::array<std::string, 3> cases[] = {
      {"a", "b", "a/b"}, {"a/", "b", "a/b"}, {"a", "/b", "/b"}, {"", "b", "b"}, {"a", "", "a"}};
  for (const auto& [first, second, joined] : cases) EXPECT_EQ(Path::Join(first, second), joined);
}

TEST(Path, AGuardedJoinStaysInsideItsRoot) {
  EXPECT_EQ(Path::JoinInside("root", "a/..b/c.."), "root/a/..b/c..");
  // Two dots are refused as a whole segment, not inside a name such as ..b, and a backslash
  // separates like a slash. The explicit length 3 keeps the zero byte in the last name, which
  // would otherwise end at a.
  for (const std::string& name : std::vector<std::string>{"/etc", "\\etc", "..", "a/../../b", "a\\..", {"a\0b", 3}})
    EXPECT_THROW(Path::JoinInside("root", name), ArgumentError) << name;
}

TEST(Path, SplitsIntoParentNameAndExtension) {
  // A slash at the end is ignored, the extension starts at the last dot of the name, and a dot in
  // a folder's name does not count.
  const std::array<std::string, 4> cases[] = {{"a/b.c/d.tar.gz", "a/b.c", "d.tar.gz", ".gz"},
                                              {"a.b/c/", "a.b", "c", ""},
                                              {"/a", "/", "a", ""},
                                              {"a", "", "a", ""},
                                              {"/", "", "", ""}};
  for (const auto& [path, parent, name, extension] : cases) {
    EXPECT_EQ(Path::Parent(path), parent) << path;
    EXPECT_EQ(Path::Name(path), name) << path;
    EXPECT_EQ(Path::Extension(path), extension) << path;
  }
}

TEST(Path, MatchesPatterns) {
  // The pattern *.* takes names without a dot too. A question mark stands for one character, not
  // one byte, as é has two in UTF-8. For abab the star must try again after its first match of ab
  // leaves text over.
  const std::tuple<const char*, const char*, bool> cases[] = {
      {"plain", "*.*", true}, {"a.json", "*.json", true}, {"a.json.part", "*.json", false},
      {"abab", "*ab", true},  {"ab", "a?", true},         {"a", "a?", false},
      {"aé", "a?", true},     {"a", "a**", true},         {"abc", "ab", false}};
  for (const auto& [name, pattern, matches] : cases)
    EXPECT_EQ(Path::MatchesPattern(name, pattern), matches) << name << " " << pattern;
}

class FilesTest : public testing::Test {
 protected:
  std::string In(const std::string& name) const { return _folder.Path() / name; }

  // Members are initialised in the order of declaration, so the folder must come before the two
  // paths taken from it.
  Harness::TemporaryFolder _folder;
  const std::string _root = _folder.Path();
  const std::string _save = In("save.json");
};

TEST_F(FilesTest, OldOrNewContentSurvivesAFailureAtEveryStep) {
  int failures = 0;
  // Each round makes one later disk operation fail, until a write finishes before reaching the
  // failing step. That way every step is covered without the test knowing how many there are.
  for (int failingStep = 1;; ++failingStep) {
    _folder.Write("save.json", "old progress");
    int step = 0;
    bool reportedFailure = false;
    try {
      const DiskHook hook([&](DiskOperation, const std::string&) { return ++step == failingStep ? ENOSPC : 0; });
      Files::Write(_save, "new and longer progress", {.ByteOrderMark = true});
    } catch (const IoError&) {
      reportedFailure = true;
    }
    // A failure must be reported wherever it happens. The new content may already be in place by
    // then, which is why either text is accepted, but no temporary file may be left beside it.
    EXPECT_EQ(reportedFailure, step >= failingStep);
    EXPECT_THAT(Files::ReadText(_save), AnyOf("old progress", "new and longer progress")) << failingStep;
    EXPECT_THAT(Folders::ListEntries(_root), ElementsAre(_save));
    if (!reportedFailure) break;
    ++failures;
  }
  EXPECT_GE(failures, 6);
  EXPECT_EQ(Files::ReadBytes(_save), "\xEF\xBB\xBFnew and longer progress");
}

TEST_F(FilesTest, ContentIsOnTheDiskBeforeItGetsItsName) {
  using enum DiskOperation;
  std::vector<DiskOperation> operations;
  const DiskHook hook([&](DiskOperation operation, const std::string&) {
    operations.push_back(operation);
    return 0;
  });
  Files::Write(_save, "progress");
  // Syncing before the rename means the name never leads to content that is not yet on the disk.
  // The last Open and Sync are for the folder, which holds the new name.
  EXPECT_THAT(operations, ElementsAre(Open, Write, Sync, Close, Rename, Open, Sync));
}

TEST_F(FilesTest, WritesWhereFoldersCannotBeFlushed) {
  const DiskHook hook([&](DiskOperation operation, const std::string& path) {
    // EINVAL on the folder itself means that it cannot be synced, which must not fail a write
    // whose content is already in place.
    return operation == DiskOperation::Sync && path == _root ? EINVAL : 0;
  });
  Files::Write(_save, "progress");
  EXPECT_EQ(Files::ReadText(_save), "progress");
}

TEST_F(FilesTest, ReadingTellsAbsentFromUnreadable) {
  EXPECT_EQ(Files::TryReadText(_save).State, FileContent::Absent);
  // An empty file is present, so callers cannot take empty text as a sign that there is no file.
  Files::Write(_save, "");
  EXPECT_EQ(Files::TryReadText(_save).State, FileContent::Present);

  const DiskHook hook(
      [](DiskOperation operation, const std::string&) { return operation == DiskOperation::Read ? EIO : 0; });
  const FileContent file = Files::TryReadText(_save);
  EXPECT_EQ(file.State, FileContent::Unreadable);
  EXPECT_THAT(file.Problem, testing::HasSubstr(_save));
}

TEST_F(FilesTest, SettingAsideKeepsEarlierOnes) {
  Files::Write(_save, "first");
  const std::string first = Files::SetAside(_save);
  Files::Write(_save, "second");
  const std::string second = Files::SetAside(_save);
  EXPECT_FALSE(Files::Exists(_save));
  EXPECT_EQ(Files::ReadText(first), "first");
  EXPECT_EQ(Files::ReadText(second), "second");
}

TEST_F(FilesTest, APrivateFileStaysPrivateWhenReplacedOrCopied) {
  Files::Write(_save, "token", {.Privacy = FilePrivacy::OwnerOnly});
  // This write asks for no privacy, so the replacement has to take over the permissions of the
  // file it replaces.
  Files::Write(_save, "next token");
  Files::Copy(_save, In("copy"));
  struct stat status;
  ASSERT_EQ(stat(In("copy").c_str(), &status), 0);
  EXPECT_EQ(status.st_mode & 0777, 0600u);
}

TEST_F(FilesTest, CopyAndMoveOverwriteOnlyOnRequest) {
  const std::string other = _folder.Write("other", "other");
  Files::Write(_save, "save");
  EXPECT_THROW(Files::Copy(other, _save), IoError);
  EXPECT_THROW(Files::Move(other, _save), IoError);
  EXPECT_EQ(Files::ReadText(_save), "save");
  Files::Move(other, _save, true);
  EXPECT_EQ(Files::ReadText(_save), "other");
  // The move has taken the file away, and deleting what is not there returns false instead of
  // throwing.
  EXPECT_FALSE(Files::Delete(other));
}

TEST_F(FilesTest, TheTwoTimesAreSetApart) {
  const FileTimes::Time written(std::chrono::milliseconds(1'600'000'000'250));
  Files::Write(_save, "");
  Files::SetLastWriteTime(_save, written);
  // Access is set after writing and to another hour, so a call that changed both times would spoil
  // the first. The 250 milliseconds show that fractions of a second survive.
  Files::SetLastAccessTime(_save, written + std::chrono::hours(1));
  EXPECT_EQ(Files::Times(_save).LastWrite, written);
  EXPECT_EQ(Files::Times(_save).LastAccess, written + std::chrono::hours(1));
}

TEST_F(FilesTest, ListsSortedByKindPatternAndDepth) {
  // The names are created out of order, so the listings below must do the sorting themselves.
  for (const char* name : {"b.json", "a.txt", "sub/deep/c.json"}) Files::Write(In(name), "", {.CreateFolders = true});
  EXPECT_THAT(Folders::ListFiles(_root), ElementsAre(In("a.txt"), In("b.json")));
  EXPECT_THAT(Folders::ListFiles(_root, "*.json", SearchDepth::AllBelow),
              ElementsAre(In("b.json"), In("sub/deep/c.json")));
  EXPECT_THAT(Folders::ListFolders(_root, "*", SearchDepth::AllBelow), ElementsAre(In("sub"), In("sub/deep")));
  EXPECT_THROW(Folders::ListFiles(In("missing")), IoError);
  // The plain Delete refuses a folder that still has content; the recursive one returns false once
  // there is nothing left to delete.
  EXPECT_THROW(Folders::Delete(In("sub")), IoError);
  EXPECT_TRUE(Folders::DeleteRecursively(In("sub")));
  EXPECT_FALSE(Folders::DeleteRecursively(In("sub")));
}

}  // namespace
}  // namespace Platform
