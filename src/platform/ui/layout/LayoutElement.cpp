/*
 * Registers the fields of the two parts and holds the step by which a fitter applies the joined
 * wish of its rectangle.
 */
#include "platform/ui/layout/LayoutElement.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Layout.h"

namespace Platform {

void LayoutElement::Describe(TypeBuilder<LayoutElement>& type) {
  type.Base<RectanglePart>();
  type.Field("_ignoresLayout", &LayoutElement::_ignoresLayout);
  type.Field("_minimum", &LayoutElement::_minimum);
  type.Field("_preferred", &LayoutElement::_preferred);
  type.Field("_flexible", &LayoutElement::_flexible);
  type.Field("_priority", &LayoutElement::_priority);
}

void SizeFitter::Describe(TypeBuilder<SizeFitter>& type) {
  type.Base<RectanglePart>();
  type.Field("_fitsWidth", &SizeFitter::_fitsWidth);
  type.Field("_fitsHeight", &SizeFitter::_fitsHeight);
}

// Layout runs this before the group on the same rectangle arranges its children, so the group
// already divides the fitted size. The anchors stay; only the size delta changes.
void SizeFitter::Arrange(int axis) {
  if (axis == 0 ? _fitsWidth : _fitsHeight) Area().SetSize(axis, Layout::WishOf(Area(), axis).Preferred);
}

}  // namespace Platform
