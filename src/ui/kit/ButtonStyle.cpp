/*
 * Describes a button style as an asset with plates, caption colours and a sink depth, so that many
 * button faces can refer to the same one.
 */
#include "ui/kit/ButtonStyle.h"

#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::UI {

void ButtonStyle::Describe(TypeBuilder<ButtonStyle>& type) {
  type.Base<Asset>();
  type.Field("Plate", &ButtonStyle::Plate);
  type.Field("PressedPlate", &ButtonStyle::PressedPlate);
  type.Field("OffPlate", &ButtonStyle::OffPlate);
  type.Field("Caption", &ButtonStyle::Caption);
  type.Field("OffCaption", &ButtonStyle::OffCaption);
  type.Field("SinkDepth", &ButtonStyle::SinkDepth);
}

}  // namespace Tevo::Components::UI
