#pragma once

#include "platform/maths/Color.h"
#include "platform/rendering/fwd.h"
#include "platform/ui/layout/RectanglePart.h"
#include "platform/ui/pointers/PointerEvent.h"

namespace Platform {

/// A widget that is pressed. It shows its state by the sprite of its plate, and by letting its face sink and
/// spring back, in real time.
class Control : public RectanglePart, public IHoverListener, public IPressListener {
 public:
  static void Describe(TypeBuilder<Control>& type);

  /// False too below a canvas group that is not. Such a control still catches pointers, but does not act.
  bool IsInteractable() const;
  void SetInteractable(bool isInteractable);
  /// A finger that came down on it is still on it.
  bool IsPressed() const { return _finger && _isFingerOnTop; }

  void HandlePointerEnter(const PointerEvent& event) override;
  void HandlePointerExit(const PointerEvent& event) override;
  void HandlePointerDown(const PointerEvent& event) override;
  void HandlePointerUp(const PointerEvent& event) override;
  void HandlePressLost(const PointerEvent& event) override;
  void HandleFieldsChanged() override { ShowState(); }

 protected:
  void HandleEnable() override;
  void HandleDisable() override;
  void HandleLateFrame() override;
  /// Whether this is the finger that pressed it; others are ignored meanwhile.
  bool IsHeldBy(const PointerEvent& event) const { return _finger == event.FingerId; }
  virtual void ShowState();

 private:
  void SetFingerOnTop(const PointerEvent& event, bool isOnTop);
  void LetGo();
  void PlaceFace();

  bool _isInteractable = true;
  Handle<Image> _plate;
  Handle<Sprite> _sprite;
  Handle<Sprite> _pressedSprite;
  Handle<Sprite> _offSprite;
  Handle<Rectangle> _face;  // Rests at the anchored position zero.
  float _sinkDepth = 0;
  Handle<Graphic> _caption;  // Takes one of the two colours.
  Color _captionColor = Colors::White;
  Color _offCaptionColor = Colors::Grey;

  std::optional<int> _finger;
  bool _isFingerOnTop = false;

  // The face eases from where it was when the control was last pressed or let go.
  bool _isSinking = false;
  float _startDepth = 0;
  float _shareOfWay = 1;
};

}  // namespace Platform
