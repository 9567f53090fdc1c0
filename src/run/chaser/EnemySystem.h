#pragma once

#include "core/systems/SystemAsset.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Finds the chaser for everybody else: on first use, and again once it has been destroyed.
class EnemySystem : public Common::SystemAsset {
 public:
  /// Missing while the scene has none.
  const Handle<Vaskor::GuardAndDogBehaviour>& GuardAndDogBehaviour();

  /// While the runner glides, the chaser lands long before him.
  bool GliderBoardActive = false;

 private:
  Handle<Vaskor::GuardAndDogBehaviour> _guardAndDogBehaviour;
};

}  // namespace Tevo::Vaskor
