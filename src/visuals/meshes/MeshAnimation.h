#pragma once

#include <vector>

#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Steps through meshes at a random speed, once or for ever, whenever it is switched on.
class MeshAnimation : public Component {
 public:
  static constexpr float MIN_DURATION = 0.01f;

  static void Describe(TypeBuilder<MeshAnimation>& type);

  Task<> Animate(float delay);

 private:
  void HandleEnable() override;
  void HandleDisable() override { StopAllRoutines(); }

  Handle<MeshRenderer> _meshFilter;
  std::vector<Handle<Mesh>> _meshes;
  /// Seconds for one pass through all meshes.
  float _durationMin = MIN_DURATION;
  float _durationMax = MIN_DURATION;
  float _startDelay = 0;
  bool _looping = true;
  bool _randomStart = true;
  DesignerEvent<> _onEnded;
  /// Used when there is one for each mesh.
  std::vector<Handle<Material>> _materials;

  float _wait = 0;
  int _index = 0;
};

}  // namespace Tevo::Vaskor
