/*
 * Declares the two product widgets that draw their goods as a figure and can tell whether the
 * player has them. Each overrides the base's build step to note the item it shows, and the base's
 * ownership question to look that item up.
 */
#pragma once

#include "meta/CompoundIds.h"
#include "screens/menus/shop/widgets/ProductShopWidget.h"

namespace Tevo::Vaskor {

class CharacterRenderImage;
class HoverboardRenderImage;

/// Sells an outfit, and shows its character.
class CharacterShopWidget : public ProductShopWidget {
 public:
  static void Describe(TypeBuilder<CharacterShopWidget>& type);

  void SetRenderElements(Camera* camera, SceneObject* modelRoot) override;

 protected:
  bool IsAlreadyOwned() const override;
  void BuildProduct() override;

 private:
  Handle<CharacterRenderImage> _characterRenderImage;

  // Set by BuildProduct; a build that yields the same value leaves the picture alone.
  CharacterOutfitIdentifier _currentCharacter = CharacterOutfitIdentifier::None;
};

/// Sells a board or one of its upgrades, and shows it.
class HoverboardShopWidget : public ProductShopWidget {
 public:
  static void Describe(TypeBuilder<HoverboardShopWidget>& type);

  void CleanupElement() override;
  void SetRenderElements(Camera* camera, SceneObject* modelRoot) override;

 protected:
  bool IsAlreadyOwned() const override;
  void BuildProduct() override;

 private:
  Handle<HoverboardRenderImage> _renderImage;

  // Set by each BuildProduct and read by IsAlreadyOwned, so it must be up to date before the
  // buttons are chosen.
  BoardUpgradeIdentifier _currentBoard = BoardUpgradeIdentifier::None;
};

}  // namespace Tevo::Vaskor
