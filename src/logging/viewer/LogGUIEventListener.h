#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/fwd.h"
#include "platform/objects/Component.h"

namespace Tevo::Components::Logging {

class LogGUI;

/// Tells the scene when the log viewer opens and closes.
class LogGUIEventListener : public Component {
 public:
  static void Describe(TypeBuilder<LogGUIEventListener>& type);

  DesignerEvent<> OnShowLogEvent, OnHideLogEvent;

 protected:
  void HandleWake() override;

 private:
  /// When unset, the viewer on the same object.
  Handle<LogGUI> _onScreenManager;
};

}  // namespace Tevo::Components::Logging
