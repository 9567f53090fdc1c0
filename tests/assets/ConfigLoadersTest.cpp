/*
 * Drives character outfits, city icons and asset promises from request to answer over a small
 * packed game. The fixture packs the bundles, fills the character catalogue and installs one
 * Player, whose profile is the state shared by the tests and the selection system. A typical test
 * initializes the bundle system, makes requests, steps until nothing is loading, and checks what
 * the callbacks received. Expected failures are also checked through the error lines they log.
 */
#include "BundleTest.h"
#include "assets/bundles/LoadAssetPromise.h"
#include "assets/configs/CharacterSelectionSystem.h"
#include "assets/configs/CityIconAssetSystem.h"
#include "assets/queues/CharacterLoadingQueues.h"
#include "harness/Fields.h"
#include "meta/GameDataManager.h"
#include "meta/IGameState.h"
#include "meta/data/CharacterData.h"
#include "meta/data/VaskorGameData.h"
#include "meta/profile/ProfileState.h"
#include "platform/content/Resources.h"
#include "platform/content/TextAsset.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Offers the common outfit interface and no idle or menu one. Dexlin's idle asset is of this type,
// which is how a config of the wrong kind comes about.
struct RunOutfit : Asset, virtual ICharacterOutfitConfig {
  void ApplyToCharacter(ICharacterGraphics&, bool) override {}
};

struct MenuOutfit : RunOutfit, ICharacterOutfitMenuConfig {
  std::string HighscoreAnimationOverrideTrigger() const override { return ""; }
};

struct IdleOutfit : RunOutfit, ICharacterOutfitIdleConfig {
  Color IconForeground() const override { return {}; }
  Color IconBackground() const override { return {}; }
};

// Plays both the game state and the selection recorder. SelectCharacter writes straight into the
// profile that Profile hands out, so a test can change the selection without telling the selection
// system, and can read back what that system recorded.
struct Player : IGameState, ICharacterSelectionRecorder {
  std::shared_ptr<ProfileState> Profile() const override { return State; }
  void SaveProfileLocally(bool) override {}
  void NotifiyUpgradesChanged() override {}
  void RecordWordStreak(int) override {}
  void SelectCharacter(const std::string& characterId, const std::string& outfitId) override {
    State->CharacterInfo.SelectedCharacter = CharacterOutfitIdentifier(characterId, outfitId);
  }

  std::shared_ptr<ProfileState> State = std::make_shared<ProfileState>();
};

// Builds a catalogue entry with the single outfit "plain". The id and the bundle id are separate
// because saved selections use the first and outfit requests the second.
std::shared_ptr<Meta::Data::CharacterData> Character(std::string id, std::string bundleId) {
  const auto character = std::make_shared<Meta::Data::CharacterData>();
  character->ID = id;
  character->BundleID = bundleId;
  character->Outfits.emplace_back(std::make_shared<Meta::Data::OutfitData>())->ID = "plain";
  return character;
}

