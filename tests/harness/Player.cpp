/*
 * Plays the interface as a user would, by trying an attempt, stepping the engine one frame and
 * trying again. The operations that return a result all go through Tries, which ends with success
 * or with the last obstacle as the reason.
 */
#include "harness/Player.h"

#include "harness/Refusal.h"
#include "platform/input/Input.h"

namespace Harness {

using namespace Platform;

testing::AssertionResult Player::Presses(const std::string& name) {
  const testing::AssertionResult result = Tries(Attempts::Press(name));
  // Lets the press run its course, so that the next operation doesn't begin in the middle of it.
  if (result) Waits(Attempts::FramesOfAPress);
  return result;
}

testing::AssertionResult Player::Sees(const std::string& name) { return Tries(Attempts::See(name)); }

testing::AssertionResult Player::SeesNo(const std::string& name) { return Tries(Attempts::SeeNo(name)); }

testing::AssertionResult Player::Reads(const std::string& name, const std::string& text) {
  return Tries(Attempts::Read(name, text));
}

void Player::Types(Key key) {
  Input::Inject::KeyPress(key);
  Waits(Attempts::FramesOfAPress);
}

void Player::Waits(int frames) {
  constexpr double OneFixedStep = 0.02;
  while (frames-- > 0) _engine.StepFrame(OneFixedStep);
}

testing::AssertionResult Player::Tries(const Attempt& attempt) {
  for (int frame = 0;; ++frame) {
    const Obstacle obstacle = attempt();
    if (!obstacle) return testing::AssertionSuccess();
    // Tested after the attempt: a limit of 3 allows four attempts with three frames between them,
    // and 0 still allows one.
    if (frame == _mostFrames) return Refusal(*obstacle);
    Waits(1);
  }
}

}  // namespace Harness
