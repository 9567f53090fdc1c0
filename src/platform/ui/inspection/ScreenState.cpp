/*
 * Answers where named objects are on the screen and what lies over them, from a list of graphics
 * in which the front ones come last. Names are sought upwards from each visible graphic, so an
 * object with nothing visible in it is not found. Places are compared in screen pixels, which
 * ToScreen works out.
 */
#include "platform/ui/inspection/ScreenState.h"

#include <algorithm>

#include "platform/rendering/Camera.h"
#include "platform/rendering/Screen.h"
#include "platform/text/Text.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Graphic.h"
#include "platform/ui/graphics/ScreenPoints.h"

namespace Platform {
namespace {

// Graphics fainter than this neither make an object findable nor count as its front.
constexpr float LeastShownAlpha = 0.5f;

// The last piece must be the object's own name; the others must occur among its ancestors in that
// order, with gaps allowed. "Dialog/Buy" thus fits a Buy inside a Panel inside a Dialog. An empty
// path fits nothing.
bool GoesByName(const SceneObject& object, const std::vector<std::string>& path) {
  if (path.empty() || object.Name() != path.back()) return false;
  auto wanted = path.rbegin() + 1;
  for (const SceneObject* above = object.Parent(); above && wanted != path.rend(); above = above->Parent())
    wanted += above->Name() == *wanted;
  return wanted == path.rend();
}

}  // namespace

std::vector<SceneObject*> ScreenState::Find(std::string_view name) const {
  const std::vector<std::string> path = Split(name, '/', EmptyPieces::Drop);
  std::vector<SceneObject*> found;
  const Canvas* canvas = nullptr;
  std::size_t foundInCanvas = 0;
  for (const Canvases::Entry& entry : _graphics) {
    if (std::exchange(canvas, entry.Graphic->RootCanvas()) != canvas) foundInCanvas = 0;
    if (entry.Alpha < LeastShownAlpha) continue;
    for (SceneObject* object = entry.Graphic->Owner(); object; object = object->Parent()) {
      // Several graphics can lead up to one ancestor, which is listed once. The insertion point
      // moves on with each find, so those of one canvas keep the order in which they were met.
      if (GoesByName(*object, path) && std::find(found.begin(), found.end(), object) == found.end())
        found.insert(found.begin() + foundInCanvas++, object);
    }
  }
  return found;
}

bool ScreenState::IsInSight(const SceneObject& object, Vector2 point) const {
  for (const SceneObject* above = &object; above; above = above->Parent()) {
    // A clip counts only while it runs, and one on the object itself counts too.
    const RectangleClip* clip = above->GetComponent<RectangleClip>();
    if (clip && clip->IsRunning() && !AreaOf(*above).Contains(point)) return false;
  }
  return WholeScreen().Contains(point);
}

const Graphic* ScreenState::CoverOf(const SceneObject& object, Vector2 point) const {
  const Graphic* hit = ModuleOf<Canvases>().HitAt(point).Graphic;
  const auto isHit = [&](const Canvases::Entry& entry) { return entry.Graphic.Get() == hit; };
  // A hit behind the object's foremost graphic is no cover, as when a label takes no hits and the
  // button behind it does. The search must precede the question about the owner, since hit may be
  // null and then matches no entry.
  return std::any_of(_graphics.begin() + FrontOf(object).value_or(0), _graphics.end(), isHit) &&
                 !hit->Owner()->IsWithin(&object)
             ? hit
             : nullptr;
}

Rect ScreenState::AreaOf(const SceneObject& object) {
  const Rectangle* rectangle = object.GetComponentInChildren<Rectangle>();
  return rectangle ? ToScreen(*rectangle->Owner(), rectangle->LocalRect()) : Rect();
}

Rect ScreenState::ToScreen(const SceneObject& object, const Rect& localArea) {
  const Canvas* canvas = Canvas::RootOf(&object);
  const Camera* camera = canvas ? canvas->WorldCamera().Get() : nullptr;
  // All four corners are enclosed, since turning or perspective can make any of them the
  // outermost.
  Vector2 min(Infinity), max(-Infinity);
  for (const float x : {localArea.X, localArea.XMax()}) {
    for (const float y : {localArea.Y, localArea.YMax()}) {
      const Vector2 corner = WorldToScreen(object.PointToWorld({x, y, 0}), camera);
      min = glm::min(min, corner);
      max = glm::max(max, corner);
    }
  }
  return Rect::FromMinMax(min, max);
}

Rect ScreenState::WholeScreen() { return Rect::FromMinMax({}, Screen::Size()); }

std::optional<std::size_t> ScreenState::FrontOf(const SceneObject& object) const {
  // Runs from the end, so the first match is the foremost graphic. The index is tested before it
  // is lowered, which ends the loop at 0 although it is unsigned.
  for (std::size_t index = _graphics.size(); index-- > 0;) {
    const Canvases::Entry& entry = _graphics[index];
    if (entry.Alpha >= LeastShownAlpha && entry.Graphic->Owner()->IsWithin(&object)) return index;
  }
  return std::nullopt;
}

}  // namespace Platform
