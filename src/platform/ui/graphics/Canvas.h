#pragma once

#include "platform/rendering/fwd.h"
#include "platform/ui/layout/RectanglePart.h"

namespace Platform {

/// The root of a tree of graphics: it fills the screen and draws them, later siblings in front.
///
/// With a camera it stands in front of that camera (which must not be its child), is drawn with it, and is hit before
/// the canvases of cameras of lower depth. Without one it is an overlay: in front of everything, and its world is the
/// pixels of the screen. A canvas inside another only answers for the outer one.
class Canvas : public RectanglePart {
 public:
  static void Describe(TypeBuilder<Canvas>& type);

  /// The outermost canvas on or above an object, or null.
  static Canvas* RootOf(const SceneObject* object);
  bool IsRoot() const { return RootOf(Owner()) == this; }

  /// Of the root canvas; missing for an overlay.
  Handle<Camera> WorldCamera() const { return RootOf(Owner())->_camera; }
  void SetWorldCamera(Handle<Camera> camera);
  /// The canvas is scaled so that this many units just fit the screen; zero for one unit to the pixel.
  void SetReferenceSize(Vector2 size);
  /// Among the canvases of one camera, or among overlays, a higher order is in front.
  int Order() const { return _order; }

  Vector2 PixelSize() const;
  /// Pixels to one unit.
  float ScaleFactor() const;
  Vector2 Size() const { return PixelSize() / ScaleFactor(); }

  /// Follows the screen's size and the camera. Done in every frame, before pointers and before layout.
  void FitToScreen();
  /// False while it or its camera is switched off, and once its camera is destroyed.
  bool IsShown() const;

 protected:
  void HandleWake() override { FitToScreen(); }
  void HandleEnable() override;
  void HandleDisable() override;

 private:
  Handle<Camera> _camera;
  float _distance = 100;  // From the camera.
  Vector2 _referenceSize{1080, 1920};
  int _order = 0;
};

/// Fades all graphics on and below its object, and can take them out of play.
class CanvasGroup : public RectanglePart {
 public:
  static void Describe(TypeBuilder<CanvasGroup>& type);

  float Alpha = 1;
  /// Off, pointers pass through.
  bool TakesHits = true;
  /// Off, controls still catch pointers but do not act.
  bool IsInteractable = true;

  void ShapeDrawing(DrawState& state) override;
  void HandleFieldsChanged() override {}
};

/// Nothing on or below its object is drawn or hit outside its rectangle, or the upright box round it when it is turned.
class RectangleClip : public RectanglePart {
 public:
  void ShapeDrawing(DrawState& state) override;
};

}  // namespace Platform
