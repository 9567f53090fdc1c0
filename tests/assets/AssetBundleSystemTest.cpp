/*
 * Exercises the asset bundle system from packing to unloading. Tests pack a small set of authored
 * files, start the system, request assets and drive the engine until the requests end; then they
 * look at the result, the logged lines and the bundles still open. Many of them damage or delete a
 * packed file and later put it back, to see that a failure reaches each waiting caller and does
 * not stick. A successful load counts as a reference, and those references decide whether a bundle
 * may be unloaded.
 */
#include "BundleTest.h"
#include "assets/bundles/AbsLog.h"
#include "assets/bundles/AbsStreamingAssetsMode.h"
#include "assets/bundles/loaders/AssetLoadersAsync.h"
#include "log/Log.h"
#include "log/LogCategorySettings.h"
#include "platform/base/ScopeExit.h"
#include "platform/content/Resources.h"
#include "platform/content/TextAsset.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/crypto/Digest.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Sprite.h"
#include "platform/rendering/Trail.h"
#include "platform/storage/Files.h"
#include "platform/storage/Preferences.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// Has both kinds of link. Paper is resolved when the poster loads and so makes its bundle depend
// on another; Stand only names a bundle and an asset, and nothing is loaded until it is requested.
struct Poster : Asset {
  static void Describe(TypeBuilder<Poster>& type) {
    type.Base<Asset>();
    type.Field("Paper", &Poster::Paper);
    type.Field("Stand", &Poster::Stand);
  }

  Handle<TextAsset> Paper;
  SceneObjectAssetBundleReference Stand;
};

// Both cities use the same Paper, so both bundles depend on \"shared\". The dot in \"props.small\"
// parts a bundle's name from its variant.
const AuthoredFiles Cities = {
    {"bundles/theme/rome/Poster.json", R"({"type": "Poster", "Paper": "@Paper", "Stand": "props.small:Tripod"})"},
    {"bundles/theme/rome/Motto.txt", "Salve"},
    {"bundles/theme/rome/Forum.json", R"({"type": "Scene", "objects": [{"name": "Column"}]})"},
    {"bundles/theme/oslo/Poster.json", R"({"type": "Poster", "Paper": "@Paper"})"},
    {"bundles/shared/Paper.txt", "white"},
    {"bundles/props.small/Tripod.json", R"({"type": "Template", "root": {"components": ["Camera"]}})"},
    {"bundles/icons/Icons.json", R"({"type": "SpriteAtlas", "Sprites": [{"name": "Coin"}]})"},
};

class Bundles : public BundleTest {
 protected:
  // The type must be registered before a test packs the cities, since their files name it.
  Bundles() { Register<Poster>(); }

  static AssetBundleSystem::Request LoadPoster(const std::string& city,
                                               const AssetBundleSystem::Callback& callback = {}) {
    return System().LoadAssetAsync<Poster>("theme/" + city, "Poster", callback);
  }

  static std::vector<std::string> OpenBundles() {
    std::vector<std::string> names;
    for (const AssetBundle* bundle : FindAssets<AssetBundle>()) names.push_back(bundle->Name());
    // Sorted, so that tests can list the names in a fixed order. A bundle opened twice would
    // appear twice.
    std::sort(names.begin(), names.end());
    return names;
  }

  /// Returns what the file held.
  std::string Overwrite(const std::string& bundle, std::string_view content) {
    // Read before the write, so that a test can put the old bytes back later.
    const std::string before = Files::ReadBytes(Package->PathOf(bundle));
    Files::Write(Package->PathOf(bundle), content);
    return before;
  }
};

