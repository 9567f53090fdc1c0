#pragma once

#include "platform/rendering/Sprite.h"
#include "platform/ui/graphics/Graphic.h"

namespace Platform {

enum class ImageMode {
  Simple,  ///< Stretched over the rectangle.
  Sliced,  ///< The sprite's borders keep their size; without borders the same as Simple.
  Filled,  ///< Only a share of it shows.
  Tiled,   ///< Repeated at its own size, from the bottom left.
};

enum class FillMethod { Horizontal = 0, Vertical = 1, Radial = 2 };

/// Shows a sprite; without one, a plain quad.
class Image : public Graphic {
 public:
  static void Describe(TypeBuilder<Image>& type);

  Handle<Platform::Sprite> Sprite() const { return _sprite; }
  void SetSprite(Handle<Platform::Sprite> sprite);
  ImageMode Mode() const { return _mode; }
  void SetMode(ImageMode mode) { ChangeLook(_mode, mode); }
  /// Fits an unsliced sprite into the rectangle instead of stretching it.
  void SetKeepsAspect(bool keeps) { ChangeLook(_keepsAspect, keeps); }

  /// From 0 to 1.
  float FillAmount() const { return _fillAmount; }
  void SetFillAmount(float amount);
  Platform::FillMethod FillMethod() const { return _fillMethod; }
  void SetFillMethod(Platform::FillMethod method) { ChangeLook(_fillMethod, method); }
  /// 0 is the left or the bottom, 1 the right or the top. A radial fill starts at the top, and so many quarters on.
  int FillOrigin() const { return _fillOrigin; }
  void SetFillOrigin(int origin) { ChangeLook(_fillOrigin, origin); }
  void SetFillsClockwise(bool clockwise) { ChangeLook(_fillsClockwise, clockwise); }

  /// Pixels of the sprite to one unit of the canvas.
  float PixelsPerUnit() const;
  /// The sprite's own size in units, without its overhang.
  Vector2 NativeSize() const;

  Handle<Texture> MainTexture() const override;
  SizeWish WishAlong(int axis) override;

 protected:
  void BuildMesh(GraphicMesh& mesh) override;
  void CheckForChanges() override;
  /// With the sprite's overhang.
  Rect DrawnRect() const;

 private:
  bool IsSliced() const;
  void AddFilled(GraphicMesh& mesh, Rect place, Rect uv) const;
  void AddTiles(GraphicMesh& mesh, const Rect& uv) const;

  Handle<Platform::Sprite> _sprite;
  ImageMode _mode = ImageMode::Sliced;
  bool _keepsAspect = false;
  float _spriteScale = 1;  // Makes corners, lips and shadows larger or smaller.
  float _fillAmount = 1;
  Platform::FillMethod _fillMethod = Platform::FillMethod::Horizontal;
  int _fillOrigin = 0;
  bool _fillsClockwise = true;

  Handle<Platform::Sprite> _magnified;  // What an icon is drawn from; missing for any other image.
};

/// Shows a whole texture, or a part of it: a downloaded portrait, a repeating ground.
class TextureImage : public Graphic {
 public:
  static void Describe(TypeBuilder<TextureImage>& type);

  Handle<Texture> MainTexture() const override { return _texture; }
  void SetTexture(Handle<Texture> texture);

 protected:
  void BuildMesh(GraphicMesh& mesh) override { mesh.AddQuad(PixelSnappedRect(), _uv, Color()); }

 private:
  Handle<Texture> _texture;
  Rect _uv{0, 0, 1, 1};
};

}  // namespace Platform
