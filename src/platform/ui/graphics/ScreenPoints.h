#pragma once

#include <optional>

#include "platform/maths/Vector.h"
#include "platform/rendering/fwd.h"
#include "platform/ui/fwd.h"

// Between the screen and the interface. Without a camera the world is the screen, as it is for an overlay canvas.
namespace Platform {

Vector2 WorldToScreen(const Vector3& worldPoint, const Camera* camera);

/// Where a point of the screen lies in the object's own x and y; nothing when that plane is not in sight there.
std::optional<Vector2> ScreenToLocal(const SceneObject& object, Vector2 screenPoint, const Camera* camera);

bool ContainsScreenPoint(const Rectangle& rectangle, Vector2 screenPoint, const Camera* camera);

}  // namespace Platform
