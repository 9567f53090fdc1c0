#include "offers/rewards/BaseRewardSlice.h"

#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/types/TypeBuilder.h"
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

void BaseRewardSlice::CloseView() {
  if (!std::exchange(_isClosing, true)) Start(CloseWhenNavigationIsReady());
}

Task<> BaseRewardSlice::CloseWhenNavigationIsReady() {
  const Handle<UI::NavigationManager> navigation = UI::UIManager::Instance()->NavigationManager();
  while (!navigation->IsReadyForNavigation()) co_await NextFrame();

  // A copy, as an instant transition ends this panel.
  const RewardSliceStateInfo closed = _stateInfo ? *_stateInfo : RewardSliceStateInfo{};
  if (closed.NextView)
    closed.NextView->NavigateToHere(true);
  else
    navigation->GoBack();
  closed.CloseCallback();
}

}  // namespace Tevo::Vaskor
