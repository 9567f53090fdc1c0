#pragma once

#include "offers/fwd.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "ui/kit/ButtonFace.h"

namespace Tevo::Vaskor {

struct ProductAcquiredEventData;

/// Lets content answer a purchase with a sound or a move, on screens that show no reward for it.
class PurchaseCue : public Component {
 public:
  static void Describe(TypeBuilder<PurchaseCue>& type);

 private:
  void HandleEnable() override;
  void HandleDisable() override;
  void HandleProductAcquired(const ProductAcquiredEventData& purchase);

  /// Only this widget's product counts; any when it is missing.
  Handle<ProductWidget> _productWidget;
  DesignerEvent<> _onPurchased;
};

/// Tells a price that the player cannot pay from one that he can. The button stays usable.
class TooPoorCue : public Component {
 public:
  static void Describe(TypeBuilder<TooPoorCue>& type);

 private:
  void HandleLateFrame() override;

  Handle<ProductWidget> _productWidget;
  Handle<UI::ButtonFace> _button;
  Handle<UI::ButtonStyle> _affordableStyle;
  Handle<UI::ButtonStyle> _tooPoorStyle;
};

}  // namespace Tevo::Vaskor
