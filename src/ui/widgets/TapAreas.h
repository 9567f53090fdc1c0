#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/ui/graphics/Graphic.h"
#include "platform/ui/pointers/PointerEvent.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Takes hits over its rectangle, and draws nothing.
class HitBox : public Graphic {
 public:
  HitBox() { SetTakesHits(true); }

 private:
  void BuildMesh(GraphicMesh&) override {}
};

/// Reports a tap anywhere on the screen but in one area, whatever lies there: what closes a tip.
class DetectClickWidget : public Component {
 public:
  static void Describe(TypeBuilder<DetectClickWidget>& type);

 private:
  void HandleStart() override;
  void HandleFrame() override;
  bool IsPointerOutside() const;

  Handle<Camera> _referenceCamera;
  /// While it is off, every tap counts.
  bool _useNegativeAreaCheck = false;
  bool _getCameraFromCanvas = false;
  bool _activateOnTouchDown = false;
  Handle<Rectangle> _noClickArea;
  DesignerEvent<> _onClick;
  bool _isClicking = false;
};

/// A cover with a hole over what the player should tap. It tells which of the two was tapped.
class UIMask : public Component, public IClickListener {
 public:
  static void Describe(TypeBuilder<UIMask>& type);

  Event<> OnClickedInsideMask, OnClickedOutsideMask;

  void SetActive(bool isActive) { Owner()->SetActive(isActive); }
  void SetSize(Vector2 size);
  /// In the world. The label goes above it.
  void SetPosition(const Vector3& position);
  void HandlePointerClick(const PointerEvent& event) override;

 private:
  Handle<Rectangle> _mask;
  Handle<Camera> _camera;
  Handle<Label> _label;
  float _labelOffset = 300;
};

}  // namespace Tevo::Components::UI
