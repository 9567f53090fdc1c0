#include "ui/checks/ScreenAudit.h"

#include <set>

#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/inspection/ScreenState.h"
#include "platform/ui/widgets/ScrollView.h"
#include "ui/checks/Buttons.h"

namespace Tevo::Components::UI {
namespace {

// In units of the canvas.
constexpr float SmallestTouchArea = 144;
/// The smallest style has 36, and a long text may shrink to four fifths.
constexpr float SmallestFontSize = 28;
constexpr float Tolerance = 1;

/// What a text shows when its key is unknown, or its placeholders were not or could not be filled.
constexpr std::string_view SignsOfBrokenText[] = {"Missing key: ", "Invalid format: ", "{0", "{1"};

bool Holds(const Rect& outer, const Rect& inner, float tolerance) {
  return inner.X >= outer.X - tolerance && inner.XMax() <= outer.XMax() + tolerance && inner.Y >= outer.Y - tolerance &&
         inner.YMax() <= outer.YMax() + tolerance;
}

Rect TouchAreaOf(const Graphic& graphic) { return ScreenState::ToScreen(*graphic.Owner(), graphic.TouchArea()); }

bool FillsScreen(const Graphic& graphic) {
  /// A cover may keep to the safe area, and so leave this share of the height free at an edge.
  constexpr float LargestInset = 0.1f;
  const Rect screen = ScreenState::WholeScreen();
  return Holds(TouchAreaOf(graphic), screen, screen.Height * LargestInset);
}

/// Null for what does not scroll.
const SceneObject* ListOf(const SceneObject& object) {
  const ScrollView* list = object.GetComponentInParent<ScrollView>();
  return list ? list->Owner() : nullptr;
}

const SceneObject* ButtonOf(const Graphic& graphic) {
  const SceneObject* object = graphic.Owner();
  while (object && !IsButton(*object)) object = object->Parent();
  return object;
}

/// A scrim, a page's ground, or an area that a tap closes: what lies behind it is meant to be out of reach.
bool EndsReach(const Canvases::Entry& entry) {
  const Graphic& graphic = *entry.Graphic;
  const bool isVisible = entry.Alpha * graphic.Color().a > 0 && !graphic.Mesh().Indices.empty();
  const bool isGround = graphic.Owner()->SiblingIndex() == 0 || graphic.Owner()->ChildCount() > 0;
  return entry.TakesHits && FillsScreen(graphic) && (isVisible || isGround || IsButton(*graphic.Owner()));
}

class Audit {
 public:
  std::vector<std::string> Run() {
    const std::vector<Canvases::Entry>& graphics = _screen.Graphics();
    std::set<const SceneObject*> seenButtons;
    bool isInReach = true;
    for (auto entry = graphics.rbegin(); entry != graphics.rend(); ++entry) {
      if (entry->Alpha <= 0) continue;
      if (auto* label = dynamic_cast<Label*>(entry->Graphic.Get())) CheckText(*label, *entry);
      isInReach = isInReach && !EndsReach(*entry);
      const SceneObject* button = isInReach && entry->TakesHits ? ButtonOf(*entry->Graphic) : nullptr;
      if (button && seenButtons.insert(button).second) CheckButton(*button);
    }
    return std::move(_findings);
  }

 private:
  void CheckText(Label& label, const Canvases::Entry& entry) {
    const SceneObject& object = *label.Owner();
    const std::string& text = label.Text();
    if (IsBlank(text) || label.Color().a <= 0) return;
    for (const std::string_view sign : SignsOfBrokenText)
      if (Contains(text, sign)) return Report(object, "shows \"{0}\"", text);
    if (!label.Fits())
      Report(object, "\"{0}\" does not fit: it takes {1:0} by {2:0} of {3:0} by {4:0}", text, label.TextSize().x,
             label.TextSize().y, Rectangle::Of(&object)->Size().x, Rectangle::Of(&object)->Size().y);
    if (label.FontSize() < SmallestFontSize) Report(object, "\"{0}\" is too small: size {1:0}", text, label.FontSize());

    const Rect sight = entry.Clip.value_or(ScreenState::WholeScreen()).Intersection(ScreenState::WholeScreen());
    const Rect letters = ScreenState::ToScreen(object, label.MeshBounds());
    // What lies wholly outside is waiting to slide in.
    if (!ListOf(object) && letters.Overlaps(sight) && !Holds(sight, letters, 2 * Tolerance))
      Report(object, "\"{0}\" is cut off", text);
  }

  void CheckButton(const SceneObject& button) {
    const std::vector<const Graphic*> graphics = HitGraphicsOf(button, Inactive::Skip);
    const auto isSmaller = [](const Graphic* a, const Graphic* b) {
      return TouchAreaOf(*a).Width * TouchAreaOf(*a).Height < TouchAreaOf(*b).Width * TouchAreaOf(*b).Height;
    };
    const Graphic& largest = **std::max_element(graphics.begin(), graphics.end(), isSmaller);
    const Rect area = TouchAreaOf(largest);
    const Vector2 size = area.Size() / largest.RootCanvas()->ScaleFactor();
    if (std::min(size.x, size.y) < SmallestTouchArea - Tolerance)
      Report(button, "the touch area is only {0:0} by {1:0}", size.x, size.y);

    // A row can be scrolled into sight, and out from under whatever is not part of its list.
    const SceneObject* list = ListOf(button);
    const Graphic* cover = _screen.CoverOf(button, area.Center());
    if (!list && !_screen.IsInSight(button, area.Center()))
      Report(button, "the button lies outside the screen");
    else if (cover && (!list || cover->Owner()->IsWithin(list)))
      Report(button, "the button is covered by {0}", cover->Owner()->Path());
  }

  template <class... A>
  void Report(const SceneObject& object, std::string_view format, const A&... arguments) {
    _findings.push_back(object.Path() + ": " + Format(format, arguments...));
  }

  const ScreenState _screen;
  std::vector<std::string> _findings;
};

}  // namespace

std::vector<std::string> AuditScreen() { return Audit().Run(); }

}  // namespace Tevo::Components::UI
