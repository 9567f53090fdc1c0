#include "visuals/effects/PausableEffect.h"

#include "core/variables/Variables.h"
#include "device/rating/FeatureControllers.h"
#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Renderer.h"
#include "platform/rendering/Shader.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void PausableEffect::Describe(TypeBuilder<PausableEffect>& type) {
  type.Base<Component>();
  type.Field("_runPaused", &PausableEffect::_runPaused);
}

bool PausableEffect::IsPaused() const { return _runPaused && _runPaused->Value(); }

void EffectsController::HandleFrame() {
  using namespace Common::DeviceRating;
  if (IsPaused() || !IsFeatureAvailable(Features::Misc_PickupRotation)) return;
  // It wraps after whole turns, so that it stays precise however long the game is open.
  _rotationTime = Repeat(_rotationTime + Time::DeltaTime(), 2 * Pi);
  Shader::SetGlobalFloat("_RotationTime", _rotationTime);
}

void TextureOffsetAnimation::Describe(TypeBuilder<TextureOffsetAnimation>& type) {
  type.Base<PausableEffect>();
  type.Field("_speed", &TextureOffsetAnimation::_speed);
  type.Field("_offset", &TextureOffsetAnimation::_offset);
}

void TextureOffsetAnimation::HandleWake() {
  _renderer = GetComponent<Renderer>();
  _renderer->OwnMaterial()->SetTextureOffset("_MainTex", _offset);
}

void TextureOffsetAnimation::HandleFrame() {
  if (IsPaused()) return;
  const Handle<Material> material = _renderer->OwnMaterial();
  material->SetTextureOffset("_MainTex", material->GetTextureOffset("_MainTex") + _speed * Time::DeltaTime());
}

}  // namespace Tevo::Vaskor
