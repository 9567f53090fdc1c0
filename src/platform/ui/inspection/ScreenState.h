#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "platform/ui/graphics/Canvases.h"

namespace Platform {

/// The interface as a player sees it at one moment. It holds only until the next frame or change.
/// All points and areas are in pixels of the screen.
class ScreenState {
 public:
  ScreenState() : _graphics(ModuleOf<Canvases>().ListGraphics()) {}

  /// From back to front.
  const std::vector<Canvases::Entry>& Graphics() const { return _graphics; }

  /// The objects of that name which have a graphic on or below them that is not faded out. Those in front come first;
  /// within one canvas, the first child does. "Shop/Buy" is any "Buy" somewhere below a "Shop".
  std::vector<SceneObject*> Find(std::string_view name) const;
  /// Whether the point lies on the screen, and inside the clips above the object.
  bool IsInSight(const SceneObject& object, Vector2 point) const;
  /// A graphic in front of the object, and not part of it, that takes the hits at the point; else null.
  const Graphic* CoverOf(const SceneObject& object, Vector2 point) const;

  /// Of the object's rectangle; for one without, such as the root of a panel, of the first rectangle below it.
  static Rect AreaOf(const SceneObject& object);
  /// The upright box round an area of an object's own space.
  static Rect ToScreen(const SceneObject& object, const Rect& localArea);
  static Rect WholeScreen();

 private:
  /// The index of the frontmost graphic on or below the object that is not faded out.
  std::optional<std::size_t> FrontOf(const SceneObject& object) const;

  std::vector<Canvases::Entry> _graphics;
};

}  // namespace Platform
