#pragma once

#include "platform/ui/Typing.h"
#include "platform/ui/immediate/ImmediateLayout.h"
#include "platform/ui/immediate/ImmediatePainter.h"

namespace Platform {

/// A view is called once for each. Every event but `Layout` follows a `Layout` and should make the same calls.
enum class ImmediateEvent { Layout, PointerDown, PointerDrag, PointerUp, Typing, Wheel, Paint };

/// The controls of immediate mode: each call lays one out, lets it take the event and draws it.
/// Rectangles are pixels from the top left of the area or scroll content that the call is in, y down.
/// Where controls overlap, all of them get the press.
class ImmediateControls {
 public:
  explicit ImmediateControls(ImmediatePainter& painter) : _painter(painter) {}

  /// Shapes the scroll views and plain sliders after it, until the event ends.
  ImmediateSkin Skin;
  ImmediateEvent Event() const { return _event; }

  void BeginArea(const Rect& place, const ImmediateStyle& style = {});
  void EndArea() { EndFrame(); }
  void BeginHorizontal(const ImmediateStyle& style = {}, const ImmediateSize& size = {});
  void EndGroup();
  /// Returns the offset, kept within the content and moved by the bars and the wheel.
  [[nodiscard]] Vector2 BeginScrollView(Vector2 offset, bool alwaysShowsVerticalBar = false);
  void EndScrollView() { EndFrame(); }

  /// Both lie along the group that they are in.
  void Space(float length);
  void FlexibleSpace();
  void Label(const ImmediateContent& content, const ImmediateStyle& style = {}, const ImmediateSize& size = {});
  void Box(const ImmediateContent& content, const ImmediateStyle& style = {}, const ImmediateSize& size = {}) {
    Label(content, style, size);
  }
  /// True when the pointer goes up where it came down on it, without having dragged.
  bool Button(const ImmediateContent& content, const ImmediateStyle& style = {}, const ImmediateSize& size = {});
  [[nodiscard]] float Slider(float value, float left, float right, const ImmediateSize& size = {});
  [[nodiscard]] float Slider(float value, float left, float right, const ImmediateStyle& rail,
                             const ImmediateStyle& thumb, const ImmediateSize& size = {});

  /// Of the control or group that was laid out last; empty during `Layout`.
  Rect LastRect() const;
  // These two lie over what is there, and take no room.
  void LabelAt(const Rect& place, const ImmediateContent& content, const ImmediateStyle& style = {});
  [[nodiscard]] std::string TextFieldAt(const Rect& place, const std::string& text, const ImmediateStyle& style = {});

  Vector2 Measure(const ImmediateContent& content, const ImmediateStyle& style) {
    return _painter.Measure(content, style);
  }

 private:
  friend class ImmediateViews;
  using Item = ImmediateLayout::Item;

  /// An area or a scroll view that is open.
  struct Frame {
    Vector2 Origin;  ///< On the screen, of the rectangles that callers give and get.
    Vector2 Shift;   ///< From the layout's places to the screen.
    Rect Clip;
  };

  void BeginEvent(ImmediateEvent event);
  void BeginGroup(ImmediateLayout::Kind kind, const ImmediateStyle& style, const ImmediateSize& size);
  void EndFrame();
  Rect OnScreen(const Item& item) const;
  Rect OnScreen(const Rect& placeInFrame) const;
  Rect Place(const ImmediateContent& content, const ImmediateStyle& style, const ImmediateSize& size);
  void AddSpace(float length, float appetite);

  /// Whether the present press came down on the next control, which lies there.
  bool HoldsPress(const Rect& place);
  bool IsUnderPointer(const Rect& place) const;
  std::string Edit(const Rect& place, const std::string& text, const ImmediateStyle& style);
  /// A thumb on a rail; takes and returns how far along it is, from 0 to 1.
  float Slide(const Rect& place, int axis, float share, float thumbLength, const ImmediateStyle& rail,
              const ImmediateStyle& thumb);
  void Draw(const Rect& place, const ImmediateContent& content, const ImmediateStyle& style, bool isPressed = false);

  ImmediatePainter& _painter;
  ImmediateLayout _layout;
  ImmediateEvent _event = ImmediateEvent::Layout;
  std::vector<Frame> _frames;
  std::vector<const Item*> _groups;
  Rect _lastOnScreen;

  // Controls are known by their number in the order of calls.
  int _nextControl = 0;
  std::vector<int> _pressedControls;
  std::optional<int> _editedControl;
  Caret _caret;
  Vector2 _pointer;
  Vector2 _pressPoint;
  bool _hasDragged = false;
  float _gripOnThumb = 0;
};

}  // namespace Platform
