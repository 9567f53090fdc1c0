/*
 * Passes the viewer's show and hide events on to events of its own, which a scene can be wired to
 * without touching the viewer.
 */
#include "logging/viewer/LogGUIEventListener.h"

#include "logging/LogManager.h"
#include "logging/viewer/LogGUI.h"
#include "platform/objects/SceneObject.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Logging {

void LogGUIEventListener::Describe(TypeBuilder<LogGUIEventListener>& type) {
  type.Base<Component>();
  type.Field("OnShowLogEvent", &LogGUIEventListener::OnShowLogEvent);
  type.Field("OnHideLogEvent", &LogGUIEventListener::OnHideLogEvent);
  type.Field("_onScreenManager", &LogGUIEventListener::_onScreenManager);
}

void LogGUIEventListener::HandleWake() {
  // Both subscriptions below use the handle unchecked, so a LogGUI has to be found here if none
  // was set.
  if (!_onScreenManager) _onScreenManager = GetComponent<LogGUI>();
  _onScreenManager->OnShowLog.Add(this, [this] { OnShowLogEvent.Raise(); });
  _onScreenManager->OnHideLog.Add(this, [this] { OnHideLogEvent.Raise(); });
  LogManager::Instance().UserData.clear();
}

}  // namespace Tevo::Components::Logging