TEST_F(Bundles, StartingUpReadsTheManifestAndRemembersItsHash) {
  Pack(Cities);
  EXPECT_EQ(AssetBundleSystem::BundlesDeliveryMode(), BundlesDeliveryMode::Simulation);
  // A request made before the start throws instead of returning a request that has failed.
  EXPECT_THROW(LoadPoster("rome"), InvalidOperationError);
  Components::Logging::LogCategorySettings talkative;
  talkative.logLevel = static_cast<int>(Abs::LogLevels::Echo);
  Log::AssetBundleSystem.ApplySetting(talkative);
  // The log category outlives the test, so its level is set back even when the test ends early.
  const ScopeExit quieten([] { Log::AssetBundleSystem.ResetSetting(); });
  std::vector<bool> outcomes;
  const Action<bool> note = [&](bool hasSucceeded) { outcomes.push_back(hasSucceeded); };
  System().InitializeAsync(note);
  System().InitializeAsync(note);

  // Two calls leave only one outcome, and it is there before any step has run.
  EXPECT_THAT(outcomes, ElementsAre(true));
  EXPECT_EQ(AssetBundleSystem::BundlesDeliveryMode(), BundlesDeliveryMode::StreamingAssets);
  // The bundle named \"android\" holds the manifest, so the remembered hash must be that of its
  // file.
  EXPECT_EQ(Preferences::GetString(PackagedManifest::Sha1Key),
            Digest::Sha1Hex(Files::ReadBytes(Package->PathOf("android"))));
  // Taking the warnings also empties the list. The second reading below finds the hash already
  // remembered and must add no warning.
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("SHA1")));

  AbsStreamingAssetsMode(System()).LoadManifestFromStreamingAssets();
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());
}

TEST_F(Bundles, AllWhoWaitForTheStartAreCalledOnceInOrder) {
  Pack(Cities);
  // With this setting the start does not finish inside the call, which gives the second caller
  // time to join the first.
  System().Config()->AutoPreDownloadMarkedAssetBundles = true;
  std::string calls;
  System().InitializeAsync([&] { calls += "a"; });
  System().InitializeAsync([&] { calls += "b"; });
  EXPECT_FALSE(System().IsInitialized());

  Step(3);
  EXPECT_EQ(calls, "ab");
  EXPECT_TRUE(System().IsInitialized());
}

TEST_F(Bundles, AFailedStartIsReportedAndCanBeRepeated) {
  Pack(Cities);
  const std::string manifest = Overwrite("android", "rubbish");
  std::vector<bool> outcomes;
  const Action<bool> note = [&](bool hasSucceeded) { outcomes.push_back(hasSucceeded); };
  // The immediate start throws on a broken manifest, while the asynchronous one below reports
  // false to its callback.
  EXPECT_THROW(System().Initialize(), InvalidOperationError);
  System().InitializeAsync(note);
  EXPECT_FALSE(System().IsInitialized());
  EXPECT_THAT(Lines.TakeErrors(), Contains(HasSubstr("No AssetBundleManifest is available !!")));

  // Once the manifest is back the same system starts, so a failed start leaves nothing behind that
  // blocks the next.
  Overwrite("android", manifest);
  System().InitializeAsync(note);
  EXPECT_THAT(outcomes, ElementsAre(false, true));
}

TEST_F(Bundles, RequestsOfOneFrameShareTheBundleAndItsDependencies) {
  for (const bool dependenciesFirst : {false, true}) {
    // The second round needs a fresh engine, or it would find the bundles and assets of the first
    // already loaded.
    RestartEngine();
    Start(Cities);
    System().Config()->LoadDependenciesFirst = dependenciesFirst;
    Resources::UnloadUnusedAssets();
    int calls = 0;
    LoadPoster("rome", [&] { ++calls; });
    const auto motto = System().LoadAssetAsync<TextAsset>("theme/rome", "Motto");
    const auto oslo = LoadPoster("oslo");
    // A new request has neither ended nor failed before the engine steps, and asking it early for
    // its asset gives nothing.
    EXPECT_FALSE(motto->IsDone() || motto->IsError() || motto->GetAsset<TextAsset>());
    EXPECT_EQ(motto->Progress(), 0);
    Await(oslo->WaitForRequest());
    Finish(motto);

    EXPECT_EQ(calls, 1);
    EXPECT_EQ(motto->GetAsset<TextAsset>()->Asset->Text, "Salve");
    EXPECT_EQ(oslo->GetAsset<Poster>()->Asset->Paper->Text, "white");
    // Three requests for two cities open three bundles: \"shared\" is needed by both and still
    // appears once. The stand's bundle is absent, because a reference alone loads nothing.
    EXPECT_THAT(OpenBundles(), ElementsAre("shared", "theme/oslo", "theme/rome"));
  }
}

