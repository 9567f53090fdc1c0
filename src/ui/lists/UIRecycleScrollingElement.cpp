/*
 * Describes the two halves of a recycled list, the row and the slot that keeps its place, each as
 * a component with a required layout element of its own.
 */
#include "ui/lists/UIRecycleScrollingElement.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/LayoutElement.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Components::UI {

void UIRecycleScrollingElement::Describe(TypeBuilder<UIRecycleScrollingElement>& type) {
  type.Base<Component>();
  type.Field("_layoutElement", &UIRecycleScrollingElement::_layoutElement, Required());
}

void UIRecycleScrollingSlot::Describe(TypeBuilder<UIRecycleScrollingSlot>& type) {
  type.Base<Component>();
  type.Field("_layoutElement", &UIRecycleScrollingSlot::_layoutElement, Required());
}

}  // namespace Tevo::Components::UI
