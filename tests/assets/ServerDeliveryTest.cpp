/*
 * Checks which edition of a bundle a player gets when a package on the device and a server both
 * have one. The fixture serves a newer set from a loopback server, and Launch starts the engine
 * again over the same data folder, so downloads and preferences last from one start to the next. A
 * test then takes over the server's manifest, updates or loads bundles and compares the text
 * inside with the edition it expects. Later tests spoil the server's answers, the cached copies or
 * the disk itself and check which edition remains in use.
 */
#include "BundleTest.h"
#include "assets/bundles/server/AbsServerMode.h"
#include "harness/LoopbackServer.h"
#include "platform/content/TextAsset.h"
#include "platform/content/bundles/BundleDownload.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/crypto/Digest.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/DiskHook.h"
#include "platform/storage/Files.h"
#include "platform/storage/Preferences.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;

// The folder in each path names the bundle. Cairo has the same text in both sets, so an update has
// no reason to fetch it.
AuthoredFiles Edition(const std::string& rome, const std::string& oslo = "Hei") {
  return {{"bundles/rome/Motto.txt", rome}, {"bundles/oslo/Motto.txt", oslo}, {"bundles/cairo/Motto.txt", "Ahlan"}};
}

/// The package says "Salve" and "Hei". The server has a newer set, which says "Ave" and "Hallo".
class ServerDelivery : public BundleTest {
 protected:
  ServerDelivery() {
    // The newer set is packed first just to obtain its bytes, which go to the server and into
    // Newer. Launch must follow, because it packs the older edition that the device is to start
    // with.
    Pack(Edition("Ave", "Hallo"));
    for (const char* name : {"android", "rome", "oslo", "cairo"}) {
      Newer[name] = Files::ReadBytes(Package->PathOf(name));
      Serve(name, {.Body = Newer[name]});
    }
    Launch();
  }

  /// One start of the program on the same device.
  void Launch(AuthoredFiles packaged = Edition("Salve"), bool checksPackage = true) {
    // Data and Server belong to the fixture and not to the engine, so they outlast the restart.
    // The folder has to be set again before the system is initialized.
    RestartEngine();
    AppFolders::SetPersistent(Data.Path());
    Pack(std::move(packaged));
    AbsConfig& config = *System().Config();
    config.DeliveryMode = BundlesDeliveryMode::RemoteServer;
    config.EnableStreamingAssetsCheck = checksPackage;
    // Kept short so that an answer the server holds back ends in a timeout without slowing the
    // tests.
    config.WebRequestTimeout = 1;
    System().QuarnHash = "set2";
    System().Initialize(nullptr, Server.Url());
    // Written out at once, so that the next Launch finds what this start has recorded.
    Preferences::Save();
  }
  // "set2" in the path must equal the QuarnHash given in Launch, or the system would ask for
  // addresses that have no answer here.
  void Serve(const std::string& name, Harness::Answer answer) { Server.On("/android/set2/" + name, std::move(answer)); }
  // Names the newer manifest by its SHA-1 whatever the server currently serves, so a test can
  // change the answer and keep the expectation.
  void UpdateManifest() { Await(System().UpdateToLatestManifestAsync(Digest::Sha1Hex(Newer["android"]))); }
  AssetBundleSystem::Request Done(AssetBundleSystem::Request request) {
    EXPECT_TRUE(StepUntil([&] { return request->IsDone(); }));
    return request;
  }
  AssetBundleSystem::Request Load(const std::string& city) {
    return Done(System().LoadAssetAsync<TextAsset>(city, "Motto"));
  }
  std::string MottoOf(const std::string& city) {
    const auto loaded = Load(city)->GetAsset<TextAsset>();
    return loaded ? loaded->Asset->Text : "(failed)";
  }
  // Counts over the whole test, earlier launches included, because the server keeps running
  // through them.
  std::size_t RequestsFor(const std::string& name) const {
    return std::ranges::count(Server.Requests(), "/android/set2/" + name, &Harness::ServedRequest::Path);
  }

  // Gives the error number for the one operation and 0, which lets it through, for the others. The
  // choice is captured by value, as the returned function outlives this call.
  static DiskHook::Decision Failing(DiskOperation failing, int error) {
    return [=](DiskOperation operation, const std::string&) { return operation == failing ? error : 0; };
  }

  Harness::TemporaryFolder Data;
  Harness::LoopbackServer Server;
  Dictionary<std::string, std::string> Newer;
};