TEST_F(Bundles, AReferenceLoadsATemplateFromAVariantAndGivesItsComponent) {
  Start(Cities);
  const Poster& poster = *Finish(LoadPoster("rome"))->GetAsset<Poster>()->Asset;
  const auto request = Finish(System().LoadAssetAsync(poster.Stand));
  // The bundle holds a template, and asking for a component type finds that component on the
  // template's root.
  const BundledAsset<Camera> camera = *request->GetAsset<Camera>();

  EXPECT_EQ(camera.AssetBundleName, "props");
  EXPECT_EQ(camera.AssetBundleVariant, "small");
  EXPECT_EQ(camera.Asset->Owner(), request->GetAsset<SceneObject>()->Asset.Get());
  // The template has no Trail. The answer is then an empty asset, and the request, though it had
  // succeeded, now names the mismatch.
  EXPECT_FALSE(request->GetAsset<Trail>()->Asset);
  EXPECT_EQ(request->ErrorType(), ErrorTypes::MismatchAssetType);
  EXPECT_EQ(Finish(System().LoadAssetAsync<Camera>("props", "small", "Tripod"))->GetAsset<Camera>()->Asset,
            camera.Asset);

  // Two loads have each added a reference. After the first release one is left and the unload is
  // refused; after the second, made through the poster's reference, it succeeds.
  System().DereferenceBundledAsset(camera);
  EXPECT_FALSE(System().UnloadAssetBundle("props", "small", false, false));
  System().DereferenceBundledAsset(poster.Stand);
  EXPECT_TRUE(System().UnloadAssetBundle("props", "small", false, false));
  // A name with more than one dot is not split into name and variant.
  EXPECT_EQ(BundledAsset<Asset>("a.b.c", "", nullptr).AssetBundleName, "a.b.c");
}

TEST_F(Bundles, SoundReferencesLoadOnlyTheirOwnKind) {
  Start({{"bundles/sounds/Desk.json", R"({"type": "AudioMixer"})"}});
  AudioMixerAssetBundleReference mixer;
  AudioClipAssetBundleReference clip;
  // Both references name the same existing asset, so only the kind they ask for can make one of
  // them fail.
  mixer.AssetBundleName = clip.AssetBundleName = "sounds";
  mixer.AssetName = clip.AssetName = "Desk";

  EXPECT_TRUE(Finish(System().LoadAssetAsync(mixer))->IsSuccess());
  EXPECT_TRUE(Finish(System().LoadAssetAsync(clip))->IsError());
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Failed to load the asset Desk")));
}

TEST_F(Bundles, ThePackerRefusesAReferenceToNothing) {
  EXPECT_THAT(
      [&] {
        Pack({{"resources/Poster.json", R"({"type": "Poster", "Stand": "props:Tripod"})"}});
      },
      testing::ThrowsMessage<FormatError>(HasSubstr("Poster.json:1: there is no \"Tripod\" in a bundle \"props\"")));
}

TEST_F(Bundles, HopelessRequestsFailInsideTheCall) {
  Start(Cities);
  // Deleted after the start, so the manifest still lists the bundle as a dependency of the cities.
  Files::Delete(Package->PathOf("shared"));
  // The cases are an empty bundle name, an empty asset name, a bundle that does not exist, two
  // ways of writing a path to one that does, and a missing dependency. A bundle is found by its
  // listed name alone, not by a path.
  const std::tuple<std::string, std::string, ErrorTypes> cases[] = {
      {"", "Poster", ErrorTypes::InvalidRequestFormat},
      {"icons", "", ErrorTypes::InvalidRequestFormat},
      {"theme/atlantis", "Poster", ErrorTypes::UnknownError},
      {"theme/../icons", "Icons", ErrorTypes::UnknownError},
      {Package->PathOf("icons"), "Icons", ErrorTypes::UnknownError},
      {"theme/rome", "Poster", ErrorTypes::UnknownError},  // Its dependency is gone.
  };
  for (const auto& [bundle, asset, kind] : cases) {
    int calls = 0;
    const auto request = System().LoadAssetAsync<Asset>(bundle, asset, [&] { ++calls; });
    // No step has run yet, so the callback must have come before LoadAssetAsync returned, and only
    // once.
    EXPECT_TRUE(calls == 1 && request->IsDone() && request->IsError()) << bundle;
    EXPECT_EQ(request->ErrorType(), kind) << bundle;
    EXPECT_THAT(request->Error(), HasSubstr("Invalid request.\nAssetBundleName=" + bundle));
    // Only a malformed request is logged as an error; the other cases report through the request
    // alone.
    EXPECT_EQ(Lines.TakeErrors().size(), kind == ErrorTypes::InvalidRequestFormat ? 1u : 0u);
  }
}

