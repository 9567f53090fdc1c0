#include "screens/events/rewards/RewardScreenTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/events/rewards/RewardItemWidget.h"

namespace Tevo::Vaskor {

void RegisterRewardScreenTypes() { RegisterAll<RewardItemWidget, RewardItemWidgetSeparateText>(); }

}  // namespace Tevo::Vaskor
