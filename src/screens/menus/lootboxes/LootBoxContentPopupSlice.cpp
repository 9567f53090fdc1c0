/*
 * Shows one loot box: its name, its icon and a row for each line of its loot table. PrepareShow
 * takes the box from the navigation payload, clears the old rows and creates new ones from the
 * template, leaving the merging and sorting to LootTableVisualizationHelper.
 */
#include "screens/menus/lootboxes/LootBoxContentPopupSlice.h"

#include "offers/rewards/RewardStateInfos.h"
#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "screens/menus/lootboxes/VisualLootEntryWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

void LootBoxContentPopupSlice::Describe(TypeBuilder<LootBoxContentPopupSlice>& type) {
  type.Base<Slice>();
  type.Field("_content", &LootBoxContentPopupSlice::_content, UI::Required());
  type.Field("_lootTableEntryWidgetTemplate", &LootBoxContentPopupSlice::_lootTableEntryWidgetTemplate, UI::Required());
  type.Field("_lootBoxTypeText", &LootBoxContentPopupSlice::_lootBoxTypeText, UI::Required());
  type.Field("_uIItemVisualsSystem", &LootBoxContentPopupSlice::_uIItemVisualsSystem, UI::Required());
  type.Field("_boxImage", &LootBoxContentPopupSlice::_boxImage, UI::Required());
}

void LootBoxContentPopupSlice::PrepareShow() {
  Slice::PrepareShow();
  const auto stateInfo = NavigationContext()->TryGet<LootTableContentPopupStateInfo>();
  // Without a box in the payload, the popup is left exactly as it was.
  if (!stateInfo || !stateInfo->LootBoxData) return;
  const Meta::Data::LootBoxData& box = *stateInfo->LootBoxData;
  _lootBoxTypeText->SetText(Localization::Instance().GetString(box.Name));
  _boxImage->SetSprite(_uIItemVisualsSystem->GetLootBoxIcon(box.VisualId));

  // The rows are children of _content and outlast a showing, so they would pile up. They go before
  // the table is tested, so a box without one shows an empty list and not the rows of the box
  // before.
  for (const Handle<SceneObject>& earlier : _content->ChildHandles()) Destroy(earlier);
  if (!box.LootTable) return;
  for (const LootTableVisualEntry& entry : LootTableVisualizationHelper::GetLootTableVisualization(*box.LootTable))
    Instantiate(_lootTableEntryWidgetTemplate, _content)->Populate(entry);
}

}  // namespace Tevo::Vaskor