TEST_F(Bundles, ACutOrForgedBundleFailsEveryoneOnceAndTheNextRequestStartsAfresh) {
  Start(Cities);
  const std::string sound = Files::ReadBytes(Package->PathOf("theme/rome"));
  BundleContents forged = BundleFile::Read(sound);
  // Dropping an entry and writing the bundle anew gives a file that is well formed but no longer
  // the one that was packed. The other damaged file is simply cut in half.
  forged.Entries.pop_back();
  for (const std::string& damaged : {sound.substr(0, sound.size() / 2), BundleFile::Write(forged)}) {
    Overwrite("theme/rome", damaged);
    std::vector<ErrorTypes> failures;
    const AssetBundleSystem::Callback note = [&](const AbsRequest& request) {
      failures.push_back(request.ErrorType());
    };
    LoadPoster("rome", note);
    LoadPoster("rome", note);
    Step(10);
    // Both callers are told, yet just one line is logged, because they shared one attempt to read
    // the file.
    EXPECT_EQ(failures, std::vector(2, ErrorTypes::LoadingAssetBundleFromFileFailure));
    EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Failed loading the asset bundle at")));
  }

  // With the right bytes back the next request succeeds, so the failure was not kept.
  Overwrite("theme/rome", sound);
  EXPECT_TRUE(Finish(LoadPoster("rome"))->IsSuccess());
}

TEST_F(Bundles, AMissingBundleFailsEveryoneOnceAndIsLookedForAgain) {
  Start(Cities);
  for (const char* bundle : {"theme/rome", "shared"}) {
    // Overwriting serves here only to get the old bytes; the file is deleted right after.
    const std::string sound = Overwrite(bundle, "");
    Files::Delete(Package->PathOf(bundle));
    int failures = 0;
    for (int i = 0; i < 2; ++i) LoadPoster("rome", [&](const AbsRequest& request) { failures += request.IsError(); });
    Step(10);
    EXPECT_EQ(failures, 2) << bundle;

    Files::Write(Package->PathOf(bundle), sound);
    EXPECT_TRUE(Finish(LoadPoster("rome"))->IsSuccess()) << bundle;
    // Closes what this round opened, so that the round for \"shared\" has to read its files again.
    System().UnloadAssetBundle("theme/rome", true, true);
  }
}

TEST_F(Bundles, AnAssetThatNeedsADamagedDependencyFailsAndIsWholeOnceThatIsSound) {
  Start(Cities);
  const std::string sound = Overwrite("shared", "");
  // Both requests are made before the first is awaited. The city's own bundle is sound, so the
  // failure comes at the asset, whose Paper cannot be found.
  for (const auto& request : {LoadPoster("rome"), LoadPoster("rome")}) {
    EXPECT_TRUE(Finish(request)->IsError());
    EXPECT_EQ(request->ErrorType(), ErrorTypes::LoadingAssetFromBundleFailure);
  }
  EXPECT_THAT(Lines.TakeErrors(), Contains(HasSubstr("nothing is named \"Paper\"")));

  Overwrite("shared", sound);
  // The poster must be built again from its file. One kept from the failed attempt would still
  // lack its Paper.
  const Handle<TextAsset> paper = Finish(LoadPoster("rome"))->GetAsset<Poster>().value().Asset->Paper;
  ASSERT_TRUE(paper);
  EXPECT_EQ(paper->Text, "white");
}

