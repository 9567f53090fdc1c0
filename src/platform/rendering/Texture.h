#pragma once

#include "platform/objects/Asset.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/Pixels.h"

namespace Platform {

enum class TextureFilter { Smooth, Sharp, Mipmapped };
enum class TextureWrap { Clamp, Repeat };

/// A picture to draw with; uv (0, 0) is its bottom left corner. Derive from it and override `Generate` for one that
/// paints itself from its fields.
class Texture : public Asset {
 public:
  static void Describe(TypeBuilder<Texture>& type);
  static Handle<Texture> Create(Pixels pixels);
  /// One white pixel: what is drawn wherever a texture is missing.
  static Handle<Texture> White();

  /// Read when the pixels are next sent to the graphics card.
  TextureFilter Filter = TextureFilter::Smooth;
  TextureWrap Wrap = TextureWrap::Clamp;
  /// Its colours are already multiplied by alpha, which keeps faint pixels from tinting solid ones when it is scaled.
  bool IsPremultiplied = false;

  virtual int Width() const { return Data().Width; }
  virtual int Height() const { return Data().Height; }

  const Pixels& Data() const;
  void SetPixels(Pixels pixels);
  /// For changes in place; ask again before changing anything in a later frame.
  Pixels& EditPixels();
  /// Changes whenever the pixels may have.
  int Revision() const { return _revision; }

 protected:
  /// Called once, when the pixels are first needed and none were set.
  virtual Pixels Generate() const { return {}; }
  /// Called before every use of the pixels, for a texture whose parts are painted as late as that.
  virtual void Complete(Pixels& /*pixels*/) const {}
  /// Says that `Complete` has work to do.
  void MarkIncomplete() { ++_revision; }

 private:
  mutable std::optional<Pixels> _pixels;
  int _revision = 0;
};

class WhiteTexture : public Texture {
 public:
  static void Describe(TypeBuilder<WhiteTexture>& type);

 protected:
  Pixels Generate() const override;
};

/// A texture that is drawn into: 8-bit RGBA with 24 bits of depth, transparent at first. Its pixels live on the
/// graphics card only, and are released by destroying it.
class RenderTexture : public Texture {
 public:
  RenderTexture() { IsPremultiplied = true; }
  static void Describe(TypeBuilder<RenderTexture>& type);
  /// Sides are kept between 1 and 4096.
  static Handle<RenderTexture> Create(int width, int height);

  int Width() const override;
  int Height() const override;

 private:
  int _width = 256, _height = 256;
};

}  // namespace Platform
