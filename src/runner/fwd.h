/*
 * Declares the runner's types by name alone, so that headers can hold pointers, references and
 * handles to them without including their definitions. Code that uses their members has to include
 * the defining header.
 */
#pragma once

#include "core/fwd.h"
#include "world/fwd.h"

namespace Tevo {
class TevoInput;
// Without a stated underlying type this is an int, as in the definition; the two have to agree, or
// the build fails.
enum class GestureInputType;
}  // namespace Tevo

namespace Tevo::RunnerCore::Character {
class ACharacterAbility;
class CameraZone;
class CameraZoneDetector;
class CharacterCollision;
class CharacterMotor;
class CharacterMotorAbilities;
class CharacterMotorConfig;
class CharacterMotorEvents;
class CharacterTrigger;
class CollisionAbility;
class JumpAbility;
class LaneChangeAbility;
class MotorState;
class MovementAbility;
class RollAbility;
class TriggerBase;
struct CustomJumpSettings;
struct ImpactFrameState;
}  // namespace Tevo::RunnerCore::Character

namespace Tevo::RunnerCore::BuildingBlocks {
class TeleportExitPad;
}

namespace Tevo::RunnerCore::Entities {
class EntityController;
class EntityManager;
class MagneticEntity;
class MagnetSystem;
}  // namespace Tevo::RunnerCore::Entities

namespace Tevo::RunnerCore::Powers {
class Power;
class PowerConfig;
class PowerConfigSet;
class PowerEffect;
class PowerSystem;
}  // namespace Tevo::RunnerCore::Powers

namespace Tevo::Vaskor {
using RunnerCore::Character::CharacterMotor;
}
