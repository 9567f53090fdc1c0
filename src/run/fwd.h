/*
 * Declares the types of the run by name, so that headers can hold handles and references to them
 * without including their definitions. Code that calls into one of these types must include its
 * real header. The keyword has to agree with the definition, since some compilers warn when a
 * struct is declared as a class or give it another linked name.
 */
#pragma once

#include "device/fwd.h"
#include "offers/fwd.h"
#include "track/fwd.h"

namespace Platform {
class Animator;
class Camera;
class ParticleEffect;
class Renderer;
}  // namespace Platform

namespace Tevo::RunnerCore {
class BendShaderSystem;
}

namespace Tevo::Vaskor {

class AchievementSystem;
class ActivePowerups;
class BoosterSystem;
class CameraConfig;
class CameraController;
class CameraEffectsController;
class CameraEnvironmentModifier;
class CameraRigController;
class CharacterGraphicsController;
class CharacterInfo;
class CharacterStumble;
struct DeathCause;
class EnemySystem;
class EventDespawner;
class GameConfig;
class GuardAndDogBehaviour;
class GuardAndDogGraphics;
struct Hoverboard;
class HoverboardSystem;
class JetpackCoinSpawner;
class Magnetizer;
class MainCharacterSystem;
class MissionConditionHelper;
class MissionSystem;
class MissionTargetHelper;
class PlayerPortraits;
class PlayerScoreContainer;
class ReviveSystem;
class RunHoverboardController;
class RunStateSystem;
class ScoreIntVariable;
class ScoreMultiplier;
class SpeedStripesEffectController;
class TrainAudioSystem;
class TutorialArrow;
class TutorialSystem;
class UIViewController;

}  // namespace Tevo::Vaskor
