#pragma once

#include "platform/animation/fwd.h"
#include "platform/events/Event.h"
#include "platform/maths/Gradient.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Shows how much time one power has left. It hides itself when that has run out and no cooldown follows.
class PowerupIndicator : public Component {
 public:
  static void Describe(TypeBuilder<PowerupIndicator>& type);

  Event<Handle<PowerupIndicator>> Shown;
  Event<Handle<PowerupIndicator>> Hidden;

  /// Catches up with its power, which may have started or ended while the HUD was away.
  void Initialize();
  void ShowIndicator();
  void HideIndicator();
  void UpdateCountLabel();
  /// It slides there unless `instant`.
  void SetPosition(SceneObject* slot, bool instant);

  bool IsShown() const { return _isShown; }
  bool InCooldown() const;
  /// From 1 down to 0.
  float Duration() const;

 private:
  void HandleFrame() override;
  bool IsOver() const { return !InCooldown() && Duration() <= 0; }
  void DrawBar();

  Handle<SceneObject> _graphicsRoot;
  /// May be missing.
  Handle<Animator> _mainAnimator;
  Handle<Label> _countLabel;
  Handle<UI::ProgressBar> _durationBar;
  Handle<Image> _durationBarBase;
  Gradient _durationBarGradient;
  Handle<SceneObject> _durationBarGraphics;
  /// Only the board has a count and a cooldown.
  Handle<Common::IntVariable> _powerUpCountVariable;
  Handle<Common::FloatVariable> _durationVariable;
  Handle<Common::FloatVariable> _cooldownVariable;

  bool _isShown = false;
};

}  // namespace Tevo::Vaskor
