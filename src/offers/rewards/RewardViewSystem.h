#pragma once

#include <memory>
#include <vector>

#include "offers/rewards/RewardStateInfos.h"

namespace Tevo::Vaskor {

class RewardViewQueue;
namespace Meta::Data {
struct ProductData;
}

/// The place in the game that hands a reward over.
enum class RewardPlacement {
  Default,
  OpenLootbox,
  EndRun,
  CharactersScreen,
  BoardsScreen,
  AchievementsScreen,
  DailyEventPopup,
  Store,
  NotEnoughCoinsOrKeys,
  NotEnoughOtherCurrency,
  SeasonHuntRewards,
  CharacterEventRewards,
};

/// The view for a type of reward, wherever it comes from.
struct RewardViewPair {
  static void Describe(TypeBuilder<RewardViewPair>& type);

  Meta::Data::RewardType Type = Meta::Data::RewardType::Default;
  Handle<UI::ViewConfig> View;
};

/// The view for a type of reward in one place.
struct RewardViewRule {
  static void Describe(TypeBuilder<RewardViewRule>& type);

  Meta::Data::RewardType Type = Meta::Data::RewardType::Default;
  RewardPlacement Placement = RewardPlacement::Default;
  Handle<UI::ViewConfig> View;
};

/// Knows which screen presents a reward, and opens it as soon as the navigation is free. Callers have granted the
/// reward, unless it is a box: that is held in the profile from here on, until its screen opens it.
/// There is one: "@RewardViewSystem".
class RewardViewSystem : public Asset {
 public:
  using Reward = Meta::Data::RewardItemData;
  using View = Handle<UI::ViewConfig>;
  using Payload = std::shared_ptr<UI::StateInfo>;

  static void Describe(TypeBuilder<RewardViewSystem>& type);

  /// The first rule that fits, else the first default view that does, else missing.
  View GetRewardView(const Reward& reward, RewardPlacement placement) const;
  static UI::SharedContext GetViewContext(const Reward& reward, View view, View nextView, Payload additionalStateInfo);

  /// A view cannot be opened twice at once, so a reward waits until the one before it has been seen.
  static UI::SharedContext Open(UI::SharedContext context);

  // These three show nothing and return null when the reward has no view.
  static UI::SharedContext ShowView(const Reward& reward, View view, View nextView = {},
                                    Payload additionalStateInfo = {});
  UI::SharedContext ShowRewardView(const Reward& reward, RewardPlacement placement, View nextView = {},
                                   Payload additionalStateInfo = {}) const;
  UI::SharedContext ShowQueuedLootboxRewardView(const std::string& lootboxId, Meta::Data::RewardOrigin lootboxOrigin,
                                                RewardPlacement placement, View nextView = {},
                                                Payload additionalStateInfo = {}) const;

  /// All rewards of a bundle, and the first of any other product.
  void ShowRewardViewForProduct(const Meta::Data::ProductData& product, RewardPlacement placement,
                                View nextView = {}) const;
  /// Rewards without a view are passed over, and so is what this version of the game does not know.
  std::shared_ptr<RewardViewQueue> ShowMultipleRewardViews(const std::vector<Reward>& rewards,
                                                           RewardPlacement placement, View nextView = {},
                                                           Payload additionalStateInfo = {}) const;

  std::vector<RewardViewPair> DefaultViews;
  std::vector<RewardViewRule> CustomViewRules;
};

void RegisterRewardViewTypes();

}  // namespace Tevo::Vaskor
