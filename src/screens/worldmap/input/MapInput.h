#pragma once

#include <optional>
#include <vector>

#include "platform/base/Dictionary.h"
#include "platform/events/Event.h"
#include "platform/physics/Queries.h"
#include "platform/ui/pointers/PointerEvent.h"
#include "screens/worldmap/config/MapPanelPart.h"

namespace Tevo::Vaskor {

/// The map's touch surface. It follows the fingers, and sums up what they and the wheel did once in every frame.
class MapInput : public MapPanelPart, public IPressListener, public IDragListener, public IWheelListener {
 public:
  static void Describe(TypeBuilder<MapInput>& type);

  /// In world units, from the camera's near plane.
  static constexpr float InputRayLength = 10;

  /// For the first finger down, and the last one up.
  Event<> OnTouchInputStarted, OnRelease;

  bool HasTouchInput() const { return _hasTouchInput; }
  bool HasPinchInput() const { return _pinchDistanceDelta != 0; }
  /// Of the main finger in this frame, in inches.
  Vector2 FrameDelta() const { return _frameDelta; }
  /// Of the main finger since it came down, in pixels.
  Vector2 Drag() const { return _drag; }
  /// In pixels; positive when the fingers close.
  float PinchDistanceDelta() const { return _pinchDistanceDelta; }
  /// In notches; positive away from the player.
  float WheelDelta() const { return _wheelDelta; }
  /// What lies under the main finger, nearest first. During OnRelease: what lay under it as it lifted.
  const std::vector<Handle<MapInteractable>>& MapInteractables() const { return _mapInteractables; }
  static float DPI();

  void HandlePointerDown(const PointerEvent& event) override;
  void HandlePointerUp(const PointerEvent& event) override;
  void HandlePressLost(const PointerEvent& event) override { _touches.Remove(event.FingerId); }
  bool WantsEveryPixel() const override { return true; }
  void HandleBeginDrag(const PointerEvent&) override {}
  void HandleDrag(const PointerEvent& event) override;
  void HandleEndDrag(const PointerEvent&) override {}
  void HandleWheel(const PointerEvent& event) override { _pendingWheel += event.Wheel.y; }

 private:
  struct TouchData {
    Vector2 InitialPosition, CurrentPosition, PreviousFramePosition;
  };

  void HandleUpdateSlice() override;
  void FindInteractablesAt(Vector2 screenPoint);

  Handle<MapCameraController> _mapCameraController;

  /// By pointer id. The oldest is the main touch, and the next one pinches with it.
  Dictionary<int, TouchData> _touches;
  bool _hasTouchInput = false;
  Vector2 _frameDelta, _drag;
  float _pinchDistanceDelta = 0;
  float _wheelDelta = 0, _pendingWheel = 0;
  std::vector<Handle<MapInteractable>> _mapInteractables;
  std::vector<RayHit> _hits;
};

}  // namespace Tevo::Vaskor
