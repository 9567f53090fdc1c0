#pragma once

#include "platform/maths/Color.h"
#include "platform/objects/Asset.h"
#include "platform/rendering/fwd.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// The colours of a kind of button. Without plates it leaves the button's image alone.
class ButtonStyle : public Asset {
 public:
  static void Describe(TypeBuilder<ButtonStyle>& type);

  /// The resting plate stands in for one that is missing.
  Handle<Sprite> Plate, PressedPlate, OffPlate;
  Color Caption = Colors::White, OffCaption = Colors::Grey;
  /// How far the face goes down when it is pressed.
  float SinkDepth = 6;
};

}  // namespace Tevo::Components::UI
