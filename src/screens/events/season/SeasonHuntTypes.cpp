/*
 * Registers the component types of the season hunt's widgets in a single call, so that each one's
 * `Describe` is reachable by the type system; a new component of this folder has to join the list.
 */
#include "screens/events/season/SeasonHuntTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/events/season/SeasonHuntDividers.h"
#include "screens/events/season/SeasonHuntRewardWidget.h"
#include "screens/events/season/SeasonHuntStateWidget.h"
#include "screens/events/season/SeasonHuntTile.h"
#include "screens/events/season/SeasonRewardItemWidget.h"

namespace Tevo::Vaskor {

void RegisterSeasonHuntTypes() {
  RegisterAll<SeasonHuntColorConfiguration, SeasonHuntColorReceiver, SeasonHuntDividerWidget, SeasonHuntTimerDivider,
              SeasonHuntRewardContainer, SeasonRewardItemWidget, SeasonHuntRewardWidget, SeasonHuntStateWidget,
              SeasonHuntTile>();
}

}  // namespace Tevo::Vaskor
