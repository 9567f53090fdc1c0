/*
 * Lists the achievements in recycled rows and takes a collected reward from its row to the screens
 * that show it. UpdateAchievements stores a fresh sorted list and names this component as the
 * provider, and the rows are then built by their index in that list. A press in a row comes back
 * to CollectReward, which remembers the achievement at its old tier. BuildElement uses that memory
 * to animate the step once the list holds a new tier.
 */
#include "screens/events/achievements/AchievementsStatusOverview.h"

#include "controllers/Hub.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "offers/rewards/RewardViewSystem.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/widgets/ScrollView.h"
#include "screens/events/achievements/AchievementList.h"
#include "screens/events/achievements/AchievementRewardSlice.h"
#include "screens/events/achievements/AchievementTrophyWidget.h"
#include "screens/menus/cloudsave/ConnectSocialProviderWidget.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void AchievementsStatusOverview::Describe(TypeBuilder<AchievementsStatusOverview>& type) {
  type.Base<Component>();
  type.Field("_connectToFacebookWidget", &AchievementsStatusOverview::_connectToFacebookWidget, UI::Required());
  type.Field("_invitationRoom", &AchievementsStatusOverview::_invitationRoom, UI::Required());
  type.Field("_rewardViewSystem", &AchievementsStatusOverview::_rewardViewSystem, UI::Required());
  type.Field("_recycleScrolling", &AchievementsStatusOverview::_recycleScrolling, UI::Required());
  type.Field("_scrollView", &AchievementsStatusOverview::_scrollView, UI::Required());
  type.Field("_content", &AchievementsStatusOverview::_content, UI::Required());
  type.Field("_achievementWidgetTemplate", &AchievementsStatusOverview::_achievementWidgetTemplate, UI::Required());
  type.Field("_trophyAchievementWidgetTemplate", &AchievementsStatusOverview::_trophyAchievementWidgetTemplate,
             UI::Required());
}

// Runs at each enabling, so the list does not reopen where the player left it.
void AchievementsStatusOverview::HandleEnable() { _scrollView->SetVerticalPosition(1); }

void AchievementsStatusOverview::UpdateAchievements() {
  if (!IsRunning()) return;  // Its screen calls again when the tab is selected.
  _connectToFacebookWidget->RefreshAsInvitation();
  // Read after the refresh, which may change whether the invitation shows. The room beside it
  // follows.
  _invitationRoom->SetActive(_connectToFacebookWidget->Owner()->IsActiveSelf());
  // Replaced before the scrolling is notified, since both provider methods look up their index
  // here.
  _achievements = AchievementList::Sorted();
  _recycleScrolling->SetProvider(this);
  _recycleScrolling->NotifyNewData(true);
}

UI::UIRecycleScrollingElement* AchievementsStatusOverview::GetElementTemplate(UI::UIRecycleScrolling&, int index) {
  if (IsTrophy(_achievements.at(index).Type)) return _trophyAchievementWidgetTemplate.Get();
  return _achievementWidgetTemplate.Get();
}

void AchievementsStatusOverview::BuildElement(UI::UIRecycleScrollingElement& element, int index) {
  // The cast is not checked and holds only while each template returned above is an
  // AchievementWidget.
  auto& row = static_cast<AchievementWidget&>(element);
  const Achievement& achievement = _achievements.at(index);
  row.OnAchievementCollected = {this, &AchievementsStatusOverview::CollectReward};
  // Sorting may have moved the achievement to another row. A row animates the new tier only if it showed the old one
  // before.
  if (_collected && _collected->Type == achievement.Type && _collected->CurrentTier != achievement.CurrentTier) {
    // Builds the row twice: with tier 1 remembered and tier 2 in the list, the first build shows
    // tier 1, and the second sees the same type at another tier and plays the glow. Clearing the
    // memory keeps later builds from playing it again.
    row.BuildAchievement(*_collected);
    _collected.reset();
  }
  row.BuildAchievement(achievement);
}

void AchievementsStatusOverview::CollectReward(const Achievement& achievement) {
  // Kept until a row is built with another tier. If the player leaves the bag without collecting,
  // the tier is unchanged and nothing animates.
  _collected = achievement;
  constexpr auto Placement = RewardPlacement::AchievementsScreen;
  const Meta::Data::RewardItemData reward = achievement.NextReward;
  // A currency is not collected here, because AchievementRewardSlice does that on its last tap.
  // Without the return below, the tier would be collected here as well.
  if (reward.Type == Meta::Data::RewardType::Currency) {
    const auto bag = std::make_shared<AchievementRewardStateInfo>();
    bag->Achievement = achievement;
    _rewardViewSystem->ShowRewardView(reward, Placement, {}, bag);
    return;
  }
  // The bag shows only currencies, so other screens show this reward after it has been granted. A loot box waits in its
  // queue.
  Hub::Achievements().CollectAchievement(achievement);
  // Rebuilds the list right after the collection, before a reward screen is asked for.
  UpdateAchievements();
  constexpr auto Origin = Meta::Data::RewardOrigin::Default;
  // A loot box is shown from the queue, and if the queue yields none, no screen opens.
  if (reward.Type != Meta::Data::RewardType::LootBox)
    _rewardViewSystem->ShowRewardView(reward, Placement);
  else if (const auto box = Hub::Rewards().GetNextLootBoxInQueue(Origin))
    _rewardViewSystem->ShowQueuedLootboxRewardView(*box, Origin, Placement);
}

}  // namespace Tevo::Vaskor
