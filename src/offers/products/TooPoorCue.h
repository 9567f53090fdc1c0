#pragma once

#include "offers/fwd.h"
#include "ui/kit/ButtonFace.h"

namespace Tevo::Vaskor {

/// Gives a button another style while the player cannot pay its price. It stays usable: a press says what is missing.
class TooPoorCue : public Component {
 public:
  static void Describe(TypeBuilder<TooPoorCue>& type);

 private:
  void HandleLateFrame() override;

  Handle<PriceDisplay> _priceDisplay;
  Handle<UI::ButtonFace> _button;
  Handle<UI::ButtonStyle> _tooPoorStyle;

  /// The button's own style while the other one is shown.
  Handle<UI::ButtonStyle> _affordableStyle;
};

}  // namespace Tevo::Vaskor
