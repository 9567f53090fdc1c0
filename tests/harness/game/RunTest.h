#pragma once

#include <string>

#include "harness/bot/Bot.h"
#include "harness/game/GameTest.h"
#include "run/character/CharacterStumble.h"
#include "runner/character/CharacterMotor.h"

namespace Harness {

/// The whole game, for tests of a run. States are named as in the run's schematic.
class RunTest : public GameTest {
 protected:
  /// From the start of the program into the first step of play.
  [[nodiscard]] testing::AssertionResult StartsRunning(GameSetup setup = {});
  /// Without asking the screens.
  [[nodiscard]] testing::AssertionResult RunsAgain();
  [[nodiscard]] testing::AssertionResult Enters(std::string_view state, int mostFrames = 500);
  /// From the home screen into another city, as the world map does it. `beforeFrame` is for measuring.
  [[nodiscard]] bool TravelsTo(
      const std::string& theme, const std::function<void()>& beforeFrame = [] {});

  /// A frame in which the bot has the controls. In a run it steers; it takes every revive that it is offered, and
  /// on every other screen presses Enter once a second, which leads to the next run.
  void BotStep();

  /// Across all lanes. A revive does not clear it.
  Platform::Handle<Platform::SceneObject> PutWallAhead(float distance);
  /// Runs him into a wall, which is gone afterwards.
  [[nodiscard]] testing::AssertionResult Crashes();

  /// As if the player bought in the open offer just what he lacks. Gives the amount.
  static int BuysWhatIsMissing();

  static void Raise(std::string_view channel);
  std::string State() const;
  Tevo::Vaskor::CharacterMotor& Motor() const;
  Tevo::Vaskor::CharacterStumble& Stumble() const;
  Platform::Vector3 Feet() const { return Motor().WorldPlacerPosition(); }
  float Distance() const;

  Tevo::Vaskor::Bot Bot;

 private:
  Tevo::Vaskor::CharacterInfo& Character() const;

  // Kept, as long runs ask for them in every frame.
  mutable Platform::Handle<Tevo::Vaskor::RunStateSystem> _states;
  mutable Platform::Handle<Tevo::Vaskor::CharacterInfo> _character;
  mutable Platform::Handle<Tevo::Common::FloatVariable> _distance;
};

}  // namespace Harness
