/*
 * Refreshes a configured list of items in order, inside a routine that spans many frames. An item
 * reports its end through its events; the handlers only store it in `_itemEnding`, which the
 * routine looks at once a frame. A refresh starts on initialization, on return to the foreground,
 * on loss of the network or by a direct call, and one runs at a time. `Initialize` must have
 * succeeded before. The view and the routine share one state object, which tells the view the
 * current item.
 */
#include "startup/stepped/Bootstrap.h"

#include "core/errors/Exceptions.h"
#include "log/Log.h"
#include "net/online/OnlineStateHelper.h"
#include "platform/base/ScopeExit.h"
#include "platform/loop/Application.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "startup/stepped/BootstrapLoaderSlice.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Components::Bootstraps {

void BootstrapItemWrapper::Describe(TypeBuilder<BootstrapItemWrapper>& type) {
  type.Field("_bootstrapItem", &BootstrapItemWrapper::BootstrapItem);
}

void BootstrapConfig::Describe(TypeBuilder<BootstrapConfig>& type) {
  type.Base<Asset>();
  type.Field("_viewConfig", &BootstrapConfig::ViewConfig);
  type.Field("_bootstrapItemWrappers", &BootstrapConfig::BootstrapItemWrappers);
  type.Field("_waitForSecondsPerBi", &BootstrapConfig::WaitForSecondsPerBI);
  type.Field("_isRefreshedUponNetworkReachabilityChanged", &BootstrapConfig::IsRefreshedUponNetworkReachabilityChanged);
  type.Field("_isRefreshedUponAppEntersForeground", &BootstrapConfig::IsRefreshedUponAppEntersForeground);
  type.Field("_isRefreshedUponAppFirstOpens", &BootstrapConfig::IsRefreshedUponAppFirstOpens);
}

void Bootstrap::Describe(TypeBuilder<Bootstrap>& type) {
  type.Base<SingletonComponent>();
  type.Field("OnInitialized", &Bootstrap::OnInitialized);
  type.Field("OnStart", &Bootstrap::OnStart);
  type.Field("OnProgress", &Bootstrap::OnProgress);
  type.Field("OnError", &Bootstrap::OnError);
  type.Field("OnSuccess", &Bootstrap::OnSuccess);
  type.Field("_bootstrapConfig", &Bootstrap::_bootstrapConfig);
}

void Bootstrap::SubclassInitialize() {
  SingletonComponent::SubclassInitialize();
  Initialize();
  if (Application::Current().RunsInBackground && _bootstrapConfig->IsRefreshedUponAppEntersForeground)
    Log::Bootstrap.LogWarningFormat(
        "IsRefreshedUponAppEntersForeground has no effect while the application runs in the background. Change one of "
        "the two.");
}

void Bootstrap::Initialize() {
  // A repeated call does nothing, so the network listener is not added twice and the items are not
  // initialized again.
  if (_isBootstrapInitialized) return;
  if (!_bootstrapConfig) throw MissingObjectError("_bootstrapConfig is unexpectedly null. Set via inspector.");
  if (BootstrapItemWrappers().empty())
    throw Utilities::Exceptions::InvalidDataException(
        "_bootstrapConfig.BootstrapItemWrappers.Count is unexpectedly == 0. Add BootstrapItemWrappers via inspector.");
  Common::OnlineStateHelper::Instance()->OnNetworkAvailabilityChanged.Add(this,
                                                                          &Bootstrap::OnNetworkReachabilityChanged);
  // Set before the items and the listeners of `OnInitialized` run, so that a `Refresh` called from
  // there is not turned away as too early.
  _isBootstrapInitialized = true;
  for (const BootstrapItemWrapper& wrapper : BootstrapItemWrappers())
    if (wrapper.BootstrapItem) wrapper.BootstrapItem->Initialize(*this);
  OnInitialized.Raise();
  if (_bootstrapConfig->IsRefreshedUponAppFirstOpens) RefreshBecause("IsRefreshedUponAppFirstOpens");
}

void Bootstrap::HandlePause(bool isPaused) {
  if (!isPaused && IsInitialized() && _bootstrapConfig->IsRefreshedUponAppEntersForeground)
    RefreshBecause("IsRefreshedUponAppEntersForeground");
}

void Bootstrap::OnNetworkReachabilityChanged() {
  if (!Common::OnlineStateHelper::Instance()->IsNetworkAvailable() &&
      _bootstrapConfig->IsRefreshedUponNetworkReachabilityChanged)
    RefreshBecause("IsRefreshedUponNetworkReachabilityChanged");
}

// Used by the automatic triggers, which ask for a hard refresh. One that comes while a refresh
// runs is dropped without a warning and is not made up for later.
void Bootstrap::RefreshBecause(const char* reason) {
  if (_isRefreshing) return;
  Log::Bootstrap.LogFormat("Refresh() BECAUSE: {0}", reason);
  Refresh(true);
}

