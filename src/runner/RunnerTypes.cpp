/*
 * Makes the runner's classes known to the type system. RegisterRunnerTypes is the single entry
 * point: it registers the world's types, then the runner's own, some directly and some through the
 * two local helpers for the character and the pads. A new runner type has to be added to one of
 * these lists to be registered here.
 */
#include "runner/RunnerTypes.h"

#include "platform/types/TypeBuilder.h"
#include "runner/RunnerCoreManager.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/camera/CameraZone.h"
#include "runner/camera/RunnerCameraController.h"
#include "runner/character/CharacterAnimationClips.h"
#include "runner/character/CharacterCapsuleAnimations.h"
#include "runner/character/CharacterCollision.h"
#include "runner/entities/EntityController.h"
#include "runner/entities/MagnetSystem.h"
#include "runner/input/CharacterInputController.h"
#include "runner/input/TevoInput.h"
#include "runner/input/TevoInputHandler.h"
#include "runner/pads/Pads.h"
#include "runner/pads/TapLaunchPad.h"
#include "runner/pads/TeleportExitPad.h"
#include "runner/powers/PowerSystem.h"
#include "runner/powers/UpgradeSystem.h"
#include "runner/tools/AutoLayoutChildren.h"
#include "runner/triggers/CharacterTrigger.h"
#include "runner/triggers/SpecialTriggers.h"
#include "world/WorldTypes.h"

namespace Tevo {
namespace {

using namespace RunnerCore;

void RegisterCharacter() {
  using namespace Character;
  RegisterAll<CharacterMotor, CharacterMotorConfig, CharacterMotorEvents, CharacterCollision,
              CharacterInputController>();
  RegisterAll<CharacterMotorAbilities, MovementAbility, JumpAbility, LaneChangeAbility, CollisionAbility,
              RollAbility>();
  RegisterAll<CharacterTrigger, ProximityTrigger, ThemedAssetCharacterTrigger, SpeedTrigger>();
  // CameraZoneDetector declares no Describe of its own, so its base is named here instead.
  RegisterDerived<CameraZoneDetector, Component>();
  RegisterAll<RunnerCameraController, RunnerCameraConfig, CameraZone, CharacterCapsuleAnimations>();
  // This adds the names of animation clips, not a type.
  CharacterAnimationClips::RegisterClipNames();
}

void RegisterPads() {
  using namespace BuildingBlocks;
  Register<JumpPad>();
  RegisterAll<SpeedPad, TapLaunchPad, TeleportExitPad, TeleporterJumpCurve, TreadmillPad>();
}

}  // namespace

void RegisterRunnerTypes() {
  // The world's types come first, so a caller gets both sets, in this order, from one call.
  RegisterWorldTypes();
  RegisterAll<TevoInput, TevoInputHandler, RunnerCoreManager, AutoLayoutChildren>();
  RegisterCharacter();
  RegisterPads();
  RegisterAll<Entities::EntityController, Entities::MagnetSystem, Entities::MagneticEntity>();
  // UpgradeSystem is in another namespace than the powers but is registered along with them.
  RegisterAll<Powers::PowerSystem, Powers::Power, Powers::PowerEffect, Powers::PowerConfig, Powers::PowerConfigSet,
              Powers::PropertyType, Vaskor::UpgradeSystem>();
}

}  // namespace Tevo
