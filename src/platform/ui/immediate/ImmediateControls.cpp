/*
 * Runs the same interface calls once for each event: a Layout event records the items, and the
 * others read their places back to draw or to react. Controls have no names, only numbers in the
 * order of the calls, so that order has to stay the same from one event to the next. BeginEvent
 * has to come first, and a group that is begun has to be ended. _groups holds the open groups,
 * while _frames holds how places move to the screen and where they are clipped. Values such as
 * offsets and texts are handed back, and the caller passes them in again.
 */
#include "platform/ui/immediate/ImmediateControls.h"

#include "platform/input/Input.h"
#include "platform/maths/Scalar.h"
#include "platform/rendering/Screen.h"
#include "platform/text/Unicode.h"
#include "platform/ui/pointers/Pointers.h"

namespace Platform {
namespace {

using Kind = ImmediateLayout::Kind;

constexpr float PixelsPerNotch = 60;

Rect Moved(const Rect& rect, Vector2 shift) { return {rect.X + shift.x, rect.Y + shift.y, rect.Width, rect.Height}; }

float OrUsual(float fixedSize) { return fixedSize > 0 ? fixedSize : ImmediateSkin::UsualSize; }

// A size given with the call wins over the style's, where 0 means not fixed. A fixed width has no
// appetite, even if the size widens.
ImmediateLayout::Item ItemOf(Kind kind, const ImmediateStyle& style, const ImmediateSize& size) {
  const glm::bvec2 isFixed(size.Width || style.FixedWidth > 0, size.Height || style.FixedHeight > 0);
  return {.Is = kind,
          .Natural = {size.Width.value_or(style.FixedWidth), size.Height.value_or(style.FixedHeight)},
          .IsFixed = isFixed,
          .Appetite = {size.Widens && !isFixed.x ? 1 : 0, 0},
          .Margin = style.Margin,
          .Inset = style.Inset};
}

// Works on whole characters, so the mark cannot split a UTF-8 sequence. Index 1 turns abc into
// a|bc, and an index beyond the end puts the mark last.
std::string WithCaret(std::string_view text, Caret caret) {
  std::u32string characters = ToUtf32(text);
  return ToUtf8(characters.insert(std::min<std::size_t>(caret.Index, characters.size()), 1, '|'));
}

}  // namespace

void ImmediateControls::BeginArea(const Rect& place, const ImmediateStyle& style) {
  const Rect onScreen = OnScreen(place);
  _groups.push_back(&_layout.Open({.Is = Kind::Area,
                                   .IsFixed = glm::bvec2(true),
                                   .Inset = style.Inset,
                                   .Place = {0, 0, place.Width, place.Height}}));
  Draw(onScreen, {}, style);
  _frames.push_back({onScreen.Min(), onScreen.Min(), _frames.back().Clip.Intersection(onScreen)});
}

void ImmediateControls::BeginHorizontal(const ImmediateStyle& style, const ImmediateSize& size) {
  BeginGroup(Kind::Row, style, size);
}

void ImmediateControls::EndGroup() {
  _layout.Close();
  // The group's place is kept for LastRect, which after this call means the whole group and not
  // its last control.
  _lastOnScreen = OnScreen(*_groups.back());
  _groups.pop_back();
}

Vector2 ImmediateControls::BeginScrollView(Vector2 offset, bool alwaysShowsVerticalBar) {
  const Vector2 bars(OrUsual(Skin.VerticalScrollbar.FixedWidth), OrUsual(Skin.HorizontalScrollbar.FixedHeight));
  const Item& item = _layout.Open(
      {.Is = Kind::ScrollView, .Appetite = {1, 1}, .BarSize = bars, .Scrolls = {false, alwaysShowsVerticalBar}});
  _groups.push_back(&item);
  const Rect whole = OnScreen(item), view = Rect::FromMinMax(whole.Min(), whole.Min() + item.ViewSize());
  // During Layout the sizes of view and content are not known yet, so the offset passes through
  // unclamped.
  if (_event != ImmediateEvent::Layout) {
    if (_event == ImmediateEvent::Wheel && IsUnderPointer(whole))
      offset += Input::ScrollDelta() * Vector2(1, -1) * PixelsPerNotch;
    const Vector2 most = glm::max(item.ContentSize - view.Size(), 0.f);
    offset = glm::clamp(offset, Vector2(), most);
    const auto slide = [&](int axis, const Rect& bar, const ImmediateStyle& rail, const ImmediateStyle& thumb) {
      const float length = view.Size()[axis], share = InverseLerp(0, most[axis], offset[axis]);
      // The thumb is to the bar as the view is to the content: a view of 200 over a content of
      // 1000 gives 200 * 200 / 1000 = 40. It gets no shorter than the bar is thick.
      const float thumbLength = std::max(bars[1 - axis], length * length / std::max(length + most[axis], 1.f));
      // The offset is rewritten only when the bar was moved, so rounding does not make it drift.
      if (const float moved = Slide(bar, axis, share, thumbLength, rail, thumb); moved != share)
        offset[axis] = moved * most[axis];
    };
    slide(0, Rect::FromMinMax({view.X, view.YMax()}, {view.XMax(), whole.YMax()}), Skin.HorizontalScrollbar,
          Skin.HorizontalThumb);
    // Both bars are run even when they have no room, so that the controls after them keep their
    // numbers.
    slide(1, Rect::FromMinMax({view.XMax(), view.Y}, {whole.XMax(), view.YMax()}), Skin.VerticalScrollbar,
          Skin.VerticalThumb);
  }
  const Frame outer = _frames.back();
  // Explicit places count from the view's corner, but items count from the enclosing area, so the
  // two move differently. With an area at (100, 50), a view at (10, 20) in it and an offset of (0,
  // 30), the origin is (110, 40) and the shift (100, 20).
  _frames.push_back({view.Min() - offset, outer.Shift - offset, outer.Clip.Intersection(view)});
  return offset;
}

void ImmediateControls::Space(float length) { AddSpace(length, 0); }

void ImmediateControls::FlexibleSpace() { AddSpace(0, 2); }

void ImmediateControls::Label(const ImmediateContent& content, const ImmediateStyle& style, const ImmediateSize& size) {
  Draw(Place(content, style, size), content, style);
}

bool ImmediateControls::Button(const ImmediateContent& content, const ImmediateStyle& style,
                               const ImmediateSize& size) {
  const Rect place = Place(content, style, size);
  // HoldsPress stands first because it has to run in each event to count the control. A press that
  // has once moved too far stays lost, even if the pointer comes back.
  const bool isPressed = HoldsPress(place) && !_hasDragged && IsUnderPointer(place);
  Draw(place, content, style, isPressed);
  return isPressed && _event == ImmediateEvent::PointerUp;
}

float ImmediateControls::Slider(float value, float left, float right, const ImmediateSize& size) {
  return Slider(value, left, right, Skin.Slider, Skin.SliderThumb, size);
}

float ImmediateControls::Slider(float value, float left, float right, const ImmediateStyle& rail,
                                const ImmediateStyle& thumb, const ImmediateSize& size) {
  const float share = InverseLerp(left, right, value);
  const float moved = Slide(Place({}, rail, size), 0, share, OrUsual(thumb.FixedWidth), rail, thumb);
  // An unmoved slider returns the very value it was given, free of rounding.
  return moved == share ? value : Lerp(left, right, moved);
}

// Relative to the current frame, so the result can be passed on to LabelAt. During Layout there
// are no places yet, and it is empty.
Rect ImmediateControls::LastRect() const {
  return _event == ImmediateEvent::Layout ? Rect() : Moved(_lastOnScreen, -_frames.back().Origin);
}

void ImmediateControls::LabelAt(const Rect& place, const ImmediateContent& content, const ImmediateStyle& style) {
  Draw(OnScreen(place), content, style);
}

std::string ImmediateControls::TextFieldAt(const Rect& place, const std::string& text, const ImmediateStyle& style) {
  return Edit(OnScreen(place), text, style);
}

void ImmediateControls::BeginEvent(ImmediateEvent event) {
  _event = event;
  Skin = {};
  _frames = {{.Clip = Rect::FromMinMax({}, Screen::Size())}};
  _groups.clear();
  _nextControl = 0;
  // Input counts y from the bottom, places count from the top: 1000 on a screen 1080 high becomes
  // 80.
  _pointer = {Input::PointerPosition().x, Screen::Height() - Input::PointerPosition().y};
  if (event == ImmediateEvent::Layout) return _layout.BeginRecording();

  _layout.BeginReadingBack();
  if (event == ImmediateEvent::PointerDown) {
    _pressPoint = _pointer;
    _hasDragged = false;
    // Any new press ends the editing; Edit takes it up again if the press falls on its field.
    _editedControl.reset();
  }
  // Presses outlive the PointerUp event, in which Button still asks for them, and go with the next
  // Paint that finds nothing held.
  if (event == ImmediateEvent::PointerDown || (event == ImmediateEvent::Paint && !Input::PrimaryIsHeld()))
    _pressedControls.clear();
  _hasDragged |= glm::distance(_pointer, _pressPoint) >= Pointers::DragThreshold();
}

void ImmediateControls::BeginGroup(Kind kind, const ImmediateStyle& style, const ImmediateSize& size) {
  Draw(OnScreen(*_groups.emplace_back(&_layout.Open(ItemOf(kind, style, size)))), {}, style);
}

void ImmediateControls::EndFrame() {
  // The frame goes before the group is ended, so that a scroll view's own place is not moved by
  // its offset. The first frame stays, since other methods read the last one without a check.
  if (_frames.size() > 1) _frames.pop_back();
  EndGroup();
}

Rect ImmediateControls::OnScreen(const Item& item) const { return Moved(item.Place, _frames.back().Shift); }

Rect ImmediateControls::OnScreen(const Rect& placeInFrame) const { return Moved(placeInFrame, _frames.back().Origin); }

Rect ImmediateControls::Place(const ImmediateContent& content, const ImmediateStyle& style, const ImmediateSize& size) {
  Item item = ItemOf(Kind::Control, style, size);
  if (_event == ImmediateEvent::Layout) {
    const Vector2 natural = _painter.Measure(content, style);
    // A wrapping text that widens asks for no width of its own; its height then follows from the
    // width it is given.
    if (!item.IsFixed.x) item.Natural.x = style.Wraps && size.Widens ? 0 : natural.x;
    if (!item.IsFixed.y) item.Natural.y = natural.y;
    if (!item.IsFixed.y && style.Wraps) {
      // Content and style are captured as copies, so the function does not depend on the caller's
      // arguments.
      item.HeightFor = [this, content, style](float width) { return _painter.Measure(content, style, width).y; };
    }
  }
  return _lastOnScreen = OnScreen(_layout.Add(std::move(item)));
}

void ImmediateControls::AddSpace(float length, float appetite) {
  // A space runs along its group: 10 in a row is (10, 0), and in other groups or outside of them
  // (0, 10).
  const Vector2 along = !_groups.empty() && _groups.back()->Is == Kind::Row ? Vector2(1, 0) : Vector2(0, 1);
  _layout.Add({.Natural = along * length, .Appetite = along * appetite});
}

// Has to be called exactly once for a control in an event, as it takes the next number. The
// control keeps the press when the pointer leaves it, which lets a slider be dragged from outside
// its bar.
bool ImmediateControls::HoldsPress(const Rect& place) {
  const int control = _nextControl++;
  if (_event == ImmediateEvent::PointerDown && IsUnderPointer(place)) _pressedControls.push_back(control);
  return std::find(_pressedControls.begin(), _pressedControls.end(), control) != _pressedControls.end();
}

bool ImmediateControls::IsUnderPointer(const Rect& place) const {
  // The clip keeps parts that are scrolled out of view from being hit.
  return place.Contains(_pointer) && _frames.back().Clip.Contains(_pointer);
}

std::string ImmediateControls::Edit(const Rect& place, const std::string& text, const ImmediateStyle& style) {
  // Read before HoldsPress moves on to the next number.
  const int control = _nextControl;
  if (HoldsPress(place) && _event == ImmediateEvent::PointerDown) {
    _editedControl = control;
    _caret = {};
  }
  const bool isEdited = _editedControl == control;
  Draw(place, isEdited ? WithCaret(text, _caret) : text, style);
  if (!isEdited || _event != ImmediateEvent::Typing) return text;
  // What was typed in this event still counts when it ends the editing.
  if (TypingEnds()) _editedControl.reset();
  return AfterTyping(text, _caret);
}

float ImmediateControls::Slide(const Rect& place, int axis, float share, float thumbLength, const ImmediateStyle& rail,
                               const ImmediateStyle& thumb) {
  thumbLength = std::min(thumbLength, place.Size()[axis]);
  const float start = place.Min()[axis], way = place.Size()[axis] - thumbLength;
  const bool isHeld = HoldsPress(place);
  if (isHeld && _event == ImmediateEvent::PointerDown) {
    // The grip is where on the thumb the pointer holds it. On a bar from 0 to 200 with a thumb of
    // 40 at a share of 0.5, the thumb begins at 80; a press at 90 grips it at 10 and moves
    // nothing, and a drag to 106 gives (106 - 10) / 160 = 0.6.
    _gripOnThumb = _pointer[axis] - (start + way * share);
    if (_gripOnThumb >= 0 && _gripOnThumb <= thumbLength) return share;
    // A press beside the thumb brings its middle to the pointer.
    _gripOnThumb = thumbLength / 2;
  }
  if (isHeld && (_event == ImmediateEvent::PointerDown || _event == ImmediateEvent::PointerDrag)) {
    share = InverseLerp(0, way, _pointer[axis] - _gripOnThumb - start);
  }
  Vector2 low = place.Min(), high = place.Max();
  low[axis] = start + way * share;
  high[axis] = low[axis] + thumbLength;
  Draw(place, {}, rail);
  Draw(Rect::FromMinMax(low, high), {}, thumb, isHeld);
  return share;
}

void ImmediateControls::Draw(const Rect& place, const ImmediateContent& content, const ImmediateStyle& style,
                             bool isPressed) {
  // Callers draw in every event and leave it to this test to let only Paint through; bars without
  // room end here too.
  if (_event != ImmediateEvent::Paint || place.Width <= 0 || place.Height <= 0) return;
  _painter.DrawBackground(place, style, isPressed, _frames.back().Clip);
  _painter.DrawContent(place, content, style, _frames.back().Clip);
}

}  // namespace Platform
