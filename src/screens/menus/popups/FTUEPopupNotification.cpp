/*
 * Ties the visibility of its object to whether the popup item is due, asking when enabled and
 * again after opening the popup.
 */
#include "screens/menus/popups/FTUEPopupNotification.h"

#include "platform/types/TypeBuilder.h"
#include "screens/menus/popups/FTUEPopupItem.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void FTUEPopupNotification::Describe(TypeBuilder<FTUEPopupNotification>& type) {
  type.Base<Component>();
  type.Field("_ftuePopupItem", &FTUEPopupNotification::_ftuePopupItem, UI::Required());
  type.Operation("ShowView", &FTUEPopupNotification::ShowView);
}

void FTUEPopupNotification::HandleEnable() { Owner()->SetActive(_ftuePopupItem->ShouldShow()); }

void FTUEPopupNotification::ShowView() {
  _ftuePopupItem->ShowPopup();
  // `ShowPopup` may just have marked the item as seen, which ends an item that is shown once.
  Owner()->SetActive(_ftuePopupItem->ShouldShow());
}

}  // namespace Tevo::Vaskor