TEST_F(ServerDelivery, ThePackageServesUntilAnUpdateHasFetchedWhatIsNewer) {
  EXPECT_FALSE(System().WillTriggerDownload("rome"));
  UpdateManifest();
  EXPECT_TRUE(System().WillTriggerDownload("rome"));
  EXPECT_FALSE(System().WillTriggerDownload("cairo"));
  // A newer oslo is known by now but not yet fetched, so the package's copy is used instead of
  // waiting for the server.
  EXPECT_EQ(MottoOf("oslo"), "Hei");

  EXPECT_TRUE(Done(System().UpdateAllBundlesAsync())->IsSuccess());
  EXPECT_FALSE(System().WillTriggerDownload("rome"));
  EXPECT_EQ(Done(System().UpdateAllBundlesAsync())->ErrorType(), ErrorTypes::NoBundlesToUpdateOrDownload);

  Launch();
  // After the restart the stored manifest matches the requested SHA-1 and is not fetched again.
  // That keeps the total at three requests over both launches.
  UpdateManifest();
  EXPECT_EQ(MottoOf("rome"), "Ave");
  EXPECT_EQ(MottoOf("oslo"), "Hallo");
  EXPECT_EQ(MottoOf("cairo"), "Ahlan");
  EXPECT_EQ(Server.Requests().size(), 3u) << "The manifest and two bundles, once each.";
}

TEST_F(ServerDelivery, ANewPackageOrTheRequestForItsManifestDropsWhatWasDownloaded) {
  const auto download = [&] {
    UpdateManifest();
    Done(System().UpdateAllBundlesAsync());
  };
  download();
  // A package with other content makes the earlier downloads obsolete: rome has no cached version
  // left and speaks from the new package.
  Launch(Edition("Ciao"));
  EXPECT_THAT(BundleDownload::Cache().VersionsOf("rome"), IsEmpty());
  EXPECT_EQ(MottoOf("rome"), "Ciao");

  download();
  // Asking for the package's own manifest goes back to the package without a request. The two
  // requests counted below are those of the two downloads.
  Await(System().UpdateToLatestManifestAsync(Digest::Sha1Hex(Files::ReadBytes(Package->PathOf("android")))));
  EXPECT_EQ(MottoOf("oslo"), "Hei");
  EXPECT_EQ(RequestsFor("android"), 2u);
}

TEST_F(ServerDelivery, AManifestThatIsForgedOrCutIsNotTakenAndNotStored) {
  UpdateManifest();
  const std::string cached = Data.Path() / "AssetBundles/android";
  // The server now offers the package's manifest while the caller asks for the SHA-1 of something
  // else, so the answer is refused with a warning.
  Serve("android", {.Body = Files::ReadBytes(Package->PathOf("android"))});
  Await(System().UpdateToLatestManifestAsync(Digest::Sha1Hex("a third set")));
  EXPECT_THAT(Lines.TakeWarnings(), Contains(HasSubstr("has a different sha1")));
  // One answer breaks off after 20 bytes and the other is a whole bundle in place of a manifest.
  // Neither may overwrite the stored file or the manifest in use.
  for (const Harness::Answer& answer :
       {Harness::Answer{.Body = Newer["android"], .CutAfter = 20}, {.Body = Newer["rome"]}}) {
    Serve("android", answer);
    Await(System().UpdateToLatestManifestAsync(""));
    EXPECT_THAT(Lines.TakeErrors(), Contains(HasSubstr("An error occurred whilst trying")));
  }
  EXPECT_EQ(Files::ReadBytes(cached), Newer["android"]);
  EXPECT_TRUE(System().WillTriggerDownload("rome"));
}

TEST_F(ServerDelivery, EveryBadAnswerFailsTheLoadAndLeavesTheCacheEmpty) {
  // The package check is off, since otherwise "Salve" would stand in for the failed download and
  // hide the error.
  Launch(Edition("Salve"), false);
  UpdateManifest();
  const std::pair<Harness::Answer, ErrorTypes> rows[] = {
      {{.Status = 403}, ErrorTypes::DownloaderHttp403Error},
      {{.Status = 404}, ErrorTypes::DownloaderHttp404Error},
      {{.Status = 500}, ErrorTypes::DownloaderHttpError},
      {{.Body = Newer["rome"], .CutAfter = 20}, ErrorTypes::DownloaderNetworkError},
      {{.Body = ""}, ErrorTypes::UnknownError},
      {{.Body = Newer["oslo"]}, ErrorTypes::UnknownError},
      {{.Body = Newer["rome"], .HoldAfter = 20}, ErrorTypes::DownloaderTimeout},
  };
  for (const auto& [answer, error] : rows) {
    Serve("rome", answer);
    const auto request = Load("rome");
    EXPECT_TRUE(request->IsError());
    EXPECT_EQ(request->ErrorType(), error);
    EXPECT_THAT(Lines.TakeErrors(), Contains(HasSubstr("Failed downloading the asset bundle at " + Server.Url())));
    // An empty cache after each row also means that the next row has to ask the server again.
    EXPECT_THAT(BundleDownload::Cache().VersionsOf("rome"), IsEmpty());
  }
  Serve("rome", {.Body = Newer["rome"]});
  EXPECT_EQ(MottoOf("rome"), "Ave");
  EXPECT_TRUE(Load("../rome")->IsError());
}

