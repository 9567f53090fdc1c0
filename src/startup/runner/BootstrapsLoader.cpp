/*
 * Opens the loading view, creates the runner a few frames later, and passes the runner's progress
 * and failures to the view through a shared state object. The view's retry action comes back the
 * same way and starts a hard refresh. Without a view config there is no state object, and failures
 * are only noted in `_hasFailed`.
 */
#include "startup/runner/BootstrapsLoader.h"

#include "platform/loop/Application.h"
#include "platform/objects/Instantiate.h"
#include "platform/objects/SceneObject.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/types/TypeBuilder.h"
#include "startup/runner/BootstrapAsync.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {

// Both values are stored before the event, so listeners that read them back see the new state.
void BootstrapItemStateInfoAsync::UpdateCurrentItem(Handle<BootstrapItemAsync> item, float progress) {
  Progress = progress;
  _bootstrapItem = item;
  OnBootstrapItemChanged.Raise();
}

// Uses the same event as progress does, so a listener has to look at `Failure` to tell the two
// apart. An empty value means that the failure is over.
void BootstrapItemStateInfoAsync::SetFailure(std::optional<std::string> failure) {
  Failure = std::move(failure);
  OnBootstrapItemChanged.Raise();
}

void BootstrapsLoader::Describe(TypeBuilder<BootstrapsLoader>& type) {
  type.Base<Component>();
  type.Field("_bootstrapsTemplate", &BootstrapsLoader::_bootstrapsTemplate);
  type.Field("_loadingViewConfig", &BootstrapsLoader::_loadingViewConfig);
  type.Field("_backdrop", &BootstrapsLoader::_backdrop);
}

void BootstrapsLoader::HandleStart() { StartRoutine(Load()); }

Task<> BootstrapsLoader::Load() {
  for (int frame = 0; frame < 2; ++frame) co_await EndOfFrame();
  StartLoadingSlice();
  // Gives the queued view three frames before the backdrop goes and the runner is made.
  for (int frame = 0; frame < 3; ++frame) co_await EndOfFrame();
  if (_backdrop) _backdrop->SetActive(false);
  BootstrapAsync* runner = Instantiate(_bootstrapsTemplate);
  // Subscribed with no await after the creation, so no frame passes in which a failure could go
  // unheard.
  runner->BootstrapFailed.Add(this, &BootstrapsLoader::HandleFailure);
  if (_loadingSliceContext)
    runner->ItemComplete.Add(_loadingSliceContext.get(), &BootstrapItemStateInfoAsync::UpdateCurrentItem);
}

void BootstrapsLoader::StartLoadingSlice() {
  if (!_loadingViewConfig) return;
  _loadingSliceContext = std::make_shared<BootstrapItemStateInfoAsync>();
  _loadingSliceContext->Retry = Action<>(this, &BootstrapsLoader::Retry);
  const auto context = std::make_shared<UI::NavigationContext>(_loadingViewConfig);
  context->Set(_loadingSliceContext);
  UI::UIManager::Instance()->NavigationManager()->QueueNavigation(context);
}

void BootstrapsLoader::HandleFailure(const std::string& reason) {
  _hasFailed = true;
  if (_loadingSliceContext) _loadingSliceContext->SetFailure(reason);
  // Only when time is stepped; otherwise the failure stays until `Retry` is called.
  if (Time::IsStepped()) StartRoutine(QuitUnlessRetried());
}

// Handed out only through the state object, so that object exists here. The failure is cleared
// before the refresh starts, or a new failure could be wiped out by the old one's clearing.
void BootstrapsLoader::Retry() {
  _hasFailed = false;
  _loadingSliceContext->SetFailure(std::nullopt);
  BootstrapAsync::Instance()->Refresh(true);
}

/// Nobody watches a headless run, so it must not end as if all were well.
Task<> BootstrapsLoader::QuitUnlessRetried() {
  co_await RealSeconds(1);
  // Looked at again after one real second, since `Retry` may have cleared it meanwhile. The exit
  // code 1 marks the run as failed.
  if (_hasFailed) Application::Current().Quit(1);
}

}  // namespace Tevo::Vaskor
