#pragma once

#include "offers/fwd.h"
#include "platform/objects/Component.h"
#include "platform/ui/fwd.h"
#include "screens/menus/lootboxes/LootTableVisualizationHelper.h"

namespace Tevo::Vaskor {

/// One prize of a box, with its amounts and its chance.
class VisualLootEntryWidget : public Component {
 public:
  static void Describe(TypeBuilder<VisualLootEntryWidget>& type);

  void Populate(const LootTableVisualEntry& entry);
  /// An entry that has no picture leaves the one that is there.
  void SetImage(const LootTableVisualEntry& entry);

 private:
  Handle<Label> _nameText, _amountText, _chanceText;
  Handle<Image> _entryImage;
  Handle<UIItemVisualsSystem> _uIItemVisualsSystem;
};

}  // namespace Tevo::Vaskor
