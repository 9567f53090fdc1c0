#pragma once

namespace Tevo::Vaskor {

class RewardViewSystem;

/// Gives the one free box of tokens, and opens its screen. A player who has claimed it gets nothing.
void GiveFreeTokenBoxOnce(const RewardViewSystem& rewardViews);

}  // namespace Tevo::Vaskor