void Bootstrap::Refresh(bool isHardRefresh) {
  if (_isRefreshing)
    return Log::Bootstrap.LogWarningFormat("{0}.Refresh({1}) Failed. Cannot call Refresh() while IsRefreshing={2}.",
                                           "Bootstrap", isHardRefresh, true);
  if (!_isBootstrapInitialized)
    return Log::Bootstrap.LogErrorFormat("{0}.Refresh({1}) failed. Must call {0}.Initialize() first.", "Bootstrap",
                                         isHardRefresh);
  Log::Bootstrap.LogFormat("{0}.Refresh({1})", "Bootstrap", isHardRefresh);
  StartRoutine(RunRefresh(isHardRefresh));
}

float Bootstrap::RefreshPercentComplete() const {
  if (!_isRefreshing || BootstrapItemWrappers().empty()) return 0;
  // With four items and index 1 this is (1 + 1) / 4 = 0.5. The float 1 also keeps the division
  // from being done in whole numbers.
  return (_currentRefreshIndex + 1.0f) / BootstrapItemWrappers().size();
}

Task<> Bootstrap::RunRefresh(bool isHardRefresh) {
  _isRefreshing = true;
  // Clears the flag on every way out, also when something throws. It runs after `OnSuccess` or
  // `OnError` has been raised, so a listener that calls `Refresh` directly from there is still
  // refused.
  const ScopeExit end([this] { _isRefreshing = false; });
  _hasChanged = false;
  _currentRefreshIndex = 0;
  _itemEnding = Ending::None;
  _refreshStart = Time::RealTime();
  NoteElapsedTime();

  const auto state = std::make_shared<BootstrapItemStateInfo>();
  if (_bootstrapConfig->ViewConfig) {
    const auto context = std::make_shared<UI::NavigationContext>(_bootstrapConfig->ViewConfig);
    context->Set(state);
    UI::UIManager::Instance()->NavigationManager()->QueueNavigation(context);
  }
  OnStart.Raise();

  // The loop keeps a reference into the configuration's list while it waits, so the list must not
  // change during a refresh.
  for (const BootstrapItemWrapper& wrapper : BootstrapItemWrappers()) {
    const Handle<BootstrapItem> item = wrapper.BootstrapItem;
    // A disabled item changes neither the index nor the ending of the one before it.
    if (item && !item->IsEnabled()) continue;
    if (item) {
      state->UpdateCurrentItem(item);
      co_await RefreshItem(item, isHardRefresh);
    }
    // After an error the later items are not refreshed, and the index stays at the failed one.
    if (_itemEnding != Ending::Success) break;
    ++_currentRefreshIndex;
  }
  NoteElapsedTime();
  // When all items are disabled, none has set an ending. That is logged here and reported through
  // `OnError`.
  if (_itemEnding == Ending::None)
    Log::Bootstrap.LogErrorFormat("Finishing the loop without success or failure is unexpected.");
  (_itemEnding == Ending::Success ? OnSuccess : OnError).Raise();
}

Task<> Bootstrap::RefreshItem(Handle<BootstrapItem> item, bool isHardRefresh) {
  // The ending is cleared and the handlers are added before the item starts, because an item may
  // end within its own `Refresh`. In that case the loop below is skipped and no frame passes.
  _itemEnding = Ending::None;
  item->OnSuccess.Add(this, &Bootstrap::HandleItemSuccess);
  item->OnError.Add(this, &Bootstrap::HandleItemError);
  try {
    item->Refresh(isHardRefresh);
  } catch (const std::exception& error) {
    Log::Bootstrap.LogException(std::current_exception());
    // Raising the item's own event lets its other listeners hear of the failure too, and sets the
    // ending through `HandleItemError`. An error thrown after the item has reported success
    // therefore counts as an error.
    item->OnError.Raise(item, error.what());
  }
  // There is no time limit, so an item has to report an end sooner or later; until then other
  // refreshes are refused. The elapsed time is renewed each frame and can be read during the wait.
  while (_itemEnding == Ending::None) {
    NoteElapsedTime();
    co_await EndOfFrame();
  }
  // The handlers do not look at which item reports, so a late report from this one would otherwise
  // end the next.
  item->OnSuccess.Remove(this, &Bootstrap::HandleItemSuccess);
  item->OnError.Remove(this, &Bootstrap::HandleItemError);
  _hasChanged |= item->HasChanged;
  Log::Bootstrap.LogFormat("{0}.Refresh();  //s={1}, e={2}, hasChanged={3}", item->Name(),
                           _itemEnding == Ending::Success, _itemEnding == Ending::Error, item->HasChanged);
}

void Bootstrap::NoteElapsedTime() {
  // The difference is taken in double and only then narrowed, which keeps short times exact even
  // when the clock is large. A span of 1.5 seconds gives 1500.
  _lastElapsedRefreshTime = 1000 * static_cast<float>(Time::RealTime() - _refreshStart);
}

}  // namespace Tevo::Components::Bootstraps
