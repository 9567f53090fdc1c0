/*
 * Hands the globe to the boats on waking and then steps them frame by frame, in list order.
 */
#include "screens/worldmap/globe/BoatManager.h"

#include "platform/physics/Collider.h"
#include "platform/types/TypeBuilder.h"
#include "screens/worldmap/globe/BoatMotion.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void BoatManager::Describe(TypeBuilder<BoatManager>& type) {
  type.Base<Component>();
  type.Field("_globeCollider", &BoatManager::_globeCollider, UI::Required());
  type.Field("_globePivotTransform", &BoatManager::_globePivotTransform, UI::Required());
  type.Field("_boats", &BoatManager::_boats);
}

void BoatManager::HandleWake() {
  // Has to come before the first step, which dereferences the pivot and the collider stored here.
  // With no boats in the list, both loops do nothing.
  for (const Handle<BoatMotion>& boat : _boats) boat->Initialize(_globePivotTransform, _globeCollider);
}

void BoatManager::HandleFrame() {
  for (const Handle<BoatMotion>& boat : _boats) boat->UpdatePosition();
}

}  // namespace Tevo::Vaskor
