/*
 * Registers the controller, the two slices and the entry widget of the lootbox screens in one
 * call, so the caller needs none of their headers.
 */
#include "screens/menus/lootboxes/LootboxTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/menus/lootboxes/LootBoxContentPopupSlice.h"
#include "screens/menus/lootboxes/MenuLootboxController.h"
#include "screens/menus/lootboxes/OpenLootboxSlice.h"
#include "screens/menus/lootboxes/VisualLootEntryWidget.h"

namespace Tevo::Vaskor {

void RegisterLootboxTypes() {
  RegisterAll<MenuLootboxController, OpenLootboxSlice, VisualLootEntryWidget, LootBoxContentPopupSlice>();
}

}  // namespace Tevo::Vaskor
