/*
 * Places the children of a scene object in a row, ordered by name. LayoutChildren sorts them, then
 * walks the list with a running offset that grows by a fixed step or by the exit offset a chunk
 * reports.
 */
#include "runner/tools/AutoLayoutChildren.h"

#include <algorithm>

#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore {

void AutoLayoutChildren::Describe(TypeBuilder<AutoLayoutChildren>& type) {
  type.Base<Component>();
  type.Field("_direction", &AutoLayoutChildren::_direction);
  type.Field("_spacing", &AutoLayoutChildren::_spacing);
  type.Field("BackToBack", &AutoLayoutChildren::BackToBack);
  type.Operation("LayoutChildren", &AutoLayoutChildren::LayoutChildren);
}

AutoLayoutChildren* AutoLayoutChildren::GetAutoLayoutRoot() {
  auto* existing = FindFirstComponent<AutoLayoutChildren>();
  return existing ? existing : SceneObject::Create("_layout")->AddComponent<AutoLayoutChildren>();
}

void AutoLayoutChildren::LayoutChildren() {
  std::vector<Handle<SceneObject>> children = Owner()->ChildHandles();
  // Names compare as text, so "chunk10" comes before "chunk2"; children of equal name keep their
  // order.
  std::stable_sort(children.begin(), children.end(),
                   [](const auto& a, const auto& b) { return a->Name() < b->Name(); });

  Vector3 offset;
  for (int index = 0; SceneObject * child : children) {
    child->SetSiblingIndex(index++);
    child->SetLocalPosition(offset);
    if (!BackToBack) {
      // With the default direction and spacing, neighbours end up 200 apart along x.
      offset += _direction * _spacing;
    } else if (const auto* chunk = child->GetComponent<IBackToBack>()) {
      // A child without IBackToBack adds nothing, so the next one shares its position.
      offset += chunk->ExitOffset();
    }
  }
}

}  // namespace Tevo::RunnerCore
