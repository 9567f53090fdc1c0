/*
 * Holds an outfit, its id and the callback for a choice. SetData supplies all three and has to run
 * before the first click, which hands the widget itself to the callback so that the receiver can
 * read the id and outfit.
 */
#pragma once

#include "assets/configs/OutfitConfigs.h"
#include "platform/events/Action.h"
#include "screens/menus/crew/VariantButtonWidget.h"

namespace Tevo::Vaskor {

/// A disc in the two colours of an outfit.
class OutfitButtonWidget : public VariantButtonWidget {
 public:
  static void Describe(TypeBuilder<OutfitButtonWidget>& type);

  const std::string& OutfitID() const { return _outfitId; }
  const Handle<ICharacterOutfitIdleConfig>& Outfit() const { return _outfit; }

  void SetData(std::string outfitId, Handle<ICharacterOutfitIdleConfig> outfit, bool isLocked,
               Action<OutfitButtonWidget*> selectedCallback);
  void OnOutfitSelected() { _selectedCallback(this); }

 private:
  std::string _outfitId;
  Handle<ICharacterOutfitIdleConfig> _outfit;
  Action<OutfitButtonWidget*> _selectedCallback;
};

}  // namespace Tevo::Vaskor
