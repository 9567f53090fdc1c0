#pragma once

#include "screens/common/adverts/RewardedAdWatchingControl.h"

namespace Tevo::Vaskor {

/// Offers a draw from the table of free coins, and pays it.
class FreeCoinsAdWatchingControl : public RewardedAdWatchingControl {
 public:
  static void Describe(TypeBuilder<FreeCoinsAdWatchingControl>& type);

 private:
  std::optional<Meta::Data::RewardItemData> GetNextVideoReward() override;
  void WatchAdButton_OnWatchedAdSuccess() override;
};

}  // namespace Tevo::Vaskor
