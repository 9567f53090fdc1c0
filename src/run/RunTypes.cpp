/*
 * Registers the types of the whole run with the type system: first the modules it builds on, then
 * the run's own classes and enums. The larger groups have a helper each in the unnamed namespace,
 * and RegisterRunTypes calls every one of them once; the smaller groups are registered directly in
 * its body. A new type needs its header among the includes and its name in one of these lists.
 * Several groups are also listed in RunPlayTypes.cpp and BoardTypes.cpp, and those lists have to
 * be changed together with these.
 */
#include "run/RunTypes.h"

#include "audio/AudioTypes.h"
#include "offers/OffersTypes.h"
#include "platform/types/TypeBuilder.h"
#include "run/GameConfig.h"
#include "run/MainCharacterSystem.h"
#include "run/boards/HoverboardLoadingQueues.h"
#include "run/boards/HoverboardPowerEffect.h"
#include "run/boards/HoverboardRenderImage.h"
#include "run/boards/HoverboardSystem.h"
#include "run/boards/HoverboardVariationConfigs.h"
#include "run/boards/RunHoverboardController.h"
#include "run/boosters/BoosterSystem.h"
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
#include "run/figure/AnimatedTeleportEffectController.h"
#include "run/figure/CharacterAnimationConfig.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/figure/CharacterRotationController.h"
#include "run/figure/DefaultTeleportEffectController.h"
#include "run/figure/RunnerFollower.h"
#include "run/flow/GameController.h"
#include "run/flow/GameStartedEvent.h"
#include "run/flow/GameStateEventController.h"
#include "run/flow/UIViewController.h"
#include "run/goals/AchievementSystem.h"
#include "run/goals/MissionConditionHelper.h"
#include "run/goals/MissionReporter.h"
#include "run/goals/MissionSystem.h"
#include "run/goals/MissionTargetHelper.h"
#include "run/hud/BoosterPanel.h"
#include "run/hud/GameScreen.h"
#include "run/hud/HudWidgets.h"
#include "run/hud/PlayerPortraits.h"
#include "run/hud/PowerupIndicator.h"
#include "run/hud/ScoreMilestoneWidget.h"
#include "run/hud/ScoreMultiplierEffects.h"
#include "run/hud/SpeedStripesEffectController.h"
#include "run/hud/Speedometer.h"
#include "run/pickups/HuntPickups.h"
#include "run/pickups/JetpackCoinSpawner.h"
#include "run/pickups/Magnetizable.h"
#include "run/pickups/Magnetizer.h"
#include "run/pickups/PickupVisuals.h"
#include "run/pickups/PogostickPickup.h"
#include "run/powers/ActivePowerups.h"
#include "run/powers/CharacterAbilityTracker.h"
#include "run/powers/GliderPowerEffect.h"
#include "run/powers/JetpackPowerEffect.h"
#include "run/powers/MovementPowerEffects.h"
#include "run/powers/PowerupEventController.h"
#include "run/powers/ScorePowerEffects.h"
#include "run/powers/TeleportPowerEffect.h"
#include "run/revive/ReviveSystem.h"
#include "run/revive/RunReviveScreen.h"
#include "run/score/PlayerScoreController.h"
#include "run/score/ScoreIntVariable.h"
#include "run/score/ScoreMultiplier.h"
#include "run/sound/AnimationClipEventAudioController.h"
#include "run/sound/AudioFader.h"
#include "run/sound/CharacterAnimationAudio.h"
#include "run/sound/CharacterAudio.h"
#include "run/sound/Footfall.h"
#include "run/sound/GameAudio.h"
#include "run/sound/GameMix.h"
#include "run/sound/TrainAudioSystem.h"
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
#include "startup/StartupTypes.h"
#include "visuals/VisualsTypes.h"

