#pragma once

#include "game/Shopper.h"
#include "harness/game/RunTest.h"

namespace Tevo::Vaskor {

/// Evenings of runs, and of spending what they bring home.
class ShopperTest : public Harness::RunTest {
 protected:
  /// He takes his rewards before the screens can ask for taps.
  [[nodiscard]] testing::AssertionResult EndsRun() {
    if (State() == "Playing") Stumble().Kill({});
    Step();
    Shopper.Collect();
    Raise("PlayerQuitRun");
    const testing::AssertionResult isOver = Enters("Idle");
    Shopper.Collect();
    return isOver;
  }

  Vaskor::Shopper Shopper;
};

}  // namespace Tevo::Vaskor
