#include "platform/objects/ObjectTypes.h"

#include "platform/events/DesignerEvent.h"
#include "platform/objects/Asset.h"
#include "platform/objects/Component.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

namespace {

template <class V>
void RegisterVector(const char* name) {
  Register<V>([name](TypeBuilder<V>& type) {
    type.Name(name);
    type.CopiedWhole();
    type.Field("x", &V::x);
    type.Field("y", &V::y);
    if constexpr (V::length() > 2) type.Field("z", &V::z);
    if constexpr (V::length() > 3) type.Field("w", &V::w);
  });
}

}  // namespace

void RegisterObjectTypes() {
  RegisterVector<Vector2>("Platform.Vector2");
  RegisterVector<Vector3>("Platform.Vector3");
  RegisterVector<Vector4>("Platform.Vector4");
  RegisterVector<Quaternion>("Platform.Quaternion");
  RegisterAll<SceneObject, Component, Asset, DesignerEventBase>();
}

}  // namespace Platform
