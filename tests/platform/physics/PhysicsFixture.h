/*
 * Gives the physics tests a common set of layers, matchers for vectors and builders for colliders.
 * The builders share one path: create the object, set layer and position, add the component, then
 * shape it.
 */
#pragma once

#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "harness/GameLayers.h"
#include "platform/maths/Rotation.h"
#include "platform/physics/CapsuleMover.h"
#include "platform/physics/Queries.h"

namespace Platform {

// The tolerance comes first, and the actual coordinates are written out so that a failure shows
// them.
MATCHER_P2(IsWithin, tolerance, expected, "") {
  *result_listener << "(" << arg.x << ", " << arg.y << ", " << arg.z << ")";
  return glm::distance(arg, expected) <= tolerance;
}
inline auto IsAt(float x, float y, float z, float tolerance = 1e-3f) { return IsWithin(tolerance, Vector3(x, y, z)); }

class PhysicsTest : public Harness::EngineTest {
 protected:
  PhysicsTest() { Harness::UseGameLayers(); }

  static LayerMask Mask(std::string_view layer) { return MaskOfLayer(LayerTable::IndexOf(layer)); }

  template <class T>
  static T* Place(const char* layer, Vector3 position, std::string name = {}) {
    SceneObject* object = SceneObject::Create(std::move(name));
    object->SetLayer(LayerTable::IndexOf(layer));
    object->SetPosition(position);
    // Added last, so the component starts out in its final layer and place.
    return object->AddComponent<T>();
  }

  static BoxCollider* Box(Vector3 center, Vector3 size, Vector3 degrees = {}, const char* layer = "Environment") {
    auto* box = Place<BoxCollider>(layer, center);
    box->SetSize(size);
    box->Owner()->SetRotation(FromEuler(degrees));
    return box;
  }

  /// 11 high and 4.4 wide, with its lowest point one skin above `feet`.
  static CapsuleMover* Walker(Vector3 feet) {
    auto* mover = Place<CapsuleMover>("Character", feet + Vector3(0, 0.2f, 0), "walker");
    mover->SkinWidth = 0.2f;
    mover->SetHeight(11);
    mover->SetRadius(2.2f);
    // Half the height, which puts the capsule's lowest point exactly at the object's position.
    mover->SetCenter({0, 5.5f, 0});
    return mover;
  }
};

}  // namespace Platform