class ConfigLoaders : public BundleTest {
 protected:
  ConfigLoaders() {
    // The packed JSON names these classes as types, so they have to be registered before anything
    // is loaded from it.
    RegisterDerived<RunOutfit, Asset>();
    RegisterDerived<MenuOutfit, Asset>();
    RegisterDerived<IdleOutfit, Asset>();
    // An asset given as a bare string takes the type of its file, and one given as an object names
    // its own. Dexlin_plain_Run is thus a RunOutfit and Dexlin_plain_Menu a MenuOutfit. Asset
    // names consist of bundle, outfit and purpose.
    Pack({{"bundles/character/dexlin/Outfits.json", R"({"type": "RunOutfit", "assets": [
             "Dexlin_plain_Run", "Dexlin_plain_Idle", {"name": "Dexlin_plain_Menu", "type": "MenuOutfit"}]})"},
          {"bundles/character/mira/Outfits.json",
           R"({"type": "MenuOutfit", "assets": ["Mira_plain_Menu", "Mira_gala_Run", "Mira_gala_Thumbnail",
             {"name": "Mira_gala_Idle", "type": "IdleOutfit"}]})"},
          {"bundles/unthemed_assets/CityIcon_rome.json", R"({"type": "CityIconConfiguration"})"},
          {"resources/Reports.json", R"({"type": "EventChannelAssetBundleRequested"})"},
          {"resources/Icons.json", R"({"type": "CityIconAssetSystem", "assetBundleRequestedEvent": "@Reports"})"}});

    const auto catalogue = std::make_shared<Meta::Data::VaskorGameData>();
    catalogue->CharactersSection = std::make_shared<Meta::Data::CharacterDataCollection>();
    // "ghost" is in the catalogue but has no packed bundle, so its loads must fail. The id "mira"
    // differs from the bundle "Mira" in case, which shows up any mix-up of the two.
    catalogue->CharactersSection->Characters = {Character("Dexlin", "Dexlin"), Character("mira", "Mira"),
                                                Character("ghost", "Ghost")};
    Meta::GameDataManager::Instance().SetDataObject(catalogue, std::nullopt, false, false);
    IGameState::Install(Somebody);
    ICharacterSelectionRecorder::Install(Somebody);
  }

  void WaitForCharacters() {
    // A failed ASSERT leaves only this helper; the calling test runs on.
    ASSERT_TRUE(StepUntil([&] { return !Characters->IsBusy(); }, 50));
  }

  void RequestMira(AssetBundleSubSystem::OnSuccess<ICharacterOutfitConfig> success) {
    // The gala outfit is packed but not listed in the catalogue, so requests by bundle and outfit
    // name work without a listing.
    Characters->RequestCharacterOutfit<ICharacterOutfitConfig>("Mira", "gala", OutfitVisualMode::Run, success);
  }

  std::shared_ptr<Player> Somebody = std::make_shared<Player>();
  // Member initializers run before the constructor body, so this system is created before the
  // catalogue and the player are installed and cannot count on them at that moment.
  Handle<CharacterSelectionSystem> Characters = CreateAsset<CharacterSelectionSystem>();
};

TEST_F(ConfigLoaders, CallersOfOneOutfitShareALoadAndAreAnsweredInOrder) {
  System().Initialize();
  std::string answers;
  // A "?" would mean that the system still counted the load as running while it answered. It must
  // be idle before the first callback runs.
  RequestMira([&] { answers += Characters->IsBusy() ? "?" : "a"; });
  RequestMira([&](const Handle<ICharacterOutfitConfig>& config) { answers += config.AsObject()->Name(); });
  EXPECT_TRUE(Characters->IsBusy());
  WaitForCharacters();

  EXPECT_EQ(answers, "aMira_gala_Run");
  // One dereference is enough to free the bundle, although two callers were answered, because they
  // shared one load and so one reference.
  System().DereferenceBundledAsset("Mira_gala_Run");
  EXPECT_TRUE(System().UnloadAssetBundle("character/mira", false, false));
}

TEST_F(ConfigLoaders, WhatCannotBeLoadedFailsInsideTheCall) {
  int failures = 0;
  // The bundle system is not initialized yet, so even the packed default outfit cannot be loaded.
  // With no selection in the profile, the request goes to Dexlin.plain.
  Characters->RequestSelectedCharacterForRun({}, [&] { ++failures; });
  System().Initialize();
  Characters->SelectCharacter("ghost", "plain");
  // No step has run since the requests, so both failures happened inside the calls. Only the first
  // request had an error callback; the second failure shows in the log alone.
  EXPECT_EQ(failures, 1);
  EXPECT_FALSE(Characters->IsBusy());
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("Unable to load assets for character Dexlin.plain",
                                              "Unable to load assets for character ghost, outfit plain"));
}

