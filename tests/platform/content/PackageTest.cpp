/*
 * Packs small sets of authored files and checks what can be read back as plain files, bundles and
 * scenes. Bundles are opened by path and hand out assets either at once or through a request that
 * moves on as frames are stepped, so tests of requests step before they look at a result. Several
 * tests share Harbour, and two of the scene tests share TwoScenes, so a change to either set
 * shifts the names and counts that those tests expect.
 */
#include "Samples.h"
#include "platform/content/PackagedFiles.h"
#include "platform/content/Scenes.h"
#include "platform/content/bundles/BundleCache.h"
#include "platform/content/bundles/BundleFile.h"
#include "platform/content/bundles/BundleManifest.h"
#include "platform/content/bundles/BundleRequest.h"
#include "platform/content/packing/Package.h"
#include "platform/objects/Instantiate.h"
#include "platform/storage/Files.h"

namespace Samples {
namespace {

using Harness::TestPackage;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using Packing = ContentTest;
using Bundles = ContentTest;
using SceneLoading = ContentTest;

// Net exists both in the harbour bundle and in shared, which tells the lookup order apart. Barrel
// in shared refers to Nail in basics, so harbour depends on basics only through shared.
const AuthoredFiles Harbour = {
    {"resources/Rope.json", R"({"type": "Crate", "label": "built in"})"},
    {"bundles/theme/harbour/Dock.json",
     R"({"type": "Crate", "Inside": ["@Rope", "@Net", "@shared:Net", "@Barrel", {}]})"},
    {"bundles/theme/harbour/props/Net.json", R"({"type": "Crate", "label": "own"})"},
    {"bundles/theme/harbour/Crane.json",
     R"({"type": "Template", "root": {"components": [{"type": "Lamp", "Look": "@Net"}]}})"},
    {"bundles/shared/Crates.json", R"({"type": "Crate", "assets": ["Net", {"name": "Barrel", "Inside": ["@Nail"]}]})"},
    {"bundles/basics/Nail.json", R"({"type": "Crate"})"},
};

/// An asset that refers to so many others that building them takes several frames.
AuthoredFiles LargeBundle() {
  // Each entry ends with a comma, the last one too, so the reader has to accept a comma before the
  // closing bracket. The 600 returns in the checks of ReadyInside.
  std::string inside;
  for (int i = 0; i < 600; ++i) inside += R"({"Weight": 5},)";
  return {{"bundles/large/Heap.json", R"({"type": "Crate", "Inside": [)" + inside + "]}"}};
}

// The cast to a reference throws std::bad_cast when the asset is of another class.
Crate& CrateIn(AssetBundle& bundle, std::string_view name) { return dynamic_cast<Crate&>(*bundle.LoadAsset(name)); }

TEST_F(Packing, TextsAndPlainFilesArriveUnchanged) {
  // TextsOld only begins like the folder asked for and must stay out, and Box.json is an asset and
  // no text. The font's length is given because its zero byte would otherwise end the string.
  const TestPackage package({{"resources/Texts/fr.json", "\xEF\xBB\xBF{\"a\": 1}"},
                             {"resources/Texts/asia/ja.txt", "x"},
                             {"resources/Texts/Box.json", R"({"type": "Crate"})"},
                             {"resources/TextsOld/de.txt", "y"},
                             {"fonts/Title.ttf", std::string("\xEF\xBB\xBF\0z", 5)}});
  std::vector<std::string> texts;
  for (const Resources::Text& text : Resources::LoadTexts("Texts")) texts.push_back(text.Name + "=" + text.Content);

  // The order follows the paths, in which "asia/ja" comes before "fr". The byte order mark of
  // fr.json is gone.
  EXPECT_THAT(texts, ElementsAre("ja=x", "fr={\"a\": 1}"));
  EXPECT_FALSE(Resources::LoadText("Texts/Box"));
  EXPECT_FALSE(Resources::LoadText("fr"));
  // Read keeps all five bytes, while ReadText drops the three of the byte order mark and leaves
  // two.
  EXPECT_EQ(PackagedFiles::Read("fonts/Title.ttf").Content.size(), 5u);
  EXPECT_EQ(PackagedFiles::ReadText("fonts/Title.ttf").Content, std::string("\0z", 2));
  EXPECT_EQ(PackagedFiles::Read("fonts/Gone.ttf").Result, PackagedFiles::Outcome::Missing);
  // A folder, a path with ".." and an absolute path fail outright, which callers can tell from a
  // file that is merely not there.
  for (const char* path : {"fonts", "fonts/../fonts/Title.ttf", "/etc/passwd"}) {
    EXPECT_EQ(PackagedFiles::Read(path).Result, PackagedFiles::Outcome::Failed) << path;
  }
}

TEST_F(Packing, TheManifestListsHashesAndAllDependencies) {
  const TestPackage package(Harbour);
  // The manifest is itself an asset, in the bundle named after the platform.
  const Handle<AssetBundle> bundle = AssetBundle::Open(package.PathOf("android"));
  const auto& manifest = dynamic_cast<BundleManifest&>(*bundle->LoadAsset(BundleManifest::AssetName));

  EXPECT_THAT(manifest.AllBundles(), ElementsAre("basics", "shared", "theme/harbour"));
  // Indirect dependencies are listed too: nothing in harbour names an asset of basics.
  EXPECT_THAT(manifest.AllDependencies("theme/harbour"), ElementsAre("basics", "shared"));
  EXPECT_THAT(manifest.AllDependencies("basics"), IsEmpty());
  // The hash covers the whole file as it lies on disk.
  EXPECT_EQ(manifest.HashOf("shared"), BundleFile::HashOf(Files::ReadBytes(package.PathOf("shared"))));
}

TEST_F(Packing, OnlyWhatChangedIsWrittenAgain) {
  const Harness::TemporaryFolder folder;
  const auto pack = [&](const AuthoredFiles& files) {
    return Package(files, Tevo::Components::Json::ReadAuthoredText).WriteTo(folder.Path());
  };
  AuthoredFiles files = Harbour;
  files["notes/a"] = "";
  EXPECT_EQ(pack(files), 6);
  // The same files again must cause no writing at all.
  EXPECT_EQ(pack(files), 0);

  // Shared refers to Nail by name, yet a change inside Nail does not cause shared to be written
  // again.
  files["bundles/basics/Nail.json"] = R"({"type": "Crate", "Weight": 1})";
  files.erase("notes/a");
  EXPECT_EQ(pack(files), 3);  // The bundle, the manifest and the deleted file.
  EXPECT_FALSE(Files::Exists(folder.Path() / "notes/a"));
}

TEST_F(Bundles, NamesAreFoundAtHomeThenInResourcesThenInDependencies) {
  const TestPackage package(Harbour);
  // The bundles that harbour depends on are open before Dock is loaded, so Barrel and the Nail
  // inside it can be found.
  AssetBundle::Open(package.PathOf("basics"));
  const Handle<AssetBundle> shared = AssetBundle::Open(package.PathOf("shared"));
  const Handle<AssetBundle> harbour = AssetBundle::Open("AssetBundles/android/theme/harbour");
  const Crate& dock = CrateIn(*harbour, "Dock");

  EXPECT_EQ(dock.Inside[0]->Label, "built in");
  // The bundle's own Net wins over the one in shared; "@shared:Net" names the bundle to get the
  // other.
  EXPECT_EQ(dock.Inside[1]->Label, "own");
  EXPECT_EQ(dock.Inside[2].Get(), shared->LoadAsset("Net"));
  EXPECT_EQ(dock.Inside[3]->Inside[0]->Name(), "Nail");
  // Dock and the crate written in place as {} make two. That crate is not counted among the three
  // assets of the whole bundle: Dock, Net and Crane.
  EXPECT_EQ(harbour->LoadAssetWithSubAssets("Dock").size(), 2u);
  EXPECT_EQ(harbour->LoadAllAssets().size(), 3u);
  EXPECT_FALSE(harbour->LoadAsset("Crane", &TypeOf<Crate>()));
  EXPECT_TRUE(harbour->LoadAsset("Crane", &TypeOf<SceneObject>()));
}

TEST_F(Bundles, ACommonFolderGoesIntoEachBundleBesideItAndFindsItsNamesThere) {
  // The folder "each" becomes no bundle of its own. Its Dock is packed into north and south, where
  // "@Cargo" finds the Cargo of that bundle, and not into inland, which lies elsewhere.
  const TestPackage package({{"bundles/port/each/Dock.json", R"({"type": "Crate", "Inside": ["@Cargo"]})"},
                             {"bundles/port/north/Cargo.json", R"({"type": "Crate", "Label": "fish"})"},
                             {"bundles/port/south/Cargo.json", R"({"type": "Crate", "Label": "figs"})"},
                             {"bundles/inland/Cargo.json", R"({"type": "Crate"})"}});
  EXPECT_EQ(CrateIn(*AssetBundle::Open(package.PathOf("port/north")), "Dock").Inside[0]->Label, "fish");
  EXPECT_EQ(CrateIn(*AssetBundle::Open(package.PathOf("port/south")), "Dock").Inside[0]->Label, "figs");
  EXPECT_FALSE(AssetBundle::Open(package.PathOf("inland"))->LoadAsset("Dock"));
  EXPECT_FALSE(Files::Exists(package.PathOf("port/each")));
}

TEST_F(Bundles, UnloadingDestroysWhatWasLoadedOrKeepsItUntilItIsUnused) {
  const TestPackage package(Harbour);
  Handle<AssetBundle> bundle = AssetBundle::Open(package.PathOf("theme/harbour"));
  Handle<Object> crane = bundle->LoadAsset("Crane");
  Handle<Object> net = bundle->LoadAsset("Net");
  // With true, the loaded assets go together with the bundle, and the handles to them turn empty.
  bundle->Unload(true);
  EXPECT_FALSE(bundle || crane || net);

  bundle = AssetBundle::Open(package.PathOf("theme/harbour"));
  crane = bundle->LoadAsset("Crane");
  net = bundle->LoadAsset("Net");
  // The copy's Lamp refers to Net through Look, so Net stays in use after the bundle is gone.
  // Nothing refers to the template itself, and the handles held here do not count as use, so the
  // first clean-up takes Crane and leaves Net.
  SceneObject* copy = Instantiate(crane.As<SceneObject>());
  bundle->Unload(false);
  EXPECT_TRUE(crane && net);
  Resources::UnloadUnusedAssets();
  EXPECT_FALSE(crane);
  ASSERT_TRUE(net);

  Destroy(copy);
  // With the copy destroyed, only this flag keeps Net alive; once it is cleared, the next clean-up
  // takes Net.
  net->SetFlags(HideFlags::KeptWhenUnused);
  Resources::UnloadUnusedAssets();
  ASSERT_TRUE(net);
  net->SetFlags(HideFlags::None);
  Resources::UnloadUnusedAssets();
  EXPECT_FALSE(net);
}

TEST_F(Bundles, ALargeLoadIsReadByAWorkerThreadAndBuiltOverSeveralFrames) {
  const TestPackage package(LargeBundle());
  BundleRequest opening(package.PathOf("large"));
  // Nothing is there before the first step, even for a file on disk.
  EXPECT_FALSE(opening.Bundle());
  Step();
  const AssetBundle::Request request = opening.Bundle()->LoadAssetAsync("Heap");
  std::vector<float> progress;
  // The comma expression notes the progress at each check and then returns whether the request is
  // done.
  ASSERT_TRUE(StepUntil([&] { return progress.emplace_back(request->Progress), request->IsDone; }));

  // More than four notes prove that the work was spread over frames.
  EXPECT_GT(progress.size(), 4u);
  EXPECT_TRUE(std::is_sorted(progress.begin(), progress.end()));
  EXPECT_EQ(request->Assets.at(0).As<Crate>()->ReadyInside, 600);
}

TEST_F(Bundles, OnlyALoadOverFramesWaitsUntilWhatItBuiltIsPrepared) {
  const TestPackage package(
      {{"bundles/bakery/Shop.json", R"({"type": "Crate", "Inside": ["@Oven", {"type": "Oven"}]})"},
       {"bundles/bakery/Oven.json", R"({"type": "Oven", "Count": 20})"}});
  Handle<AssetBundle> bundle = AssetBundle::Open(package.PathOf("bakery"));
  // A load at once returns before the oven is prepared, so its Count is still the authored 20. A
  // load over frames reports done only when Count is 0, both for the named oven and for the one
  // written in place.
  EXPECT_EQ(CrateIn(*bundle, "Shop").Inside[0]->Count, 20);
  bundle->Unload(true);

  bundle = AssetBundle::Open(package.PathOf("bakery"));
  const AssetBundle::Request request = bundle->LoadAssetAsync("Shop");
  ASSERT_TRUE(StepUntil([&] { return request->IsDone; }));
  for (const Handle<Crate>& oven : CrateIn(*bundle, "Shop").Inside) EXPECT_EQ(oven->Count, 0);
  bundle->Unload(true);

  bundle = AssetBundle::Open(package.PathOf("bakery"));
  const AssetBundle::Request lost = bundle->LoadAssetAsync("Shop");
  Step(5);
  // The request must end although its bundle is gone, or whoever waits for it would wait forever.
  bundle->Unload(true);
  Step();
  EXPECT_TRUE(lost->IsDone);
}

TEST_F(Bundles, ALoadUnderWayMayBeOvertakenOrLoseItsBundle) {
  const TestPackage package(LargeBundle());
  Handle<AssetBundle> bundle = AssetBundle::Open(package.PathOf("large"));
  const AssetBundle::Request lost = bundle->LoadAssetAsync("Heap");
  // Queued behind the first request, so the unloading must also end a request whose turn has not
  // come.
  const AssetBundle::Request neverBegun = bundle->LoadAllAssetsAsync();
  Step();
  bundle->Unload(true);
  ASSERT_TRUE(StepUntil([&] { return lost->IsDone && neverBegun->IsDone; }));
  EXPECT_THAT(lost->Assets, IsEmpty());
  // The parts built so far must not stay behind.
  EXPECT_THAT(FindAssets<Crate>(), IsEmpty());

  bundle = AssetBundle::Open(package.PathOf("large"));
  const AssetBundle::Request overtaken = bundle->LoadAssetAsync("Heap");
  Step();
  // A load at once completes the whole asset in the middle of the request. The request must then
  // deliver that same object and not build a second one.
  EXPECT_EQ(CrateIn(*bundle, "Heap").ReadyInside, 600);
  Step();
  EXPECT_EQ(overtaken->Assets.at(0).Get(), bundle->LoadAsset("Heap"));
}

TEST_F(Bundles, EveryCutAndEveryChangedByteIsRefused) {
  const TestPackage package(Harbour);
  const std::string file = Files::ReadBytes(package.PathOf("shared"));
  for (std::size_t i = 0; i < file.size(); ++i) {
    // Tries each shorter length, from the empty file to one byte less than the whole.
    EXPECT_THROW(BundleFile::Read(file.substr(0, i)), FormatError) << i;
    std::string changed = file;
    // Flipping the lowest bit makes sure that the byte differs, whatever it was.
    changed[i] ^= 1;
    EXPECT_THROW(BundleFile::Read(changed), FormatError) << i;
  }

  // Asks for basics but gives the hash of shared. The file can be read and is just the wrong one,
  // so this is no network error, unlike a file that is not there.
  BundleRequest other(package.PathOf("basics"), BundleFile::HashOf(file));
  BundleRequest missing(package.PathOf("gone"));
  BundleRequest outside("../shared");
  Step();
  EXPECT_FALSE(other.Bundle() || missing.Bundle() || outside.Bundle());
  EXPECT_THAT(other.Error(), HasSubstr("not the one that the manifest lists"));
  EXPECT_FALSE(other.IsNetworkError());
  EXPECT_TRUE(missing.IsNetworkError());
}

TEST_F(Bundles, TheCacheKeepsOnlySoundVersions) {
  const Harness::TemporaryFolder folder;
  const BundleCache cache(folder.Path());
  const std::string older = BundleFile::Write({.Name = "a/b"});
  // Same name but another dependency, so the two files have different hashes.
  const std::string newer = BundleFile::Write({.Name = "a/b", .Dependencies = {"c"}});
  const Hash128 version = BundleFile::HashOf(newer);

  // The content must match the version it is stored under, and a refused file leaves nothing
  // behind, as Contains shows. A name that leads out of the folder is refused even with sound
  // content.
  EXPECT_THROW(cache.Store("a/b", version, older), FormatError);
  EXPECT_THROW(cache.Store("../b", version, newer), ArgumentError);
  EXPECT_FALSE(cache.Contains("a/b", version));
  cache.Store("a/b", BundleFile::HashOf(older), older);
  cache.Store("a/b", version, newer);
  cache.RemoveOtherVersions("a/b", version);
  EXPECT_THAT(cache.VersionsOf("a/b"), ElementsAre(version));
  EXPECT_EQ(AssetBundle::Open(cache.PathOf("a/b", version), version)->Name(), "a/b");
}

// Target crosses from one root object to another, so references in a scene are resolved over all
// its objects.
const AuthoredFiles TwoScenes = {
    {"resources/Loader.json", R"({"type": "Scene", "objects": [{"name": "Splash"}, {"name": "Music"}]})"},
    {"resources/Scenes/Main.json", R"({"type": "Scene", "objects": [
       {"name": "Camera", "components": [{"type": "Lamp", "Target": "#Track/Runner"}]},
       {"name": "Track", "children": [{"name": "Runner"}]}]})"},
};

