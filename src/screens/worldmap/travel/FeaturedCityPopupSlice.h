#pragma once

#include "meta/CompoundIds.h"
#include "screens/worldmap/fwd.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

struct FeaturedCityStateInfo : UI::StateInfo {
  std::string cityId;
  /// Takes the place of going back when the player confirms.
  Action<> ButtonCallback;
};

/// Welcomes the player to the featured city, with the character and the token of the season.
class FeaturedCityPopupSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<FeaturedCityPopupSlice>& type);

  static constexpr const char* OkCommonString = "ok";
  static constexpr const char* WelcomeTo = "ui.seasonAndCityPopup.welcomeToCity";

  void PrepareShow() override;

  /// His bundle and outfit: the season's last character in his first outfit, or the fallback.
  CharacterOutfitIdentifier ResidentCharacter() const;

 private:
  void HandleWake() override;
  void ShowDescription(const std::string& cityId);
  void ShowHeaderImage(const Handle<CityIconConfiguration>& configuration);
  void ShowCharacter(const Handle<ICharacterOutfitConfig>& outfit);
  void HandleConfirm();

  Handle<MenuCharacter> _menuCharacter;
  CharacterOutfitIdentifier _fallbackCharacterBundle{"Dexlin", "default"};
  Handle<DescriptionTextPairContainer> _descriptionTextPairContainer;
  Handle<SceneObject> _descriptonsRoot;
  Handle<UI::TevoButton> _confirmButton;
  /// May be missing.
  Handle<Image> _headerImage;
  Handle<Label> _headerText, _confirmButtonText;
  Handle<CharacterSelectionSystem> _characterSelectionSystem;
  Handle<CityIconAssetSystem> _cityIconAssetSystem;
  Handle<SceneObject> _seasonHuntTokenHolder;
  Handle<SeasonHuntTokenLoader> _tokenLoader;

  Handle<SceneObject> _description;
  Action<> _buttonCallback;
};

}  // namespace Tevo::Vaskor
