#pragma once

#include "platform/maths/Vector.h"
#include "platform/objects/Handle.h"

namespace Platform {

class Camera;

enum class PointerEventKind { Enter, Exit, Down, Up, Click, BeginDrag, Drag, EndDrag, Wheel, PressLost };

/// What a finger or the mouse is doing. Positions are screen pixels, counted from the bottom left.
struct PointerEvent {
  int FingerId = 0;
  int Button = 0;  ///< Touches count as button 0.
  Vector2 Position;
  Vector2 Delta;  ///< Since this finger's previous event.
  Vector2 PressPosition;
  Vector2 Wheel;  ///< Notches turned; away from the player is up.
  bool IsDragging = false;
  Handle<SceneObject> Pressed;  ///< The object of the graphic that the finger came down on.
  Handle<Camera> PressCamera;   ///< The camera that shows it; missing for an overlay.
};

// A component hears of pointers by deriving from some of these. An event starts at the frontmost graphic that takes
// hits and goes to the nearest object, from there upward, with a running listener of its kind.
// One finger's order is: enter, down, begin drag, drag, up, click, end drag, exit.

class IHoverListener {
 public:
  virtual ~IHoverListener() = default;
  virtual void HandlePointerEnter(const PointerEvent& event) = 0;
  virtual void HandlePointerExit(const PointerEvent& event) = 0;
};

class IPressListener {
 public:
  virtual ~IPressListener() = default;
  virtual void HandlePointerDown(const PointerEvent& event) = 0;
  /// Goes to what got the down, wherever the finger is by then.
  virtual void HandlePointerUp(const PointerEvent& event) = 0;
  /// Another object's drag has taken the finger, or the system has cancelled the touch. The up still follows.
  virtual void HandlePressLost(const PointerEvent&) {}
};

class IClickListener {
 public:
  virtual ~IClickListener() = default;
  /// The finger came down and went up on this object, and the press was not lost.
  virtual void HandlePointerClick(const PointerEvent& event) = 0;
};

class IDragListener {
 public:
  virtual ~IDragListener() = default;
  /// True to have a drag begin with the first pixel instead of after a small way.
  virtual bool WantsEveryPixel() const { return false; }
  /// A finger came down on or below this object, whoever gets its events.
  virtual void HandleDragPossible(const PointerEvent&) {}
  virtual void HandleBeginDrag(const PointerEvent& event) = 0;
  virtual void HandleDrag(const PointerEvent& event) = 0;
  virtual void HandleEndDrag(const PointerEvent& event) = 0;
};

class IWheelListener {
 public:
  virtual ~IWheelListener() = default;
  virtual void HandleWheel(const PointerEvent& event) = 0;
};

}  // namespace Platform
