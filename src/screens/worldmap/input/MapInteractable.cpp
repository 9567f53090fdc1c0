/*
 * Registers the tappable types and lets a collider lead to the interactable it stands for, so a
 * ray hit can be turned into a click.
 */
#include "screens/worldmap/input/MapInteractable.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void MapInteractable::Describe(TypeBuilder<MapInteractable>& type) { type.Base<Component>(); }

void MapClickCatcher::Describe(TypeBuilder<MapClickCatcher>& type) { type.Base<MapInteractable>(); }

void MapInteractableCollider::Describe(TypeBuilder<MapInteractableCollider>& type) {
  type.Base<Component>();
  type.Field("_parentInteractable", &MapInteractableCollider::_parentInteractable);
}

Handle<MapInteractable> MapInteractableCollider::GetInteractable() const {
  // An unassigned link is logged and then returned empty, so the caller has to test the result.
  if (!_parentInteractable)
    Console::Write(MessageType::Info, "Attempted interaction with this, but bo interactable has been assigned.",
                   Owner());
  return _parentInteractable;
}

}  // namespace Tevo::Vaskor
