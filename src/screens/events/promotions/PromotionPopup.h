#pragma once

#include "platform/text/DateTime.h"
#include "screens/events/promotions/PromotionsHelper.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

/// Base of the popups of promotions. Without its payload, a popup shows its template as it is.
class PromotionPopup : public UI::Slice {
 public:
  static void Describe(TypeBuilder<PromotionPopup>& type);

  void PrepareShow() override;
  /// Closes the popup when the promotion ends.
  void UpdateSlice() override;

 protected:
  /// Fills in all but the texts and the timer.
  virtual void ApplyStateInfo() = 0;
  virtual void SetTexts();

  const Meta::Data::PromotionDisplayData& Display() const { return *_stateInfo->PromotionDisplayData; }
  /// The display's call to action for this product becomes all that the button does.
  void BindCallToAction(UI::TevoButton& button, std::shared_ptr<Meta::Data::ProductData> product) const;
  /// Shows one of the two buttons: the one that leads to a character or board which the player has, or else the one
  /// that sells it.
  void OfferOrLeadTo(const std::shared_ptr<Meta::Data::ProductData>& product, UI::TevoButton& purchaseButton,
                     UI::TevoButton& viewButton) const;

  Handle<UITimeIndicator> _timeIndicator;
  // These may be missing.
  Handle<Label> _headlineText, _bodyText, _additionalText;

  /// Null without a payload.
  std::shared_ptr<ProductPromotionStateInfo> _stateInfo;

 private:
  DateTime _endTime;
  Handle<PurchaseFlowController> _purchaseFlowController;
  Handle<ViewConfigLibrary> _viewConfigLibrary;
  /// Only for popups that call OfferOrLeadTo.
  Handle<UI::ViewConfig> _charactersView, _boardsView;
  bool _debug = false;
};

}  // namespace Tevo::Vaskor
