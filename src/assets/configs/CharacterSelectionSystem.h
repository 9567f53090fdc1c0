#pragma once

#include "assets/configs/AssetBundleSubSystem.h"
#include "assets/configs/HeldConfigs.h"
#include "assets/configs/OutfitConfigs.h"
#include "meta/CompoundIds.h"

namespace Tevo::Vaskor {

/// Records the player's choice in the profile.
class ICharacterSelectionRecorder {
 public:
  virtual ~ICharacterSelectionRecorder() = default;
  virtual void SelectCharacter(const std::string& characterId, const std::string& outfitId) = 0;

  /// Until one is installed, choices are loaded but not recorded.
  static void Install(std::weak_ptr<ICharacterSelectionRecorder> recorder);
};

/// Loads the outfits of characters, keeps those of the selected one, and decides when their bundles are unloaded.
/// While the profile has no selection, the default character is the selected one. For a selection that cannot be loaded
/// that character's first outfit stands in, or else the default character; the profile keeps the player's choice.
class CharacterSelectionSystem : public AssetBundleSubSystem {
 public:
  static constexpr std::string_view MenuName = "CharacterSelectionSystem";
  static void Describe(TypeBuilder<CharacterSelectionSystem>& type);

  /// Loads the selected character's run outfit.
  void Initialize() { RequestSelectedCharacterForRun({}); }
  bool IsBusy() const { return !_requests.empty(); }

  void RequestSelectedCharacterForRun(OnSuccess<ICharacterOutfitConfig> success, Action<> error = {});
  void RequestSelectedCharacterIdles(OnSuccess<ICharacterOutfitIdleConfig> success, Action<> error = {});
  /// Callers of one outfit and mode share one load. A config that is no T is passed on as missing.
  template <class T>
  void RequestCharacterOutfit(const std::string& bundleId, const std::string& outfitId, OutfitVisualMode visualMode,
                              OnSuccess<T> success, Action<> error = {}) {
    RequestOutfit(
        bundleId, outfitId, visualMode, [success](const Handle<Asset>& config) { success(config.As<T>()); }, error);
  }

  /// The choice holds once its menu outfit has been loaded; nothing stands in for it. An empty outfit stands for the
  /// character's first.
  void SelectCharacter(const std::string& characterId, const std::string& outfitId);
  void SelectCharacter(const CharacterOutfitIdentifier& identifier);
  void SelectDefault() { SelectCharacter(_defaultCharacter, ""); }
  /// Loads the menu outfit of the character that the profile has selected.
  void RefreshSelectedCharacter(Action<> onRefreshed = {});

  /// Gives back what one request has received. The character is unloaded when none of his outfits is held any more.
  void DropOutfit(const std::string& bundleId, const std::string& outfitId, OutfitVisualMode visualMode);
  /// With all his outfits, but only when their loads have ended. The selected character's bundle is never forced out.
  void UnloadCharacter(const std::string& bundleId, bool force);
  /// Unloads every character whose loads have ended, and forgets the loads in flight, which still answer their callers.
  void Cleanup();

  const std::string& SelectedOutfitId() const { return _selectedOutfitId; }
  const std::string& SelectedCharacterBundle() const { return _selectedCharacterBundle; }
  const Handle<ICharacterOutfitMenuConfig>& SelectedMenuOutfit() const { return _selectedMenuOutfit; }
  const Handle<ICharacterOutfitConfig>& SelectedRunOutfit() const { return _selectedRunOutfit; }

 protected:
  void HandleEnable() override;

 private:
  using OutfitRequest = ConfigRequest<Asset>;

  struct LoadedOutfit {
    std::string BundleId;
    std::string OutfitId;
    OutfitVisualMode VisualMode;
  };

  CharacterOutfitIdentifier Selection() const;
  CharacterOutfitIdentifier DefaultChoice() const;
  /// The selected outfit, or else what stands in for it.
  void RequestSelected(const CharacterOutfitIdentifier& choice, OutfitVisualMode visualMode,
                       Action<LoadedOutfit, Handle<Asset>> success, Action<> error);
  std::optional<CharacterOutfitIdentifier> StandInFor(const CharacterOutfitIdentifier& choice) const;
  void RequestOutfit(const std::string& bundleId, const std::string& outfitId, OutfitVisualMode visualMode,
                     OnSuccess<Asset> success, Action<> error);
  void KeepMenuOutfit(const LoadedOutfit& outfit, const Handle<Asset>& config);
  void HandleLoadEnded(const std::string& bundleId, bool hasSucceeded);

  std::string _defaultCharacter = "Dexlin";
  RequestTable<Asset> _requests;
  std::vector<std::string> _bundlesToUnload;
  /// One entry for each load.
  std::vector<std::string> _bundlesBeingLoaded;

  HeldConfigs _heldOutfits;
  std::string _selectedOutfitId;
  std::string _selectedCharacterBundle;
  std::string _runOutfitBundle;
  Handle<ICharacterOutfitMenuConfig> _selectedMenuOutfit;
  Handle<ICharacterOutfitConfig> _selectedRunOutfit;
};

}  // namespace Tevo::Vaskor
