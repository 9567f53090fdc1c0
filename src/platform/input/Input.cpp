/*
 * Collects reports about fingers, keys, text and scrolling and hands them out frame by frame.
 * Inject's functions fill queues; in the input phase the sources run first, and then the queues
 * move into the state that the query functions read. Reports that would hide one another within a
 * frame stay queued for a later one, so a quick tap or double stroke is not lost. Hovering is the
 * exception and moves the pointer at once.
 */
#include "platform/input/Input.h"

#include <algorithm>
#include <bitset>
#include <utility>
#include <vector>

#include "platform/loop/Module.h"

namespace Platform::Input {
namespace {

class Fingers {
 public:
  std::vector<Touch> Touches;
  Vector2 Pointer;

  void Report(int fingerId, TouchPhase phase, Vector2 position) { _waiting.push_back({fingerId, phase, position}); }

  // Report appends to the very list being walked, so the count is fixed beforehand and the loop
  // uses indexes, which stay valid when the vector grows.
  void CancelAll() {
    for (std::size_t i = 0, count = _waiting.size(); i < count; ++i)
      if (_waiting[i].Phase == TouchPhase::Began) Report(_waiting[i].FingerId, TouchPhase::Cancelled, {});
    for (const Touch& touch : Touches) Report(touch.FingerId, TouchPhase::Cancelled, {});
  }

  // Looks ahead in the queue without changing it. With a move to 3, a move to 5 and an end at 6
  // waiting, it returns the end; a new start belongs to another touch and stops the search.
  std::optional<Touch> SequelOf(const Touch& begun) const {
    std::optional<Touch> sequel;
    for (const Touch& report : _waiting) {
      if (report.FingerId != begun.FingerId) continue;
      if (report.Phase == TouchPhase::Began || report.Phase == TouchPhase::Cancelled) break;
      sequel = report;
      if (report.IsOver()) break;
    }
    return sequel;
  }

  // Ended touches leave, the others come to rest, and then the queue is applied. A down and an up
  // reported together thus give Began in one frame, Ended in the next and no touch in the third.
  void BeginFrame() {
    std::erase_if(Touches, [](const Touch& touch) { return touch.IsOver(); });
    for (Touch& touch : Touches) touch = {touch.FingerId, TouchPhase::Stationary, touch.Position};
    // Packs the reports that must wait to the front in their old order.
    std::size_t kept = 0;
    for (const Touch& report : _waiting)
      if (!TryApply(report)) _waiting[kept++] = report;
    _waiting.resize(kept);
    if (!Touches.empty()) Pointer = Touches.front().Position;
  }

 private:
  /// False when the finger has already begun or ended in this frame, so that the report must wait.
  bool TryApply(const Touch& report) {
    const auto touch = std::find_if(Touches.begin(), Touches.end(),
                                    [&](const Touch& listed) { return listed.FingerId == report.FingerId; });
    // Moves and ends of a finger that is not listed are dropped: true means done with, not used.
    if (touch == Touches.end()) {
      if (report.Phase == TouchPhase::Began) Touches.push_back(report);
      return true;
    }
    if (touch->Phase == TouchPhase::Began || touch->IsOver()) return false;
    if (report.Phase == TouchPhase::Began || report.Phase == TouchPhase::Cancelled) {
      touch->Phase = TouchPhase::Cancelled;  // A finger that begins again has lost its end.
      return report.Phase == TouchPhase::Cancelled;
    }
    // A move to the same place leaves the finger stationary. Several moves in one frame add up:
    // from 0 to 3 and on to 5 gives a delta of 3, then of 5.
    if (report.Phase == TouchPhase::Moved && report.Position == touch->Position) return true;
    *touch = {report.FingerId, report.Phase, report.Position, touch->Delta + report.Position - touch->Position};
    return true;
  }

  std::vector<Touch> _waiting;
};

class Keys {
 public:
  std::bitset<KeyCount> WentDown, Typed;
  std::vector<Key> Strokes;

  void Report(Key key, bool isDown) { _waiting.push_back({key, isDown}); }

  void BeginFrame() {
    WentDown = Typed = {};
    Strokes.clear();
    // Unlike with fingers, the first change that must wait holds back all behind it, which keeps
    // the order of strokes across keys.
    std::size_t applied = 0;
    while (applied < _waiting.size() && TryApply(_waiting[applied])) ++applied;
    _waiting.erase(_waiting.begin(), _waiting.begin() + applied);
  }

  // `_held` stays as it is, so repeats of a consumed key do not make it go down anew.
  void ConsumeExcept(Key key) {
    const auto kept = std::bitset<KeyCount>().set(std::size_t(key));
    WentDown &= kept;
    Typed &= kept;
    std::erase_if(Strokes, [key](Key stroke) { return stroke != key; });
  }

