/*
 * Puts the texture at a starting offset on waking, then moves it on in each frame that is not
 * paused.
 */
#include "visuals/effects/TextureOffsetAnimation.h"

#include "platform/loop/Time.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/Renderer.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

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
  // The offset is read back from the material, so _offset matters only at the start. A speed of
  // 0.5 moves the texture by half its size in a second.
  material->SetTextureOffset("_MainTex", material->GetTextureOffset("_MainTex") + _speed * Time::DeltaTime());
}

}  // namespace Tevo::Vaskor
