/*
 * Turns the main item of a slot's product into a picture and an ownership answer, for outfits and
 * for boards. The base refresh calls BuildProduct, which decodes the item's ID and keeps it, and
 * then asks IsAlreadyOwned about that kept ID to choose between the buttons and the owned mark.
 */
#include "screens/menus/shop/widgets/FigureShopWidgets.h"

#include "controllers/Hub.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "platform/types/TypeBuilder.h"
#include "run/boards/HoverboardRenderImage.h"
#include "screens/common/figures/CharacterRenderImage.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void CharacterShopWidget::Describe(TypeBuilder<CharacterShopWidget>& type) {
  type.Base<ProductShopWidget>();
  type.Field("_characterRenderImage", &CharacterShopWidget::_characterRenderImage, UI::Required());
}

void CharacterShopWidget::SetRenderElements(Camera* camera, SceneObject* modelRoot) {
  // A null camera is not passed on, so the picture keeps the elements it has; a null model root
  // beside a valid camera does go through.
  if (camera) _characterRenderImage->SetRenderElements(camera, modelRoot);
}

bool CharacterShopWidget::IsAlreadyOwned() const { return Hub::Characters().IsOwned(_currentCharacter); }

void CharacterShopWidget::BuildProduct() {
  ProductShopWidget::BuildProduct();
  const auto outfit = CharacterOutfitIdentifier::FromID(ProductData->GetMainItemId());
  // A refresh that brings the same outfit stops here and does not show the figure again; the base
  // part above has still run.
  if (outfit == _currentCharacter) return;
  _currentCharacter = outfit;
  _characterRenderImage->ShowCharacter(outfit, OutfitVisualMode::Menu, true);
}

void HoverboardShopWidget::Describe(TypeBuilder<HoverboardShopWidget>& type) {
  type.Base<ProductShopWidget>();
  type.Field("_renderImage", &HoverboardShopWidget::_renderImage, UI::Required());
}

void HoverboardShopWidget::CleanupElement() {
  ProductShopWidget::CleanupElement();
  _renderImage->Cleanup();
}

void HoverboardShopWidget::SetRenderElements(Camera* camera, SceneObject* modelRoot) {
  if (camera) _renderImage->SetRenderElements(camera, modelRoot);
}

bool HoverboardShopWidget::IsAlreadyOwned() const { return Hub::Boards().IsOwned(_currentBoard); }

void HoverboardShopWidget::BuildProduct() {
  ProductShopWidget::BuildProduct();
  // Unlike the outfit, the board is shown on every build: CleanupElement cleans the picture but
  // leaves _currentBoard, so an equal ID does not prove that the picture still stands.
  _currentBoard = BoardUpgradeIdentifier::FromID(ProductData->GetMainItemId());
  _renderImage->ShowBoard(_currentBoard);
}

}  // namespace Tevo::Vaskor
