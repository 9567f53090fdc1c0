/*
 * Resolves a sprite to the texture and region it is drawn with, and turns pixels into texture
 * coordinates. `Texture` and `Region` both go through `Source`, which picks the sprite's own
 * picture or that of a namesake in a tagged atlas. Asking for an atlas may raise a request, whose
 * answer is filed by tag in a module that all sprites share.
 */
#include "platform/rendering/Sprite.h"

#include "platform/base/Dictionary.h"
#include "platform/loop/Module.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

struct Atlases : Module {
  Event<std::string, SpriteAtlas::Delivery> Requested;
  /// Unset while the request is open.
  Dictionary<std::string, Handle<SpriteAtlas>> ByTag;
};

// A missing atlas removes the entry, which closes the request and lets the next call ask again.
void Deliver(const std::string& tag, Handle<SpriteAtlas> atlas) {
  Atlases& atlases = ModuleOf<Atlases>();
  if (atlas)
    atlases.ByTag[tag] = atlas;
  else
    atlases.ByTag.Remove(tag);
}

}  // namespace

void Sprite::Describe(TypeBuilder<Sprite>& type) {
  type.Base<Asset>();
  type.Field("_texture", &Sprite::_texture);
  type.Field("_region", &Sprite::_region);
  type.Field("Border", &Sprite::Border);
  type.Field("Overhang", &Sprite::Overhang);
  type.Field("Pivot", &Sprite::Pivot);
  type.Field("PixelsPerUnit", &Sprite::PixelsPerUnit);
  type.Field("AtlasTag", &Sprite::AtlasTag);
}

Handle<Sprite> Sprite::Create(Handle<Platform::Texture> texture, Rect region, Vector4 border) {
  return CreateAsset<Sprite>("", [&](Sprite& sprite) {
    sprite.SetPicture(texture, region);
    sprite.Border = border;
  });
}

void Sprite::SetPicture(Handle<Platform::Texture> texture, Rect region) {
  _texture = texture;
  _region = region;
}

const Sprite& Sprite::Source() const {
  if (_texture) return *this;
  if (AtlasTag.empty()) return *const_cast<Sprite*>(this)->Magnified(1);  // It may make its picture only on demand.
  const Handle<SpriteAtlas> atlas = SpriteAtlas::Request(AtlasTag);
  // The namesake's fields are used directly, without following its own `Source`, so it needs a
  // texture of its own.
  const Sprite* namesake = atlas ? atlas->GetSprite(Name()).Get() : nullptr;
  return namesake ? *namesake : *this;
}

Handle<Texture> Sprite::Texture() const { return Source()._texture; }

Rect Sprite::Region() const {
  const Sprite& source = Source();
  if (source._region.Width > 0 || !source._texture) return source._region;
  return {0, 0, float(source._texture->Width()), float(source._texture->Height())};
}

Rect Sprite::OuterUv() const { return ToUv(Region()); }

Rect Sprite::InnerUv() const {
  const Rect region = Region();
  // The border is this sprite's own, even when the region is a namesake's. A border of 8 all round
  // turns (32, 0) to (64, 32) into (40, 8) to (56, 24).
  return ToUv(Rect::FromMinMax(region.Min() + Vector2(Border.x, Border.y), region.Max() - Vector2(Border.z, Border.w)));
}

Rect Sprite::ToUv(Rect pixels) const {
  const Handle<Platform::Texture> texture = Texture();
  if (!texture) return {0, 0, 1, 1};
  // At least 1, so that a texture without pixels does not divide by 0.
  const Vector2 size = glm::max(Vector2(texture->Width(), texture->Height()), 1.f);
  return Rect::FromMinMax(pixels.Min() / size, pixels.Max() / size);
}

void SpriteAtlas::Describe(TypeBuilder<SpriteAtlas>& type) {
  type.Base<Asset>();
  type.Field("Sprites", &SpriteAtlas::Sprites);
}

Event<std::string, SpriteAtlas::Delivery>& SpriteAtlas::Requested() { return ModuleOf<Atlases>().Requested; }

Handle<SpriteAtlas> SpriteAtlas::Request(const std::string& tag) {
  Atlases& atlases = ModuleOf<Atlases>();
  const Handle<SpriteAtlas>* known = atlases.ByTag.Find(tag);
  // An open request is found here as an unset handle and returned as such, without asking twice.
  if (known && !known->WasDestroyed()) return *known;
  // Nothing is noted without a listener, so one that is added later still gets the request.
  if (atlases.Requested.ListenerCount() == 0) return nullptr;
  // This must come before the event: a listener may deliver at once, and clearing the entry
  // afterwards would lose its atlas.
  atlases.ByTag[tag] = nullptr;
  atlases.Requested.Raise(tag, [tag](Handle<SpriteAtlas> atlas) { Deliver(tag, atlas); });
  return atlases.ByTag.ValueOr(tag);
}

Handle<Sprite> SpriteAtlas::GetSprite(std::string_view name) const {
  for (const Handle<Sprite>& sprite : Sprites)
    if (sprite && sprite->Name() == name) return sprite;
  return nullptr;
}

}  // namespace Platform