 private:
  struct Change {
    Key Which;
    bool IsDown;
  };

  /// False for a key's second stroke in one frame. Repeats of a held key count once a frame: they must not pile up.
  bool TryApply(Change change) {
    const auto key = std::size_t(change.Which);
    if (key >= KeyCount) return true;
    // Two presses give down, up, down, up. The second down finds the key typed but released and
    // waits for the next frame; on a key still held it is a repeat and is swallowed.
    if (change.IsDown && Typed[key]) return _held[key];
    if (change.IsDown) Typed[key] = true;
    if (change.IsDown && !_held[key]) {
      WentDown[key] = true;
      Strokes.push_back(change.Which);
    }
    _held[key] = change.IsDown;
    return true;
  }

  std::bitset<KeyCount> _held;
  std::vector<Change> _waiting;
};

struct State : Module {
  Input::Fingers Fingers;
  Input::Keys Keys;
  std::string Text, WaitingText;
  Vector2 Scroll, WaitingScroll;
  std::function<bool(int)> InterfaceTest;
  std::vector<std::function<void()>> Sources;

  void RunPhase(FramePhase phase) override {
    if (phase != FramePhase::Input) return;
    // Has to come before the queues are emptied, or what a source injects would arrive a frame
    // late.
    for (const auto& source : Sources) source();
    Fingers.BeginFrame();
    Keys.BeginFrame();
    Text = std::exchange(WaitingText, {});
    Scroll = std::exchange(WaitingScroll, {});
  }
};

State& Now() { return ModuleOf<State>(); }

}  // namespace

// The span looks into a list that the next input phase changes, so it must not be kept beyond the
// frame.
std::span<const Touch> Touches() { return Now().Fingers.Touches; }
std::optional<Touch> SequelOf(const Touch& begun) { return Now().Fingers.SequelOf(begun); }

// The primary finger is the one listed longest. When it leaves the list, the next one takes its
// place.
bool PrimaryWentDown() { return TouchCount() > 0 && Touches().front().Phase == TouchPhase::Began; }
bool PrimaryIsHeld() { return TouchCount() > 0 && !Touches().front().IsOver(); }
bool PrimaryWentUp() { return TouchCount() > 0 && Touches().front().IsOver(); }
Vector2 PointerPosition() { return Now().Fingers.Pointer; }

bool KeyWentDown(Key key) { return Now().Keys.WentDown.test(int(key)); }
std::span<const Key> KeysThatWentDown() { return Now().Keys.Strokes; }
bool KeyWasTyped(Key key) { return Now().Keys.Typed.test(int(key)); }
void ConsumeKeysExcept(Key key) { Now().Keys.ConsumeExcept(key); }
const std::string& TypedText() { return Now().Text; }
Vector2 ScrollDelta() { return Now().Scroll; }

// Without a test, no finger counts as over the interface.
bool IsOverInterface(int fingerId) { return Now().InterfaceTest && Now().InterfaceTest(fingerId); }
void SetInterfaceTest(std::function<bool(int)> test) { Now().InterfaceTest = std::move(test); }
void AddSource(std::function<void()> source) { Now().Sources.push_back(std::move(source)); }

namespace Inject {

void TouchDown(int fingerId, Vector2 position) { Now().Fingers.Report(fingerId, TouchPhase::Began, position); }
void TouchMove(int fingerId, Vector2 position) { Now().Fingers.Report(fingerId, TouchPhase::Moved, position); }
void TouchUp(int fingerId, Vector2 position) { Now().Fingers.Report(fingerId, TouchPhase::Ended, position); }
void TouchCancel(int fingerId) { Now().Fingers.Report(fingerId, TouchPhase::Cancelled, {}); }
void Hover(Vector2 position) { Now().Fingers.Pointer = position; }
void KeyDown(Key key) { Now().Keys.Report(key, true); }
void KeyUp(Key key) { Now().Keys.Report(key, false); }
void Text(std::string_view text) { Now().WaitingText += text; }
void Scroll(Vector2 notches) { Now().WaitingScroll += notches; }

// Both changes can be applied in one frame: the key then counts as gone down and typed, though it
// is no longer held.
void KeyPress(Key key) {
  KeyDown(key);
  KeyUp(key);
}

void ReleaseAll() {
  Now().Fingers.CancelAll();
  // Releasing a key that is not held changes nothing, so all of them can be reported without
  // asking which are down.
  for (int key = 0; key < KeyCount; ++key) KeyUp(Key(key));
}

}  // namespace Inject
}  // namespace Platform::Input
