/*
 * Makes the end-of-run types known to the type system under their names: the celebration steps as
 * an enum, then the queue and both screens.
 */
#include "screens/menus/endrun/EndRunTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/menus/endrun/EndGameCelebrationQueue.h"
#include "screens/menus/endrun/EndRunSlice.h"
#include "screens/menus/endrun/NewHighscoreSlice.h"

namespace Tevo::Vaskor {

void RegisterEndRunTypes() {
  using enum EndGameCelebrationStep;
  // An enumerator missing from this list has no registered name, so each new step needs an entry
  // here.
  RegisterEnum<EndGameCelebrationStep>({{"NewHighscore", NewHighscore},
                                        {"PendingLootboxes", PendingLootboxes},
                                        {"SeasonHuntRewards", SeasonHuntRewards},
                                        {"CharacterEventRewards", CharacterEventRewards}});
  RegisterAll<EndGameCelebrationQueue, NewHighscoreSlice, EndRunSlice>();
}

}  // namespace Tevo::Vaskor
