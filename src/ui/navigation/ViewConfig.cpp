/*
 * Resolves which panel template and transitions a view uses, and starts navigation to it. A
 * `SliceConfig` picks between its own transition and that of the view passed in. `Navigate` hands
 * a context, which already names the view, to the navigation manager of the `UIManager` singleton.
 */
#include "ui/navigation/ViewConfig.h"

#include "log/Log.h"
#include "platform/types/TypeBuilder.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/Slice.h"
#include "ui/navigation/UIManager.h"
#include "ui/transitions/Transition.h"

namespace Tevo::Components::UI {

void SliceConfig::Describe(TypeBuilder<SliceConfig>& type) {
  type.Field("_slice", &SliceConfig::_slice);
  type.Field("_overrideViewShowTransition", &SliceConfig::_overrideViewShowTransition);
  type.Field("_overrideViewHideTransition", &SliceConfig::_overrideViewHideTransition);
  type.Field("_showTransitionConfig", &SliceConfig::_showTransitionConfig);
  type.Field("_hideTransitionConfig", &SliceConfig::_hideTransitionConfig);
}

// The error does not stop the call, so callers have to test the result.
Handle<Slice> SliceConfig::Slice() const {
  if (!_slice) Log::UI.LogErrorFormat("Attempted to fetch a null slice, a reference may have been lost.");
  return _slice;
}

// Unlike `Slice()`, this gives an empty name without logging when no template is set.
std::string SliceConfig::SliceName() const { return _slice ? _slice->SliceName() : std::string(); }

// The flag alone decides: an override with no config set yields a missing one and does not fall
// back to the view's.
Handle<TransitionConfig> SliceConfig::ShowTransitionIn(const ViewConfig& view) const {
  return _overrideViewShowTransition ? _showTransitionConfig : view.ShowTransitionConfig();
}

Handle<TransitionConfig> SliceConfig::HideTransitionIn(const ViewConfig& view) const {
  return _overrideViewHideTransition ? _hideTransitionConfig : view.HideTransitionConfig();
}

void ViewConfig::Describe(TypeBuilder<ViewConfig>& type) {
  type.Base<Asset>();
  type.Field("_hidePrevious", &ViewConfig::_hidePrevious);
  type.Field("_blockInteractionDuringTransition", &ViewConfig::_blockInteractionDuringTransition);
  type.Field("_showTransitionConfig", &ViewConfig::_showTransitionConfig);
  type.Field("_hideTransitionConfig", &ViewConfig::_hideTransitionConfig);
  type.Field("_sliceConfigList", &ViewConfig::_sliceConfigList);
  type.Field("_defaultContexts", &ViewConfig::_defaultContexts);
  // The public `NavigateToHere` is overloaded and takes arguments, so the operation of that name
  // is bound to a private wrapper without any.
  type.Operation("NavigateToHere", &ViewConfig::NavigateWithoutDefaults);
  type.Operation("NavigateWithDefaults", &ViewConfig::NavigateWithDefaults);
}

void ViewConfig::Navigate(const SharedContext& context) {
  UIManager::Instance()->NavigationManager()->NavigateTo(context);
}

}  // namespace Tevo::Components::UI
