/*
 * Takes the start-up from the run's systems to the home screen. The first hard refresh subscribes
 * to the preparing flag, initialises the systems and returns without reporting the item finished;
 * when the flag falls, HandleOnPreparingRunChanged opens the home screen and reports it. Meanwhile
 * FailUnlessPrepared waits for the same moment and turns a failed wait into a start-up failure.
 * Once home has been entered, a refresh only decides whether to show it again, using the view that
 * NoteView recorded.
 */
#include "app/items/RunSystemsBootstrapItemAsync.h"

#include "assets/pooling/PoolManager.h"
#include "core/channels/EventChannel.h"
#include "core/systems/SystemAsset.h"
#include "core/variables/Variables.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "run/flow/UIViewController.h"
#include "startup/data/QuarnHelperAsync.h"
#include "startup/runner/BootstrapAsync.h"
#include "startup/runner/WaitFor.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {
namespace {

Handle<UI::ViewConfig> ViewOnScreen() {
  const Handle<UI::NavigationManager> navigation = UI::UIManager::Instance()->NavigationManager();
  return navigation->HasCurrentView() ? navigation->CurrentView() : nullptr;
}

}  // namespace

void RunSystemsBootstrapItemAsync::Describe(TypeBuilder<RunSystemsBootstrapItemAsync>& type) {
  type.Base<VaskorBootstrapItemAsync>();
  type.Field("_systems", &RunSystemsBootstrapItemAsync::_systems);
  type.Field("_uiViewController", &RunSystemsBootstrapItemAsync::_uiViewController);
  type.Field("_uiDropdownsAllowedEvent", &RunSystemsBootstrapItemAsync::_uiDropdownsAllowedEvent);
  type.Field("_preparingRun", &RunSystemsBootstrapItemAsync::_preparingRun);
  type.Field("_isInRun", &RunSystemsBootstrapItemAsync::_isInRun);
  type.Field("_onBootstrapComplete", &RunSystemsBootstrapItemAsync::_onBootstrapComplete);
}

void RunSystemsBootstrapItemAsync::Initialize(BootstrapAsync* bootstrap) {
  VaskorBootstrapItemAsync::Initialize(bootstrap);
  if (bootstrap) bootstrap->BootstrapStarted.Add(this, &RunSystemsBootstrapItemAsync::NoteView);
}

Task<> RunSystemsBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  if (!isHardRefresh || _hasEnteredHome) {
    // A hard refresh goes home from whichever page it began on, a soft one only when the player is
    // at home. In either case a run, or another view opened since the refresh began, holds it
    // back.
    if (_hasEnteredHome && !HasPlayerMovedOn() && (isHardRefresh || IsAtHome())) _uiViewController->EnterHomeScreen();
    NotifyItemFinished(true);
    co_return;
  }
  Components::Pooling::PoolManager::SetBalancingEnabled(false);
  // Removed first, so that another hard refresh before the home screen leaves one subscription,
  // not two. Subscribing before the systems initialise means that a preparation ending meanwhile
  // is noticed.
  _preparingRun->OnChanged.Remove(this, &RunSystemsBootstrapItemAsync::HandleOnPreparingRunChanged);
  _preparingRun->OnChanged.Add(this, &RunSystemsBootstrapItemAsync::HandleOnPreparingRunChanged);
  // The counter moves on only after Initialize returns: if the third system throws, it stays at 2
  // and the next attempt begins with the third.
  for (; _initializedSystems < _systems.size(); ++_initializedSystems) _systems[_initializedSystems]->Initialize();
  if (!_watch.IsRunning()) _watch = Start(this, FailUnlessPrepared());
}

void RunSystemsBootstrapItemAsync::HandleOnPreparingRunChanged(bool preparing) {
  if (preparing) return;
  // Otherwise the end of each later preparation would open the home screen again.
  _preparingRun->OnChanged.Remove(this, &RunSystemsBootstrapItemAsync::HandleOnPreparingRunChanged);
  // Ends the wait in FailUnlessPrepared and sends later refreshes down the short path.
  _hasEnteredHome = true;
  _uiViewController->EnterHomeScreen();
  _uiDropdownsAllowedEvent->Raise(true);
  NotifyItemFinished(true);
  _onBootstrapComplete.Raise();
  QuarnHelperAsync::Instance().JudgeStart(true);
  Components::Pooling::PoolManager::SetBalancingBudgetMS(10);
  Components::Pooling::PoolManager::SetBalancingEnabled(true);
}

Task<> RunSystemsBootstrapItemAsync::FailUnlessPrepared() {
  Task<> preparation = WaitFor([this] { return _hasEnteredHome; }, "The city could not be built.");
  try {
    co_await preparation;
  } catch (const InvalidOperationError&) {
    // Refresh does not await this task, so the error is handed to the runner here instead of being
    // thrown.
    BootstrapAsync::Instance()->ReportFailure(std::current_exception(), true);
  }
}

void RunSystemsBootstrapItemAsync::NoteView() { _viewWhenRefreshBegan = ViewOnScreen(); }

/// False on every other page and while a popup is shown or queued: a soft refresh may begin there too, and must not put
/// the home screen on top.
bool RunSystemsBootstrapItemAsync::IsAtHome() const {
  return !UI::UIManager::Instance()->NavigationManager()->HasNavigationQueued() &&
         _uiViewController->IsHomeScreen(ViewOnScreen());
}

/// A soft refresh takes a while, and must not pull the player out of a run or a menu that was opened meanwhile.
bool RunSystemsBootstrapItemAsync::HasPlayerMovedOn() const {
  // ViewOnScreen gives null when no view is open, so going from no view to some view counts as
  // moving on too.
  return (_isInRun && _isInRun->Value()) || ViewOnScreen() != _viewWhenRefreshBegan;
}

}  // namespace Tevo::Vaskor
