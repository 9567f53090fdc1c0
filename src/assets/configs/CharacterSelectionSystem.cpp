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
  if (!catalogue->Characters.empty() || !Holds(catalogue->DefaultCharacters.StartingCharacterIDs, id))
    return catalogue->GetCharacter(id);
  return std::make_shared<CharacterData>(CharacterData{id, id, {std::make_shared<OutfitData>(OutfitData{"default"})}});
}

std::string FirstOutfitOf(const Character& character) {
  return character && character->GetOutfit(0) ? character->GetOutfit(0)->ID : "";
}

void WriteLoadFailure(const CharacterOutfitIdentifier& choice) {
  Console::WriteError("Unable to load assets for character {0}", choice);
}

/// Null, after an error line and the error callback, for one that the catalogue does not know.
Character RequireCharacter(const CharacterOutfitIdentifier& choice, const Action<>& error) {
  if (const Character character = FindCharacter(choice)) return character;
  WriteLoadFailure(choice);
  error();
  return nullptr;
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
  CharacterOutfitIdentifier fallback(_defaultCharacter);
  fallback.Outfit = FirstOutfitOf(FindCharacter(fallback));
  return fallback;
}

void CharacterSelectionSystem::RequestSelectedCharacterForRun(OnSuccess<ICharacterOutfitConfig> success,
                                                              Action<> error) {
  const CharacterOutfitIdentifier selection = Selection();
  const Character character = RequireCharacter(selection, error);
  if (!character) return;
  const auto keep = [this, character, success](const Handle<ICharacterOutfitConfig>& config) {
    _selectedRunOutfit = config;
    _runOutfitBundle = character->BundleID;
    success(config);
  };
  RequestCharacterOutfit<ICharacterOutfitConfig>(character->BundleID, selection.Outfit.value_or(""),
                                                 OutfitVisualMode::Run, {this, keep}, error);
}

void CharacterSelectionSystem::RequestSelectedCharacterIdles(OnSuccess<ICharacterOutfitIdleConfig> success,
                                                             Action<> error) {
  const CharacterOutfitIdentifier selection = Selection();
  if (const Character character = RequireCharacter(selection, error)) {
    RequestCharacterOutfit<ICharacterOutfitIdleConfig>(character->BundleID, selection.Outfit.value_or(""),
                                                       OutfitVisualMode::Idle, success, error);
  }
}

void CharacterSelectionSystem::SelectCharacter(const std::string& characterId, const std::string& outfitId) {
  const auto record = [characterId](const std::string& loadedOutfit) {
    if (const auto recorder = ModuleOf<InstalledRecorder>().Recorder.lock())
      recorder->SelectCharacter(characterId, loadedOutfit);
  };
  LoadMenuOutfit(CharacterOutfitIdentifier(characterId, outfitId), record, [characterId, outfitId] {
    Console::WriteError("Unable to load assets for character {0}, outfit {1}", characterId, outfitId);
  });
}

void CharacterSelectionSystem::SelectCharacter(const CharacterOutfitIdentifier& identifier) {
  SelectCharacter(identifier.Character.value_or(""), identifier.Outfit.value_or(""));
}

void CharacterSelectionSystem::RefreshSelectedCharacter(Action<> onRefreshed) {
  const CharacterOutfitIdentifier selection = Selection();
  LoadMenuOutfit(
      selection, [onRefreshed] { onRefreshed(); }, [selection] { WriteLoadFailure(selection); });
}

void CharacterSelectionSystem::LoadMenuOutfit(const CharacterOutfitIdentifier& choice, Action<std::string> onLoaded,
                                              Action<> error) {
  const Character character = FindCharacter(choice);
  if (!character) return error();
  const std::string outfitId = IsNullOrEmpty(choice.Outfit) ? FirstOutfitOf(character) : *choice.Outfit;
  const auto keep = [this, character, outfitId, onLoaded](const Handle<ICharacterOutfitMenuConfig>& config) {
    _selectedMenuOutfit = config;
    _selectedOutfitId = outfitId;
    _selectedCharacterBundle = character->BundleID;
    onLoaded(outfitId);
  };
  RequestCharacterOutfit<ICharacterOutfitMenuConfig>(character->BundleID, outfitId, OutfitVisualMode::Menu,
                                                     {this, keep}, error);
}

void CharacterSelectionSystem::RequestOutfit(const std::string& bundleId, const std::string& outfitId,
                                             OutfitVisualMode visualMode, OnSuccess<Asset> success, Action<> error) {
  const std::string id = Format("{0}.{1}.{2}", bundleId, outfitId, visualMode);
  const OnSuccess<Asset> hold(this, [=, this](const Handle<Asset>& config) {
    _heldOutfits.push_back({bundleId, outfitId, visualMode});
    success(config);
  });
  if (const auto pending = _requests.ValueOr(id)) return HookToRequest(*pending, hold, error);

  const auto request = _requests[id] = std::make_shared<OutfitRequest>(id);
  _bundlesBeingLoaded.push_back(bundleId);
  request->OnResolved.Add(this, [this](const OutfitRequest& resolved) { Forget(_requests, resolved); });
  HookToRequest(*request, hold, error);
  request->OnResolved.Add(this, [this, bundleId](const OutfitRequest& resolved) {
    HandleLoadEnded(bundleId, resolved.State == RequestState::Ready);
  });
  LoadAsset(BundleOf(bundleId), Format("{0}_{1}_{2}", bundleId, outfitId, visualMode), request);
}

void CharacterSelectionSystem::HandleLoadEnded(const std::string& bundleId, bool hasSucceeded) {
  if (hasSucceeded && !Holds(_bundlesToUnload, bundleId)) _bundlesToUnload.push_back(bundleId);
  _bundlesBeingLoaded.erase(std::find(_bundlesBeingLoaded.begin(), _bundlesBeingLoaded.end(), bundleId));
}

void CharacterSelectionSystem::DropOutfit(const std::string& bundleId, const std::string& outfitId,
                                          OutfitVisualMode visualMode) {
  const auto dropped = std::find(_heldOutfits.begin(), _heldOutfits.end(), HeldOutfit{bundleId, outfitId, visualMode});
  if (dropped != _heldOutfits.end()) _heldOutfits.erase(dropped);
  const auto isHis = [&](const HeldOutfit& outfit) { return outfit.BundleId == bundleId; };
  if (std::none_of(_heldOutfits.begin(), _heldOutfits.end(), isHis)) UnloadCharacter(bundleId, true);
}

void CharacterSelectionSystem::UnloadCharacter(const std::string& bundleId, bool force) {
  if (!Holds(_bundlesToUnload, bundleId) || Holds(_bundlesBeingLoaded, bundleId)) return;
  const bool isInUse = bundleId == _selectedCharacterBundle || bundleId == _runOutfitBundle;
  const bool isForced = force && !isInUse;
  if (isForced) std::erase_if(_heldOutfits, [&](const HeldOutfit& outfit) { return outfit.BundleId == bundleId; });
  UnloadBundle(BundleOf(bundleId), isForced);
  std::erase(_bundlesToUnload, bundleId);
}

void CharacterSelectionSystem::Cleanup() {
  for (const std::string& bundleId : std::vector(_bundlesToUnload)) UnloadCharacter(bundleId, true);
  _bundlesToUnload.clear();
  _requests.Clear();
}

}  // namespace Tevo::Vaskor
