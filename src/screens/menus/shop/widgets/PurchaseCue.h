#pragma once

#include <optional>

#include "core/channels/Subscriptions.h"
#include "offers/fwd.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

struct ProductAcquiredEventData;

/// Lets content answer a purchase with a sound or a move, on screens that show no reward for it.
class PurchaseCue : public Component {
 public:
  static void Describe(TypeBuilder<PurchaseCue>& type);

 private:
  void HandleEnable() override;
  void HandleDisable() override { _whileEnabled.reset(); }
  void HandleProductAcquired(const ProductAcquiredEventData& purchase);

  /// Only this widget's product counts; any when it is missing.
  Handle<ProductWidget> _productWidget;
  DesignerEvent<> _onPurchased;
  std::optional<Common::Subscriptions> _whileEnabled;
};

}  // namespace Tevo::Vaskor