/// A bundle's loader that ends after so many steps.
struct SlowLoader : AssetBundleLoaderAsync {
  explicit SlowLoader(int steps) : AssetBundleLoaderAsync({"slow"}), StepsLeft(steps) {}
  float Progress() const override { return 0; }
  std::string Error() const override { return "too slow"; }
  // Returns true while there is more to do: a loader made with 1 ends at its first call, one made
  // with 5 at its fifth.
  bool MoveNextInternal() override { return --StepsLeft > 0; }
  int StepsLeft;
};

TEST_F(Bundles, ARunnerAlwaysEndsAndLeavesNoLoaderBehind) {
  // The main loader fails at its first step while the dependency needs five. The runner has to go
  // on until the dependency has ended too, and then report the main loader's error.
  const auto dependency = std::make_shared<SlowLoader>(5);
  LoaderRunner failing(std::make_shared<SlowLoader>(1), std::make_shared<AssetLoaderDummyAsync>(""), {dependency},
                       false);
  while (failing.MoveNext()) continue;
  EXPECT_TRUE(failing.IsError() && dependency->IsDone());
  EXPECT_EQ(failing.Error(), "too slow");

  // With nothing to run, the runner must end at its first step as failed, not wait for loaders
  // that do not exist.
  LoaderRunner empty(nullptr, nullptr, {}, false);
  EXPECT_TRUE(!empty.MoveNext() && empty.IsDone() && empty.IsError());
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("dependency bundle"), HasSubstr("cannot be null")));
}

TEST_F(Bundles, ADamagedDependencyIsLoggedButDoesNotFailTheRequest) {
  Start(Cities);
  Overwrite("shared", "");
  // The motto is plain text and uses nothing from \"shared\", so it loads although the dependency
  // is broken. Two lines are logged, one for the bundle and one for the dependency.
  EXPECT_TRUE(Finish(System().LoadAssetAsync<TextAsset>("theme/rome", "Motto"))->IsSuccess());
  EXPECT_THAT(Lines.TakeErrors(),
              ElementsAre(HasSubstr("Failed loading"), HasSubstr("shared dependency bundle loading")));
}

TEST_F(Bundles, WhatTheBundleLacksFailsAndHoldsNoReference) {
  Start(Cities);
  // A name that is not there, a name that belongs to another type, and a scene that is not there.
  for (const auto& request :
       {System().LoadAssetAsync<Poster>("theme/rome", "Gone"), System().LoadAssetAsync<Poster>("theme/rome", "Motto"),
        System().LoadSceneAsync("theme/rome", "Gone", LoadSceneMode::Additive)}) {
    EXPECT_TRUE(Finish(request)->IsError());
    EXPECT_EQ(request->ErrorType(), ErrorTypes::LoadingAssetFromBundleFailure);
  }
  EXPECT_THAT(Lines.TakeErrors(), Contains(HasSubstr("Failed to load the asset Gone from the theme/rome bundle.")));
  // A request for a bundle alone succeeds without an asset in it.
  EXPECT_FALSE(Finish(System().LoadAssetBundleAsync("theme/rome"))->GetAsset<Asset>()->Asset);
  // An unload without flags is refused while references are held, so its success shows that the
  // failed requests left none.
  EXPECT_TRUE(System().UnloadAssetBundle("theme/rome", false, false));
  EXPECT_THAT(OpenBundles(), IsEmpty());
}

TEST_F(Bundles, ASceneHoldsItsBundle) {
  Start(Cities);
  EXPECT_TRUE(Finish(System().LoadSceneAsync("theme/rome", "Forum", LoadSceneMode::Single))->IsSuccess());
  EXPECT_TRUE(FindObject("Column"));
  // The loaded scene counts as a reference, just as an asset does.
  EXPECT_FALSE(System().UnloadAssetBundle("theme/rome", false, false));
}

