#pragma once

#include "platform/input/Input.h"
#include "platform/loop/Module.h"
#include "platform/ui/graphics/Canvases.h"
#include "platform/ui/pointers/PointerEvent.h"

namespace Platform {

/// Turns touches and the wheel into pointer events, and answers `Input::IsOverInterface`.
class Pointers : public Module {
 public:
  Pointers();

  /// How far a finger moves, in pixels, before a drag begins.
  static float DragThreshold();

  /// While a blocker is there, no new touch and no click reaches the interface. See `Blocker`.
  void AddBlocker(const Component& blocker) { _blockers.push_back(&blocker); }
  void RemoveBlocker(const Component& blocker) { std::erase(_blockers, &blocker); }
  bool IsBlocked() const { return !_blockers.empty(); }

  void RunPhase(FramePhase phase) override;

 private:
  /// A finger that is down, and the objects that are owed its events.
  struct Finger {
    PointerEvent Event;
    bool WasBlocked = false;
    bool HasLostPress = false;
    Handle<SceneObject> Entered, ToExit, ToRelease, ToClick, ToDrag, NextToDrag;
  };

  bool IsOverInterface(int fingerId) const;
  /// What a finger that is already down is over; it does not notice a blocker that came up later.
  SceneObject* ObjectUnder(const Finger& finger) const;

  void Follow(const Touch& touch);
  void Press(Finger& finger);
  void Move(Finger& finger, Vector2 position);
  void Release(Finger& finger, bool isCancelled);
  void Hover(Finger& finger, SceneObject* object);
  void LosePress(Finger& finger);
  void TurnWheel(Vector2 notches);

  std::vector<Finger> _fingers;
  std::vector<const Component*> _blockers;
};

}  // namespace Platform
