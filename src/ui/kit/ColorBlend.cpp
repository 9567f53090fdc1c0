/*
 * Mixes two colours by a share and gives the result to the graphic on the same object, when fields
 * change and when it is enabled.
 */
#include "ui/kit/ColorBlend.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Graphic.h"

namespace Tevo::Components::UI {

void ColorBlend::Describe(TypeBuilder<ColorBlend>& type) {
  type.Base<Component>();
  type.Field("_from", &ColorBlend::_from);
  type.Field("_to", &ColorBlend::_to);
  type.Field("_share", &ColorBlend::_share);
}

void ColorBlend::HandleFieldsChanged() {
  if (Graphic* graphic = GetComponent<Graphic>()) graphic->SetColor(Lerp(_from, _to, _share));
}

}  // namespace Tevo::Components::UI
