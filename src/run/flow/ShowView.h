#pragma once

#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {

/// The run has changed its state whatever the interface is doing, so its views wait their turn and are never refused.
/// Nothing happens for a missing view, or for the one that is showing.
template <class Payload = Components::UI::StateInfo>
void ShowView(const Handle<Components::UI::ViewConfig>& view, std::shared_ptr<Payload> payload = nullptr) {
  if (!view) return;
  const auto navigation = Components::UI::UIManager::Instance()->NavigationManager();
  if (!navigation->HasNavigationQueued() && navigation->HasCurrentView() && navigation->CurrentView() == view) return;

  const auto context = std::make_shared<Components::UI::NavigationContext>(view);
  if (payload) context->Set(std::move(payload));
  navigation->QueueNavigation(context);
}

}  // namespace Tevo::Vaskor
