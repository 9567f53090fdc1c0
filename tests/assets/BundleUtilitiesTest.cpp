/*
 * Checks the helpers around asset bundles: printing digests, sorting failed downloads into error
 * kinds, reading and deleting text files, and keeping bundles in the persistent folder. The tests
 * call static helpers directly and never initialize the bundle system. Only the storage test packs
 * files, to have a real bundle to copy.
 */
#include "BundleTest.h"
#include "assets/bundles/utilities/EngineWebRequestHelper.h"
#include "assets/bundles/utilities/FileHelper.h"
#include "assets/bundles/utilities/PersistentDataPathCache.h"
#include "assets/bundles/utilities/Sha1Helper.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Files.h"

namespace Tevo::Vaskor {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using BundleUtilities = BundleTest;

TEST_F(BundleUtilities, DigestsAreWrittenInLowerCase) {
  const std::string digest = Sha1Helper::ComputeSha1("abc");
  EXPECT_EQ(Sha1Helper::Sha1BitConverterToString(digest, false), "a9993e364706816aba3e25717850c26c9cd0d89d");
  // The digest is raw bytes, not text: three of them print as six hex digits, and the flag puts a
  // dash between bytes.
  EXPECT_EQ(Sha1Helper::Sha1BitConverterToString(digest.substr(0, 3), true), "a9-99-3e");
}

TEST_F(BundleUtilities, FailedDownloadsAreSorted) {
  // When the flag is set, the message decides and the status code is ignored, so "Request Timeout"
  // with 404 is a timeout. A text that differs in case and ends in a full stop is a general
  // network error. Without the flag the code decides: 403 and 404 have their own kinds.
  const std::pair<EngineWebRequestHelper::FinishedRequest, ErrorTypes> cases[] = {
      {{true, "Request Timeout", 404}, ErrorTypes::DownloaderTimeout},
      {{true, "request timeout."}, ErrorTypes::DownloaderNetworkError},
      {{true, "Unable to complete SSL connection"}, ErrorTypes::DownloaderSslError},
      {{false, "", 403}, ErrorTypes::DownloaderHttp403Error},
      {{false, "", 404}, ErrorTypes::DownloaderHttp404Error},
      {{false, "", 500}, ErrorTypes::DownloaderHttpError},
      {{false, "", 200}, ErrorTypes::UnknownError},
  };
  for (const auto& [request, kind] : cases) EXPECT_EQ(EngineWebRequestHelper::GetErrorType(request), kind);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("HTTP unhandled error code: 500.")));
}

TEST_F(BundleUtilities, MissingFilesReadAsNothing) {
  const std::string folder = AppFolders::Temporary() + "/new";
  // Both kinds of line end split the text, the blank line is kept, and the final newline adds no
  // fourth entry.
  FileHelper::WriteTextOnFile("a\r\n\nb\n", folder, "list");
  EXPECT_THAT(*FileHelper::ReadLinesFromFile(folder + "/list"), ElementsAre("a", "", "b"));
  FileHelper::DeleteFile(folder, "list");
  // Deleting a file that is already gone must pass quietly.
  FileHelper::DeleteFile(folder, "list");
  EXPECT_FALSE(FileHelper::ReadTextFromFile(folder, "list"));
}

TEST_F(BundleUtilities, StoredBundlesStayInsideTheirFolder) {
  Pack({{"bundles/theme/rome/Motto.txt", "Salve"}});
  PersistentDataPathCache::WriteAssetBundle("theme/rome", *AssetBundle::Open(Package->PathOf("theme/rome")));
  EXPECT_EQ(Files::ReadBytes(AppFolders::Persistent() + "/AssetBundles/theme/rome"),
            Files::ReadBytes(Package->PathOf("theme/rome")));

  // Both names lead to a bundle that exists, one by way of "..", the other by its full package
  // path, so they are refused for their form and not because nothing is there.
  for (const std::string& name : {std::string("theme/../theme/rome"), Package->PathOf("theme/rome")}) {
    EXPECT_FALSE(PersistentDataPathCache::Exists(name));
    EXPECT_THROW(PersistentDataPathCache::WriteAssetBundle(name, "x"), ArgumentError);
    EXPECT_THROW(PersistentDataPathCache::DeleteAssetBundle(name), ArgumentError);
  }
  PersistentDataPathCache::DeleteAssetBundle("theme/rome");
  EXPECT_FALSE(PersistentDataPathCache::Exists("theme/rome"));
}

}  // namespace
}  // namespace Tevo::Vaskor
