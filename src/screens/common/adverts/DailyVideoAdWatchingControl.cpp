/*
 * Picks the current step of the daily videos by asking which placements are capped, then lets the
 * base class run the offer for that placement. The step also decides the reward and which of the
 * visuals is shown. It is never stored: each method works it out again from the advert manager.
 */
#include "screens/common/adverts/DailyVideoAdWatchingControl.h"

#include <algorithm>

#include "ads/AdManager.h"
#include "controllers/Hub.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "log/Log.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void DailyVideoAdWatchingControl::Describe(TypeBuilder<DailyVideoAdWatchingControl>& type) {
  using Control = DailyVideoAdWatchingControl;
  type.Base<RewardedAdWatchingControl>();
  type.Field("_highValueRewardVisuals", &Control::_highValueRewardVisuals, UI::Required());
  type.Field("_secondRewardVisuals", &Control::_secondRewardVisuals, UI::Required());
  type.Field("_thirdPlusVisualsRoot", &Control::_thirdPlusVisualsRoot, UI::Required());
  type.Field("_thirdPlusRewardVisuals", &Control::_thirdPlusRewardVisuals);
}

// The argument is ignored. Without daily rewards the offer is hidden and the button is left alone.
// With them it is shown first, and the base class may still hide it if the chosen placement is
// capped.
void DailyVideoAdWatchingControl::Initialize(std::string) {
  const bool hasRewards = FreeStuff().CheckIfDailyVideoRewardsExist();
  SetVisualsActive(hasRewards);
  if (!hasRewards)
    return Log::AdSystem.LogErrorFormat("None rewards available for the Ad Placement: {0}, {1} o {2}",
                                        DailyVideoPlacements[0], DailyVideoPlacements[1], DailyVideoPlacements[2]);
  RewardedAdWatchingControl::Initialize(DailyVideoPlacements[GetNextPlacementIndex()]);
}

// Gives the first step whose placement is not capped. The last one is not tested, so it is also
// the answer when all are capped. With only the first capped the result is 1, and with the first
// two capped it is 2.
std::size_t DailyVideoAdWatchingControl::GetNextPlacementIndex() {
  std::size_t step = 0;
  while (step + 1 < DailyVideoPlacements.size() && AdManager::Instance().IsRewardedAdCapped(DailyVideoPlacements[step]))
    ++step;
  return step;
}

// The first two rewards are fixed in the shop data, while from the third on the controller
// supplies one from a loot box.
std::optional<Meta::Data::RewardItemData> DailyVideoAdWatchingControl::GetNextVideoReward() {
  switch (GetNextPlacementIndex()) {
    case 0: return FreeStuff().DailyVideoFirstReward;
    case 1: return FreeStuff().DailyVideoSecond;
    default: return Hub::FreeStuff().GetDailyVideoRewardToClaimFromLootBox();
  }
}

void DailyVideoAdWatchingControl::UpdateVisuals() {
  // The base class has to go first, because it fills in the Reward that the last step reads below.
  RewardedAdWatchingControl::UpdateVisuals();
  const std::size_t step = GetNextPlacementIndex();
  _highValueRewardVisuals->SetActive(step == 0);
  _secondRewardVisuals->SetActive(step == 1);
  _thirdPlusVisualsRoot->SetActive(step == 2);
  if (step == 2) ShowThirdPlusReward(Reward ? Reward->ID : "");
}

void DailyVideoAdWatchingControl::ShowThirdPlusReward(const std::string& rewardId) {
  // The order must match that of _thirdPlusRewardVisuals, since a position here is used as an
  // index there. Keys stand at 1, so they light the second visual.
  constexpr std::array ids{SuperMisteryBoxdId, KeysId, CoinsId, MisteryBoxId, MiniMisteryBoxId};
  auto shown = static_cast<std::size_t>(std::find(ids.begin(), ids.end(), rewardId) - ids.begin());
  if (shown == ids.size()) {
    Log::AdSystem.LogWarningFormat(" The reward Id ({0}) obtained out the lootboox is not valid!", rewardId);
    // An unknown id falls back to the visual of the super box.
    shown = 0;
  }
  for (std::size_t i = 0; i < _thirdPlusRewardVisuals.size(); ++i) _thirdPlusRewardVisuals[i]->SetActive(i == shown);
}

// Pays before the base class raises its event, because a listener may start the next offer and so
// replace Reward and PlacementId. The flag tells the controller whether this was the first video
// of the ladder.
void DailyVideoAdWatchingControl::WatchAdButton_OnWatchedAdSuccess() {
  if (Reward)
    Hub::FreeStuff().HandleDailyVideoWatchedSuccessfully(*Reward, PlacementId == YelkoAdPlacements::DailyVideoFirst);
  RewardedAdWatchingControl::WatchAdButton_OnWatchedAdSuccess();
}

}  // namespace Tevo::Vaskor
