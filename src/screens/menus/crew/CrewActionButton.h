#pragma once

#include <memory>
#include <string_view>

#include "meta/data/ProductData.h"
#include "meta/data/RewardItemData.h"
#include "platform/maths/Color.h"
#include "platform/objects/Handle.h"
#include "platform/ui/fwd.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class BreadcrumbNotificationNode;
class PriceDisplay;
class PurchaseFlowController;

/// What the action buttons of characters and boards have in common.
class CrewActionButton {
 public:
  static void Describe(TypeBuilder<CrewActionButton>& type);

  BreadcrumbNotificationNode& ButtonNotificationNode() const;

 protected:
  /// Without a product it shows no price.
  static void ShowPrice(PriceDisplay& display, const std::shared_ptr<Meta::Data::ProductData>& product);
  void ShowPurchasePrice(const std::shared_ptr<Meta::Data::ProductData>& product) const;
  /// Says what must be unlocked first.
  void ShowLockedText(std::string_view key, std::string_view name) const;
  /// Opens the season's track at the first reward that gives this character or board. Without a view it does nothing.
  void OpenSeasonHunt(Meta::Data::RewardType type, std::string_view id) const;

  Handle<PurchaseFlowController> _purchaseFlowController;

 private:
  Handle<PriceDisplay> _purchaseButtonPrice;
  Handle<BreadcrumbNotificationNode> _purchaseButtonNotification;
  Handle<UI::ViewConfig> _seasonHuntView;
  Handle<Label> _lockedText;
  /// The colour of the name in the locked text.
  Color _nextUnlockableColor{0, 0, 0, 1};
};

}  // namespace Tevo::Vaskor