TEST_F(ConfigLoaders, AnotherOutfitOrTheDefaultCharacterStandsInForASelectionThatCannotBeLoaded) {
  System().Initialize();
  // The three cases are a character without a bundle, one missing from the catalogue, and no
  // character at all. Each ends with the default character, Dexlin.
  for (const char* character : {"ghost", "stranger", ""}) {
    Somebody->SelectCharacter(character, "plain");
    std::string worn;
    Characters->RequestSelectedCharacterForRun(
        [&](const Handle<ICharacterOutfitConfig>& config) { worn = config.AsObject()->Name(); });
    WaitForCharacters();
    EXPECT_EQ(worn, "Dexlin_plain_Run") << character;
  }
  // Mira herself can be loaded, so her listed outfit "plain" stands in for the unknown one and
  // Dexlin is not needed. The replacement is worn but not recorded.
  Somebody->SelectCharacter("mira", "bathrobe");
  Characters->RefreshSelectedCharacter();
  WaitForCharacters();
  EXPECT_EQ(Characters->SelectedMenuOutfit().AsObject()->Name(), "Mira_plain_Menu");
  EXPECT_EQ(Somebody->State->CharacterInfo.SelectedCharacter.Outfit, "bathrobe") << "The player's choice is kept.";
  EXPECT_THAT(Lines.TakeErrors(), testing::IsSupersetOf({"Unable to load assets for character ghost.plain",
                                                         "Unable to load assets for character stranger.plain",
                                                         "Unable to load assets for character mira.bathrobe"}));
}

TEST_F(ConfigLoaders, ASelectionHoldsOnceItsOutfitIsThere) {
  System().Initialize();
  Characters->SelectCharacter("mira", "");
  // The selection does not change while the outfit loads. The empty outfit id becomes "plain" only
  // when the load ends, and "mira.plain" is then recorded.
  EXPECT_EQ(Characters->SelectedOutfitId(), "");
  WaitForCharacters();
  EXPECT_EQ(Characters->SelectedMenuOutfit().AsObject()->Name(), "Mira_plain_Menu");
  EXPECT_EQ(Characters->SelectedOutfitId(), "plain");
  EXPECT_EQ(Somebody->State->CharacterInfo.SelectedCharacter.ToString(), "mira.plain");

  // A refresh loads what the profile names but does not write to it, so the empty outfit id stays
  // empty here, unlike after SelectCharacter.
  Somebody->SelectCharacter("Dexlin", "");
  bool isRefreshed = false;
  Characters->RefreshSelectedCharacter([&] { isRefreshed = true; });
  WaitForCharacters();
  EXPECT_TRUE(isRefreshed);
  EXPECT_EQ(Characters->SelectedCharacterBundle(), "Dexlin");
  EXPECT_EQ(Somebody->State->CharacterInfo.SelectedCharacter.Outfit, "");
}

TEST_F(ConfigLoaders, AConfigOfAnotherKindArrivesAsNone) {
  System().Initialize();
  // Three states are needed: no value means the callback never ran, false that it ran with an
  // empty handle, true that it received a config.
  std::optional<bool> hasConfig;
  Characters->RequestSelectedCharacterIdles(
      [&](const Handle<ICharacterOutfitIdleConfig>& idle) { hasConfig = bool(idle); });
  WaitForCharacters();
  EXPECT_EQ(hasConfig, false);
}

TEST_F(ConfigLoaders, CleaningUpSparesWhatIsSelectedOrLoading) {
  System().Initialize();
  Handle<ICharacterOutfitConfig> mira;
  Characters->Initialize();
  RequestMira([&](const Handle<ICharacterOutfitConfig>& config) { mira = config; });
  WaitForCharacters();
  // Asks again for an outfit that is already loaded. While this request is open, UnloadCharacter
  // must leave Mira alone.
  RequestMira({});
  Characters->UnloadCharacter("Mira", true);
  EXPECT_TRUE(mira);

  WaitForCharacters();
  // Nothing is loading now, so Mira goes, while Dexlin stays as the selected character.
  Characters->Cleanup();
  EXPECT_FALSE(mira);
  EXPECT_TRUE(Characters->SelectedRunOutfit());
}

