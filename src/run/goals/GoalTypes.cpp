/*
 * Hands the helpers, systems and reporter of the run's goals to RegisterAll in one call; a new
 * goal type is added to this list.
 */
#include "run/goals/GoalTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/goals/AchievementSystem.h"
#include "run/goals/MissionConditionHelper.h"
#include "run/goals/MissionReporter.h"
#include "run/goals/MissionSystem.h"
#include "run/goals/MissionTargetHelper.h"

namespace Tevo {

void RegisterGoalTypes() {
  using namespace Vaskor;
  RegisterAll<MissionTargetHelper, MissionConditionHelper, MissionSystem, MissionReporter, AchievementSystem>();
}

}  // namespace Tevo