TEST_F(ServerDelivery, MarkedBundlesAreFetchedOnceAndOneFailureFailsTheBatch) {
  UpdateManifest();
  EXPECT_EQ(Done(System().PreDownloadMarkedBundlesAsync())->ErrorType(),
            ErrorTypes::NoBundlesMarkedForPreDownloadFound);
  // The list mixes line endings and holds a path that leads out of the folder. That entry must
  // cause no request.
  Files::Write(Package->PathOf("../BundlesToPreDownload.dat"), "rome\r\n../../secret\noslo\n");
  Serve("oslo", {.Status = 404});
  EXPECT_EQ(Done(System().PreDownloadMarkedBundlesAsync())->ErrorType(), ErrorTypes::DownloaderHttp404Error);
  Lines.TakeErrors();

  Serve("oslo", {.Body = Newer["oslo"]});
  EXPECT_TRUE(Done(System().PreDownloadMarkedBundlesAsync())->IsSuccess());
  EXPECT_EQ(RequestsFor("rome"), 1u);
  // The manifest, rome, and oslo twice. Rome arrived in the batch that failed and was kept, so the
  // second batch asks only for oslo.
  EXPECT_EQ(Server.Requests().size(), 4u);
  // Downloading ahead fills the cache but leaves no bundle loaded in memory.
  EXPECT_THAT(FindAssets<AssetBundle>(), IsEmpty());
}

TEST_F(ServerDelivery, ADamagedCopyInTheCacheFailsOnceAndIsForgotten) {
  UpdateManifest();
  Done(System().UpdateAllBundlesAsync());
  // Overwrites the stored copy behind the cache's back. The first load reports the damage and
  // drops the entry, and the next one falls back to the package.
  Files::Write(BundleDownload::Cache().PathOf("rome", BundleFile::HashOf(Newer["rome"])), "rot");
  EXPECT_EQ(Load("rome")->ErrorType(), ErrorTypes::LoadingAssetBundleFromEngineCachingFailure);
  Lines.TakeErrors();
  EXPECT_EQ(MottoOf("rome"), "Salve");
}

TEST_F(ServerDelivery, ADamagedCopyThatCannotBeDeletedStillEndsItsLoad) {
  UpdateManifest();
  Done(System().UpdateAllBundlesAsync());
  Files::Write(BundleDownload::Cache().PathOf("rome", BundleFile::HashOf(Newer["rome"])), "rot");
  // The spoiled copy cannot be removed now. The load must still finish with its error, as Done
  // would otherwise wait in vain.
  const DiskHook hook(Failing(DiskOperation::Delete, EROFS));
  EXPECT_EQ(Load("rome")->ErrorType(), ErrorTypes::LoadingAssetBundleFromEngineCachingFailure);
  Lines.TakeErrors();
}

TEST_F(ServerDelivery, ACopyThatCannotBeReadForAMomentStaysInTheCache) {
  UpdateManifest();
  Done(System().UpdateAllBundlesAsync());
  {
    // The read error lasts only as long as this scope. A failed read says nothing about the
    // content, so the copy is kept and serves "Ave" afterwards.
    const DiskHook hook(Failing(DiskOperation::Read, EIO));
    EXPECT_EQ(MottoOf("rome"), "(failed)");
  }
  Lines.TakeErrors();
  EXPECT_EQ(MottoOf("rome"), "Ave");
}

TEST_F(ServerDelivery, AnOldBundleThatCannotBeDeletedDoesNotHoldUpTheNewSet) {
  // Stores an oslo under a hash the new manifest does not list, which makes it an old version to
  // clear away.
  BundleDownload::Cache().Store("oslo", BundleFile::HashOf(Newer["rome"]), Newer["rome"]);
  const DiskHook hook(Failing(DiskOperation::Delete, EROFS));
  UpdateManifest();
  EXPECT_TRUE(System().WillTriggerDownload("oslo"));
}

TEST_F(ServerDelivery, OnAFullDiskTheOldSetStays) {
  // The new manifest cannot be stored, so the update is abandoned with an error and the package
  // goes on serving.
  const DiskHook hook(Failing(DiskOperation::Write, ENOSPC));
  UpdateManifest();
  EXPECT_THAT(Lines.TakeErrors(), Contains(HasSubstr("No space left")));
  EXPECT_EQ(MottoOf("rome"), "Salve");
}

}  // namespace
}  // namespace Tevo::Vaskor
