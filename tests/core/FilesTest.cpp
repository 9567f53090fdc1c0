/*
 * Tests the file layer on a real temporary folder: storage locations confined to a parent, a lazy
 * directory walk, moves, path conversions, encodings, file infos, timestamps and sharing. Each
 * test prepares files below that folder and calls the utilities or the system wrappers. It then
 * looks at the disk again, often through a different call than the one under test.
 */
#include <gmock/gmock.h>

#include "CoreTest.h"
#include "core/files/FileUtility.h"
#include "core/files/PersistentDataPathUtility.h"
#include "core/files/SystemFile.h"
#include "harness/Folders.h"
#include "platform/storage/DiskHook.h"
#include "platform/text/Clock.h"

namespace Tevo::Components::Utilities {
namespace {

using namespace SystemWrappers::IO;

class CoreFiles : public CoreTest {
 protected:
  // Builds a path below the temporary folder without creating anything.
  std::string In(const std::string& name) const { return _folder.Path() / name; }

  Harness::TemporaryFolder _folder;
  SystemFile _files;
  SystemDirectory _directories;
};

TEST_F(CoreFiles, StorageLocationsStayBelowTheirParent) {
  const IO::PersistentDataPathUtility paths(In("data"));
  const std::string outside = _folder.Write("outside/keep.txt", "");
  // An absolute path, a climb with slashes and one with backslashes: the last shows that a
  // backslash also separates, since a\..\..\outside leaves the parent.
  for (const std::string& subdirectory : {In("outside"), std::string("../outside"), std::string("a\\..\\..\\outside")})
    EXPECT_THAT(
        [&] { paths.DeleteStorageLocation(subdirectory); },
        testing::ThrowsMessage<ArgumentError>("The subdirectory must be a relative path. value=" + subdirectory));
  // A file name is held to the same rule, and an empty one is refused too.
  for (const std::string& filename : {std::string(), outside, std::string("../../keep.txt")})
    EXPECT_THAT([&] { paths.CreateStorageLocation("saves", filename); },
                testing::ThrowsMessage<ArgumentError>("The filename must exist. value=" + filename));
  // These name the parent itself; accepting one would delete the whole store.
  for (const char* whole : {"", ".", "./."}) EXPECT_THROW(paths.DeleteStorageLocation(whole), ArgumentError);
  EXPECT_TRUE(_files.Exists(outside));
  // Nothing has been created yet, which is reported as false and not as an error.
  EXPECT_FALSE(paths.DeleteStorageLocation("saves"));

  // Creates the directories and returns the path, but not the file, as the empty listing shows.
  EXPECT_EQ(paths.CreateStorageLocation("saves\\old", "a.json"), In("data/saves/old/a.json"));
  EXPECT_THAT(_directories.GetFileSystemEntries(In("data/saves/old")), ElementsAre());
  EXPECT_TRUE(paths.DeleteStorageLocation("saves"));
}

TEST_F(CoreFiles, TheWalkIsLazyBreadthFirstAndSkipsWhatItCannotList) {
  // Taken before any of the files exist. They are found all the same, so the disk is not read
  // until the loop runs.
  const auto sequence = FileUtility::GetFiles(In("top"), "*.txt");
  for (const char* name : {"z.txt", "z.png", "a/deep/1.txt", "b/locked.txt", "c/2.txt"})
    _folder.Write(std::string("top/") + name, "");
  // The hook refuses access to exactly top/b and lets the other paths through.
  const DiskHook hook([&](DiskOperation, const std::string& path) { return path == In("top/b") ? EACCES : 0; });

  std::vector<std::string> found;
  for (const std::string& path : sequence) found.push_back(path);
  // Breadth first puts the file in c before the deeper one in a. The png does not fit the pattern,
  // and b is skipped without ending the walk.
  EXPECT_THAT(found, ElementsAre(In("top/z.txt"), In("top/c/2.txt"), In("top/a/deep/1.txt")));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("top/b"), HasSubstr("top/b")));
}

TEST_F(CoreFiles, ARenameThatFailsLeavesTheDirectoryWhereItWas) {
  _folder.Write("saves/a", "");
  // A new name that differs in case alone is a real rename.
  FileUtility::MoveDirectory(In("saves"), In("Saves"));
  // Makes a second directory on a disk that tells case apart, so that the next move finds its
  // target taken. It must then neither merge nor overwrite.
  _folder.Write("SAVES/b", "");
  EXPECT_THROW(FileUtility::MoveDirectory(In("Saves"), In("SAVES")), IoError);
  EXPECT_THAT(_directories.GetFiles(_folder.Path(), "*", SearchDepth::AllBelow),
              ElementsAre(In("SAVES/b"), In("Saves/a")));
}

