#pragma once

#include <optional>

#include "platform/objects/Component.h"
#include "platform/text/DateTime.h"
#include "screens/events/promotions/PromotionsHelper.h"

namespace Tevo::Vaskor {

/// A running promotion as a tile of the home screen. One with a timer hides itself when its time is up.
class PromotionMenuButton : public Component {
 public:
  static void Describe(TypeBuilder<PromotionMenuButton>& type);

  void SetData(const Meta::Data::PromotionDisplayData& display, const PromotionsHelper::Promotion& promotion);

 private:
  void HandleFrame() override;

  Handle<UI::TevoButton> _button;
  Handle<UITimeIndicator> _timeIndicator;
  Handle<Image> _backgroundImage;
  Handle<Image> _iconImage;
  Handle<UIItemVisualsSystem> _itemVisualsSystem;
  Handle<ViewConfigLibrary> _viewConfigLibrary;
  Handle<PurchaseFlowController> _purchaseFlowController;
  bool _debug = false;

  /// Only with a timer.
  std::optional<DateTime> _endTime;
};

}  // namespace Tevo::Vaskor
