/*
 * Wakes by turning each closed loop of coordinates into a ring of capsule colliders at sea level,
 * each a child of this object and on its layer.
 */
#include "screens/worldmap/globe/SeaFence.h"

#include "art/globe/EarthMesh.h"
#include "platform/maths/Rotation.h"
#include "platform/physics/Colliders.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void SeaFence::Describe(TypeBuilder<SeaFence>& type) {
  type.Base<Component>();
  type.Field("_loops", &SeaFence::_loops);
}

void SeaFence::HandleWake() {
  // The remainder joins the last point to the first: in a loop of 4, point 3 runs to point 0.
  for (const std::vector<Vector2>& loop : _loops)
    for (std::size_t point = 0; point < loop.size(); ++point)
      AddCapsule(Art::OnGlobe(loop[point]) * Art::SeaRadius,
                 Art::OnGlobe(loop[(point + 1) % loop.size()]) * Art::SeaRadius);
}

void SeaFence::AddCapsule(Vector3 from, Vector3 to) {
  constexpr float Thickness = .3f;  // In world units.
  SceneObject& piece = *SceneObject::Create("Coast", Owner());
  piece.SetLayer(Owner()->Layer());
  piece.SetLocalPosition((from + to) / 2.f);
  piece.SetLocalRotation(FromToRotation(Axis::Up, to - from));
  piece.AddComponent<CapsuleCollider>([&](CapsuleCollider& capsule) {
    capsule.SetRadius(Thickness / 2);
    // The height adds a cap radius at both ends, so ends 2 units apart give 2.3.
    capsule.SetHeight(glm::distance(from, to) + Thickness);
  });
}

}  // namespace Tevo::Vaskor
