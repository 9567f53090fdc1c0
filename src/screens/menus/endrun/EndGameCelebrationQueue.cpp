/*
 * Plays the steps of a configured list in order and opens the end view after the last. Each step
 * receives ExecuteNextStep as its continuation and either attaches it to the screen it opens or
 * calls it directly, so control passes from screen to screen through close callbacks and not
 * through a loop. The only state of the sequence is _currentStep. Steps that open reward screens
 * put the backdrop view up first, then hang the continuation on the context that the reward view
 * system returns.
 */
#include "screens/menus/endrun/EndGameCelebrationQueue.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "meta/PlayerScore.h"
#include "offers/rewards/RewardViewQueue.h"
#include "offers/tokens/SeasonHuntStateInfos.h"
#include "platform/types/TypeBuilder.h"
#include "run/flow/ShowView.h"
#include "screens/menus/endrun/NewHighscoreSlice.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

using Meta::Data::RewardOrigin;
using Meta::Data::RewardType;

void EndGameCelebrationQueue::Describe(TypeBuilder<EndGameCelebrationQueue>& type) {
  type.Base<Asset>();
  // The order carries no Required mark: an empty list is valid and leads straight to the end view.
  type.Field("_celebrationOrder", &EndGameCelebrationQueue::_celebrationOrder);
  type.Field("_endView", &EndGameCelebrationQueue::_endView, UI::Required());
  type.Field("_newHighscoreView", &EndGameCelebrationQueue::_newHighscoreView, UI::Required());
  type.Field("_rewardBackdropView", &EndGameCelebrationQueue::_rewardBackdropView, UI::Required());
  type.Field("_rewardViewSystem", &EndGameCelebrationQueue::_rewardViewSystem, UI::Required());
  type.Field("_playerScoreContainer", &EndGameCelebrationQueue::_playerScoreContainer, UI::Required());
  type.Field("_debugShowNewHighScoreScreen", &EndGameCelebrationQueue::_debugShowNewHighScoreScreen);
}

void EndGameCelebrationQueue::GoThroughCelebrationQueue() {
  // One before the first index, because ExecuteNextStep increments before it reads.
  _currentStep = -1;
  ExecuteNextStep();
}

void EndGameCelebrationQueue::ExecuteNextStep() {
  // With two steps the index goes 0, 1, and then 2, which is no longer below the size, so the end
  // view opens. The signed size matters: against an unsigned one, a negative index would compare
  // as huge. A continuation called twice would skip a step.
  if (++_currentStep >= std::ssize(_celebrationOrder)) return ShowView(_endView);
  ExecuteStep(_celebrationOrder[_currentStep], {this, &EndGameCelebrationQueue::ExecuteNextStep});
}

void EndGameCelebrationQueue::ExecuteStep(EndGameCelebrationStep step, const Action<>& postStepAction) {
  // A new enumerator needs a case here. Without one, nothing calls the action and the sequence
  // stops before the end view.
  switch (step) {
    case EndGameCelebrationStep::NewHighscore: return ShowNewHighScoreStep(postStepAction);
    case EndGameCelebrationStep::PendingLootboxes: return ShowPendingLootboxes(postStepAction);
    case EndGameCelebrationStep::SeasonHuntRewards: return ShowSeasonHuntRewards(postStepAction);
    case EndGameCelebrationStep::CharacterEventRewards: return ShowCharacterEventRewards(postStepAction);
  }
}

void EndGameCelebrationQueue::ShowNewHighScoreStep(const Action<>& postStepAction) {
  if (!_playerScoreContainer->PlayerScore.IsNewHighScore && !_debugShowNewHighScoreScreen) return postStepAction();
  const auto stateInfo = std::make_shared<NewHighScoreStateInfo>();
  // The callback and the flag are filled in before the context is queued, since the screen picks
  // this object up from its context while it prepares to show.
  stateInfo->CloseCallback = postStepAction;
  stateInfo->IsFirstHighScore = Hub::Profile()->Highscore == 0;
  const auto context = std::make_shared<UI::NavigationContext>(_newHighscoreView, true);
  context->Set(stateInfo);
  UI::UIManager::Instance()->NavigationManager()->QueueNavigation(context);
}

// Steps that remove boxes from a queue ask this first, so that no box is taken out without a
// screen to show it.
bool EndGameCelebrationQueue::HasLootboxView(RewardPlacement placement) const {
  return bool(_rewardViewSystem->GetRewardView({RewardType::LootBox, ""}, placement));
}

// `HeldLootBoxes` is empty unless the game was closed before the player had opened a box.
void EndGameCelebrationQueue::ShowPendingLootboxes(const Action<>& postStepAction) {
  // The action is copied into the lambda. It came in as a reference, which may be gone by the time
  // the first queue's screen closes.
  const auto showHeldBoxes = [this, postStepAction] {
    ShowLootboxQueue(BaseRewardsMetaController::HeldLootBoxes, RewardPlacement::EndRun, postStepAction);
  };
  // Two queues in a row: the default one, then the held boxes. If the default queue has nothing to
  // show, showHeldBoxes runs at once, and if that is empty too, the step ends without a screen.
  ShowLootboxQueue(RewardOrigin::Default, RewardPlacement::EndRun, {this, showHeldBoxes});
}

