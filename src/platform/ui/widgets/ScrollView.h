#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/ui/layout/RectanglePart.h"
#include "platform/ui/pointers/PointerEvent.h"

namespace Platform {

/// Moves a content rectangle behind a viewport: by dragging, coasting and the wheel. Content that is pulled past its
/// end springs back.
class ScrollView : public RectanglePart, public IDragListener, public IWheelListener {
 public:
  static void Describe(TypeBuilder<ScrollView>& type);

  /// The normalised position, whenever the content has moved or its size or the view's has changed.
  DesignerEvent<Vector2> OnValueChanged;

  Handle<Rectangle> Content() const { return _content; }
  void SetContent(Handle<Rectangle> content) { _content = content; }
  /// Missing when the view's own rectangle serves.
  Handle<Rectangle> Viewport() const { return _viewport; }
  void SetDirections(bool horizontal, bool vertical);
  void SetHasInertia(bool hasInertia) { _hasInertia = hasInertia; }
  /// Off, the content stops dead at its ends.
  void SetIsElastic(bool isElastic) { _isElastic = isElastic; }

  /// x is 0 at the left end, y is 1 at the top. Content that fits is at (0, 1). Writing moves it at once, and stops it.
  Vector2 NormalizedPosition() const;
  void SetNormalizedPosition(Vector2 position);
  void SetHorizontalPosition(float position) { SetPositionAlong(0, position); }
  float VerticalPosition() const { return NormalizedPosition().y; }
  void SetVerticalPosition(float position) { SetPositionAlong(1, position); }

  /// Of the content, in units each second.
  Vector2 Velocity() const { return _velocity; }
  void StopMovement() { _velocity = {}; }
  bool IsDragging() const { return _drag.has_value(); }

  // Whoever takes a drag that begins inside the view may pass it on through these.
  void HandleDragPossible(const PointerEvent&) override { StopMovement(); }
  void HandleBeginDrag(const PointerEvent& event) override;
  void HandleDrag(const PointerEvent& event) override;
  void HandleEndDrag(const PointerEvent& event) override;
  void HandleWheel(const PointerEvent& event) override;

 protected:
  void HandleDisable() override;

 private:
  /// How far the content has come from its start (left, top), and how far it can go.
  struct Travel {
    Vector2 Done;
    Vector2 Most;
    bool operator==(const Travel&) const = default;
  };

  struct Drag {
    int FingerId = 0;
    Vector2 FingerStart;
    Vector2 TravelStart;
    Vector2 TravelLastFrame;
  };

  void HandleLateFrame() override;

  const Rectangle& View() const { return _viewport ? *_viewport : Area(); }
  bool Scrolls(int axis) const { return axis == 0 ? _scrollsHorizontally : _scrollsVertically; }
  Travel MeasureTravel() const;
  void TravelTo(int axis, float travel);
  void SetPositionAlong(int axis, float position);
  /// Takes on the speed of the drag.
  void FollowFinger();
  void Glide(int axis, float seconds);
  void ReportChange();

  Handle<Rectangle> _content;
  Handle<Rectangle> _viewport;
  bool _scrollsHorizontally = false;
  bool _scrollsVertically = true;
  bool _hasInertia = true;
  bool _isElastic = true;
  float _speedLeftAfterASecond = 0.1f;

  Vector2 _velocity;
  std::optional<Drag> _drag;
  std::optional<Travel> _reported;
};

}  // namespace Platform
