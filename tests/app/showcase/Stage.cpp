/*
 * Sets sky and fog, shows one member of a cast and turns an object around. Enabling applies the
 * settings and shows the current character; each frame then advances one clock that feeds both a
 * shader value and the rotation, so the two keep step.
 */
#include "app/showcase/Stage.h"

#include "platform/animation/Animator.h"
#include "platform/loop/Time.h"
#include "platform/maths/Rotation.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/rendering/SkinnedMeshRenderer.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"

namespace Tevo::Showcase {

void Stage::Describe(TypeBuilder<Stage>& type) {
  type.Base<Component>();
  type.Field("_sky", &Stage::_sky);
  type.Field("_cast", &Stage::_cast);
  type.Field("_figure", &Stage::_figure);
  type.Field("_nameLabel", &Stage::_nameLabel);
  type.Field("_orbit", &Stage::_orbit);
  type.Field("_degreesPerSecond", &Stage::_degreesPerSecond);
  type.Operation("TurnCast", &Stage::TurnCast);
}

void Stage::Character::Describe(TypeBuilder<Character>& type) {
  type.Field("Name", &Character::Name);
  type.Field("Mesh", &Character::Mesh);
}

void Stage::TurnCast(int places) {
  if (_cast.empty()) return;
  const int count = static_cast<int>(_cast.size());
  // Adding the count keeps the index from going negative: from place 0 of 3, -1 gives (0 - 1 + 3)
  // % 3 = 2, the last one, and so does -7.
  _shown = (_shown + places % count + count) % count;
  _figure->SetSharedMesh(_cast[_shown].Mesh);
  _figure->GetComponent<Animator>()->SetTrigger("Flourish");
  _nameLabel->SetText(_cast[_shown].Name);
}

void Stage::HandleEnable() {
  RenderSettings& settings = RenderSettings::Current();
  settings.Skybox = _sky;
  settings.Fog = true;
  // The colour is read from the sky's own material, so the fog matches whichever sky is set.
  settings.FogColor = _sky->GetColor("_Horizon");
  settings.FogStartDistance = 120;
  settings.FogEndDistance = 1500;
  // Zero places moves nothing but fills in the figure and the label for the character already
  // chosen.
  TurnCast(0);
}

void Stage::HandleFrame() {
  _seconds += Time::DeltaTime();
  Shader::SetGlobalFloat("_RotationTime", _seconds);
  _orbit->SetLocalRotation(FromEuler(0, _degreesPerSecond * _seconds, 0));
}

}  // namespace Tevo::Showcase
