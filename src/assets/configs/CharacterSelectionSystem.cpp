#include "assets/configs/CharacterSelectionSystem.h"

#include "meta/GameDataManager.h"
#include "meta/IGameState.h"
#include "meta/Lookup.h"
#include "meta/data/CharacterData.h"
#include "meta/profile/ProfileState.h"
#include "platform/loop/Module.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

using Character = std::shared_ptr<Meta::Data::CharacterData>;

// The reference is weak, so the recorder's owner decides how long it lives. Once it is gone,
// choices are loaded but no longer recorded.
struct InstalledRecorder : Module {
  std::weak_ptr<ICharacterSelectionRecorder> Recorder;
};

std::string BundleOf(const std::string& bundleId) { return "character/" + ToLower(bundleId); }

/// Null for one that the catalogue does not know. The offline catalogue describes no character, and only names those
/// to start with: they are taken to come from the bundle of their name, in the default outfit.
Character FindCharacter(const CharacterOutfitIdentifier& choice) {
  using namespace Meta::Data;
  const std::string id = choice.Character.value_or("");
  const auto catalogue = Meta::GameDataManager::Instance().Characters();
  // The made-up character is used only when the catalogue is empty and names the id as a starting
  // one; any other id gets the catalogue's own answer.
  if (!catalogue->Characters.empty() || !Holds(catalogue->DefaultCharacters.StartingCharacterIDs, id))
    return catalogue->GetCharacter(id);
  return std::make_shared<CharacterData>(CharacterData{id, id, {std::make_shared<OutfitData>(OutfitData{"default"})}});
}

// The same text is the key of the shared loads and of the held outfits, for instance
// "dexlin.default.Run". Holding and dropping must both build it here, or a drop would not find its
// entry.
std::string RequestIdOf(const std::string& bundleId, const std::string& outfitId, OutfitVisualMode visualMode) {
  return Format("{0}.{1}.{2}", bundleId, outfitId, visualMode);
}

// Empty when the character is unknown or has no outfit.
std::string FirstOutfitOf(const Character& character) {
  return character && character->GetOutfit(0) ? character->GetOutfit(0)->ID : "";
}

std::string OutfitOrFirst(const std::string& outfitId, const Character& character) {
  return outfitId.empty() ? FirstOutfitOf(character) : outfitId;
}

void WriteLoadFailure(const CharacterOutfitIdentifier& choice) {
  Console::WriteError("Unable to load assets for character {0}", choice);
}

}  // namespace

void ICharacterSelectionRecorder::Install(std::weak_ptr<ICharacterSelectionRecorder> recorder) {
  ModuleOf<InstalledRecorder>().Recorder = std::move(recorder);
}

void CharacterSelectionSystem::Describe(TypeBuilder<CharacterSelectionSystem>& type) {
  type.Base<AssetBundleSubSystem>();
  type.Field("_defaultCharacter", &CharacterSelectionSystem::_defaultCharacter);
}

void CharacterSelectionSystem::HandleEnable() {
  _selectedOutfitId.clear();
  _selectedCharacterBundle.clear();
}

CharacterOutfitIdentifier CharacterSelectionSystem::Selection() const {
  const std::shared_ptr<ProfileState> profile = IGameState::CurrentProfile();
  if (profile && !IsNullOrEmpty(profile->CharacterInfo.SelectedCharacter.Character)) {
    return profile->CharacterInfo.SelectedCharacter;
  }
  return DefaultChoice();
}

CharacterOutfitIdentifier CharacterSelectionSystem::DefaultChoice() const {
  const CharacterOutfitIdentifier character(_defaultCharacter);
  return CharacterOutfitIdentifier(_defaultCharacter, FirstOutfitOf(FindCharacter(character)));
}

