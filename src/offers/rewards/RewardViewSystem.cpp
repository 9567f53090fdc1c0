/*
 * Chooses the view for a reward, packs the reward into a navigation context and opens it when its
 * turn comes. The single-reward calls end in Open directly, while several rewards go into a
 * RewardViewQueue that calls Open for one at a time. Boxes are held in the profile before their
 * screen opens, except those that already wait in a queue. What the callers get back is the
 * context or the queue, not a sign that anything is visible yet.
 */
#include "offers/rewards/RewardViewSystem.h"

#include "controllers/Hub.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "offers/rewards/BaseRewardSlice.h"
#include "offers/rewards/RewardViewQueue.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/types/TypeBuilder.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"

namespace Tevo::Vaskor {
namespace {

Task<> OpenInTurn(UI::SharedContext context) {
  const Handle<UI::NavigationManager> navigation = UI::UIManager::Instance()->NavigationManager();
  // Looks again every frame while the same view is showing or about to show. A different view does
  // not make it wait here; the navigation's own queue orders those.
  while (navigation->ShowsOrWillShow(*context->ViewConfig())) {
    co_await NextFrame();
  }
  navigation->QueueNavigation(context);
}

void HoldIfLootBox(const Meta::Data::RewardItemData& reward) {
  if (reward.Type == Meta::Data::RewardType::LootBox) Hub::Rewards().HoldLootBox(reward.ID);
}

}  // namespace

void RewardViewPair::Describe(TypeBuilder<RewardViewPair>& type) {
  type.Field("_rewardType", &RewardViewPair::Type);
  type.Field("_viewConfig", &RewardViewPair::View);
}

void RewardViewRule::Describe(TypeBuilder<RewardViewRule>& type) {
  type.Field("_rewardType", &RewardViewRule::Type);
  type.Field("_placement", &RewardViewRule::Placement);
  type.Field("_viewConfig", &RewardViewRule::View);
}

void RewardViewSystem::Describe(TypeBuilder<RewardViewSystem>& type) {
  type.Base<Asset>();
  type.Field("_defaultViews", &RewardViewSystem::DefaultViews);
  type.Field("_customViewRules", &RewardViewSystem::CustomViewRules);
}

// A rule beats a default view: one for LootBox in Store decides there, while the same box at
// EndRun falls through to the pair for LootBox. A rule that fits but has no view also ends the
// search, so the reward has no view in that place. Within each list the order decides between
// duplicates.
RewardViewSystem::View RewardViewSystem::GetRewardView(const Reward& reward, RewardPlacement placement) const {
  for (const RewardViewRule& rule : CustomViewRules)
    if (rule.Type == reward.Type && rule.Placement == placement) return rule.View;
  for (const RewardViewPair& pair : DefaultViews)
    if (pair.Type == reward.Type) return pair.View;
  return {};
}

UI::SharedContext RewardViewSystem::GetViewContext(const Reward& reward, View view, View nextView,
                                                   Payload additionalStateInfo) {
  const auto stateInfo = std::make_shared<RewardSliceStateInfo>();
  stateInfo->RewardData = reward;
  stateInfo->NextView = nextView;
  const auto context = std::make_shared<UI::NavigationContext>(view, true);
  context->Set(stateInfo);
  // The pointer is typed only as the base StateInfo, so the payload is stored by its own class for
  // a screen to ask for it by that class.
  if (additionalStateInfo) context->SetByOwnClass(std::move(additionalStateInfo));
  return context;
}

UI::SharedContext RewardViewSystem::Open(UI::SharedContext context) {
  // The wait runs on the UI manager, and the context is returned at once, possibly many frames
  // before its view appears.
  Start(UI::UIManager::Instance().Get(), OpenInTurn(context));
  return context;
}

UI::SharedContext RewardViewSystem::ShowView(const Reward& reward, View view, View nextView,
                                             Payload additionalStateInfo) {
  // Checked before the hold, so no box is put in the queue by a call that opens no screen for it.
  if (!view) return nullptr;
  HoldIfLootBox(reward);
  return Open(GetViewContext(reward, view, nextView, std::move(additionalStateInfo)));
}

UI::SharedContext RewardViewSystem::ShowRewardView(const Reward& reward, RewardPlacement placement, View nextView,
                                                   Payload additionalStateInfo) const {
  return ShowView(reward, GetRewardView(reward, placement), nextView, std::move(additionalStateInfo));
}

UI::SharedContext RewardViewSystem::ShowQueuedLootboxRewardView(const std::string& lootboxId,
                                                                Meta::Data::RewardOrigin lootboxOrigin,
                                                                RewardPlacement placement, View nextView,
                                                                Payload additionalStateInfo) const {
  // This box waits in a queue already. Going through ShowView would hold it a second time, so the
  // context is built and opened here directly.
  const Reward box{Meta::Data::RewardType::LootBox, lootboxId};
  const View view = GetRewardView(box, placement);
  if (!view) return nullptr;
  const auto queued = std::make_shared<OpenLootboxStateInfo>();
  queued->Origin = lootboxOrigin;
  const UI::SharedContext context = GetViewContext(box, view, nextView, std::move(additionalStateInfo));
  context->Set(queued);
  return Open(context);
}

void RewardViewSystem::ShowRewardViewForProduct(const Meta::Data::ProductData& product, RewardPlacement placement,
                                                View nextView) const {
  const auto rewards = Hub::Shop().GetRewardsFromProduct(product);
  // A bundle uses the queue even for a single reward. If it has nothing to show, the queue still
  // goes on to nextView, while another product without rewards does nothing at all. The returned
  // queue can be dropped here because the open screen's callback keeps it alive.
  if (product.ProductType == Meta::Data::ProductType::Bundle)
    ShowMultipleRewardViews(rewards, placement, nextView);
  else if (!rewards.empty())
    ShowRewardView(rewards.front(), placement, nextView);
}

std::shared_ptr<RewardViewQueue> RewardViewSystem::ShowMultipleRewardViews(const std::vector<Reward>& rewards,
                                                                           RewardPlacement placement, View nextView,
                                                                           Payload additionalStateInfo) const {
  const auto queue = std::make_shared<RewardViewQueue>(nextView);
  for (const Reward& reward : rewards) {
    const View view = GetRewardView(reward, placement);
    if (!view || !Hub::Rewards().CanGrant(reward)) continue;
    // Every box is held before the first screen opens, so those further back are already in the
    // profile if the player never reaches them.
    HoldIfLootBox(reward);
    // The next view is left empty because each screen has to go back and let its callback
    // continue; only the queue knows nextView. All contexts share one additional payload object.
    queue->QueueView(GetViewContext(reward, view, {}, additionalStateInfo));
  }
  // Must follow the loop, as the count shown on each screen comes from what is queued. Of three
  // rewards with one passed over, the first screen shows 1 of 2.
  queue->GoThroughQueue();
  return queue;
}

void RegisterRewardViewTypes() {
  using enum RewardPlacement;
  // Lists every value of the enum, so a new placement has to be added here too.
  RegisterEnum<RewardPlacement>({{"Default", Default},
                                 {"OpenLootbox", OpenLootbox},
                                 {"EndRun", EndRun},
                                 {"CharactersScreen", CharactersScreen},
                                 {"BoardsScreen", BoardsScreen},
                                 {"AchievementsScreen", AchievementsScreen},
                                 {"DailyEventPopup", DailyEventPopup},
                                 {"Store", Store},
                                 {"NotEnoughCoinsOrKeys", NotEnoughCoinsOrKeys},
                                 {"NotEnoughOtherCurrency", NotEnoughOtherCurrency},
                                 {"SeasonHuntRewards", SeasonHuntRewards},
                                 {"CharacterEventRewards", CharacterEventRewards}});
  RegisterAll<RewardViewPair, RewardViewRule, RewardViewSystem, BaseRewardSlice>();
}

}  // namespace Tevo::Vaskor
