#pragma once

#include <gtest/gtest.h>

#include <string>

#include "platform/input/Key.h"
#include "platform/loop/Engine.h"
#include "platform/ui/inspection/Attempts.h"

namespace Harness {

/// Uses the interface by the names of its objects, as the commands of an input script do. Each operation steps frames
/// until it can be done, and says what stood in the way when it gives up:
///
///     Player player(Engine());
///     ASSERT_TRUE(player.Presses("Shop/Buy"));
///     EXPECT_TRUE(player.Reads("Coins", "1500"));
class Player {
 public:
  explicit Player(Platform::Engine& engine, int mostFrames = Platform::Attempts::MostFrames)
      : _engine(engine), _mostFrames(mostFrames) {}

  /// Returns after the frame in which the finger lifts.
  [[nodiscard]] testing::AssertionResult Presses(const std::string& name);
  [[nodiscard]] testing::AssertionResult Sees(const std::string& name);
  [[nodiscard]] testing::AssertionResult SeesNo(const std::string& name);
  [[nodiscard]] testing::AssertionResult Reads(const std::string& name, const std::string& text);
  void Types(Platform::Key key);
  void Waits(int frames);

 private:
  testing::AssertionResult Tries(const Platform::Attempt& attempt);

  Platform::Engine& _engine;
  int _mostFrames;
};

}  // namespace Harness
