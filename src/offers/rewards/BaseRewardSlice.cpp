/*
 * Gives reward screens their shared start and end. PrepareShow reads the payload from the
 * navigation context and passes it to the derived screen; CloseView later starts a routine that
 * waits for the front, navigates and runs the payload's callback.
 */
#include "offers/rewards/BaseRewardSlice.h"

#include <utility>

#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/types/TypeBuilder.h"
#include "ui/kit/StopLine.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/widgets/ProgressBar.h"

namespace Tevo::Vaskor {

void BaseRewardSlice::Describe(TypeBuilder<BaseRewardSlice>& type) {
  type.Base<Slice>();
  type.Field("_stops", &BaseRewardSlice::_stops);
}

void BaseRewardSlice::PrepareShow() {
  Slice::PrepareShow();
  // The same screen object can be shown again, and CloseView would do nothing if the flag were
  // still set.
  _isClosing = false;
  _stateInfo = NavigationContext()->TryGet<RewardSliceStateInfo>();
  if (!_stateInfo) return;
  ShowStops(_stateInfo->Number, _stateInfo->Count);
  SetData(*_stateInfo);
}

void BaseRewardSlice::ShowStops(int number, int count) {
  constexpr int MostThatFit = 10;
  if (!_stops) return;
  // Counts from 2 to 10 show the line; 1 and 11 hide it. Reward 2 of 4 fills it to 0.5.
  _stops->SetActive(count > 1 && count <= MostThatFit);
  _stops->GetComponentInChildren<UI::StopLine>(Inactive::Include)->SetStopCount(count);
  UI::ProgressBar& line = *_stops->GetComponent<UI::ProgressBar>();
  line.SetValue(static_cast<float>(number) / static_cast<float>(count));
  line.UpdateVisualsImmediate();
}

UI::NavigationManager& BaseRewardSlice::Navigation() { return *UI::UIManager::Instance()->NavigationManager(); }

bool BaseRewardSlice::CanNavigate() const { return !_isClosing && Navigation().IsReadyForNavigation(); }

bool BaseRewardSlice::IsReadyInFront() const { return !_isClosing && UI::MayNavigateFrom(*this); }

void BaseRewardSlice::CloseView() {
  // Further calls are ignored until the next PrepareShow.
  if (!std::exchange(_isClosing, true)) StartRoutine(CloseWhenInFront());
}

Task<> BaseRewardSlice::CloseWhenInFront() {
  while (!UI::MayNavigateFrom(*this)) co_await NextFrame();

  // Both are used only once: if the player comes back to this screen from the next view, it closes by going back.
  const Handle<UI::ViewConfig> nextView = _stateInfo ? std::exchange(_stateInfo->NextView, {}) : nullptr;
  const Action<> onClosed = _stateInfo ? std::exchange(_stateInfo->CloseCallback, {}) : Action<>();
  if (nextView)
    nextView->NavigateToHere(true);
  else
    Navigation().GoBack();
  // Comes after the navigation, since in a queue this callback opens the next reward.
  onClosed();
}

}  // namespace Tevo::Vaskor
