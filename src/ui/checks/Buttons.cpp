/*
 * Tells from an object's enabled components whether it acts as a button, and gathers the graphics
 * that take hits for it, its own first and then those of each child's branch in turn.
 */
#include "ui/checks/Buttons.h"

#include "platform/ui/graphics/Graphic.h"
#include "platform/ui/pointers/PointerEvent.h"

namespace Tevo::Components::UI {

bool IsButton(const SceneObject& object) {
  return std::any_of(object.Components().begin(), object.Components().end(), [](const Component* component) {
    return component->IsEnabled() &&
           (dynamic_cast<const IPressListener*>(component) || dynamic_cast<const IClickListener*>(component));
  });
}

std::vector<const Graphic*> HitGraphicsOf(const SceneObject& button, Inactive inactive) {
  std::vector<const Graphic*> graphics;
  if (const Graphic* own = button.GetComponent<Graphic>(); own && own->TakesHits()) graphics.push_back(own);
  for (const SceneObject* child : button.Children()) {
    // Another button is left out with its whole branch, even an inactive one under
    // Inactive::Include, since its graphics serve that button.
    if (IsButton(*child) || (inactive == Inactive::Skip && !child->IsActiveSelf())) continue;
    for (const Graphic* below : HitGraphicsOf(*child, inactive)) graphics.push_back(below);
  }
  return graphics;
}

}  // namespace Tevo::Components::UI
