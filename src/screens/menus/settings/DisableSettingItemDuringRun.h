#pragma once

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Switches its object off when it is made during a run.
class DisableSettingItemDuringRun : public Component {
 public:
  static void Describe(TypeBuilder<DisableSettingItemDuringRun>& type);

 private:
  void HandleWake() override;

  Handle<Common::BoolVariable> _isInPlayState;
};

}  // namespace Tevo::Vaskor
