/*
 * Enters a part in its object's Rectangle while the part is enabled, and passes layout changes on
 * to that Rectangle.
 */
#include "platform/ui/layout/RectanglePart.h"

#include "platform/types/TypeBuilder.h"

namespace Platform {

void RectanglePart::Describe(TypeBuilder<RectanglePart>& type) { type.Base<Component>(); }

Rectangle& RectanglePart::Area() const {
  Rectangle* area = Rectangle::Of(Owner());
  return area ? *area : *Owner()->AddComponent<Rectangle>();
}

void RectanglePart::HandleEnable() {
  Area()._parts.push_back(this);
  MarkLayoutDirty();
}

void RectanglePart::HandleDisable() {
  // Looked up without Area(), which would add a new rectangle to an object that has none.
  Rectangle* area = Rectangle::Of(Owner());
  if (!area) return;
  std::erase(area->_parts, this);
  area->MarkLayoutDirty();
}

void RectanglePart::MarkLayoutDirty() {
  if (IsRunning()) Area().MarkLayoutDirty();
}

}  // namespace Platform
