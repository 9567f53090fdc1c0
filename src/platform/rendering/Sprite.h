#pragma once

#include <functional>

#include "platform/events/Event.h"
#include "platform/maths/Rect.h"
#include "platform/rendering/Texture.h"

namespace Platform {

/// A part of a texture, for interface images.
class Sprite : public Asset {
 public:
  static void Describe(TypeBuilder<Sprite>& type);
  /// An empty region stands for the whole texture.
  static Handle<Sprite> Create(Handle<Platform::Texture> texture, Rect region = {}, Vector4 border = {});

  /// Left, bottom, right and top, in pixels: the edges that keep their size when the sprite is nine-sliced.
  Vector4 Border;
  /// Likewise: the edges that are drawn outside an image's rectangle, such as lips and shadows.
  Vector4 Overhang;
  Vector2 Pivot{.5f, .5f};
  float PixelsPerUnit = 100;
  /// Set on a sprite without a texture of its own, whose picture is that of its namesake in the atlas of this tag.
  std::string AtlasTag;

  /// Missing while the sprite's atlas has not arrived; asking requests it.
  Handle<Platform::Texture> Texture() const;
  /// In pixels of the texture.
  Rect Region() const;
  Vector2 Size() const { return Region().Size(); }
  /// Texture coordinates of the whole sprite, and of what lies inside its border.
  Rect OuterUv() const;
  Rect InnerUv() const;
  /// The same picture with enough pixels to be drawn so many times its size, if this sprite can make one.
  virtual Handle<Sprite> Magnified(float /*times*/) { return this; }

 protected:
  /// For a sprite that paints itself. An empty region stands for the whole texture.
  void SetPicture(Handle<Platform::Texture> texture, Rect region = {});

 private:
  const Sprite& Source() const;
  Rect ToUv(Rect pixels) const;

  Handle<Platform::Texture> _texture;
  Rect _region;
};

/// Sprites that are loaded together.
class SpriteAtlas : public Asset {
 public:
  using Delivery = std::function<void(Handle<SpriteAtlas>)>;

  static void Describe(TypeBuilder<SpriteAtlas>& type);

  /// Raised with the tag when a sprite needs an atlas that is not there. The listener delivers it, then or later.
  /// A tag is asked for once; again only when nothing was delivered, or what was delivered has been destroyed.
  static Event<std::string, Delivery>& Requested();
  /// The atlas that was delivered for a tag; requests it when there is none.
  static Handle<SpriteAtlas> Request(const std::string& tag);

  std::vector<Handle<Sprite>> Sprites;

  /// Missing when no sprite has this name.
  Handle<Sprite> GetSprite(std::string_view name) const;
};

}  // namespace Platform
