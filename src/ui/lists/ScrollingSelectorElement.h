#pragma once

#include <optional>
#include <string>

#include "platform/animation/fwd.h"
#include "platform/events/Action.h"
#include "platform/ui/pointers/PointerEvent.h"
#include "ui/lists/UIRecycleScrollingElement.h"

namespace Tevo::Components::UI {

class ScrollingSelector;

/// An entry of a wheel. A tap selects it; a drag turns the wheel.
class ScrollingSelectorElement : public UIRecycleScrollingElement,
                                 public IPressListener,
                                 public IHoverListener,
                                 public IDragListener {
 public:
  static void Describe(TypeBuilder<ScrollingSelectorElement>& type);
  /// How far, in pixels, a tap may move.
  static constexpr float InteractionChangeThreshold = 50;

  void Initialize(Handle<ScrollingSelector> owner, Action<> selectedCallback);
  void Select();
  /// Goes to its animator, which may grow, fade or tilt it.
  void SetDistanceFromCenter(float distance);

  void HandlePointerEnter(const PointerEvent&) override { _pressPosition.reset(); }
  void HandlePointerExit(const PointerEvent&) override { _pressPosition.reset(); }
  void HandlePressLost(const PointerEvent&) override { _pressPosition.reset(); }
  void HandlePointerDown(const PointerEvent& event) override { _pressPosition = event.Position; }
  void HandlePointerUp(const PointerEvent& event) override;
  void HandleBeginDrag(const PointerEvent& event) override;
  void HandleDrag(const PointerEvent& event) override;
  void HandleEndDrag(const PointerEvent& event) override;

 private:
  Handle<Animator> _animator;
  std::string _animationBlendParameter = "Blend";

  Handle<ScrollingSelector> _selector;
  Action<> _selectedCallback;
  /// Set while a finger that came down on it is still on it.
  std::optional<Vector2> _pressPosition;
};

}  // namespace Tevo::Components::UI
