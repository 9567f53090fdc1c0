#pragma once

#include "assets/configs/OutfitConfigs.h"
#include "assets/fwd.h"
#include "meta/CompoundIds.h"
#include "screens/events/promotions/PromotionPopup.h"

namespace Tevo::Vaskor {

class CharacterGraphics;

/// A character in the promoted outfit: for sale, or with the way to him once he is bought.
class SingleCharacterPromotionPopup : public PromotionPopup {
 public:
  static void Describe(TypeBuilder<SingleCharacterPromotionPopup>& type);

  void PrepareShow() override;

 protected:
  void ApplyStateInfo() override;

 private:
  void ShowCharacter();
  void HandleOutfitLoaded(const Handle<ICharacterOutfitConfig>& outfit);
  void RefreshButtons(const CharacterOutfitIdentifier& character);

  Handle<UI::TevoButton> _purchaseButton, _viewButton;
  Handle<CharacterSelectionSystem> _characterSystem;
  Handle<UI::RenderImage> _renderImage;
  Handle<CharacterGraphics> _characterModel;
  Handle<SceneObject> _thinkingOverlay;

  std::shared_ptr<Meta::Data::ProductData> _product;
  CharacterOutfitIdentifier _character = CharacterOutfitIdentifier::None;
};

}  // namespace Tevo::Vaskor
