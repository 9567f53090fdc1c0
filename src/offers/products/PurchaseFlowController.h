#pragma once

#include "controllers/shop/PurchaseEventData.h"
#include "offers/fwd.h"
#include "offers/rewards/RewardViewSystem.h"
#include "platform/events/Action.h"
#include "platform/objects/Component.h"
#include "ui/panels/ThinkingOverlay.h"

namespace Tevo::Vaskor {

class NotEnoughCoinsOrKeysSystem;

/// One purchase from a menu: blocks the screen, buys, and then presents what was bought or offers what is missing.
/// A panel that sells has the template "PurchaseFlow" among its children.
class PurchaseFlowController : public Component {
 public:
  static void Describe(TypeBuilder<PurchaseFlowController>& type);

  /// The action may be empty.
  void DoPurchase(std::shared_ptr<Meta::Data::ProductData> productData, Action<> onPurchaseSucceeded);

  // For a screen that asks a controller itself.
  void StartPurchaseFlow();
  void EndPurchaseFlow(const PurchaseEventData& purchaseEventData, Action<> onPurchaseSucceeded);
  void HideOverlay();

 protected:
  void ReleaseOnDestroy() override { HideOverlay(); }

 private:
  /// Its online save may still run when the timeout has uncovered the screen and the next purchase has begun.
  struct Purchase {
    int Number = 0;
    PurchaseEventData Result;
    Action<> OnSucceeded;
  };

  void HandleFrame() override;
  void ConcludePurchaseSuccessfully(const Purchase& purchase, bool showsRewards);

  Handle<Common::EventChannelBool> _updateThinkingOverlay;
  Handle<RewardViewSystem> _rewardViewSystem;
  Handle<NotEnoughCoinsOrKeysSystem> _notEnoughCoinsOrKeysSystem;
  RewardPlacement _rewardPlacement = RewardPlacement::Store;
  bool _saveOnlineAfterPurchase = false;
  /// In seconds of game time.
  float _thinkingOverlayTimeout = 60;

  int _latestPurchaseNumber = 0;
  ThinkingOverlay::Hold _busy;
  float _thinkingOverlayTimer = 0;
};

}  // namespace Tevo::Vaskor
