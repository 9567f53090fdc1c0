/*
 * Runs the reward bag as a sequence of states, from Waiting through Opening to Opened, driven by
 * taps, a timed routine and the end of the bag's clip. PrepareShow has to run first, because it
 * resets the states and takes the achievement from the navigation context. Reveal and
 * OpenAnimationEnded can each be reached by more than one path, so each has a guard that lets it
 * work once for a showing. The last tap hands the achievement to the controller and closes the
 * view.
 */
#include "screens/events/achievements/AchievementRewardSlice.h"

#include <cmath>
#include <utility>

#include "controllers/Hub.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "core/channels/EventChannel.h"
#include "platform/loop/Time.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

// The prize appears after this delay, unless a tap or the end of the clip comes first.
constexpr float SecondsUntilReveal = .85f;
constexpr float SinkSpeed = 15, LowestY = -100;
constexpr float RushedAnimatorSpeed = 5;

// Tiers count from 0. That one, and whatever lies outside 1 to 3, is named bronze.
std::string TierName(int tier) {
  return LocalizationHelper::GetAchievementTierName(tier == 1   ? "silver"
                                                    : tier == 2 ? "gold"
                                                    : tier == 3 ? "diamond"
                                                                : "bronze");
}

}  // namespace

void AchievementBag::Describe(TypeBuilder<AchievementBag>& type) {
  type.Base<Component>();
  type.Field("_onOpened", &AchievementBag::_onOpened);
  type.Operation("OpenAnimationEnded", &AchievementBag::OpenAnimationEnded);
}

void AchievementRewardSlice::Describe(TypeBuilder<AchievementRewardSlice>& type) {
  type.Base<BaseRewardSlice>();
  type.Field("_canObjects", &AchievementRewardSlice::_canObjects);
  type.Field("_undulateSpeed", &AchievementRewardSlice::_undulateSpeed);
  type.Field("_undulateDistance", &AchievementRewardSlice::_undulateDistance);
  type.Field("_onOpening", &AchievementRewardSlice::_onOpening);
  type.Field("_onRevealed", &AchievementRewardSlice::_onRevealed);
  type.Field("_onCollected", &AchievementRewardSlice::_onCollected);
  type.Field("_bagRoot", &AchievementRewardSlice::_bagRoot, UI::Required());
  type.Field("_bagAnimator", &AchievementRewardSlice::_bagAnimator, UI::Required());
  type.Field("_shineFxAnimator", &AchievementRewardSlice::_shineFxAnimator, UI::Required());
  type.Field("_rewardTextGrouping", &AchievementRewardSlice::_rewardTextGrouping, UI::Required());
  type.Field("_tapPromptText", &AchievementRewardSlice::_tapPromptText, UI::Required());
  type.Field("_achievementNameText", &AchievementRewardSlice::_achievementNameText, UI::Required());
  type.Field("_rewardTierText", &AchievementRewardSlice::_rewardTierText, UI::Required());
  type.Field("_rewardAmountText", &AchievementRewardSlice::_rewardAmountText, UI::Required());
  type.Field("_backHandlingEvent", &AchievementRewardSlice::_backHandlingEvent, UI::Required());
  type.Operation("HandleTap", &AchievementRewardSlice::HandleTap);
  type.Operation("OpenAnimationEnded", &AchievementRewardSlice::OpenAnimationEnded);
}

void AchievementRewardSlice::PrepareShow() {
  BaseRewardSlice::PrepareShow();
  // Going back runs the same handler as a tap, so it opens, hurries or collects and does not skip
  // the reward.
  _backHandlingEvent->AddListener(WhileShown(), this, &AchievementRewardSlice::HandleTap);
  const auto payload = NavigationContext()->TryGet<AchievementRewardStateInfo>();
  // Without a payload this stays empty and a tap just closes the view. The steps after the first
  // tap read the achievement without a check and rely on that.
  _achievement = payload ? std::optional(payload->Achievement) : std::nullopt;
  _currentState = State::Waiting;
  _areTextsShown = false;
  _rewardTextGrouping->SetActive(false);
  _fixedYPosition = _bagRoot->LocalPosition().y;
  _tapPromptText->SetText(Localization::Instance().GetString(TapToOpenKey));
}

void AchievementRewardSlice::UpdateSlice() {
  BaseRewardSlice::UpdateSlice();
  Vector3 place = _bagRoot->LocalPosition();
  // The swing is added to the stored height and not to the present one, so the bag does not
  // wander. While it is opening neither branch applies and it holds its place.
  if (_currentState == State::Waiting)
    place.y = _fixedYPosition + static_cast<float>(std::sin(Time::Now() * _undulateSpeed)) * _undulateDistance;
  else if (_currentState == State::Opened && place.y > LowestY)
    place.y -= SinkSpeed * Time::DeltaTime();
  _bagRoot->SetLocalPosition(place);
}

void AchievementRewardSlice::HandleTap() {
  if (!IsReadyInFront()) return;
  if (!_achievement) return CloseView();
  switch (_currentState) {
    case State::Waiting: StartRoutine(Open()); return;
    // Shows the texts at once instead of waiting for the clip. The call also moves the state to
    // Opened, so the next tap collects.
    case State::Opening: _bagAnimator->Speed = RushedAnimatorSpeed; return OpenAnimationEnded();
    case State::Opened: return Collect();
  }
}

Task<> AchievementRewardSlice::Open() {
  // Set before the first wait, so a tap during the delay finds Opening and does not start a second
  // routine.
  _currentState = State::Opening;
  _bagAnimator->SetTrigger("Open");
  _onOpening.Raise();
  co_await Seconds(SecondsUntilReveal);
  Reveal();
}

void AchievementRewardSlice::Reveal() {
  // The delay in Open, a hurrying tap and the end of the clip all lead here. Whichever comes first
  // does the work, and the others find Opened and leave.
  if (std::exchange(_currentState, State::Opened) == State::Opened) return;
  _shineFxAnimator->SetTrigger("Show");
  for (int tier = 0; tier < std::ssize(_canObjects); ++tier)
    _canObjects[tier]->SetActive(tier == _achievement->CurrentTier);
  _onRevealed.Raise();
}

void AchievementRewardSlice::OpenAnimationEnded() {
  // After a hurrying tap the clip still runs to its end and may call this again, which the flag
  // stops.
  if (std::exchange(_areTextsShown, true)) return;
  // The delay may not be over yet, so the prize is revealed here before its texts appear.
  Reveal();
  _tapPromptText->SetText(Localization::Instance().GetString(TapToContinueKey));
  _achievementNameText->SetText(LocalizationHelper::GetAchievementTitle(_achievement->Type));
  _rewardTierText->SetText(TierName(_achievement->CurrentTier));
  // The amount comes from the reward given to SetData, while the title and the tier come from the
  // navigation payload.
  _rewardAmountText->SetText(
      LocalizationHelper::GetCurrencyRewardText(_receivedReward.GetCurrencyType(), _receivedReward.Value));
  _rewardTextGrouping->SetActive(true);
}

// Runs once for each showing, because a screen that is closing is no longer in front.
void AchievementRewardSlice::Collect() {
  // Nothing before this step in the class changes the controller's achievements. It precedes the
  // event, so listeners run after the tier has been collected.
  Hub::Achievements().CollectAchievement(*_achievement);
  _onCollected.Raise();
  CloseView();
}

}  // namespace Tevo::Vaskor
