#pragma once

#include <memory>

#include "core/random/TevoRandom.h"
#include "platform/objects/Asset.h"

namespace Tevo::Common {

/// Shares one random sequence among all who know the asset.
class TevoRandomContainer : public Asset {
 public:
  /// Seeded from the clock when first asked for.
  const std::shared_ptr<TevoRandom>& Random() {
    if (!_random) _random = std::make_shared<TevoRandom>();
    return _random;
  }
  /// -1, 0 or 1.
  int RandomLaneNumber() { return Random()->Range(-1, 2); }

 private:
  std::shared_ptr<TevoRandom> _random;
};

}  // namespace Tevo::Common
