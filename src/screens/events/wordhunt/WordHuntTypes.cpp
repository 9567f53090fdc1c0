/*
 * Registers the word hunt's components with the type system in one call; a new component of this
 * folder has to be added to the list.
 */
#include "screens/events/wordhunt/WordHuntTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/events/wordhunt/WordHuntCountdown.h"
#include "screens/events/wordhunt/WordHuntDayRewardWidget.h"
#include "screens/events/wordhunt/WordHuntLetterTiles.h"
#include "screens/events/wordhunt/WordHuntPanel.h"
#include "screens/events/wordhunt/WordHuntStateWidget.h"

namespace Tevo::Vaskor {

void RegisterWordHuntTypes() {
  RegisterAll<WordHuntCountdown, WordHuntDayRewardWidget, WordHuntLetterTiles, WordHuntPanel, WordHuntStateWidget>();
}

}  // namespace Tevo::Vaskor
