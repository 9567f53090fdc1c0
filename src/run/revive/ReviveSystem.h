#pragma once

#include "core/systems/SystemAsset.h"
#include "platform/maths/Vector.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Keeps what the run's next revive costs, and clears the track for it.
class ReviveSystem : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<ReviveSystem>& type);

  /// In keys.
  int ReviveCost() const;
  void IncreaseCurrentReviveCost();
  void IncrementReviveWithAdsCount();

  /// Switches off the obstacles ahead, further the faster he runs.
  void ClearArea(Vector3 characterPosition) const;

 private:
  /// At the speed with which a run starts.
  int _cleanupDistance = 250;
  Handle<MainCharacterSystem> _mainCharacterSystem;
  Handle<Common::IntVariable> _currentReviveCost;
  Handle<Common::IntVariable> _reviveWithAdsCount;
};

}  // namespace Tevo::Vaskor