TEST_F(SceneLoading, ASingleSceneTakesThePlaceOfAllThatIsNotKept) {
  const TestPackage package(TwoScenes);
  Scenes::Load("Loader");
  FindObject("Music")->KeepAcrossScenes();
  // Made by code and not by the scene file, yet it must go with the scene.
  SceneObject::Create("Spark");
  const Scene main = Scenes::Load("Main");

  EXPECT_FALSE(FindObject("Splash") || FindObject("Spark"));
  EXPECT_TRUE(FindObject("Music"));
  EXPECT_EQ(FindObject("Camera")->GetComponent<Lamp>()->Target.Get(), FindObject("Track/Runner"));
  EXPECT_EQ(main.Roots().size(), 2u);
  // Music lives on, but what holds it does not count as a loaded scene.
  EXPECT_EQ(Scenes::Loaded().size(), 1u);
  EXPECT_EQ(Scenes::Active().Index, 1);
  EXPECT_EQ(Scenes::BuiltInCount(), 2);
}

TEST_F(SceneLoading, AnAddedSceneWaitsUntilItMayAppear) {
  const TestPackage package(TwoScenes);
  Scenes::Load("Loader");
  std::vector<std::string> notices;
  // Added after Loader has loaded, so only Main is noted.
  Scenes::OnLoaded().Add([&](const Scene& scene, LoadSceneMode) { notices.push_back(scene.Name); });
  const auto load = Scenes::LoadAsync("Main", LoadSceneMode::Additive);
  // Set before the first step; otherwise the scene could appear during it. The load then rests at
  // ReadyProgress, and the scene can neither be searched nor made active.
  load->AllowActivation = false;
  Step(5);
  EXPECT_EQ(load->Progress, SceneLoad::ReadyProgress);
  EXPECT_FALSE(load->IsDone || FindObject("Camera") || Scenes::SetActive("Main"));

  load->AllowActivation = true;
  Step();
  EXPECT_TRUE(load->IsDone && FindObject("Splash") && FindObject("Camera")->GetComponent<Lamp>()->IsAwake());
  EXPECT_THAT(notices, ElementsAre("Main"));
  // An added scene does not become the active one by itself. Once it is made active, new objects
  // are created in it.
  EXPECT_EQ(Scenes::Active().Name, "Loader");
  EXPECT_TRUE(Scenes::SetActive("Main"));
  EXPECT_EQ(SceneObject::Create()->Scene(), FindObject("Camera")->Scene());
}

TEST_F(SceneLoading, AnUnknownNameFailsTheLoad) {
  EXPECT_THROW(Scenes::Load("Nowhere"), KeyNotFoundError);
  // The load over frames does not throw: it is done at once and carries the error, which is also
  // written to the console. The throwing load before it writes nothing, so a single line is
  // expected.
  const auto load = Scenes::LoadAsync("Nowhere");
  EXPECT_TRUE(load->IsDone);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(load->Error));
}

}  // namespace
}  // namespace Samples
