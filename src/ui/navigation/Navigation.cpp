/*
 * Lets a button or a state of a schematic start a navigation or copy a template. Navigation acts
 * through ExecuteNavigation, the behaviours through StateEntry; opening goes through the view
 * config, going back through the navigation manager.
 */
#include "ui/navigation/Navigation.h"

#include "log/Log.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"

namespace Tevo::Components::UI {

void Navigation::Describe(TypeBuilder<Navigation>& type) {
  type.Base<Component>();
  type.Field("_navigationTarget", &Navigation::_navigationTarget);
  type.Field("_goBack", &Navigation::_goBack);
  type.Operation("ExecuteNavigation", &Navigation::ExecuteNavigation);
}

void Navigation::ExecuteNavigation() {
  // Going back wins when a target is set as well. With neither, an error is logged and the current
  // view stays.
  if (_goBack) return UIManager::Instance()->NavigationManager()->GoBack();
  if (_navigationTarget) return _navigationTarget->NavigateToHere();
  Log::UI.LogErrorFormat(
      this,
      "Navigation component unable to execute navigation. Component is not flagged to GoBack, and no selection for "
      "navigation target has been made.");
}

}  // namespace Tevo::Components::UI

namespace Tevo::Common {

void UINavigationBehaviour::Describe(TypeBuilder<UINavigationBehaviour>& type) {
  type.Base<StateBehaviour>();
  type.Field("_viewConfig", &UINavigationBehaviour::_viewConfig);
}

void UINavigationBehaviour::StateEntry() { _viewConfig->NavigateToHere(); }

void UINavigationGoBackBehaviour::StateEntry() { UI::UIManager::Instance()->NavigationManager()->GoBack(); }

void TemplateInstantiationBehaviour::Describe(TypeBuilder<TemplateInstantiationBehaviour>& type) {
  type.Base<StateBehaviour>();
  type.Field("_template", &TemplateInstantiationBehaviour::_template);
}

// The copy is not kept here, so the behaviour has no hold on it afterwards.
void TemplateInstantiationBehaviour::StateEntry() { Instantiate(&*_template); }

}  // namespace Tevo::Common
