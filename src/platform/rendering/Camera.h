#pragma once

#include <memory>
#include <vector>

#include "platform/maths/Color.h"
#include "platform/maths/Ray.h"
#include "platform/objects/Component.h"
#include "platform/physics/LayerTable.h"
#include "platform/rendering/fwd.h"

namespace Platform {

/// What a camera starts from. `Sky` falls back on the background colour when there is no skybox.
enum class CameraClear { Sky, Color, Depth, Nothing };

/// Looks along its object's z axis while it is switched on.
///
/// Screen points are pixels and viewport points run from 0 to 1, both from the bottom left; their z is the distance
/// in front of the camera along its axis.
class Camera : public Component {
 public:
  static void Describe(TypeBuilder<Camera>& type);
  static constexpr std::string_view MainTag = "MainCamera";
  /// The first camera switched on whose object has the main tag, or missing.
  static Handle<Camera> Main();

  /// Cameras of higher depth draw later.
  float Depth = 0;
  CameraClear Clear = CameraClear::Sky;
  Color Background = Colors::Black;
  LayerMask CullingMask = AllLayers;
  /// Vertical, in degrees.
  float FieldOfView = 60;
  bool Orthographic = false;
  /// Half the height of an orthographic view.
  float OrthographicSize = 5;
  float Near = .3f, Far = 1000;
  /// Slides the view sideways and up, in widths and heights of the picture; what it shows moves the other way.
  Vector2 LensShift;
  /// Replaces the screen.
  Handle<RenderTexture> Target;

  Vector2 PixelSize() const;
  /// Width over height: that of the target unless one was set.
  float Aspect() const;
  void SetAspect(std::optional<float> aspect) { _aspect = aspect; }

  /// From the world into the camera's space; the object's scale plays no part.
  Matrix4 ViewMatrix() const;
  Matrix4 ProjectionMatrix() const;

  Vector3 WorldToViewportPoint(Vector3 point) const;
  Vector3 ViewportToWorldPoint(Vector3 point) const;
  Vector3 WorldToScreenPoint(Vector3 point) const;
  Vector3 ScreenToWorldPoint(Vector3 point) const;
  /// Both start on the near plane.
  Ray ViewportPointToRay(Vector2 point) const;
  Ray ScreenPointToRay(Vector2 point) const;

  void AddCommandList(std::shared_ptr<const CommandList> list) { _commandLists.push_back(std::move(list)); }
  void RemoveCommandList(const std::shared_ptr<const CommandList>& list) { std::erase(_commandLists, list); }
  const std::vector<std::shared_ptr<const CommandList>>& CommandLists() const { return _commandLists; }

 protected:
  void HandleEnable() override;
  void HandleDisable() override;

 private:
  /// Half the width and height of the view at a distance.
  Vector2 HalfViewAt(float distance) const;

  std::optional<float> _aspect;
  std::vector<std::shared_ptr<const CommandList>> _commandLists;
};

}  // namespace Platform
