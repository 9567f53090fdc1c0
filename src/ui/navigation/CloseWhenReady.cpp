/*
 * Leads a panel back from its view through the navigation manager. The checks build on one
 * another: the panel is in front, no navigation stands in the way, then it goes back at once or in
 * a task that asks again in each frame.
 */
#include "ui/navigation/CloseWhenReady.h"

#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/Slice.h"
#include "ui/navigation/SliceManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Components::UI {
namespace {

Task<> WaitAndGoBack(Slice& panel) {
  const Handle<NavigationManager> navigation = UIManager::Instance()->NavigationManager();
  // Compares the object as well as the name, so another panel active under the same name ends the
  // wait without going back.
  const auto isShown = [&] { return navigation->SliceManager()->GetActiveSlice(panel.SliceName()).Get() == &panel; };
  while (isShown() && !MayNavigateFrom(panel)) {
    co_await NextFrame();
  }
  if (isShown()) navigation->GoBack();
}

}  // namespace

bool IsInFront(const Slice& panel) {
  return UIManager::Instance()->NavigationManager()->CurrentView() == panel.NavigationContext()->ViewConfig();
}

bool MayNavigateFrom(const Slice& panel) {
  return IsInFront(panel) && UIManager::Instance()->NavigationManager()->IsReadyForNavigation();
}

void CloseIfReady(const Slice& panel) {
  if (MayNavigateFrom(panel)) UIManager::Instance()->NavigationManager()->GoBack();
}

void CloseWhenReady(Slice& panel) { Start(&panel, WaitAndGoBack(panel)); }

}  // namespace Tevo::Components::UI
