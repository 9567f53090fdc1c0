/*
 * Runs the gamedata client against a local HTTPS server and checks which set a load ends up with:
 * shipped, stored or downloaded. The fixture's loads and stores go through a client built anew
 * from the current settings, so what a later step finds comes from disk, package or server and not
 * from an earlier client's memory. Publish changes what the server offers, while faults added to
 * the server and a hook on disk operations break single steps of that path. Further tests cover
 * the trial of a set over several starts, the resolver for references and the loader that limits
 * parallel work.
 */
#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "harness/GameDataSets.h"
#include "log/Log.h"
#include "net/NetTypes.h"
#include "net/ServerSettings.h"
#include "net/gamedata/API.h"
#include "net/gamedata/APIProvider.h"
#include "net/gamedata/StartTrial.h"
#include "net/providers/ReferenceGamedataIdentifierResolver.h"
#include "net/storage/Encrypters.h"
#include "platform/content/PackagedFiles.h"
#include "platform/network/HttpClient.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/DiskHook.h"
#include "platform/storage/Folders.h"

namespace {

using namespace Tevo;
using namespace Tevo::Quarn;
using namespace testing;
using Harness::Fault;

/// Keeps every line of every level.
struct LogRecorder : IWriteLog {
  int Level() const override { return 9; }
  void LogFormatList(const Object*, int, std::string_view format, Components::Logging::LogArguments args) override {
    const std::lock_guard lock(Mutex);
    All += FormatList(format, args) + '\n';
  }
  void LogWarningFormatList(const Object*, int, std::string_view, Components::Logging::LogArguments) override {}
  void LogErrorFormatList(const Object*, int, std::string_view format,
                          Components::Logging::LogArguments args) override {
    // This call takes and releases the mutex itself, so it has to come before the lock below:
    // std::mutex is not recursive. An error thus lands in All as well as in Errors, and a search
    // of All for a secret covers errors too.
    LogFormatList(nullptr, 0, format, args);
    const std::lock_guard lock(Mutex);
    Errors.push_back(FormatList(format, args));
  }
  void LogLongString(Components::Logging::LogLevel, std::string_view) override {}
  void LogException(const std::exception_ptr&) override {}
  void LogException(Components::Logging::LogLevel, const std::exception_ptr&) override {}

  // Guards All and Errors while lines are added. The tests read both without it, after the call
  // they awaited has ended.
  std::mutex Mutex;
  std::string All;
  std::vector<std::string> Errors;
};

class GamedataClient : public Harness::EngineTest {
 protected:
  // Both hosts are the same server, so requests for either manifest and for objects share one list
  // and one numbering, on which the call checks and the faults rely.
  GamedataClient() {
    RegisterNetTypes();
    PackagedFiles::SetFolder(Harness::BuildFolder() / "package");
    Server.Trust();
    Settings.ManifestHost = Settings.GamedataHost = Server.SecureHost();
  }

  /// As a new start would make it.
  API& Api() { return *(_api = APIProvider(Settings).ProvideAPI(&Logged, nullptr, nullptr, false)); }
  // Local, Remote and Store each replace the client through Api(), so a changed setting, such as
  // another encryption key, counts from the next call on.
  LoadDatasetResult Local() { return Await(Api().LoadLocalDataset(Client)); }
  LoadDatasetResult Remote() { return Await(Api().LoadRemoteDataset(Client), 5000); }
  bool Store(const SharedDataset& dataset) { return Await(Api().StoreDatasetLocally(dataset)).Resolved(); }
  // A failed load gives its message instead of a version, so a comparison with a version fails and
  // shows the reason.
  static std::string VersionOf(const LoadDatasetResult& result) {
    return result.Rejected() ? result.Message() : result.Value()->GamedataManifest->Version;
  }
  static std::vector<std::string> StoredFiles(const std::string& folder) {
    return Folders::ListFiles(AppFolders::Persistent() + "/quarn/" + folder);
  }
  // Only the object "general" carries the version in its content. The others stay as shipped, so
  // two published sets differ in that one object and in their manifests.
  void Publish(const std::string& version) {
    Server.PublishGameData(Harness::ShippedSetWith({{"general", "{\"mark\": \"" + version + "\"}"}}, version));
  }

