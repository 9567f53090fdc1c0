#pragma once

#include <optional>

#include "meta/data/RewardItemData.h"
#include "offers/fwd.h"
#include "offers/shortfall/NotEnoughOtherCurrecySystem.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class AdsButtonWidget;
class NotEnoughCoinsOrKeysSystem;
struct PurchaseEventData;

/// Sells single boards, headstarts or score boosters, or gives some for an advert; for tokens it sells their box.
/// It closes itself, and lets a paused run go on.
class NotEnoughOtherCurrencySlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<NotEnoughOtherCurrencySlice>& type);

  void PrepareShow() override;
  void PrepareHide() override;
  void Hide() override;

  /// For both buttons that have a price.
  void HandlePurchaseButtonClicked();
  void HandleCloseButtonClicked();

 private:
  void HandleBackKey();
  void SetUpBoost();
  void SetUpAdvert(const char* placement, std::string_view rewardId);
  void Sell(std::string_view productId, UI::TevoButton& button, Label& costText);
  void ShowAmountOf(CurrencyType currency);
  void HandlePurchaseResult(const PurchaseEventData& result);
  void HandleAdWatched();

  Handle<Label> _titleText, _youHaveText, _footerText, _tokenBoxCostText, _currencyCostButtonText, _adWatchButtonText;
  Handle<UI::TevoButton> _purchaseTokenBoxButton, _purchaseButton;
  Handle<AdsButtonWidget> _adWatchWidget;
  Handle<SceneObject> _regularWidget, _tokenBoxWidget;
  Handle<SceneObject> _hoverboardModel, _scoreBoosterModel, _headStartModel;
  Handle<NotEnoughCoinsOrKeysSystem> _notEnoughCoinsOrKeysSystem;
  Handle<RewardViewSystem> _rewardViewSystem;
  Handle<Common::EventChannel> _unpauseEvent;
  Handle<Common::BoolVariable> _pauseVariable;
  Handle<Common::EventChannel> _boostersOpenWindowEvent, _androidBackButtonEvent;

  std::shared_ptr<NotEnoughOtherCurrencyStateInfo> _stateInfo;
  std::shared_ptr<Meta::Data::ProductData> _buyableProduct;
  /// Of the advert.
  std::optional<Meta::Data::RewardItemData> _reward;
  CurrencyType _freeCurrencyWithAds = CurrencyType::None;
  bool _boughtCurrency = false;
  bool _isClosing = false;
};

}  // namespace Tevo::Vaskor
