#pragma once

#include "platform/ui/pointers/PointerEvent.h"

namespace Platform {

/// The nearest object, from `start` upward, with a running listener of this kind; null when there is none.
/// Whatever listens to a part of a drag takes all of it.
SceneObject* NearestListener(SceneObject* start, PointerEventKind kind);

/// Calls the running listeners of one object, which may be null. What they throw goes to the console.
void Deliver(const SceneObject* object, PointerEventKind kind, const PointerEvent& event);

/// Tells every drag listener on and above the object.
void AnnouncePossibleDrag(const SceneObject* object, const PointerEvent& event);
bool WantsEveryPixel(const SceneObject& object);

}  // namespace Platform
