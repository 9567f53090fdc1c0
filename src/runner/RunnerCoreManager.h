#pragma once

#include "core/singletons/SingletonComponent.h"
#include "runner/character/CharacterMotorConfig.h"

namespace Tevo::RunnerCore {

class RunnerCoreDebugConfig : public Asset {
 public:
  static void Describe(TypeBuilder<RunnerCoreDebugConfig>& type);

  /// May be missing.
  Handle<Character::CharacterMotorConfig> MotorConfig;
};

/// Gives previews of jumps the runner's speeds and gravity; without a motor config, those of a new one.
class RunnerCoreManager : public Components::Utilities::SingletonComponent<RunnerCoreManager> {
 public:
  static void Describe(TypeBuilder<RunnerCoreManager>& type);

  Handle<RunnerCoreDebugConfig> DebugConfig;

  Character::CharacterMotorConfig* MotorConfig() const {
    return DebugConfig ? DebugConfig->MotorConfig.Get() : nullptr;
  }
  float MinSpeed() const { return MotorConfig() ? MotorConfig()->InitialTargetSpeed : 25; }
  float MaxSpeed() const { return MotorConfig() ? MotorConfig()->FinalTargetSpeed : 35; }
  float Gravity() const { return MotorConfig() ? MotorConfig()->Gravity : -40; }

 private:
  void SubclassInitialize() override;
};

}  // namespace Tevo::RunnerCore
