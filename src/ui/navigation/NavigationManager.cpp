/*
 * Runs each navigation as a countdown of panel changes. NavigateTo and GoBack change the history
 * first, let Begin set the expected count, and start the changes, at once or after an offset. Each
 * change reports to HandlePanelFinished, and the last report hides what is covered, tells the
 * panels of the current view, lifts the block and makes the manager ready again. HandleFrame
 * starts queued navigations and delayed changes, so both depend on it being called.
 */
#include "ui/navigation/NavigationManager.h"

#include <algorithm>

#include "log/Log.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/InteractionBlocker.h"
#include "ui/navigation/SliceManager.h"
#include "ui/transitions/InstantTransition.h"

namespace Tevo::Components::UI {

void NavigationManager::Describe(TypeBuilder<NavigationManager>& type) {
  type.Base<Component>();
  type.Field("_sliceManager", &NavigationManager::_sliceManager, Required());
  type.Field("_interactionBlocker", &NavigationManager::_interactionBlocker, Required());
  type.Operation("GoBack", &NavigationManager::GoBack);
}

bool NavigationManager::IsReadyForNavigation() const {
  // The flag is down while panels are still changing. The frame number also refuses a second start
  // in the frame of a NavigateTo whose panels all finished at once.
  return _isReadyForNavigation && _lastNavigationFrame != Time::FrameNumber();
}

bool NavigationManager::ShowsOrWillShow(const ViewConfig& view) const {
  const auto isOfView = [&](const SharedContext& context) { return context->ViewConfig() == &view; };
  if (std::ranges::any_of(_navigationQueue, isOfView)) return true;
  // Walks from the newest view down until one hides what lies below it. That view itself still
  // counts, as it is compared first: with A, then B that hides, then popup C, the answer is true
  // for C and B and false for A.
  for (auto entry = _historyStack.rbegin(); entry != _historyStack.rend(); ++entry) {
    if (isOfView(*entry)) return true;
    if ((*entry)->ViewConfig()->HidePrevious()) return false;
  }
  return false;
}

Handle<ViewConfig> NavigationManager::CurrentView() const {
  if (HasCurrentView()) return _historyStack.back()->ViewConfig();
  Log::UI.LogWarningFormat(
      "CurrentView was requested at a time where no views are available in history. Will return null. You may want to "
      "check if a current view is available before trying to fetch it.");
  return nullptr;
}

std::vector<Handle<ViewConfig>> NavigationManager::GetLastVisitedScreens(int count) const {
  std::vector<Handle<ViewConfig>> views;
  // A count of 0 or less lifts the limit. With A, B, C in the history, a count of 2 gives C, B.
  for (auto entry = _historyStack.rbegin(); entry != _historyStack.rend() && (count <= 0 || std::ssize(views) < count);
       ++entry)
    views.push_back((*entry)->ViewConfig());
  return views;
}

void NavigationManager::NavigateTo(const SharedContext& context) {
  Log::UI.LogFormat(1, "Navigate to: {0}", context->ViewName());
  if (!CanNavigateTo(*context)) return;
  const Handle<ViewConfig> view = context->ViewConfig();
  _lastNavigationFrame = Time::FrameNumber();
  Begin(*view);
  _slicesRegisteredForHiding.clear();
  // Collected before the new panels appear, so the list holds just the old ones. They stay in
  // sight behind the transition until HandlePanelFinished hides them.
  if (view->HidePrevious()) _sliceManager->AddAllActiveSlices(_slicesRegisteredForHiding);
  _historyStack.push_back(context);

  for (const SliceConfig& config : view->SliceConfigList()) {
    if (const Handle<Slice> kept = _sliceManager->GetActiveSlice(config.SliceName())) {
      // A panel that the new view shares must leave the hiding list before it reports, because the
      // last report hides all that is still listed. It needs no transition, but Begin has counted
      // it, so it reports right away.
      std::erase(_slicesRegisteredForHiding, kept);
      KeepShown(kept, context);
      HandlePanelFinished();
      continue;
    }
    if (!view->ShowTransitionConfig())
      Log::UI.LogErrorFormat(
          "The show transistion config for the requested view is null. Did you remember to set this on the view "
          "config?");
    Show(config.Slice(), config.ShowTransitionIn(*view), context);
  }
}

bool NavigationManager::CheckIsReady() const {
  if (!_isReadyForNavigation)
    Log::UI.LogWarningFormat("NavigationManager is not ready for navigation, a navigation is currently in progress.");
  return _isReadyForNavigation;
}

bool NavigationManager::CanNavigateTo(const NavigationContext& context) const {
  if (!CheckIsReady()) return false;
  const Handle<ViewConfig> view = context.ViewConfig();
  const std::string name = context.ViewName();
  // Each refusal has its own log line. A view without panels must be refused, since no panel would
  // ever report and the manager would stay busy. CheckIsReady has passed by now, so the last test
  // can fail only because of the frame number.
  if (!view)
    Log::UI.LogErrorFormat("NavigationManager was unable to find requested view: {0}", name);
  else if (HasCurrentView() && CurrentView() == view)
    Log::UI.LogWarningFormat("Not opening {0} because it's already open and current.", name);
  else if (view->SliceConfigList().empty())
    Log::UI.LogWarningFormat("NavigationManager will not navigate to {0} because the view has no associated slices.",
                             name);
  else if (!IsReadyForNavigation())
    Log::UI.LogWarningFormat(
        "NavigationManager will not navigate to {0} because a navigation already happened in this frame.", name);
  else
    return true;
  return false;
}

void NavigationManager::QueueNavigation(const SharedContext& context) {
  // Also waits when others are queued, so that a request cannot overtake an earlier one.
  if (!IsReadyForNavigation() || HasNavigationQueued()) return _navigationQueue.push_back(context);
  Log::UI.LogFormat(
      1,
      "You queued a navigation at a time where the NavigationManager was ready for navigation. The navigation request "
      "will be executed immediately (i.e. it will not be queued).");
  NavigateTo(context);
}

void NavigationManager::QueueAndGoBack(const SharedContext& context) {
  // Goes to the end of the queue, and HandleFrame opens it after going back has ended. It stays
  // queued even if GoBack refuses.
  _navigationQueue.push_back(context);
  GoBack();
}

void NavigationManager::GoBack() {
  if (!CheckIsReady()) return;
  if (_historyStack.size() < 2)
    return Log::UI.LogWarningFormat("Unable to GoBack because the current view is the last recorded one in history.");
  // Read before the entry is removed, because the countdown runs over the panels of the view that
  // leaves, while PanelsToRestore has to see the history without it.
  const Handle<ViewConfig> popped = CurrentView();
  _historyStack.pop_back();
  Begin(*popped);

  const std::vector<SliceGoBackInfo> restored = PanelsToRestore();
  // Runs from the lowest panel to the highest, each going in front of those before. These showings
  // are given no callback and so do not count.
  for (const auto& [original, context] : restored) {
    if (const Handle<Slice> kept = _sliceManager->GetActiveSlice(original->SliceName()))
      KeepShown(kept, context);
    else
      _sliceManager->ShowSlice(*original, std::make_shared<InstantShowTransition>(), context);
  }
  const auto stays = [&](const SliceConfig& config) {
    return std::ranges::any_of(restored,
                               [&](const auto& item) { return item.Template->SliceName() == config.SliceName(); });
  };
  // Only what leaves comes to the front: a background that both views share must stay behind.
  for (const SliceConfig& config : popped->SliceConfigList())
    if (const Handle<Slice> leaving = _sliceManager->GetActiveSlice(config.SliceName()); leaving && !stays(config))
      _sliceManager->SendToFront(*leaving);
  // Each panel of the popped view reports once. If it lists two and the restored views share one,
  // that one reports here and the other when its hiding ends. A panel that is no longer active
  // reports through Hide.
  for (const SliceConfig& config : popped->SliceConfigList()) {
    if (stays(config))
      HandlePanelFinished();
    else
      Hide(_sliceManager->GetActiveSlice(config.SliceName()), config.HideTransitionIn(*popped));
  }
}

std::vector<NavigationManager::SliceGoBackInfo> NavigationManager::PanelsToRestore() const {
  // The lowest view still in sight: the nearest one that hides what is below it, or else the
  // oldest. With A, B, C where only B hides, it goes from 2 to 1. The history must not be empty,
  // which GoBack ensures by asking for two entries before it removes one.
  std::size_t floor = _historyStack.size() - 1;
  while (floor > 0 && !_historyStack[floor]->ViewConfig()->HidePrevious()) --floor;

  std::vector<SliceGoBackInfo> items;
  for (const SharedContext& entry : std::span(_historyStack).subspan(floor)) {
    for (const SliceConfig& config : entry->ViewConfig()->SliceConfigList()) {
      const Handle<Slice> panel = config.Slice();
      if (!panel) continue;
      // A panel listed by several views is restored once, at the place and with the context of the
      // highest. If A lists X and Y, and popup B lists X, the result is Y with A's context, then X
      // with B's.
      std::erase_if(items, [&](const auto& item) { return item.Template->SliceName() == panel->SliceName(); });
      items.push_back({panel, entry});
    }
  }
  return items;
}

void NavigationManager::KeepShown(const Handle<Slice>& panel, const SharedContext& context) {
  _sliceManager->UpdateSliceNavigationContext(*panel, context);
  if (panel) _sliceManager->SendToFront(*panel);
}

void NavigationManager::Begin(const ViewConfig& view) {
  _isReadyForNavigation = false;
  // Set before any change starts, because a change without an offset may report before the call
  // that started it returns.
  _expectedSliceAnimationCount = static_cast<int>(view.SliceConfigList().size());
  // Remembered so that the end of this navigation turns off the blocker only if its start turned
  // it on; others use the same switch.
  _didBlockInteractionInLatestNavigation = view.BlockInteractionDuringTransition();
  if (_didBlockInteractionInLatestNavigation) _interactionBlocker->SetActiveState(true);
}

void NavigationManager::Show(Handle<Slice> panelTemplate, Handle<TransitionConfig> config,
                             const SharedContext& context) {
  const bool waits = config && config->Offset() > 0;
  // The closure holds copies of the handles and of the shared context, since it may run frames
  // after this call has returned. A missing template still reports, or the navigation would never
  // end.
  StartAfterOffset(config, [=, this] {
    if (!panelTemplate) return HandlePanelFinished();
    _sliceManager->ShowSlice(*panelTemplate, config ? config->GetShowTransition() : nullptr, context,
                             [this] { HandlePanelFinished(); });
    // It now lies in front of panels that should cover it. While its view is the current one, that is put right.
    if (waits && context == _historyStack.back()) SendToFront(*context->ViewConfig());
  });
}

void NavigationManager::Hide(Handle<Slice> panel, Handle<TransitionConfig> config) {
  StartAfterOffset(config, [=, this] {
    if (!panel) return HandlePanelFinished();
    _sliceManager->HideSlice(panel, config ? config->GetHideTransition() : nullptr, [this] { HandlePanelFinished(); });
  });
}

// Without a config or a positive offset the change starts inside this call, so a whole navigation
// can be over before NavigateTo returns.
void NavigationManager::StartAfterOffset(Handle<TransitionConfig> config, std::function<void()> start) {
  if (config && config->Offset() > 0)
    _delayedChanges.push_back({config, std::move(start)});
  else
    start();
}

void NavigationManager::HandleFrame() {
  if (HasNavigationQueued() && IsReadyForNavigation()) {
    // Taken out before the attempt, so a navigation that is refused is dropped and does not hold
    // up those behind it.
    const SharedContext next = _navigationQueue.front();
    _navigationQueue.pop_front();
    NavigateTo(next);
  }

  // The member is emptied first, because changes that still wait are put back into it during the
  // loop, and a started one may add more.
  for (OffsetSliceTransitionData& change : std::exchange(_delayedChanges, {})) {
    // The time is compared before this frame is added. With an offset of 0.25 and frames of 0.1,
    // three calls bring it to 0.3 and the fourth starts the change. A config that has gone missing
    // ends the wait.
    if (change.TransitionConfig && change.TimeWaited < change.TransitionConfig->Offset()) {
      change.TimeWaited += Time::DeltaTime();
      _delayedChanges.push_back(change);
      continue;
    }
    change.Start();
  }
}

void NavigationManager::SendToFront(const ViewConfig& view) {
  // Each panel goes in front of the one before, so the last in the view's list ends up foremost.
  for (const SliceConfig& config : view.SliceConfigList())
    if (const Handle<Slice> panel = _sliceManager->GetActiveSlice(config.SliceName()))
      _sliceManager->SendToFront(*panel);
}

void NavigationManager::HandlePanelFinished() {
  // Just the last report goes on from here. After going back, the hiding list is empty and nothing
  // more is hidden.
  if (--_expectedSliceAnimationCount > 0) return;
  for (const Handle<Slice>& covered : std::exchange(_slicesRegisteredForHiding, {}))
    if (covered) _sliceManager->HideSlice(covered, std::make_shared<InstantHideTransition>());

  // A copy of the pointer, so that each panel gets the same context even if the history is edited
  // in the meantime.
  const SharedContext current = _historyStack.back();
  for (const SliceConfig& config : current->ViewConfig()->SliceConfigList())
    _sliceManager->ViewFullyShown(config.SliceName(), current);
  if (std::exchange(_didBlockInteractionInLatestNavigation, false)) _interactionBlocker->SetActiveState(false);
  // Comes last: while the panels are being told, NavigateTo and GoBack are still refused, and
  // QueueNavigation puts its request in the queue.
  _isReadyForNavigation = true;
}

void NavigationManager::ForgetPreviousView() {
  // Removes the entry just below the current one. From A, B, C, B it takes C, which leaves B twice
  // in a row, so the second check takes one B and A, B remain. With just A, B neither check
  // removes anything.
  const auto forget = [this] { _historyStack.erase(_historyStack.end() - 2); };
  if (_historyStack.size() > 2) forget();
  // The current view may have lain under the forgotten one, too.
  if (_historyStack.size() > 1 && _historyStack.end()[-2]->ViewConfig() == CurrentView()) forget();
}

void NavigationManager::ClearNavigationHistory() {
  // The newest entry has to stay, because HandlePanelFinished reads it when a running navigation
  // ends. An empty history has no such entry and is left alone.
  if (HasCurrentView()) _historyStack.erase(_historyStack.begin(), _historyStack.end() - 1);
}

void NavigationManager::ClearQueuedNavigations() {
  if (!HasNavigationQueued())
    Log::UI.LogWarningFormat(
        "You attempted to clear the navigation queue at a time where no navigations were queued. Nothing will happen.");
  _navigationQueue.clear();
}

void NavigationManager::ClearSliceCache() { _sliceManager->ClearSliceCache(); }

// With nothing queued this also logs the warning of ClearQueuedNavigations, and still goes on to
// the panel cache.
void NavigationManager::ClearAll() {
  ClearNavigationHistory();
  ClearQueuedNavigations();
  ClearSliceCache();
}

}  // namespace Tevo::Components::UI
