#pragma once

#include <vector>

#include "offers/shortfall/NotEnoughCoinsOrKeysSystem.h"
#include "screens/menus/shop/widgets/ShopWidget.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class EventChannelUserWarning;
class RewardedAdWatchingControl;
struct PurchaseEventData;

/// Says how many coins or keys are missing, and offers the packs that fit best. Whoever has opened it closes it;
/// where he cannot, it closes itself.
class NotEnoughCoinsOrKeysSlice : public UI::Slice {
 public:
  static constexpr int OfferCount = 3;

  static void Describe(TypeBuilder<NotEnoughCoinsOrKeysSlice>& type);

  /// Which packs to offer, as indices into their amounts, which rise: upward from the first that gives more than is
  /// needed, or from the largest, and then downward.
  static std::vector<int> ChoosePacks(const std::vector<int>& amounts, int amountNeeded, int places);

  void PrepareShow() override;
  void PrepareHide() override;

  void HandleCloseButtonClicked();

 private:
  using Slots = std::vector<std::shared_ptr<Meta::Data::ShopWidgetData>>;

  void HandleBackKey();
  void ShowAmountNeeded();
  int AmountOf(const Meta::Data::ShopWidgetData& pack) const;
  /// A slot stands once for each of its packs. `nullopt` when the layout is faulty.
  std::optional<Slots> CollectCandidates() const;
  void ShowRelevantWidgets(const Slots& candidates);
  /// False when no advert is left for today.
  bool TryOfferFreeCoins();
  void HandleTryPurchase(ShopWidget* widget);
  void HandlePurchaseResult(const PurchaseEventData& result);
  void HandleFreeCoinsWatched(const Meta::Data::RewardItemData& reward);

  Handle<SceneObject> _coinsHeaderIcon;
  Handle<SceneObject> _keysHeaderIcon;
  Handle<RewardedAdWatchingControl> _freeCoinsAdWathingControlTemplate;
  Handle<Label> _currencyTypeText;
  Handle<Label> _currencyNeededText;
  Handle<ShopWidgetCollection> _shopWidgetCollection;
  Handle<SceneObject> _layoutRoot;
  Handle<EventChannelUserWarning> _userWarningEvent;
  Handle<Common::EventChannel> _androidBackButtonEvent;
  Handle<Common::EventChannelBool> _updateThinkingOverlayEvent;

  std::shared_ptr<NotEnoughCoinsOrKeysStateInfo> _stateInfo;
  Handle<RewardedAdWatchingControl> _freeCoinsAdWathingControl;
  /// The caller hears once in a showing, and nothing is sold after that.
  bool _hasReported = false;
};

}  // namespace Tevo::Vaskor