std::optional<CharacterOutfitIdentifier> CharacterSelectionSystem::StandInFor(
    const CharacterOutfitIdentifier& choice) const {
  // A choice of "Ann" in "gold", whose first outfit is "default", leads to "Ann" in "default",
  // then to the default character in his first outfit, then to nothing. The chain ends because the
  // default choice already names the first outfit and the default character.
  const std::string firstOutfit = FirstOutfitOf(FindCharacter(choice));
  if (!firstOutfit.empty() && !IsNullOrEmpty(choice.Outfit) && choice.Outfit != firstOutfit)
    return CharacterOutfitIdentifier(choice.Character, firstOutfit);
  if (choice.Character != _defaultCharacter) return DefaultChoice();
  return std::nullopt;
}

void CharacterSelectionSystem::RequestSelected(const CharacterOutfitIdentifier& choice, OutfitVisualMode visualMode,
                                               Action<LoadedOutfit, Handle<Asset>> success, Action<> error) {
  const Action<> tryNext(this, [=, this] {
    WriteLoadFailure(choice);
    const auto standIn = StandInFor(choice);
    standIn ? RequestSelected(*standIn, visualMode, success, error) : error();
  });
  const Character character = FindCharacter(choice);
  if (!character) return tryNext();
  const LoadedOutfit outfit{character->BundleID, OutfitOrFirst(choice.Outfit.value_or(""), character), visualMode};
  RequestOutfit(outfit.BundleId, outfit.OutfitId, visualMode,
                {this, [success, outfit](const Handle<Asset>& config) { success(outfit, config); }}, tryNext);
}

void CharacterSelectionSystem::RequestSelectedCharacterForRun(OnSuccess<ICharacterOutfitConfig> success,
                                                              Action<> error) {
  const auto keep = [this, success](const LoadedOutfit& outfit, const Handle<Asset>& config) {
    _selectedRunOutfit = config.As<ICharacterOutfitConfig>();
    // Marks the bundle as in use, so that UnloadCharacter does not force it out under the running
    // character.
    _runOutfitBundle = outfit.BundleId;
    success(_selectedRunOutfit);
  };
  RequestSelected(Selection(), OutfitVisualMode::Run, {this, keep}, error);
}

void CharacterSelectionSystem::RequestSelectedCharacterIdles(OnSuccess<ICharacterOutfitIdleConfig> success,
                                                             Action<> error) {
  const auto pass = [success](const LoadedOutfit&, const Handle<Asset>& config) {
    success(config.As<ICharacterOutfitIdleConfig>());
  };
  RequestSelected(Selection(), OutfitVisualMode::Idle, pass, error);
}

void CharacterSelectionSystem::SelectCharacter(const std::string& characterId, const std::string& outfitId) {
  const Action<> error([characterId, outfitId] {
    Console::WriteError("Unable to load assets for character {0}, outfit {1}", characterId, outfitId);
  });
  const Character character = FindCharacter(CharacterOutfitIdentifier(characterId));
  if (!character) return error();
  const LoadedOutfit outfit{character->BundleID, OutfitOrFirst(outfitId, character), OutfitVisualMode::Menu};
  const auto hold = [this, characterId, outfit](const Handle<Asset>& config) {
    KeepMenuOutfit(outfit, config);
    if (const auto recorder = ModuleOf<InstalledRecorder>().Recorder.lock())
      recorder->SelectCharacter(characterId, outfit.OutfitId);
  };
  RequestOutfit(outfit.BundleId, outfit.OutfitId, outfit.VisualMode, {this, hold}, error);
}

void CharacterSelectionSystem::SelectCharacter(const CharacterOutfitIdentifier& identifier) {
  SelectCharacter(identifier.Character.value_or(""), identifier.Outfit.value_or(""));
}

void CharacterSelectionSystem::RefreshSelectedCharacter(Action<> onRefreshed) {
  const auto keep = [this, onRefreshed](const LoadedOutfit& outfit, const Handle<Asset>& config) {
    KeepMenuOutfit(outfit, config);
    onRefreshed();
  };
  // When every attempt fails, nothing is reported to the caller and the previous menu outfit
  // stays.
  RequestSelected(Selection(), OutfitVisualMode::Menu, {this, keep}, {});
}

