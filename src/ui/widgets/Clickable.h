#pragma once

#include <initializer_list>
#include <optional>

#include "platform/animation/fwd.h"
#include "platform/objects/Component.h"
#include "platform/ui/pointers/PointerEvent.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Base of all that is tapped. It decides at the release whether the press was a click, and lets a finger that came
/// down on it scroll the list that it lies in: once the list has moved far enough, the press is no click.
class Clickable : public Component, public IPressListener, public IHoverListener, public IDragListener {
 public:
  static void Describe(TypeBuilder<Clickable>& type);

  /// In units of the list's content.
  static constexpr float InteractionChangeThreshold = 50;
  static constexpr const char* AnimatorParameterIsPointerOnTop = "IsPointerOnTop";
  static constexpr const char* AnimatorParameterIsPressed = "IsPressed";

  /// The nearest above it, looked for once.
  Handle<ScrollView> ParentScrollView();
  void SetParentScrollView(Handle<ScrollView> view) { _parentScrollView = view; }

  void HandlePointerDown(const PointerEvent& event) override;
  void HandlePointerUp(const PointerEvent& event) override;
  void HandlePressLost(const PointerEvent& event) override;
  void HandlePointerEnter(const PointerEvent&) override { _isPointerOnTop = true; }
  void HandlePointerExit(const PointerEvent& event) override;
  void HandleBeginDrag(const PointerEvent& event) override;
  void HandleDrag(const PointerEvent& event) override;
  void HandleEndDrag(const PointerEvent& event) override;

  virtual void Clicked() = 0;
  virtual void UpdateVisuals() = 0;

 protected:
  // Overrides call these.
  void HandleEnable() override { UpdateVisuals(); }
  void HandleDisable() override;
  /// Logs an error for each parameter that the animator lacks.
  bool RequireParameters(const Animator& animator, const char* kind, std::initializer_list<const char*> names) const;

  bool _isPointerOnTop = false;
  bool _isPressed = false;
  /// The press has turned into a scroll.
  bool _interactionChanged = false;

 private:
  bool HasListMovedAway();
  void ShowScrolling();

  /// Unset until it has been looked for.
  std::optional<Handle<ScrollView>> _parentScrollView;
  Vector3 _contentStartPosition;
  bool _pointerExited = false;
  bool _isDragging = false;
};

}  // namespace Tevo::Components::UI
