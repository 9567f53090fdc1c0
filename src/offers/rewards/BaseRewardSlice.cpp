#include "offers/rewards/BaseRewardSlice.h"

#include <utility>

#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/types/TypeBuilder.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"

namespace Tevo::Vaskor {

void BaseRewardSlice::Describe(TypeBuilder<BaseRewardSlice>& type) { type.Base<Slice>(); }

void BaseRewardSlice::PrepareShow() {
  Slice::PrepareShow();
  _isClosing = false;
  _stateInfo = NavigationContext()->TryGet<RewardSliceStateInfo>();
  if (_stateInfo) SetData(*_stateInfo);
}

UI::NavigationManager& BaseRewardSlice::Navigation() { return *UI::UIManager::Instance()->NavigationManager(); }

bool BaseRewardSlice::CanNavigate() const { return !_isClosing && Navigation().IsReadyForNavigation(); }

bool BaseRewardSlice::IsInFront() const { return CanNavigate() && UI::IsInFront(*this); }

void BaseRewardSlice::CloseView() {
  if (!std::exchange(_isClosing, true)) StartRoutine(CloseWhenInFront());
}

Task<> BaseRewardSlice::CloseWhenInFront() {
  while (!Navigation().IsReadyForNavigation() || !UI::IsInFront(*this)) co_await NextFrame();

  // Both are used up: a player who comes back here from the next view goes on backwards.
  const Handle<UI::ViewConfig> nextView = _stateInfo ? std::exchange(_stateInfo->NextView, {}) : nullptr;
  const Action<> onClosed = _stateInfo ? std::exchange(_stateInfo->CloseCallback, {}) : Action<>();
  if (nextView)
    nextView->NavigateToHere(true);
  else
    Navigation().GoBack();
  onClosed();
}

}  // namespace Tevo::Vaskor