  Harness::LocalBackend Server;
  Vaskor::ServerSettings Settings;
  LogRecorder Logged;
  const ClientIdentifier Client{"yelko", "1.0.0", "android", Harness::ClientSecret};

 private:
  // Declared after Logged and therefore destroyed before it, since the client has been given the
  // address of Logged.
  std::shared_ptr<API> _api;
};

TEST_F(GamedataClient, TheShippedSetIsTheSameAfterItWasStored) {
  const SharedDataset shipped = Local().Value();
  ASSERT_TRUE(shipped);
  EXPECT_EQ(shipped->GamedataObjects->Identifiers().size(), 24u);
  // A shipped set was never fetched from anywhere, so its manifest has the greatest possible age;
  // storing it gives it a real one.
  EXPECT_EQ(shipped->ClientManifestAge, TimeSpan::Max());
  ASSERT_TRUE(Store(shipped));

  const SharedDataset stored = Local().Value();
  // The ages differ, as the checks around this line show, so equality of datasets does not take
  // the age into account.
  EXPECT_EQ(*stored, *shipped);
  EXPECT_LT(stored->ClientManifestAge, TimeSpan::FromHours(1));
  EXPECT_THAT(Logged.Errors, IsEmpty());
  EXPECT_THAT(Server.Requests(), IsEmpty());
}

TEST_F(GamedataClient, DownloadsOnlyWhatHasChangedAndStoresItEncryptedOnWorkerThreads) {
  Settings.ObjectEncryptionKey = AES256Encrypter::EncryptionKey::Encode(AES256Encrypter::EncryptionKey::Generate());
  for (const char* version : {"first", "second"}) {
    Publish(version);
    const LoadDatasetResult remote = Remote();
    ASSERT_EQ(VersionOf(remote), version);
    // Three requests are enough in both rounds: two manifests and the one object that changed. The
    // other 23 of the 24 objects are already on the device.
    EXPECT_THAT(Server.TakeCalls(),
                ElementsAre(EndsWith("manifest.json"), EndsWith("manifest.json"), EndsWith("/general.json")));
    ASSERT_TRUE(Store(remote.Value()));
    EXPECT_EQ(VersionOf(Local()), version);
  }
  EXPECT_THAT(StoredFiles("gamedata/manifest"), SizeIs(1));
  // The first version's "general" must be gone after the second store; left behind, it would make
  // 25 files.
  EXPECT_THAT(StoredFiles("gamedata/object"), SizeIs(24));
  // The objects are JSON, so a brace in a stored file would mean that it was written as plain
  // text.
  for (const std::string& file : StoredFiles("gamedata/object"))
    EXPECT_THAT(Files::ReadText(file), Not(HasSubstr("{")));
  // The first half proves that requests were logged at all; without it the missing secret would
  // prove nothing.
  EXPECT_THAT(Logged.All, AllOf(HasSubstr("Sending request"), Not(HasSubstr(Client.Secret))));

  // Another key costs one download of the object that does not ship.
  Settings.ObjectEncryptionKey = AES256Encrypter::EncryptionKey::Encode(AES256Encrypter::EncryptionKey::Generate());
  // Nothing stored can be read with the new key. The package replaces 23 objects, but this version
  // of "general" is not in it, so the whole load fails.
  EXPECT_EQ(Local().Error(), LoadDatasetError::GamedataObject);
  ASSERT_TRUE(Store(Remote().Value()));
  EXPECT_EQ(VersionOf(Local()), "second");
}

TEST_F(GamedataClient, AKeyThatDoesNotDecodeIsNotLogged) {
  Settings.ObjectEncryptionKey = "almost-a-key";
  // Building the client is enough to decode the key, so no load is needed for the two error lines.
  Api();
  EXPECT_THAT(Logged.Errors,
              ElementsAre(StartsWith("Invalid gamedata object encryption key"), "No encryption will be used"));
  // Looks for a fragment, so that a shortened echo of the key would be noticed too.
  EXPECT_THAT(Logged.All, Not(HasSubstr("almost")));
}

TEST_F(GamedataClient, ASetThatEndsAStartIsPassedOverByTheNextAndGivenUpAfterItsSecondChance) {
  /// Whether the next start runs on that set.
  const auto starts = [](const std::string& set, bool succeeds) {
    // A fresh object for each call acts as a new process: what it knows of earlier starts it can
    // only have from the note.
    StartTrial trial;
    trial.ReadNote();
    const bool isUsed = trial.MayUse(set);
    // Begin comes before the outcome is known. A start that never reaches Pass leaves its set
    // marked as the one that was running.
    trial.Begin(isUsed ? set : "shipped");
    if (succeeds || !isUsed) trial.Pass();  // The shipped set always does.
    return isUsed;
  };
  EXPECT_TRUE(starts("good", true) && starts("good", true));
  // The first start uses the set and dies, the second passes it over and succeeds with the shipped
  // one, the third gives it its second chance and dies again. After that it is refused for good,
  // here five times.
  EXPECT_TRUE(starts("bad", false));
  EXPECT_FALSE(starts("bad", false));
  EXPECT_TRUE(starts("bad", false));
  for (int start = 0; start < 5; ++start) EXPECT_FALSE(starts("bad", false));

  EXPECT_TRUE(starts("mended", false));
  EXPECT_FALSE(starts("mended", false));
  // The first of these three starts is the second chance. Because it passes, the earlier failure
  // no longer counts and the set stays in use.
  for (int start = 0; start < 3; ++start) EXPECT_TRUE(starts("mended", true));
}

TEST_F(GamedataClient, AStoreThatIsKilledAtAnyStepLeavesTheOldSetOrTheNew) {
  Publish("old");
  const SharedDataset old = Remote().Value();
  Publish("new");
  const SharedDataset fresh = Remote().Value();
  std::set<std::string> survivors;
  // Allows one more disk change per round until a store gets through undisturbed. If a store made
  // three changes, rounds 0, 1 and 2 would be cut short, and in round 3 "left" would end at 0,
  // which ends the loop.
  for (int steps = 0, left = -1; left < 0; ++steps) {
    ASSERT_TRUE(Store(old));
    {
      // The hook lives only in this block, so the load below and the next round's store of the old
      // set reach the disk unhindered.
      left = steps;
      const DiskHook kill([&](DiskOperation operation, const std::string&) {
        const bool changesDisk = operation == DiskOperation::Write || operation == DiskOperation::Rename ||
                                 operation == DiskOperation::Delete;
        // Once "left" is negative it only falls further, so all later changes fail as well, as if
        // the process were dead. Reads still pass.
        return changesDisk && --left < 0 ? EIO : 0;
      });
      // The result is ignored on purpose, since in all rounds but the last the store is cut short.
      Store(fresh);
    }
    survivors.insert(VersionOf(Local()));
  }
  // A half-written mixture would add the shipped version or an error message to the survivors.
  // Both names must occur: "new" at the latest from the undisturbed last round.
  EXPECT_THAT(survivors, ElementsAre("new", "old"));
}

TEST_F(GamedataClient, AWrongAnswerGivesOneLineAndNoSet) {
  Publish("new");
  // Status 200 with a body of its own: the transfer succeeds and only the content is wrong.
  const auto answer = [](std::string body) { return Fault{.Kind = Fault::Refuse, .Status = 200, .Body = body}; };
  const auto status = [](int code) { return Fault{.Kind = Fault::Refuse, .Status = code}; };
  const struct {
    // Counts from 0 in the order of a download: client manifest, gamedata manifest, object.
    int Request;
    Harness::Fault Fault;
    LoadDatasetError Error;
    const char* Line;
  } cases[] = {
      {0, status(404), LoadDatasetError::ClientManifest, "Failed downloading client manifest: NotFound"},
      {0, status(503), LoadDatasetError::ClientManifest, "Failed downloading client manifest: Offline"},
      {0, answer("<html>"), LoadDatasetError::ClientManifest, "Downloaded client manifest is invalid."},
      {0, answer(R"({"game": [], "services": 7, "lifecycle": "soon"})"), LoadDatasetError::ClientManifest,
       "Downloaded client manifest is invalid."},
      {1, status(500), LoadDatasetError::GamedataManifest, "Failed downloading gamedata manifest: Unknown"},
      {1, answer(R"({"game": "yelko", "version": "forged"})"), LoadDatasetError::GamedataManifest,
       "Downloaded gamedata manifest has invalid hash"},
      {2, answer("{}"), LoadDatasetError::GamedataObject, "Downloaded gamedata object had wrong hash"},
      {2, {Fault::CutBody}, LoadDatasetError::GamedataObject, "Failed downloading gamedata object: Unknown"},
  };
  // Taken by value, because the fault still gets its request number below and the cases are const.
  // No case stores anything, so each of them has all three requests to make.
  for (auto [request, fault, error, line] : cases) {
    SCOPED_TRACE(line);
    fault.After = request;
    Server.ClearFaults();
    Server.AddFault(fault);
    const LoadDatasetResult result = Remote();
    EXPECT_EQ(result.Error(), error);
    // Emptying the errors here leaves the next case with only its own line, while All goes on
    // collecting over all cases.
    EXPECT_THAT(std::exchange(Logged.Errors, {}), ElementsAre(StartsWith(line)));
    EXPECT_THAT(Logged.All + result.Message(), Not(HasSubstr(Client.Secret)));
  }
}

TEST_F(GamedataClient, AChangedFileOnTheDeviceGivesWayToTheShippedOne) {
  ASSERT_TRUE(Store(Local().Value()));
  // A trailing space does not change what the JSON means, so only the check of the hash can notice
  // it.
  Files::Append(StoredFiles("gamedata/manifest").at(0), " ");
  Files::Append(StoredFiles("gamedata/object").at(0), " ");
  EXPECT_EQ(VersionOf(Local()), "shipped");
  EXPECT_THAT(Logged.Errors, ElementsAre(StartsWith("Stored gamedata manifest had wrong hash"),
                                         StartsWith("Stored gamedata object had wrong hash")));
}

TEST_F(GamedataClient, AReferenceIsAskedForOnce) {
  const std::string key = Server.PublishGameData(Harness::ShippedSetWith({}));
  const auto downloader = std::make_shared<HttpClientDownloader>(
      std::make_shared<HttpClient>(), nullptr, HttpClientDownloader::Configuration{TimeSpan::FromSeconds(20)});
  ReferenceGamedataIdentifierResolver resolver(downloader, nullptr, {Server.SecureHost()});
  const auto resolve = [&](const std::string& name) {
    return Await(resolver.ResolveGamedataIdentifier({"yelko", name}), 5000);
  };
  // The second "master" is answered from memory, and a text that already is a key needs no
  // request, so three answers cost one call.
  for (const std::string& name : {std::string("master"), std::string("master"), key})
    EXPECT_EQ(resolve(name).Value().Key, key);
  EXPECT_THAT(Server.TakeCalls(), SizeIs(1));
  EXPECT_EQ(resolve(ToUpper(key)).Error(), ResolveGamedataIdentifierError::NotFound);
  // With one character too many in front, the answer is no key. That has to be told apart from a
  // reference that does not exist.
  Server.AddFault({.Kind = Fault::Refuse, .Status = 200, .Body = "x" + key});
  EXPECT_EQ(resolve("develop").Error(), ResolveGamedataIdentifierError::Invalid);
}

// "running" counts the tasks between start and end, "most" keeps its peak. Both are raw pointers
// into the caller, which must therefore wait for all tasks to end.
Task<int> AfterFrames(int frames, int* running, int* most) {
  *most = std::max(*most, ++*running);
  for (int frame = 0; frame < frames; ++frame) co_await NextFrame();
  --*running;
  co_return frames;
}

TEST_F(GamedataClient, LoadsKeepTheirLimitAndTheirOrder) {
  int running = 0, most = 0;
  std::vector<Task<int>> loads;
  // The frame counts make the tasks end in another order than they were given: the first takes
  // longest, yet its result must come first.
  for (const int frames : {9, 1, 5, 2, 0}) loads.push_back(AfterFrames(frames, &running, &most));
  EXPECT_THAT(Await(DatasetLoader::ExecuteParallelAsync(std::move(loads), 2)), ElementsAre(9, 1, 5, 2, 0));
  EXPECT_EQ(most, 2);
  // A limit of 0 could never start a task, so it is refused even for an empty list.
  EXPECT_THROW(Await(DatasetLoader::ExecuteParallelAsync<int>({}, 0)), ArgumentError);
}

}  // namespace