TEST_F(ConfigLoaders, ACharacterGoesOnlyWithTheLastOfHisOutfits) {
  System().Initialize();
  Handle<ICharacterOutfitConfig> gala, plain;
  RequestMira([&](const Handle<ICharacterOutfitConfig>& config) { gala = config; });
  // This second request for the same outfit needs a drop of its own: three requests are open in
  // all, and three drops follow.
  RequestMira({});
  Characters->RequestCharacterOutfit<ICharacterOutfitConfig>(
      "Mira", "plain", OutfitVisualMode::Menu, [&](const Handle<ICharacterOutfitConfig>& config) { plain = config; });
  WaitForCharacters();

  Characters->DropOutfit("Mira", "plain", OutfitVisualMode::Menu);
  Characters->DropOutfit("Mira", "gala", OutfitVisualMode::Run);
  // After two drops one gala request is still held, so the character stays loaded. The third drop
  // destroys both outfits together.
  EXPECT_TRUE(gala);
  Characters->DropOutfit("Mira", "gala", OutfitVisualMode::Run);
  EXPECT_TRUE(gala.WasDestroyed() && plain.WasDestroyed());
}

TEST_F(ConfigLoaders, WhoGivesALoadBackLeavesItToTheOthersWhoShareIt) {
  System().Initialize();
  Handle<ICharacterOutfitConfig> kept;
  // Gives its claim back inside the callback, before the second caller has been answered. Claims
  // are counted for each caller, so the second one must still receive a live config.
  RequestMira([&](const auto&) { Characters->DropOutfit("Mira", "gala", OutfitVisualMode::Run); });
  RequestMira([&](const Handle<ICharacterOutfitConfig>& config) { kept = config; });
  WaitForCharacters();
  EXPECT_TRUE(kept);
}

TEST_F(ConfigLoaders, TheQueuesLoadThumbnailsAndLeaveASlotEmptyForAnIdleThatFails) {
  System().Initialize();
  auto* thumbnails = CreateAsset<CharacterThumbnailLoadingQueue>();
  auto* idles = CreateAsset<CharacterIdlesLoadingQueue>();
  // Both queues get the fixture's selection system, so WaitForCharacters covers their loads too.
  for (Object* queue : std::initializer_list<Object*>{thumbnails, idles})
    Harness::SetField(queue, "_charactersSystem", Handle<CharacterSelectionSystem>(Characters));
  // The idles queue fills one slot for each outfit in the catalogue. With gala added, Mira has
  // two: plain, which has no idle asset, and gala, which has one.
  Meta::GameDataManager::Instance()
      .Characters()
      ->GetCharacterByBundle("Mira")
      ->Outfits.emplace_back(std::make_shared<Meta::Data::OutfitData>())
      ->ID = "gala";

  Handle<ICharacterOutfitConfig> thumbnail;
  CharacterIdles loaded;
  // A thumbnail is requested by bundle and outfit, "Mira.gala", while idles are requested by the
  // bundle alone.
  thumbnails->RequestAsset("Mira.gala", [&](const Handle<ICharacterOutfitConfig>& config) { thumbnail = config; });
  idles->RequestAsset("Mira", [&](const CharacterIdles& configs) { loaded = configs; });
  WaitForCharacters();
  ASSERT_EQ(loaded.size(), 2);
  // The failed idle keeps its slot as an empty handle, so positions still match the order of the
  // outfits.
  EXPECT_TRUE(!loaded[0] && loaded[1] && thumbnail);
  EXPECT_THAT(Lines.TakeErrors(),
              testing::Contains("CharacterIdlesLoadingQueue: Failed to load outfit idle plain for character mira."));

  idles->UnloadAsset("Mira");
  EXPECT_TRUE(thumbnail) << "The grid still shows it.";
  thumbnails->UnloadAsset("Mira.gala");
  EXPECT_TRUE(thumbnail.WasDestroyed());
}

