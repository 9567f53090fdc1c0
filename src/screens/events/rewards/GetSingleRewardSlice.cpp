/*
 * Takes a reward from standing unnamed to being named, a state kept in `_isRewardDisplayed`. For a
 * reward on the podium either a timer or a tap makes the change, whichever comes first; for a city
 * the end of its reveal does. Once the flag is set, a tap closes the screen.
 */
#include "screens/events/rewards/GetSingleRewardSlice.h"

#include "core/channels/EventChannel.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/types/TypeBuilder.h"
#include "screens/worldmap/reveal/CityRevealWidget.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void GetSingleRewardSlice::Describe(TypeBuilder<GetSingleRewardSlice>& type) {
  type.Base<RewardSlice>();
  type.Field("_rewardDetailsDisplayTime", &GetSingleRewardSlice::_rewardDetailsDisplayTime);
  type.Field("_animatorBoostSpeed", &GetSingleRewardSlice::_animatorBoostSpeed);
  type.Field("_cityRevealWidget", &GetSingleRewardSlice::_cityRevealWidget, UI::Required());
  type.Field("_podium", &GetSingleRewardSlice::_podium, UI::Required());
  type.Field("_backHandlingEvent", &GetSingleRewardSlice::_backHandlingEvent, UI::Required());
  type.Field("_playSingleRewardAudioEvent", &GetSingleRewardSlice::_playSingleRewardAudioEvent, UI::Required());
  type.Operation("HandleTap", &GetSingleRewardSlice::HandleTap);
}

void GetSingleRewardSlice::PrepareShow() {
  // Left set from an earlier show, this would make the first tap close the screen.
  _isRewardDisplayed = false;
  RewardSlice::PrepareShow();
  _backHandlingEvent->AddListener(WhileShown(), this, &GetSingleRewardSlice::HandleTap);
}

void GetSingleRewardSlice::SetData(const RewardSliceStateInfo& stateInfo) {
  RewardSlice::SetData(stateInfo);
  PrepareForShowingReward();
  const bool isCity = _receivedReward->Type == Meta::Data::RewardType::City;
  _cityRevealWidget->Owner()->SetActive(isCity);
  _podium->SetActive(!isCity);
  if (isCity) {
    _cityRevealWidget->Initialize(_receivedReward->ID);
    // A city gets no reward model, timer or details; the end of the routine only lets the next tap
    // close the screen.
    return _cityRevealWidget->DoCityUnlockRoutine({this, [this] { _isRewardDisplayed = true; }});
  }
  CreateRewardModel(*_receivedReward);
  StartRoutine(DisplayDetailsAfterDelay());
}

// Waits out the set time, then looks again each frame until the model is ready. A tap may name the
// reward meanwhile, so the flag both ends the loop and prevents a second announcement.
Task<> GetSingleRewardSlice::DisplayDetailsAfterDelay() {
  co_await Seconds(_rewardDetailsDisplayTime);
  while (!_isRewardDisplayed && !IsReadyInFront()) co_await NextFrame();
  if (!_isRewardDisplayed) AnnounceReward();
}

void GetSingleRewardSlice::AnnounceReward() {
  _isRewardDisplayed = true;
  _playSingleRewardAudioEvent->Raise();
  DisplayRewardDetails();
}

void GetSingleRewardSlice::HandleTap() {
  if (!CanNavigate()) return;
  // Without a reward there is nothing to name, so the tap closes the screen.
  if (_isRewardDisplayed || !_receivedReward) {
    CloseRewardDetails();
    CloseView();
  } else if (IsReadyInFront()) {
    SpeedUpRewardModel(_animatorBoostSpeed);
    AnnounceReward();
  }
}

}  // namespace Tevo::Vaskor
