/*
 * One call registers scene objects, components, assets and the base of designer events with the
 * type system.
 */
#include "platform/objects/ObjectTypes.h"

#include "platform/events/DesignerEvent.h"
#include "platform/objects/Asset.h"
#include "platform/objects/Component.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void RegisterObjectTypes() { RegisterAll<SceneObject, Component, Asset, DesignerEventBase>(); }

}  // namespace Platform