TEST_F(ConfigLoaders, AForgottenRequestStillAnswersAndLeavesItsSuccessorAlone) {
  System().Initialize();
  std::vector<bool> wasBusy;
  RequestMira([&] { wasBusy.push_back(Characters->IsBusy()); });
  // Cleanup forgets the first request while its load is running, so the next call starts a new one
  // instead of joining it.
  Characters->Cleanup();
  RequestMira([&] { wasBusy.push_back(Characters->IsBusy()); });
  WaitForCharacters();
  // The first answer arrives while the second request is still open, hence true. Had the old load
  // cleared its successor's entry, this would read false.
  EXPECT_THAT(wasBusy, ElementsAre(true, false));
}

TEST_F(ConfigLoaders, EachLoadOfACityIconIsReportedOnce) {
  System().Initialize();
  std::vector<std::string> reports;
  Resources::Load<EventChannelAssetBundleRequested>("Reports")->AddListener(
      [&](const AssetBundleRequestedEventData& data) {
        // The duration varies from run to run, so only its being above zero is compared.
        reports.push_back(Format("{0} {1} {2} {3}", data.Placement, data.BundleId, data.Status, data.DownloadTime > 0));
      });
  const Handle<CityIconAssetSystem> icons = Resources::Load<CityIconAssetSystem>("Icons");
  std::string answers;
  // The two requests for rome share one load: both callers are answered but one report is sent.
  // Nothing is packed for oslo, so it fails and is reported with status 0.
  for (const char* city : {"rome", "rome", "oslo"}) {
    icons->RequestCityIcon(
        city, [&] { answers += "+"; }, [&] { answers += "-"; });
  }
  EXPECT_TRUE(icons->IsBeingDownloaded("rome"));
  Step(10);

  EXPECT_EQ(answers, "++-");
  EXPECT_THAT(reports, ElementsAre("CityIcon City.rome 1 True", "CityIcon City.oslo 0 True"));
  EXPECT_FALSE(icons->IsBeingDownloaded("rome"));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("CityIcon_oslo")));
}

TEST_F(ConfigLoaders, APromiseSaysWhyItHasNoAsset) {
  using Common::LoadAssetError;
  System().Initialize();
  // The pointer is never read; it only lets the compiler deduce T, so null pointers of the wanted
  // type will do. The result is empty on success and otherwise holds the error.
  const auto outcomeOf = [&]<class T>(const std::string& bundle, T*) {
    DataAssetAssetBundleReference reference;
    reference.AssetBundleName = bundle;
    reference.AssetName = "CityIcon_rome";
    const auto promise =
        std::make_shared<Common::LoadAssetPromise<T>>(reference)->HandleAndReturn(*RoutineRunner::Instance());
    Step(10);
    // A promise has a value exactly when it is resolved, whatever the outcome.
    EXPECT_EQ(promise->Resolved(), bool(promise->Value()));
    return promise->Resolved() ? std::nullopt : std::optional(promise->Error());
  };
  CityIconConfiguration* icon = nullptr;
  TextAsset* text = nullptr;

  EXPECT_EQ(outcomeOf("unthemed_assets", icon), std::nullopt);
  // The bundle and the name are right but the asset is of another type. This gives an error
  // distinct from that of a missing bundle, and logs nothing.
  EXPECT_EQ(outcomeOf("unthemed_assets", text), LoadAssetError::UnableToLoadAssetTypeFromBundle);
  EXPECT_EQ(outcomeOf("gone", icon), LoadAssetError::UnableToLoadBundle);
  EXPECT_THAT(Lines.TakeErrors(),
              ElementsAre(HasSubstr("Failed to load CityIcon_rome from bundle gone with error: Invalid")));
}

}  // namespace
}  // namespace Tevo::Vaskor
