#pragma once

#include <functional>
#include <string>

#include "platform/fwd.h"
#include "platform/maths/Vector.h"

namespace Tevo::Common::DebugUtils {

using LineDrawFunc = std::function<void(Vector3 from, Vector3 to)>;

/// Joins `segments` evenly spaced samples of `function` by lines.
void DrawFunction(const std::function<Vector3(float)>& function, float first, float last, int segments,
                  const LineDrawFunc& drawLine);

/// The names from the root down to `object`, one a line, each indented by its depth. Empty for null.
std::string FormattedTransformHierarchyString(const SceneObject* object);

}  // namespace Tevo::Common::DebugUtils
