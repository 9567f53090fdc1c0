#pragma once

#include "core/fwd.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "platform/ui/fwd.h"

namespace Tevo::Vaskor {

/// Shows a shared number, and can keep still while a reward is a surprise.
class IntValueWidget : public Component {
 public:
  static void Describe(TypeBuilder<IntValueWidget>& type);

  /// The label stays at the present value, less what has been granted but not yet shown.
  void LockText(int withheld = 0);
  void UnlockText();
  bool Locked() const { return _isLocked; }

 private:
  void HandleStart() override;
  void UpdateText();
  void Show(int value);

  Handle<Common::IntVariable> _currencyVariable;
  Handle<Label> _currencyValueText;
  /// When unlocking shows a larger number.
  DesignerEvent<> _onGainShown;

  int _shownValue = 0;
  bool _isLocked = false;
};

}  // namespace Tevo::Vaskor
