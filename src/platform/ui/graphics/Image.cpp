/*
 * Turns a sprite or a whole texture into quads for a canvas. BuildMesh chooses how to draw by the
 * mode; the sizes come from PixelsPerUnit through NativeSize, and DrawnRect decides the place.
 * CheckForChanges compares the wanted texture with the drawn one, so an image whose atlas arrives
 * late gets its mesh then. While _magnified is set, it replaces _sprite both in MainTexture and in
 * the outer texture coordinates, which have to belong together.
 */
#include "platform/ui/graphics/Image.h"

#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

/// A sprite of so many pixels per unit shows one of its pixels in each unit of the canvas.
constexpr float ReferencePixelsPerUnit = 100;

Vector2 LowerEdges(Vector4 edges) { return {edges.x, edges.y}; }
Vector2 UpperEdges(Vector4 edges) { return {edges.z, edges.w}; }

// Keeps a share of the rectangle along one axis. From 0 to 200 with a share of 0.25, 150 is
// hidden: 0 to 50 is left, or 150 to 200 with fromEnd.
Rect ShareOf(const Rect& whole, int axis, bool fromEnd, float share) {
  Vector2 min = whole.Min(), max = whole.Max();
  const float hidden = whole.Size()[axis] * (1 - share);
  fromEnd ? min[axis] += hidden : max[axis] -= hidden;
  return Rect::FromMinMax(min, max);
}

}  // namespace

void Image::Describe(TypeBuilder<Image>& type) {
  type.Base<Graphic>();
  type.Field("_sprite", &Image::_sprite);
  type.Field("_mode", &Image::_mode);
  type.Field("_keepsAspect", &Image::_keepsAspect);
  type.Field("_spriteScale", &Image::_spriteScale);
  type.Field("_fillAmount", &Image::_fillAmount);
  type.Field("_fillMethod", &Image::_fillMethod);
  type.Field("_fillOrigin", &Image::_fillOrigin);
  type.Field("_fillsClockwise", &Image::_fillsClockwise);
  type.Operation("SetSprite", &Image::SetSprite);
  type.Operation("SetFillAmount", &Image::SetFillAmount);
}

void Image::SetSprite(Handle<Platform::Sprite> sprite) {
  if (std::exchange(_sprite, sprite) == sprite) return;
  // An enlarged version of the previous sprite must not be drawn for the new one.
  _magnified = nullptr;
  HandleFieldsChanged();
}

// A NaN fails the comparison and becomes 0.
void Image::SetFillAmount(float amount) { ChangeLook(_fillAmount, amount > 0 ? std::min(amount, 1.f) : 0.f); }

// At a scale of 1, a sprite with 200 pixels per unit gives 2, so 100 of its pixels take 50 units;
// a scale of 2 makes that 100 units.
float Image::PixelsPerUnit() const {
  return (_sprite ? _sprite->PixelsPerUnit / ReferencePixelsPerUnit : 1) / _spriteScale;
}

Vector2 Image::NativeSize() const {
  if (!_sprite) return {};
  return (_sprite->Size() - LowerEdges(_sprite->Overhang) - UpperEdges(_sprite->Overhang)) / PixelsPerUnit();
}

Handle<Texture> Image::MainTexture() const {
  return _sprite ? (_magnified ? _magnified : _sprite)->Texture() : nullptr;
}

SizeWish Image::WishAlong(int axis) { return IsSliced() ? SizeWish() : SizeWish{.Preferred = NativeSize()[axis]}; }

void Image::BuildMesh(GraphicMesh& mesh) {
  if (_sprite && !_sprite->Texture()) return;  // Its atlas is on its way.
  const Rect place = DrawnRect();
  const Rect uv = _sprite ? (_magnified ? _magnified : _sprite)->OuterUv() : Rect{0, 0, 1, 1};
  if (Area().Size().x <= 0 || Area().Size().y <= 0) return;
  if (_mode == ImageMode::Filled) {
    AddFilled(mesh, place, uv);
  } else if (_mode == ImageMode::Tiled && _sprite) {
    AddTiles(mesh, uv);
  } else if (IsSliced()) {
    mesh.AddSliced(place, _sprite->Border / PixelsPerUnit(), uv, _sprite->InnerUv(), Color());
  } else {
    mesh.AddQuad(place, uv, Color());
  }
}