void EndGameCelebrationQueue::ShowLootboxQueue(RewardOrigin lootboxOrigin, RewardPlacement rewardPlacement,
                                               const Action<>& onQueueEnded,
                                               RewardViewSystem::Payload additionalStateInfo) {
  // Only looks up the next id. With no id, or no view for this placement, the continuation runs
  // right away and the backdrop is not shown.
  const auto id = Hub::Rewards().GetNextLootBoxInQueue(lootboxOrigin);
  if (!id || !HasLootboxView(rewardPlacement)) return onQueueEnded();
  ShowView(_rewardBackdropView);
  const UI::SharedContext context =
      _rewardViewSystem->ShowQueuedLootboxRewardView(*id, lootboxOrigin, rewardPlacement, {}, additionalStateInfo);
  // The context exists only once the view has been requested, so the callback is attached
  // afterwards.
  context->Get<RewardSliceStateInfo>()->CloseCallback = onQueueEnded;
}

void EndGameCelebrationQueue::ShowSeasonHuntRewards(const Action<>& postStepAction) {
  constexpr auto Placement = RewardPlacement::SeasonHuntRewards;
  const auto fromSeasonHunt = std::make_shared<SeasonHuntRewardStateInfo>();
  // Redeeming happens before any screen opens. An empty result still goes on to the queue, which
  // may hold boxes from earlier.
  const RewardList rewards = Hub::Hunts().RedeemAllSeasonHuntRewards();
  if (rewards.empty()) return ShowLootboxQueue(RewardOrigin::SeasonHunt, Placement, postStepAction, fromSeasonHunt);

  // Redeeming has queued the boxes. ShowMultipleRewardViews keeps them as `HeldLootBoxes` instead, and saves.
  BaseRewardsMetaController& boxes = Hub::Rewards();
  // Boxes are taken out only if this placement can show them. Otherwise the loop leaves the queue
  // as it is.
  for (const Meta::Data::RewardItemData& reward : rewards)
    if (reward.Type == RewardType::LootBox && HasLootboxView(Placement))
      boxes.RemoveLootBoxFromQueue(reward.ID, RewardOrigin::SeasonHunt);
  ShowView(_rewardBackdropView);
  const auto queue = _rewardViewSystem->ShowMultipleRewardViews(rewards, Placement, {}, fromSeasonHunt);
  // Boxes of a season that ended while the game was closed are still in the queue.
  queue->SetQueueEndedCallback({this, [this, postStepAction, fromSeasonHunt] {
                                  ShowLootboxQueue(RewardOrigin::SeasonHunt, Placement, postStepAction, fromSeasonHunt);
                                }});
}

// These boxes share the queue of all that a run finds, so the step goes by the collected names, and comes before the
// one that opens the rest.
void EndGameCelebrationQueue::ShowCharacterEventRewards(const Action<>& postStepAction) {
  constexpr auto Placement = RewardPlacement::CharacterEventRewards;
  CharacterHuntState& hunt = Hub::Hunts().CharacterHuntState();
  // Without a view, the pending names are left untouched and not dequeued.
  if (hunt.PendingCharacterRewards.empty() || !HasLootboxView(Placement)) return postStepAction();

  const auto stateInfo = std::make_shared<CharacterHuntRewardStateInfo>();
  stateInfo->NameIndex = hunt.DequeueNextPendingCharacterReward();
  const std::vector<std::string> names = Hub::Hunts().GetCharacterSet();
  // The cast also covers a negative index: -1 becomes a huge value and fails the test. The
  // character name then stays unset, but the box is still shown.
  if (std::size_t(stateInfo->NameIndex) < names.size())
    stateInfo->CharacterName = LocalizationHelper::GetCharacterName(names[stateInfo->NameIndex]);

  // A copy, taken after the dequeue, so the value shown below does not depend on later changes to
  // the hunt state.
  const std::optional<Meta::Data::RewardItemData> box = hunt.CurrentReward;
  // Removal doubles as the check that the box is still queued. If it is not, nothing is shown for
  // this name and the next one gets its turn.
  if (!box || !Hub::Rewards().RemoveLootBoxFromQueue(box->ID, RewardOrigin::CharacterEventHunt))
    return ShowCharacterEventRewards(postStepAction);

  // Showing the box holds it anew, and saves.
  ShowView(_rewardBackdropView);
  const auto context = _rewardViewSystem->ShowRewardView(*box, Placement, {}, stateInfo);
  context->Get<RewardSliceStateInfo>()->CloseCallback = {
      this, [this, postStepAction] { ShowCharacterEventRewards(postStepAction); }};
}

}  // namespace Tevo::Vaskor
