/*
 * Registers the types that carry a run from start to end with the type system, in one function and
 * grouped by feature. Classes go in through RegisterAll, or through RegisterDerived where the base
 * is named on the spot, and enums go in with a text for each value. RegisterRunTypes names the
 * same states, runner, chaser, revive, tutorial, score and camera types in its own list, so a
 * change to one of these groups has to be made in both places.
 */
#include "run/RunPlayTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/GameConfig.h"
#include "run/MainCharacterSystem.h"
#include "run/camera/CameraController.h"
#include "run/camera/CameraEffectsController.h"
#include "run/camera/CameraFramingModifier.h"
#include "run/camera/CameraRigController.h"
#include "run/character/CharacterInfo.h"
#include "run/character/CharacterStumble.h"
#include "run/character/StumbleTrigger.h"
#include "run/chaser/EnemySystem.h"
#include "run/chaser/GuardAndDogBehaviour.h"
#include "run/chaser/GuardAndDogGraphics.h"
#include "run/flow/GameController.h"
#include "run/flow/GameStateEventController.h"
#include "run/flow/UIViewController.h"
#include "run/revive/ReviveSystem.h"
#include "run/revive/RunReviveScreen.h"
#include "run/score/PlayerScoreController.h"
#include "run/score/ScoreIntVariable.h"
#include "run/score/ScoreMultiplier.h"
#include "run/sound/RunSoundTypes.h"
#include "run/states/CrashStates.h"
#include "run/states/PauseStates.h"
#include "run/states/ResetTriggersBehaviour.h"
#include "run/states/RunStateInitialize.h"
#include "run/states/RunStatePlaying.h"
#include "run/states/RunStateSystem.h"
#include "run/states/StartStates.h"
#include "run/tutorial/TutorialArrow.h"
#include "run/tutorial/TutorialCheckpoint.h"
#include "run/tutorial/TutorialSlice.h"
#include "run/tutorial/TutorialSystem.h"

namespace Tevo {

void RegisterRunPlayTypes() {
  using namespace Vaskor;
  RegisterAll<GameConfig>();
  // MainCharacterSystem declares no Describe of its own that could name its base, as GameConfig's
  // does with Base<Asset>, so the base is given here.
  RegisterDerived<MainCharacterSystem, Common::SystemAsset>();

  RegisterAll<GameController, GameStateEventController, UIViewController>();
  RegisterAll<RunStateSystem, RunStateHelper, RunStateInitialize, RunStateLoadTheme, RunStateReset, RunStateEnterRun>();
  RegisterAll<RunStatePlaying, RunStateMissionHelper, RunStatePaused, RunStateUnpause, RunCountdown>();
  RegisterAll<RunStateBeingMoved, RunStateDead, RunReviveBehaviour, RunStateEndRun>();
  RegisterDerived<ResetTriggersBehaviour, StateBehaviour>();

  // Each text is spelled like its enumerator. A new enumerator needs a pair here, or it has no
  // registered name.
  RegisterEnum<DeathCauseType>(
      {{"Unknown", DeathCauseType::Unknown}, {"Wall", DeathCauseType::Wall}, {"Entity", DeathCauseType::Entity}});
  RegisterEnum<StumbleType>(
      {{"Normal", StumbleType::Normal}, {"Minor", StumbleType::Minor}, {"Boundary", StumbleType::Boundary}});
  RegisterAll<CharacterInfo, CharacterStumble, DeathAnimationSet, StumbleTrigger>();

  RegisterDerived<EnemySystem, Common::SystemAsset>();
  RegisterAll<GuardAndDogBehaviour, GuardAndDogGraphics>();
  RegisterAll<ReviveSystem, RunReviveScreen>();
  RegisterAll<TutorialSystem, TutorialCheckpoint, TutorialArrow, TutorialSlice>();
  // The sounds have a function of their own, so a new sound type is added there and not in this
  // list.
  RegisterRunSoundTypes();
  RegisterAll<PlayerScoreController, ScoreIntVariable, ScoreMultiplier>();

  RegisterAll<CameraController, CameraConfig, CameraEffectsController, CameraRigController>();
  RegisterAll<CameraCurveModifier, CameraJumpModifier, CameraFramingModifier>();
  RegisterDerived<CameraOffsetModifier, CameraModifier>();
  RegisterDerived<CameraEnvironmentModifier, CameraModifier>();
  RegisterDerived<CameraGroundedModifier, CameraRunnerModifier>();
  // The base is CameraCurveModifier, which is itself registered a few lines above, and not
  // CameraModifier as for the offset and environment modifiers.
  RegisterDerived<CameraFlyModifier, CameraCurveModifier>();
}

}  // namespace Tevo
