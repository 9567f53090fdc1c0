/*
 * Opens the interface by sending the navigation manager to the start view. The ways to start
 * differ in whether they replace `_startView` first and whether they navigate at once.
 */
#include "ui/navigation/UIManager.h"

#include "core/singletons/ResourcePathAttribute.h"
#include "log/Log.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/InteractionBlocker.h"
#include "ui/navigation/NavigationManager.h"

namespace Tevo::Components::UI {

void UIManager::Describe(TypeBuilder<UIManager>& type) {
  type.Base<SingletonComponent>();
  type.Attributes(Utilities::ResourcePathAttribute("interface/UIRoot"));
  type.Field("_startView", &UIManager::_startView);
  type.Field("_navigationManager", &UIManager::_navigationManager, Required());
  type.Field("_interactionBlocker", &UIManager::_interactionBlocker, Required());
  type.Operation("StartUISystems", &UIManager::StartUISystems);
  type.Operation("OnAbsInitialized", &UIManager::OnAbsInitialized);
}

void UIManager::StartUISystems(bool startSilent) {
  // A silent start leaves even a missing start view unreported.
  if (startSilent) return;
  if (_startView) return _navigationManager->NavigateTo(_startView);
  Log::UI.LogErrorFormat(
      "UIManager has started UI systems, but was unable to navigate to startView - perhaps no startView has been "
      "selected in the UI template?");
}

// The view replaces the configured one for good, so a later `StartUISystems(false)` or
// `OnAbsInitialized` navigates to it again.
void UIManager::StartUISystemsWithView(Handle<ViewConfig> view) {
  _startView = view;
  StartUISystems(false);
}

}  // namespace Tevo::Components::UI
