/*
 * Draws a function as a chain of lines and lists an object's ancestors as indented text.
 */
#include "world/DebugUtils.h"

#include "platform/objects/SceneObject.h"

namespace Tevo::Common::DebugUtils {

void DrawFunction(const std::function<Vector3(float)>& function, float first, float last, int segments,
                  const LineDrawFunc& drawLine) {
  // Dividing by one less than the count puts the last sample on `last`: 5 samples from 0 to 8 lie
  // 2 apart and give 4 lines.
  const auto sample = [&](int index) { return function(first + (last - first) * index / (segments - 1)); };
  for (int i = 1; i < segments; ++i) drawLine(sample(i - 1), sample(i));
}

std::string FormattedTransformHierarchyString(const SceneObject* object) {
  if (!object) return {};
  std::string indent;
  for (const SceneObject* above = object->Parent(); above; above = above->Parent()) indent += ' ';
  // The recursion writes the ancestors first.
  return FormattedTransformHierarchyString(object->Parent()) + indent + object->Name() + '\n';
}

}  // namespace Tevo::Common::DebugUtils