namespace Tevo {
namespace {

using namespace Vaskor;

// The state classes of a run, from loading and resetting through playing, pausing and dying to its
// end. The same four lines stand in RegisterRunPlayTypes, so a new state belongs in both.
void RegisterStates() {
  RegisterAll<RunStateSystem, RunStateHelper, RunStateInitialize, RunStateLoadTheme, RunStateReset, RunStateEnterRun>();
  RegisterAll<RunStatePlaying, RunStateMissionHelper, RunStatePaused, RunStateUnpause, RunCountdown>();
  RegisterAll<RunStateBeingMoved, RunStateDead, RunReviveBehaviour, RunStateEndRun>();
  // Its base is named here, while the states above go through RegisterAll without one.
  RegisterDerived<ResetTriggersBehaviour, StateBehaviour>();
}

// The runner's fate and the runner's figure together. RegisterRunPlayTypes has the two enums and
// the first RegisterAll as well, but not the animation, graphics, rotation, teleport and follower
// types, so these are registered by this list and not by that one.
void RegisterRunner() {
  // The texts match the enumerators letter for letter. Data that refers to a value by its text
  // depends on that text staying as it is, even if the enumerator is renamed.
  RegisterEnum<DeathCauseType>(
      {{"Unknown", DeathCauseType::Unknown}, {"Wall", DeathCauseType::Wall}, {"Entity", DeathCauseType::Entity}});
  RegisterEnum<StumbleType>(
      {{"Normal", StumbleType::Normal}, {"Minor", StumbleType::Minor}, {"Boundary", StumbleType::Boundary}});
  RegisterAll<CharacterInfo, CharacterStumble, DeathAnimationSet, StumbleTrigger>();
  RegisterAll<CharacterAnimationConfig, CharacterGraphicsController, CharacterRotationController>();
  RegisterAll<DefaultTeleportEffectController, ColorChangingTeleportEffectController>();
  RegisterDerived<RunnerFollower, Component>();
}

// The camera's classes and its modifiers, the same as in RegisterRunPlayTypes. The modifiers form
// more than one level: CameraFlyModifier derives from CameraCurveModifier and
// CameraGroundedModifier from CameraRunnerModifier, so the second argument has to be the base
// named here and not simply CameraModifier.
void RegisterCamera() {
  RegisterAll<CameraController, CameraConfig, CameraEffectsController, CameraRigController>();
  RegisterAll<CameraCurveModifier, CameraJumpModifier, CameraFramingModifier>();
  RegisterDerived<CameraOffsetModifier, CameraModifier>();
  RegisterDerived<CameraEnvironmentModifier, CameraModifier>();
  RegisterDerived<CameraGroundedModifier, CameraRunnerModifier>();
  RegisterDerived<CameraFlyModifier, CameraCurveModifier>();
}

// What can be collected in a run, along with what draws it in, shows it and spawns it.
void RegisterPickups() {
  RegisterEnum<LetterType>({{"WordHunt", LetterType::WordHunt}, {"CharacterHunt", LetterType::CharacterHunt}});
  RegisterAll<Pickup, PickupAnimation, PickupGlow, Magnetizable, Magnetizer, LetterPickup, LetterSpawner>();
  // The base is Pickup, which the line above registers in its own right.
  RegisterDerived<SeasonTokenPickup, Pickup>();
  RegisterAll<JetpackCoinSpawner, PogostickPickup, PogostickPickupConfig, PogostickCoinSpawner>();
  // The base is one instance of a template, so the type of the event's arguments is part of it. If
  // the channel is to carry other arguments, this line has to change along with the class.
  RegisterDerived<EventChannelEntityPickedUp, Common::EventChannelOf<EntityPickedUpEventArgs>>();
}

// The powers, the boosters and the effects they apply. The effect of riding a board,
// HoverboardPowerEffect, is not in this list; RegisterBoards has it.
void RegisterPowers() {
  RegisterAll<ActivePowerups, CharacterAbilityTracker, PowerupEventController, BoosterSystem, HeadstartTier>();
  RegisterAll<SpeedupPowerEffect, LowriderPowerEffect, JumpAbilityPowerEffect, TeleportPowerEffect>();
  RegisterAll<JetpackPowerEffect, GliderPowerEffect, GliderAbility>();
  RegisterAll<DoubleCoinsPowerEffect, DoubleScorePowerEffect, PlusTenScoreMultiplierPowerEffect>();
}

// The same registrations as in RegisterBoardTypes, line for line. A new look, queue or enum value
// for boards has to go into both.
void RegisterBoards() {
  // One text for each use of a board's look. HoverboardLoadingQueues.cpp asks for Menu and
  // Thumbnail in code, while HoverboardRenderImage takes its mode from a registered field.
  RegisterEnum<BoardVisualMode>(
      {{"Run", BoardVisualMode::Run}, {"Menu", BoardVisualMode::Menu}, {"Thumbnail", BoardVisualMode::Thumbnail}});
  RegisterAll<HoverboardAnimationData, HoverboardVariation, HoverboardSet>();
  RegisterAll<HoverboardRunVariationConfig, HoverboardMenuVariationConfig, HoverboardThumbnailVariationConfig>();
  RegisterAll<HoverboardSystem, HoverboardMenuLoadingQueue, HoverboardThumbnailLoadingQueue>();
  RegisterAll<HoverboardPowerEffect, RunHoverboardController, HoverboardRenderImage>();
}

// The widgets and effects on the screen during a run. RegisterRunPlayTypes has no counterpart for
// them.
void RegisterHud() {
  RegisterAll<GameScreen, PlayerPortraits, PowerupIndicator, ScoreMilestoneWidget, ScoreMultiplierEffects>();
  RegisterAll<PowerupModelView, PowerupPickupAnimation, CountdownWidget, MysteryPowerupTextWidget>();
  RegisterAll<BoosterPanel, Speedometer, SpeedometerGear, SpeedStripesEffectController>();
}

// The sound classes with the three enums they come with. RegisterRunPlayTypes does not list any of
// these itself but calls RegisterRunSoundTypes for its sounds.
void RegisterSounds() {
  RegisterEnum<AudioDurationType>({{"OneShot", AudioDurationType::OneShot},
                                   {"LoopStart", AudioDurationType::LoopStart},
                                   {"LoopStop", AudioDurationType::LoopStop}});
  RegisterEnum<AudioClipEventRepeatType>(
      {{"AllowRepeat", AudioClipEventRepeatType::AllowRepeat}, {"NoRepeat", AudioClipEventRepeatType::NoRepeat}});
  // None and All are ordinary values here with texts of their own, so each needs its pair just as
  // Specific does.
  RegisterEnum<AudioClipEventInterruptType>({{"None", AudioClipEventInterruptType::None},
                                             {"All", AudioClipEventInterruptType::All},
                                             {"Specific", AudioClipEventInterruptType::Specific}});
  RegisterAll<AudioClipInfo, AudioHandler, AudioFader, CharacterAudio, GameAudio, GameMix, TrainAudioSystem>();
  RegisterAll<KeyFrameAudioEventObject, CharacterAnimationAudio>();
  RegisterAll<AnimationClipEventAudioConfig, AnimationClipEventAudioController, Footfall>();
}

}  // namespace

// The using directive in the unnamed namespace above reaches this function too, because the
// contents of an unnamed namespace are visible in the one around it. That is why the names of
// Vaskor need no prefix here.
void RegisterRunTypes() {
  RegisterVisualsTypes();
  RegisterAudioTypes();
  RegisterStartupTypes();
  // Comes before GameConfig, whose list of currencies holds handles to CurrencyConfig from the
  // offers headers.
  RegisterOffersTypes();

  // GameStartedEvent lives in the nested Analytics namespace and so keeps that prefix. It is
  // registered here but not in RegisterRunPlayTypes.
  RegisterAll<GameConfig, GameController, GameStateEventController, UIViewController, Analytics::GameStartedEvent>();
  RegisterDerived<MainCharacterSystem, Common::SystemAsset>();
  RegisterStates();
  RegisterRunner();
  RegisterDerived<EnemySystem, Common::SystemAsset>();
  RegisterAll<GuardAndDogBehaviour, GuardAndDogGraphics>();
  RegisterAll<ReviveSystem, RunReviveScreen>();
  RegisterAll<TutorialSystem, TutorialCheckpoint, TutorialArrow, TutorialSlice>();
  RegisterAll<PlayerScoreController, ScoreIntVariable, ScoreMultiplier>();
  // Missions and achievements have no helper of their own, so a new goal type is added to this
  // line.
  RegisterAll<MissionTargetHelper, MissionConditionHelper, MissionSystem, MissionReporter, AchievementSystem>();
  RegisterCamera();
  RegisterPickups();
  RegisterPowers();
  RegisterBoards();
  RegisterHud();
  RegisterSounds();
}

}  // namespace Tevo