TEST_F(CoreFiles, PathConversions) {
  // Backslashes are treated as slashes before the scheme is looked at, and the scheme is matched
  // by case.
  EXPECT_FALSE(FileUtility::IsLocalPath("https:\\\\host"));
  EXPECT_TRUE(FileUtility::IsLocalPath("HTTP://host"));
  // A rooted part discards what came before it, and empty parts are skipped.
  EXPECT_EQ(PathUtility::CombinePaths({"a", "/b", "", "c"}), "/b/c");
  const std::string working = _directories.GetCurrentDirectory();
  // The result is escaped like a URL. A place outside the working directory is reached with
  // leading dots and keeps its closing slash.
  EXPECT_EQ(FileUtility::ConvertAbsolutePathToAssetFolderRelativePath(working + "/Assets/a b.png"), "Assets/a%20b.png");
  EXPECT_EQ(FileUtility::ConvertAbsolutePathToAssetFolderRelativePath(working + "/../beside/"), "../beside/");
  EXPECT_EQ(FileUtility::ConvertAssetFolderRelativePathToAbsolutePath("Assets/a"), working + "/Assets/a");
}

TEST_F(CoreFiles, TextsAreReadByTheirByteOrderMark) {
  // Reading is given no encoding, so it has to find it from the bytes. The appended text continues
  // on the fresh line that WriteAllLines ends with, and \r\n and \n both end a line.
  for (const TextEncoding encoding : {TextEncoding::Utf8, TextEncoding::Utf8WithMark, TextEncoding::Utf16}) {
    _files.WriteAllLines(In("text"), {"één", ""}, encoding);
    _files.AppendAllText(In("text"), "два\r\n🚂", encoding);
    EXPECT_THAT(_files.ReadAllLines(In("text")), ElementsAre("één", "", "два", "🚂"));
  }
}

TEST_F(CoreFiles, InfosRememberExistenceAndFollowTheirFile) {
  const auto info = _files.GetInfo(In("a.json"));
  EXPECT_FALSE(info->Exists());
  _files.WriteAllText(In("a.json"), "new");
  // The answer was cached by the first question, so a file made later stays unseen until Refresh.
  EXPECT_FALSE(info->Exists());
  info->Refresh();
  EXPECT_TRUE(info->Exists());

  info->MoveTo(In("b.json"));
  _files.WriteAllText(In("c.json"), "old");
  // After MoveTo the info stands for b.json. Replace puts that content in c.json, keeps the former
  // content in c.bak and returns the info of the new file.
  EXPECT_EQ(info->Replace(In("c.json"), In("c.bak"))->OpenText().ReadToEnd(), "new");
  EXPECT_EQ(_files.ReadAllText(In("c.bak")), "old");
  const auto entries = info->Directory()->GetFileSystemInfos("*.json");
  // a.json was moved and b.json used up, and c.bak does not fit the pattern.
  ASSERT_EQ(entries.size(), 1u);
  EXPECT_EQ(entries[0]->Name(), "c.json");
}

TEST_F(CoreFiles, EachTimeIsSetByItselfInEitherZone) {
  const ManualClock clock(DateTime(2026, 1, 1), "Europe/Berlin");
  const std::string path = _folder.Write("a.json", "");
  const auto info = _files.GetInfo(path);
  info->SetLastWriteTime(DateTime(2020, 5, 6, 12, 0));
  _files.SetLastAccessTimeUtc(path, DateTime(2021, 1, 2, 3, 4));
  // Berlin is two hours ahead in May, so 12:00 was stored as 10:00. Setting the access time
  // afterwards must not disturb it. In January the lead is one hour, hence 04:04 below.
  EXPECT_EQ(_files.GetLastWriteTimeUtc(path), DateTime(2020, 5, 6, 10, 0));
  EXPECT_EQ(info->LastAccessTime(), DateTime(2021, 1, 2, 4, 4));
  EXPECT_THROW(_directories.SetCreationTime(_folder.Path(), DateTime(2020, 1, 1)), NotSupportedError);
}

TEST_F(CoreFiles, AFileThatIsNotSharedIsNotEmptiedByOthers) {
  FileStream held = _files.Open(In("log"), FileMode::Create, FileAccess::Write, FileShare::None);
  held.Write("mine");
  // The refusal has to come before the file is truncated; the four bytes of the holder are still
  // there.
  EXPECT_THROW(_files.Create(In("log")), IoError);
  EXPECT_EQ(held.Length(), 4);
  held.Close();
  EXPECT_EQ(_files.Create(In("log")).Length(), 0);
}

}  // namespace
}  // namespace Tevo::Components::Utilities
