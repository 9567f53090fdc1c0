#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"

namespace Tevo::Vaskor {

/// A ring of copies of one particle effect around the turning background.
class BackgroundCylinderParticles : public Component {
 public:
  static void Describe(TypeBuilder<BackgroundCylinderParticles>& type);

  /// In the x-y plane, anticlockwise from +x.
  static std::vector<Vector3> GetPointsAlongCircle(float radius, int numPoints);

  /// Adds a ring to what is there.
  void ShowParticles();
  /// Destroys all children, whoever has made them.
  void HideParticles();
  void SetSimulationSpeed(float speed);

 private:
  Handle<ParticleEffect> _particleTemplate;
  float _cylinderRadius = 1;
  int _particleClones = 1;

  std::vector<Handle<ParticleEffect>> _currentParticleSystems;
};

}  // namespace Tevo::Vaskor
