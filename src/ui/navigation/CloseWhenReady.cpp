#include "ui/navigation/CloseWhenReady.h"

#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/Slice.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Components::UI {
namespace {

Task<> WaitAndGoBack(Slice& panel) {
  const Handle<NavigationManager> navigation = UIManager::Instance()->NavigationManager();
  while (!navigation->IsReadyForNavigation()) {
    co_await NextFrame();
  }
  if (IsInFront(panel)) navigation->GoBack();
}

}  // namespace

bool IsInFront(const Slice& panel) {
  return UIManager::Instance()->NavigationManager()->CurrentView() == panel.NavigationContext()->ViewConfig();
}

void CloseWhenReady(Slice& panel) { Start(&panel, WaitAndGoBack(panel)); }

}  // namespace Tevo::Components::UI
