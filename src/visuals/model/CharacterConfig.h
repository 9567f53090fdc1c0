#pragma once

#include <memory>
#include <vector>

#include "visuals/model/OutfitBaseConfig.h"

namespace Tevo::Vaskor {

/// What an outfit has for the menus only.
struct CharacterOutfitMenu {
  static void Describe(TypeBuilder<CharacterOutfitMenu>& type);

  CharacterOutfitVisuals MenuOverrides;
  CharacterOutfitVisuals IdleOverrides;
  /// Missing ones leave the model its own controller.
  Handle<AnimatorController> IdleAnimator;
  Handle<AnimatorController> PoseAnimator;
  int AnimatorIndexParameter = 0;
  Handle<SceneObject> Props;
  Color IconForeground{0, 0, 0, 1};
  Color IconBackground{0, 0, 0, 1};
  std::string HighscoreAnimationOverrideTrigger;
};

/// An outfit as it is authored, and the config of each visual mode that is made from it.
struct CharacterOutfit : ICharacterOutfitIdleConfig, ICharacterOutfitMenuConfig {
  static void Describe(TypeBuilder<CharacterOutfit>& type);

  /// As in a menu.
  void ApplyToCharacter(ICharacterGraphics& graphics, bool usePoseAnimator) override;
  void ApplyToCharacter(ICharacterGraphics& graphics, OutfitVisualMode visualMode, bool usePoseAnimator);
  Color IconForeground() const override { return MenuConfig.IconForeground; }
  Color IconBackground() const override { return MenuConfig.IconBackground; }
  std::string HighscoreAnimationOverrideTrigger() const override {
    return MenuConfig.HighscoreAnimationOverrideTrigger;
  }

  /// Null for a mode that has none.
  OutfitBaseConfig* ConfigFor(OutfitVisualMode visualMode) const;

  std::string OutfitId;
  Handle<OutfitBaseConfig> Run;
  Handle<OutfitIdleConfig> Idle;
  Handle<OutfitMenuConfig> Menu;
  Handle<OutfitMenuConfig> Thumbnail;
  CharacterOutfitVisuals Visuals;
  Handle<CharacterEyesConfig> EyeConfig;
  CharacterOutfitMenu MenuConfig;
};

/// All outfits of a character. When it is loaded it imports each into its four configs, which content need not name:
/// they are the assets "<CharacterId>_<OutfitId>_<mode>".
class CharacterConfig : public Asset {
 public:
  static void Describe(TypeBuilder<CharacterConfig>& type);

  /// The first outfit stands in for an unknown id; null only without outfits.
  std::shared_ptr<CharacterOutfit> GetOutfit(std::string_view id) const;
  template <class T>
  std::shared_ptr<T> GetOutfitConfig(std::string_view id) const {
    return std::dynamic_pointer_cast<T>(GetOutfit(id));
  }

  std::string CharacterId;
  std::vector<std::shared_ptr<CharacterOutfit>> Outfits;

 protected:
  void HandleLoad() override;
};

}  // namespace Tevo::Vaskor
