#pragma once

#include "offers/fwd.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class VisualLootEntryWidget;

/// Lists what a box can hold. Its payload is a `LootTableContentPopupStateInfo`.
class LootBoxContentPopupSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<LootBoxContentPopupSlice>& type);

  void PrepareShow() override;

 private:
  Handle<SceneObject> _content;
  Handle<VisualLootEntryWidget> _lootTableEntryWidgetTemplate;
  Handle<Label> _lootBoxTypeText;
  Handle<UIItemVisualsSystem> _uIItemVisualsSystem;
  Handle<Image> _boxImage;
};

}  // namespace Tevo::Vaskor
