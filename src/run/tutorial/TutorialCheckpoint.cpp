/*
 * Reports its own object to the tutorial system when the runner enters. An initial point does so
 * as soon as it is enabled, which gives a crash before the first trigger a place to return to.
 */
#include "run/tutorial/TutorialCheckpoint.h"

#include "platform/types/TypeBuilder.h"
#include "run/tutorial/TutorialSystem.h"

namespace Tevo::Vaskor {

void TutorialCheckpoint::Describe(TypeBuilder<TutorialCheckpoint>& type) {
  type.Base<Component>();
  type.Field("_tutorialSystem", &TutorialCheckpoint::_tutorialSystem);
  type.Field("_isInitialPoint", &TutorialCheckpoint::_isInitialPoint);
  type.Operation("OnCharacterEnter", &TutorialCheckpoint::OnCharacterEnter);
}

void TutorialCheckpoint::OnCharacterEnter() { _tutorialSystem->PlayerReachedCheckpoint(Owner()); }

void TutorialCheckpoint::HandleEnable() {
  if (_isInitialPoint) OnCharacterEnter();
}

}  // namespace Tevo::Vaskor