void CharacterSelectionSystem::KeepMenuOutfit(const LoadedOutfit& outfit, const Handle<Asset>& config) {
  _selectedMenuOutfit = config.As<ICharacterOutfitMenuConfig>();
  _selectedOutfitId = outfit.OutfitId;
  _selectedCharacterBundle = outfit.BundleId;
}

void CharacterSelectionSystem::RequestOutfit(const std::string& bundleId, const std::string& outfitId,
                                             OutfitVisualMode visualMode, OnSuccess<Asset> success, Action<> error) {
  const std::string id = RequestIdOf(bundleId, outfitId, visualMode);
  // Held from now on: of several who share a load, the first may give it back before the others have their answer.
  _heldOutfits.Hold(bundleId, id);
  // A failed request gives back its own hold, so its caller has nothing to drop.
  const Action<> fail(this, [=, this] {
    DropOutfit(bundleId, outfitId, visualMode);
    error();
  });
  if (const auto pending = _requests.ValueOr(id)) return HookToRequest(*pending, success, fail);

  const auto request = _requests[id] = std::make_shared<OutfitRequest>(id);
  _bundlesBeingLoaded.push_back(bundleId);
  // Hooked before the caller's answer: a caller who asks for the same outfit again from within
  // that answer starts a new load instead of joining the resolved one.
  request->OnResolved.Add(this, [this](const OutfitRequest& resolved) { Forget(_requests, resolved); });
  HookToRequest(*request, success, fail);
  request->OnResolved.Add(this, [this, bundleId](const OutfitRequest& resolved) {
    Report(AssetBundleRequestedPlacement::Character, bundleId, resolved);
    HandleLoadEnded(bundleId, resolved.State == RequestState::Ready);
  });
  // Comes last because it may fail at once, and by then the hooks above must be in place to clear
  // the table and the list of running loads.
  LoadAsset(BundleOf(bundleId), Format("{0}_{1}_{2}", bundleId, outfitId, visualMode), request);
}

void CharacterSelectionSystem::HandleLoadEnded(const std::string& bundleId, bool hasSucceeded) {
  if (hasSucceeded && !Holds(_bundlesToUnload, bundleId)) _bundlesToUnload.push_back(bundleId);
  // Removes one entry only, so with two outfits of a bundle in flight the bundle still counts as
  // loading after the first ends. It must precede the check below, since UnloadCharacter refuses a
  // bundle that is loading.
  _bundlesBeingLoaded.erase(std::find(_bundlesBeingLoaded.begin(), _bundlesBeingLoaded.end(), bundleId));
  if (!_heldOutfits.HoldsAnyOf(bundleId)) UnloadCharacter(bundleId, true);  // It was given back while it was loading.
}

void CharacterSelectionSystem::DropOutfit(const std::string& bundleId, const std::string& outfitId,
                                          OutfitVisualMode visualMode) {
  if (_heldOutfits.Drop(bundleId, RequestIdOf(bundleId, outfitId, visualMode))) UnloadCharacter(bundleId, true);
}

void CharacterSelectionSystem::UnloadCharacter(const std::string& bundleId, bool force) {
  if (!Holds(_bundlesToUnload, bundleId) || Holds(_bundlesBeingLoaded, bundleId)) return;
  const bool isInUse = bundleId == _selectedCharacterBundle || bundleId == _runOutfitBundle;
  const bool isForced = force && !isInUse;
  // A forced unload takes the assets from all holders, so their holds go too. A later DropOutfit
  // then finds no entry and does no harm, as the bundle is no longer listed for unloading.
  if (isForced) _heldOutfits.ForgetBundle(bundleId);
  UnloadBundle(BundleOf(bundleId), isForced);
  std::erase(_bundlesToUnload, bundleId);
}

void CharacterSelectionSystem::Cleanup() {
  // Works on a copy because UnloadCharacter erases from the list.
  for (const std::string& bundleId : std::vector(_bundlesToUnload)) UnloadCharacter(bundleId, true);
  // What is left here still has a load running; HandleLoadEnded lists the bundle again if that
  // load succeeds.
  _bundlesToUnload.clear();
  _requests.Clear();
}

}  // namespace Tevo::Vaskor
