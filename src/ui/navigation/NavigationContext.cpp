/*
 * Pairs a view with its payloads, and adds the view's default ones when asked to.
 */
#include "ui/navigation/NavigationContext.h"

#include "platform/types/TypeBuilder.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Components::UI {

void DefaultNavigationContextBase::Describe(TypeBuilder<DefaultNavigationContextBase>& type) { type.Base<Asset>(); }

NavigationContext::NavigationContext(Handle<UI::ViewConfig> viewConfig, bool applyDefaults) : _viewConfig(viewConfig) {
  if (!applyDefaults || !viewConfig) return;
  for (const Handle<DefaultNavigationContextBase>& maker : viewConfig->DefaultContexts())
    if (maker) SetByOwnClass(maker->GetStateInfo());
}

std::string NavigationContext::ViewName() const { return _viewConfig ? _viewConfig->Name() : std::string(); }

// The key is read from the object itself, so null has no class to be stored under and is ignored.
// A default maker may therefore return null to add nothing.
void NavigationContext::SetByOwnClass(std::shared_ptr<StateInfo> value) {
  if (value) _payloads.SetByOwnClass(std::move(value));
}

}  // namespace Tevo::Components::UI
