/*
 * Swaps the mesh of a renderer at even intervals in a routine that lives from enable to disable.
 * HandleEnable draws the speed, shows the first mesh and starts Animate, which does the later
 * swaps. Each enable draws the speed anew.
 */
#include "visuals/meshes/MeshAnimation.h"

#include "platform/maths/Random.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void MeshAnimation::Describe(TypeBuilder<MeshAnimation>& type) {
  type.Base<Component>();
  type.Field("_meshFilter", &MeshAnimation::_meshFilter);
  type.Field("_meshes", &MeshAnimation::_meshes);
  type.Field("_durationMin", &MeshAnimation::_durationMin);
  type.Field("_durationMax", &MeshAnimation::_durationMax);
  type.Field("_startDelay", &MeshAnimation::_startDelay);
  type.Field("_looping", &MeshAnimation::_looping);
  type.Field("_randomStart", &MeshAnimation::_randomStart);
  type.Field("_onEnded", &MeshAnimation::_onEnded);
  type.Field("_materials", &MeshAnimation::_materials);
}

void MeshAnimation::HandleEnable() {
  if (_meshes.empty()) return;
  const int count = static_cast<int>(_meshes.size());
  // The lower limit holds for the whole pass, not for one mesh: 0.5 seconds over 10 meshes wait
  // 0.05 each.
  _wait = std::max(MIN_DURATION, Random::Range(_durationMin, _durationMax)) / count;
  _index = _randomStart ? Random::Range(0, count) : 0;
  _meshFilter->SetSharedMesh(_meshes[_index]);
  StartRoutine(Animate(_startDelay));
}

Task<> MeshAnimation::Animate(float delay) {
  co_await Seconds(delay);
  const int count = static_cast<int>(_meshes.size());
  // Four meshes take three steps, so one pass shows each once from whichever index it began. When
  // looping the count never falls, and only HandleDisable ends the routine, without raising
  // _onEnded.
  for (int framesLeft = count - 1; framesLeft >= 1; framesLeft -= _looping ? 0 : 1) {
    _index = (_index + 1) % count;
    _meshFilter->SetSharedMesh(_meshes[_index]);
    if (_materials.size() == _meshes.size()) _meshFilter->SetSharedMaterial(_materials[_index]);
    co_await Seconds(_wait);
  }
  _onEnded.Raise();
}

}  // namespace Tevo::Vaskor
