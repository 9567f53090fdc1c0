#pragma once

#include <functional>
#include <optional>
#include <span>
#include <string>

#include "platform/input/Key.h"
#include "platform/maths/Vector.h"

namespace Platform {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

struct Touch {
  int FingerId = 0;
  TouchPhase Phase = TouchPhase::Began;
  /// Pixels from the bottom left.
  Vector2 Position;
  /// Since the frame before.
  Vector2 Delta;

  bool IsOver() const { return Phase == TouchPhase::Ended || Phase == TouchPhase::Cancelled; }
};

/// What the player does, as it stood when the frame began. The mouse is finger 0.
namespace Input {

/// In the order in which they began. A touch is listed for the last time in the frame in which it ends, which is never
/// the frame in which it began.
std::span<const Touch> Touches();
inline int TouchCount() { return int(Touches().size()); }

/// For a touch that has begun in this frame: its last move or its end, when that has come too and waits to be listed.
std::optional<Touch> SequelOf(const Touch& begun);

/// These four follow the first touch. Without one, the pointer is where it or the mouse was last.
bool PrimaryWentDown();
bool PrimaryIsHeld();
bool PrimaryWentUp();
Vector2 PointerPosition();

bool KeyWentDown(Key key);
/// In the order of their strokes.
std::span<const Key> KeysThatWentDown();
/// Also true when a held key repeats, as in typing.
bool KeyWasTyped(Key key);
/// Hides this frame's strokes of all other keys from whoever asks later in the frame.
void ConsumeKeysExcept(Key key);
/// UTF-8, typed since the frame before.
const std::string& TypedText();
/// Notches of the wheel since the frame before; up and right are positive.
Vector2 ScrollDelta();

/// False until the interface toolkit has set its test.
bool IsOverInterface(int fingerId);
void SetInterfaceTest(std::function<bool(int fingerId)> test);

/// How the window, scripts and tests feed the game. It shows from the next frame on, and nothing is ever swallowed:
/// what cannot show in one frame, such as the end of a touch that has just begun, waits for the one after.
namespace Inject {
void TouchDown(int fingerId, Vector2 position);
void TouchMove(int fingerId, Vector2 position);
void TouchUp(int fingerId, Vector2 position);
void TouchCancel(int fingerId);
/// The mouse has moved with no button down.
void Hover(Vector2 position);
void KeyDown(Key key);
void KeyUp(Key key);
/// Down and up.
void KeyPress(Key key);
void Text(std::string_view text);
void Scroll(Vector2 notches);
/// Cancels every touch and lets go of every key.
void ReleaseAll();
}  // namespace Inject

/// Called when each frame begins, to inject what has happened since the last.
void AddSource(std::function<void()> source);

}  // namespace Input
}  // namespace Platform
