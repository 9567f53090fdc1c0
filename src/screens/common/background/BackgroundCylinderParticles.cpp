/*
 * Lays copies of one effect in a circle around its owner and takes them away again. The circle's
 * points are worked out first, then one copy is made at each, and its effect is remembered so that
 * a later speed change can reach it. A speed set before the ring is shown therefore has no effect
 * on it.
 */
#include "screens/common/background/BackgroundCylinderParticles.h"

#include <cmath>

#include "platform/objects/Instantiate.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void BackgroundCylinderParticles::Describe(TypeBuilder<BackgroundCylinderParticles>& type) {
  type.Base<Component>();
  type.Field("_particleTemplate", &BackgroundCylinderParticles::_particleTemplate, UI::Required());
  type.Field("_cylinderRadius", &BackgroundCylinderParticles::_cylinderRadius);
  type.Field("_particleClones", &BackgroundCylinderParticles::_particleClones);
}

std::vector<Vector3> BackgroundCylinderParticles::GetPointsAlongCircle(float radius, int numPoints) {
  constexpr float FullTurn = 6.2831855f;
  std::vector<Vector3> points;
  for (int index = 0; index < numPoints; ++index) {
    // The circle is split into equal steps, and the last point stops one step short of the first:
    // 4 points lie at 0, 90, 180 and 270 degrees. A count of 0 or less gives no points.
    const float angle = FullTurn / static_cast<float>(numPoints) * static_cast<float>(index);
    points.emplace_back(std::cos(angle) * radius, std::sin(angle) * radius, 0);
  }
  return points;
}

void BackgroundCylinderParticles::ShowParticles() {
  for (const Vector3& point : GetPointsAlongCircle(_cylinderRadius, _particleClones)) {
    SceneObject* copy = Instantiate(_particleTemplate->Owner(), Owner());
    copy->SetPosition(Owner()->Position() + point);
    _currentParticleSystems.emplace_back(copy->GetComponent<ParticleEffect>());
  }
}

void BackgroundCylinderParticles::HideParticles() {
  // The effects are forgotten before their objects go, so that a later speed change does not reach
  // destroyed ones.
  _currentParticleSystems.clear();
  const std::vector<Handle<SceneObject>> children = Owner()->ChildHandles();
  for (auto child = children.rbegin(); child != children.rend(); ++child) Destroy(*child);
}

void BackgroundCylinderParticles::SetSimulationSpeed(float speed) {
  for (const Handle<ParticleEffect>& effect : _currentParticleSystems) effect->SimulationSpeed = speed;
}

}  // namespace Tevo::Vaskor
