/*
 * Builds steps for driving the interface by object names: each is a closure that looks at the
 * screen anew at every call and answers with the obstacle, or with nothing once it succeeds.
 * LookFor picks the object and tells what hinders it, which See, Read and Press share. Only Press
 * remembers something between tries, the place where it last saw its object.
 */
#include "platform/ui/inspection/Attempts.h"

#include "platform/input/Input.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/inspection/ScreenState.h"
#include "platform/ui/pointers/Pointers.h"
#include "platform/ui/widgets/ScrollView.h"

namespace Platform::Attempts {
namespace {

/// In pixels from one frame to the next. A button that only pulses counts as resting.
constexpr float MostMovementAtRest = 1;

/// The object that a player would take for that name, or why there is none.
struct Sighting {
  // Also set when the object is shown but hindered, so that Press can scroll to it.
  SceneObject* Object = nullptr;
  Obstacle Hindrance;
};

Vector2 MiddleOf(const SceneObject& object) { return ScreenState::AreaOf(object).Center(); }

Obstacle HindranceOf(const ScreenState& screen, const SceneObject& object) {
  // Sight needs a test of its own: where nothing is hit, CoverOf finds no cover, so an object that
  // is clipped away could pass the next line.
  if (!screen.IsInSight(object, MiddleOf(object))) return "lies outside the screen or its list";
  if (const Graphic* cover = screen.CoverOf(object, MiddleOf(object))) return "is covered by " + cover->Owner()->Path();
  if (ModuleOf<Pointers>().IsBlocked()) return "lies under a blocker";
  return std::nullopt;
}

Sighting LookFor(const std::string& name) {
  const ScreenState screen;
  const std::vector<SceneObject*> found = screen.Find(name);
  if (found.empty()) return {nullptr, Format("'{0}' is not shown", name)};
  for (SceneObject* object : found)
    if (!HindranceOf(screen, *object)) return {object, std::nullopt};
  return {found.front(), Format("'{0}' {1}", name, HindranceOf(screen, *found.front()))};
}

/// Brings the object to the middle of each list that it lies in and outside of, as far as the list goes.
void ScrollTo(const SceneObject& object) {
  // Inner lists go first, and the object's middle is asked for again at each, as scrolling may
  // have moved it.
  for (const SceneObject* above = object.Parent(); above; above = above->Parent()) {
    ScrollView* list = above->GetComponent<ScrollView>();
    if (!list || !list->Content()) continue;
    const Rect view = ScreenState::AreaOf(list->Viewport() ? *list->Viewport()->Owner() : *above);
    if (view.Contains(MiddleOf(object))) continue;
    // With content of 1000 and a view of 400, positions 0 to 1 span 600 pixels, so a middle that
    // is 300 further on adds 0.5. The least travel of 1 prevents a division by zero when the
    // content fits.
    const Vector2 travel = glm::max(ScreenState::AreaOf(*list->Content()->Owner()).Size() - view.Size(), Vector2(1));
    const Vector2 position = list->NormalizedPosition() + (MiddleOf(object) - view.Center()) / travel;
    list->SetNormalizedPosition(glm::clamp(position, 0.f, 1.f));
  }
}

}  // namespace

Attempt See(std::string name) {
  return [name] { return LookFor(name).Hindrance; };
}

Attempt Read(std::string name, std::string text) {
  return [name, text]() -> Obstacle {
    const Sighting sighting = LookFor(name);
    if (sighting.Hindrance) return sighting.Hindrance;
    const std::string shown = Join(" | ", sighting.Object->GetComponentsInChildren<Label>(),
                                   [](const Handle<Label>& label) { return label->Text(); });
    if (Contains(shown, text)) return std::nullopt;
    return Format("'{0}' reads \"{1}\", not \"{2}\"", name, shown, text);
  };
}

Attempt SeeNo(std::string name) {
  return [name]() -> Obstacle {
    // Asks Find and not LookFor, which would report a covered object as hindered although it is
    // still shown.
    if (ScreenState().Find(name).empty()) return std::nullopt;
    return Format("'{0}' is still shown", name);
  };
}

Attempt Press(std::string name) {
  return [name, lastMiddle = std::optional<Vector2>()]() mutable -> Obstacle {
    // Emptied at every try, so a hindrance in between starts the wait afresh. Middles at 100, 140
    // and 140.5 pass at the third try: the first has nothing to be compared with, the second moved
    // by 40, the third by 0.5.
    const std::optional<Vector2> before = std::exchange(lastMiddle, std::nullopt);
    const Sighting sighting = LookFor(name);
    if (sighting.Hindrance) {
      if (sighting.Object) ScrollTo(*sighting.Object);
      return sighting.Hindrance;
    }
    const Vector2 middle = lastMiddle.emplace(MiddleOf(*sighting.Object));
    if (!before || glm::distance(*before, middle) > MostMovementAtRest) return Format("'{0}' keeps moving", name);
    // Having no cover can also mean that nothing at all is hit there, and the tap would then reach
    // nothing.
    if (!ModuleOf<Canvases>().HitAt(middle)) return Format("nothing takes hits at '{0}'", name);
    Input::Inject::TouchDown(0, middle);
    Input::Inject::TouchUp(0, middle);
    return std::nullopt;
  };
}

}  // namespace Platform::Attempts
