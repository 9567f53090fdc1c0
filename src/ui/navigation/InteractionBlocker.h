#pragma once

#include "platform/ui/widgets/Blocker.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Keeps every touch from the interface while its object is active. There is one, and it is one switch for all who use
/// it: whoever turns it off ends every block.
class InteractionBlocker : public Blocker {
 public:
  static void Describe(TypeBuilder<InteractionBlocker>& type);

  /// False while there is no blocker.
  static bool IsBlocking();
  static void SetIsBlocking(bool isBlocking);

  bool ActiveState() const { return Owner()->IsActiveSelf(); }
  void SetActiveState(bool isActive);

 private:
  void HandleWake() override;

  bool _didGetFirstEnableRequest = false;
};

}  // namespace Tevo::Components::UI
