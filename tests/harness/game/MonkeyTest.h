#pragma once

#include <optional>
#include <random>
#include <vector>

#include "harness/LocalBackend.h"
#include "harness/game/RunTest.h"

namespace Harness {

/// A player without a plan. He taps whatever he can reach, and likes best what he has tapped least; he swipes, presses
/// back, leaves for hours or days, loses the network, and is killed and started again. The seed decides all of it, and
/// also his save, language and weekday, and whether he plays against a backend that fails now and then (odd seeds).
class MonkeyTest : public RunTest {
 protected:
  /// Stops at the first error line, negative balance, lost progress or screen without a way out, and tells his last
  /// deeds. With MONKEY_DIARY in the environment he prints them all.
  [[nodiscard]] testing::AssertionResult BreaksNothing(int seed, int deeds);

 private:
  /// What a kill must not take.
  struct Progress {
    std::int64_t Highscore;
    int Runs, MissionSet;
    std::size_t Things;
  };

  void Begin(int seed);
  void Act();
  void Tap(bool wantsToLeave = false);
  void Swipe();
  void PressBack();
  void LeaveAndReturn();
  void TroubleTheBackend();
  void TroubleTheNetwork();
  void KillAndRestart();
  void Restart();
  void GoHome();
  void Check();

  void Wait(int frames);
  int Below(int limit) { return static_cast<int>(_dice() % static_cast<unsigned>(limit)); }
  void Note(const std::string& deed);
  std::string LastDeeds() const;
  static Progress ProgressNow();

  std::mt19937 _dice;
  std::optional<LocalBackend> _backend;
  Platform::Dictionary<std::string, int> _timesTapped;
  std::vector<std::string> _deeds;
  std::string _complaint;
};

}  // namespace Harness
