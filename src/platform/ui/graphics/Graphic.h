#pragma once

#include "platform/rendering/Material.h"
#include "platform/rendering/Texture.h"
#include "platform/ui/graphics/GraphicMesh.h"
#include "platform/ui/layout/RectanglePart.h"

namespace Platform {

/// Something that is drawn in its rectangle, one to an object; by itself, a plain quad of its colour.
/// Switching it off hides only itself. What is dirty is rebuilt once, before drawing.
class Graphic : public RectanglePart {
 public:
  static void Describe(TypeBuilder<Graphic>& type);

  Platform::Color Color() const { return _color; }
  void SetColor(Platform::Color color) { ChangeLook(_color, color); }
  void SetAlpha(float alpha) { SetColor(_color.WithAlpha(alpha)); }
  /// Missing for the plain one, which draws colour times texture.
  Handle<Platform::Material> Material() const { return _material; }
  void SetMaterial(Handle<Platform::Material> material);
  /// Missing for white.
  virtual Handle<Texture> MainTexture() const { return {}; }

  /// Whether pointers meet it, however little of it shows.
  bool TakesHits() const { return _takesHits; }
  void SetTakesHits(bool takesHits) { _takesHits = takesHits; }
  /// Where they meet it, in its own space: a small part has a larger touch area.
  Rect TouchArea() const;

  /// The outermost canvas above it, or null.
  Canvas* RootCanvas() const;
  /// Pixels of the screen to one unit, while nothing is scaled.
  float ScreenPixelsPerUnit() const { return _screenPixelsPerUnit; }
  /// Its rectangle with the edges on whole pixels.
  Rect PixelSnappedRect() const;

  void SetVerticesDirty() { _areVerticesDirty = true; }
  void SetMaterialDirty() { _isMaterialDirty = true; }
  /// Runs the steps that are due. The canvas does this before it draws.
  void Rebuild(float screenPixelsPerUnit);
  /// What the last rebuild made.
  const GraphicMesh& Mesh() const { return _mesh; }
  const Rect& MeshBounds() const { return _meshBounds; }
  Handle<Texture> DrawnTexture() const { return _drawnTexture; }

  void ShapeDrawing(DrawState& state) override;
  void HandleFieldsChanged() override;

 protected:
  /// Fills an empty mesh; the mesh effects of the object follow in component order.
  virtual void BuildMesh(GraphicMesh& mesh);
  /// Hands the main texture to the renderer.
  virtual void UpdateMaterial() { _drawnTexture = MainTexture(); }
  /// Called before every rebuild, for what changes without telling the graphic.
  virtual void CheckForChanges() {}

  void HandleEnable() override;
  void HandleResized() override { SetVerticesDirty(); }

  /// Stores a setting that the mesh depends on.
  template <class T>
  void ChangeLook(T& setting, const T& value) {
    if (std::exchange(setting, value) != value) SetVerticesDirty();
  }

 private:
  Platform::Color _color = Colors::White;
  Handle<Platform::Material> _material;
  bool _takesHits = false;
  float _touchMargin = 0;
  float _smallestTouchSize = 0;  // The touch area grows to it, whatever size a layout gives the graphic.

  float _screenPixelsPerUnit = 1;
  bool _areVerticesDirty = true;
  bool _isMaterialDirty = true;
  GraphicMesh _mesh;
  Rect _meshBounds;
  Handle<Texture> _drawnTexture;
};

/// Rewrites the mesh of the graphic on its object, each time that is rebuilt while the effect runs.
class MeshEffect : public Component {
 public:
  static void Describe(TypeBuilder<MeshEffect>& type);

  virtual void ModifyMesh(GraphicMesh& mesh) = 0;
  void HandleFieldsChanged() override { SetGraphicDirty(); }

 protected:
  void HandleEnable() override { SetGraphicDirty(); }
  void HandleDisable() override { SetGraphicDirty(); }
  void SetGraphicDirty();
};

}  // namespace Platform
