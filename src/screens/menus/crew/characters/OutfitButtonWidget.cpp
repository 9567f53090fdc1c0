/*
 * Turns an outfit config into a selectable disc: its two icon colours and its lock state are
 * applied in one call, and the callback kept there is fired later through the bound operation.
 */
#include "screens/menus/crew/characters/OutfitButtonWidget.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"

namespace Tevo::Vaskor {

void OutfitButtonWidget::Describe(TypeBuilder<OutfitButtonWidget>& type) {
  type.Base<VariantButtonWidget>();
  type.Operation("OnOutfitSelected", &OutfitButtonWidget::OnOutfitSelected);
}

void OutfitButtonWidget::SetData(std::string outfitId, Handle<ICharacterOutfitIdleConfig> outfit, bool isLocked,
                                 Action<OutfitButtonWidget*> selectedCallback) {
  _outfitId = std::move(outfitId);
  _outfit = outfit;
  _selectedCallback = std::move(selectedCallback);
  // Both colours are read through the handle, so callers must pass an outfit that is present.
  _iconBackground->SetColor(outfit->IconBackground());
  _iconForeground->SetColor(outfit->IconForeground());
  SetLocked(isLocked);
  SetSelectionState(false);
}

}  // namespace Tevo::Vaskor