void Image::CheckForChanges() {
  const bool isIcon = _keepsAspect && _sprite && _sprite->Texture() && !IsSliced();
  // Asks by how many screen pixels one sprite pixel covers: 50 units of 3 screen pixels each, for
  // a sprite 100 pixels wide, make 1.5.
  _magnified = isIcon ? _sprite->Magnified(DrawnRect().Width * ScreenPixelsPerUnit() / _sprite->Size().x) : nullptr;
  if (MainTexture() == DrawnTexture()) return;
  SetVerticesDirty();
  SetMaterialDirty();
}

bool Image::IsSliced() const { return _mode == ImageMode::Sliced && _sprite && _sprite->Border != Vector4(); }

Rect Image::DrawnRect() const {
  Rect rect = PixelSnappedRect();
  if (!_sprite) return rect;
  // A sliced image does not scale its overhang, just as its borders keep their size. Otherwise the
  // overhang grows with the picture: 100 by 50 in a rectangle of 200 by 200 stretches by 2 and 4,
  // or by 2 both ways when the aspect is kept. The lower bound avoids a division by zero.
  Vector2 stretch = IsSliced() ? Vector2(1) : rect.Size() / glm::max(NativeSize(), 1e-6f);
  if (_keepsAspect && !IsSliced()) {
    stretch = Vector2(std::min(stretch.x, stretch.y));
    rect = Rect::FromMinMax(rect.Center() - NativeSize() * stretch / 2.f, rect.Center() + NativeSize() * stretch / 2.f);
  }
  const Vector4 overhang = _sprite->Overhang / PixelsPerUnit();
  return Rect::FromMinMax(rect.Min() - LowerEdges(overhang) * stretch, rect.Max() + UpperEdges(overhang) * stretch);
}

void Image::AddFilled(GraphicMesh& mesh, Rect place, Rect uv) const {
  const float share = Clamp01(_fillAmount);
  if (!(share > 0)) return;
  if (_fillMethod == Platform::FillMethod::Radial) {
    return mesh.AddSector(place, uv, 90.f * (_fillOrigin % 4), share * (_fillsClockwise ? 360 : -360), Color());
  }
  const int axis = static_cast<int>(_fillMethod);
  // The texture is cut by the same share as the rectangle, so the picture is uncovered, not
  // squeezed.
  mesh.AddQuad(ShareOf(place, axis, _fillOrigin != 0, share), ShareOf(uv, axis, _fillOrigin != 0, share), Color());
}

void Image::AddTiles(GraphicMesh& mesh, const Rect& uv) const {
  constexpr float MostTilesAcross = 64;
  const Rect area = Area().LocalRect();
  // The lower bound limits the number of quads, however small the sprite is.
  const Vector2 tile = glm::max(NativeSize(), area.Size() / MostTilesAcross);
  for (int row = 0; row < CeilToInt(area.Height / tile.y); ++row) {
    for (int column = 0; column < CeilToInt(area.Width / tile.x); ++column) {
      // The last tile of a row or column is cut together with its texture: tiles of 100 over a
      // width of 250 end with one of 50 that shows half.
      const Vector2 min = area.Min() + tile * Vector2(column, row), size = glm::min(tile, area.Max() - min);
      mesh.AddQuad(Rect::FromMinMax(min, min + size), Rect::FromMinMax(uv.Min(), uv.Min() + uv.Size() * size / tile),
                   Color());
    }
  }
}

void TextureImage::Describe(TypeBuilder<TextureImage>& type) {
  type.Base<Graphic>();
  type.Field("_texture", &TextureImage::_texture);
  type.Field("_uv", &TextureImage::_uv);
}

void TextureImage::SetTexture(Handle<Texture> texture) {
  _texture = texture;
  // The mesh does not depend on the texture, so it can stay.
  SetMaterialDirty();
}

}  // namespace Platform
