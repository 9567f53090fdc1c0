#pragma once

#include <string>
#include <vector>

#include "services/fwd.h"

namespace Tevo::Vaskor::StandIns {

enum class AdvertOutcome {
  Watched,
  Skipped,  ///< Closed before the reward.
  Failed,   ///< Never shown.
};

/// How the scripted adverts behave.
struct AdvertScript {
  static void Describe(TypeBuilder<AdvertScript>& type);

  /// Without any, no rewarded advert is available and no interstitial loads.
  bool HasAdverts = true;
  std::vector<std::string> CappedPlacements;
  /// One for each advert that is shown, of either kind. When they run out, all are watched.
  std::vector<AdvertOutcome> Outcomes;
  // Real seconds.
  float LoadSeconds = 0.5f;
  float ShowSeconds = 1;
  /// Raises the events on a worker, as a live service may.
  bool RaisesOnWorker = false;
};

}  // namespace Tevo::Vaskor::StandIns