TEST_F(Bundles, UnloadingFollowsTheReferences) {
  Start(Cities);
  const Handle<Poster> rome = Finish(LoadPoster("rome"))->GetAsset<Poster>()->Asset;
  // Each city is loaded twice, so that each poster is held by two references.
  Finish(LoadPoster("rome"));
  Finish(LoadPoster("oslo"));
  const Handle<Poster> oslo = Finish(LoadPoster("oslo"))->GetAsset<Poster>()->Asset;

  // With the first flag set the bundle goes in spite of its two references and takes the loaded
  // poster with it. \"shared\" stays open, since the other city still needs it.
  EXPECT_TRUE(System().UnloadAssetBundle("theme/rome", true, false));
  EXPECT_FALSE(rome);
  EXPECT_THAT(OpenBundles(), ElementsAre("shared", "theme/oslo"));

  // Releases by the asset's name alone, which leaves one of the two references.
  System().DereferenceBundledAsset("Poster");
  EXPECT_FALSE(System().UnloadAssetBundle("theme/oslo", false, false));
  // The refused unload has already let go of \"shared\". The later one, which succeeds, therefore
  // does not find it and logs the line expected below.
  EXPECT_THAT(OpenBundles(), ElementsAre("theme/oslo"));
  System().DereferenceBundledAsset("theme/oslo", "Poster");
  EXPECT_TRUE(System().UnloadAssetBundle("theme/oslo", false, false));
  EXPECT_THAT(Lines.TakeErrors(),
              ElementsAre(HasSubstr("The dependency bundle shared has not been found in the cache.")));
  // Without the first flag the assets already loaded outlive their bundles.
  EXPECT_EQ(oslo->Paper->Text, "white");
}

TEST_F(Bundles, ABundleThatIsStillBeingReadIsNotOpenedTwice) {
  Start(Cities);
  const auto first = System().LoadAssetBundleAsync("icons");
  // Even with both flags set a bundle cannot be unloaded while it is being read. The second
  // request then joins the first reading, so the bundle is open once.
  EXPECT_FALSE(System().UnloadAssetBundle("icons", true, true));
  EXPECT_TRUE(Finish(System().LoadAssetBundleAsync("icons"))->IsSuccess() && Finish(first)->IsSuccess());
  EXPECT_THAT(OpenBundles(), ElementsAre("icons"));
}

TEST_F(Bundles, TheWorkerAlsoLoadsAtOnce) {
  Start(Cities);
  AbsStreamingAssetsMode worker(System());
  // Loads inside the call, without a step, and finds the component on the template as the
  // asynchronous way does.
  EXPECT_TRUE(dynamic_cast<Camera*>(worker.LoadAsset("props.small", "Tripod", &TypeOf<Camera>())));
  EXPECT_FALSE(worker.LoadAsset("props.small", "Tripod", &TypeOf<Trail>()));
  EXPECT_FALSE(worker.LoadAsset("gone", "Tripod", nullptr));
  Overwrite("icons", "");
  EXPECT_FALSE(worker.LoadAsset("icons", "Icons", nullptr));
  // Three loads came back empty, but only two of them log an error.
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Original asset null"), HasSubstr("Sync operation failed")));
  EXPECT_THAT(OpenBundles(), ElementsAre("props.small"));
}

TEST_F(Bundles, SpritesWaitForTheirAtlasEvenThroughAFailedLoad) {
  Start(Cities);
  // Nobody has loaded the atlas, so this asks in vain; the request must still be open when the
  // atlas comes.
  EXPECT_FALSE(SpriteAtlas::Request("Icons"));
  const std::string sound = Overwrite("icons", "");
  EXPECT_TRUE(Finish(System().LoadSpriteAtlasAsync("icons", "Icons", ""))->IsError());
  Lines.TakeErrors();
  Overwrite("icons", sound);

  bool wasDeliveredFirst = false;
  // Asks again from inside the callback, to show that the atlas can be had by name before those
  // who loaded it are told.
  System().LoadSpriteAtlasAsync("icons", "Icons", "", [&] { wasDeliveredFirst = bool(SpriteAtlas::Request("Icons")); });
  EXPECT_TRUE(Finish(System().LoadSpriteAtlasAsync("icons", "Icons", "Icons"))->IsSuccess());
  EXPECT_TRUE(wasDeliveredFirst);

  // The third argument finds the atlas loaded above, so the request succeeds at once although no
  // bundle \"elsewhere\" was packed.
  const auto cached = System().LoadSpriteAtlasAsync("elsewhere", "Other", "Icons");
  ASSERT_TRUE(cached->IsSuccess());
  EXPECT_TRUE(cached->GetAsset<SpriteAtlas>()->Asset->GetSprite("Coin"));
}

}  // namespace
}  // namespace Tevo::Vaskor
