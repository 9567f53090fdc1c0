#pragma once

#include "platform/events/DesignerEvent.h"
#include "ui/widgets/Clickable.h"

namespace Tevo::Components::UI {

/// The push button. Its animator, if it has one, draws its states.
class TevoButton : public Clickable {
 public:
  static void Describe(TypeBuilder<TevoButton>& type);
  static constexpr const char* AnimatorParameterInteractionChanged = "InteractionChanged";
  /// The only one that an animator may lack.
  static constexpr const char* AnimatorParameterIsDisabled = "IsDisabled";

  // Not raised while it is disabled, or the interaction blocker is on.
  /// For its own parts, such as its sound. It comes first, because the click may destroy the button.
  Event<> OnTapped;
  /// What it does. A screen may replace that at any time.
  DesignerEvent<> OnClick;

  bool IsDisabled() const { return _isDisabled; }
  void SetIsDisabled(bool isDisabled);

  void Clicked() override;
  void UpdateVisuals() override;

 protected:
  void HandleWake() override;

 private:
  Handle<Animator> _animator;
  bool _isDisabled = false;
  bool _hasParameters = false;
  bool _hasDisabledVisuals = false;
};

}  // namespace Tevo::Components::UI
