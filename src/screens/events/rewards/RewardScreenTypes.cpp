/*
 * Hands the widget and slice types of the reward screens to the type system in three batches: the
 * widgets, the slices listed with RewardSlice, and those listed with FigureRewardSlice. A further
 * type joins by being added to one of the lists.
 */
#include "screens/events/rewards/RewardScreenTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/events/rewards/CharacterEventRewardInfoWidget.h"
#include "screens/events/rewards/GetBoardSlice.h"
#include "screens/events/rewards/GetCharactersSlice.h"
#include "screens/events/rewards/GetSingleRewardSlice.h"
#include "screens/events/rewards/IntValueWidget.h"
#include "screens/events/rewards/RewardDetailsSlice.h"
#include "screens/events/rewards/RewardItemWidget.h"

namespace Tevo::Vaskor {

void RegisterRewardScreenTypes() {
  RegisterAll<RewardItemWidget, RewardItemWidgetSeparateText, IntValueWidget, CharacterEventRewardInfoWidget>();
  RegisterAll<RewardSlice, GetSingleRewardSlice, RewardDetailsSlice>();
  RegisterAll<FigureRewardSlice, GetBoardSlice, GetCharactersSlice>();
}

}  // namespace Tevo::Vaskor
