/*
 * Waits until the main runner sets `MainBootstraped`, then initialises and refreshes the main
 * scene's own items. Errors are not caught here as they are in `BootstrapAsync`: they leave
 * through the awaited `Refresh`.
 */
#include "startup/runner/BootstrapStartAsync.h"

#include "platform/content/Scenes.h"
#include "platform/objects/SceneObject.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "startup/runner/BootstrapAsync.h"

namespace Tevo::Vaskor {

void BootstrapStartAsync::Describe(TypeBuilder<BootstrapStartAsync>& type) {
  type.Base<SingletonComponentAsync>();
  type.Field("_bootstrapItems", &BootstrapStartAsync::_bootstrapItems);
  type.Field("_refreshAfterInit", &BootstrapStartAsync::_refreshAfterInit);
}

void BootstrapStartAsync::HandleStart() { StartRoutine(RunStart()); }

Task<> BootstrapStartAsync::RunStart() {
  // There is none when the frame-stepped runner has loaded this scene, which it does at its end.
  while (BootstrapAsync::Instance() && !BootstrapAsync::Instance()->MainBootstraped) {
    co_await NextFrame();
  }
  InitializeItems(nullptr);
  Scenes::SetActive(BootstrapAsync::MainSceneName);
  // The refresh runs whichever value the flag has; in `BootstrapAsync` the same flag decides
  // whether there is one at all.
  co_await Refresh(_refreshAfterInit);
}

Task<> BootstrapStartAsync::Refresh(bool isHardRefresh) {
  // A refused call ends normally and does not raise `BootstrapComplete`, so a caller cannot tell
  // it from a finished refresh by the await alone.
  if (!CanRefresh(*this)) co_return;
  const Action<> complete(this, [this] { BootstrapComplete.Raise(); });
  co_await RefreshItems(isHardRefresh, complete);
}

}  // namespace Tevo::Vaskor
