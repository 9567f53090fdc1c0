#pragma once

#include "track/fwd.h"

namespace Tevo::Vaskor {

class ICameraEnvironmentRegistry;

/// How the pieces of the track find the runner and his camera. Run play provides it.
class IMainCharacterSystem {
 public:
  virtual ~IMainCharacterSystem() = default;

  /// Null while the scene has no runner.
  virtual CharacterMotor* Motor() = 0;
  /// Null while the scene has no run camera.
  virtual ICameraEnvironmentRegistry* EnvironmentModifier() = 0;
};

}  // namespace Tevo::Vaskor
