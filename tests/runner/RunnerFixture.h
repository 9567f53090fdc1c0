#pragma once

#include <gmock/gmock.h>

#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "platform/content/Resources.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/Types.h"
#include "runner/character/CharacterMotor.h"
#include "runner/input/GestureInputType.h"

namespace Tevo::RunnerCore {

using namespace Character;
using testing::AllOf, testing::Contains, testing::ElementsAre, testing::Gt, testing::HasSubstr, testing::IsEmpty,
    testing::IsSupersetOf, testing::Lt, testing::PrintToString, testing::SizeIs, testing::StartsWith,
    testing::UnorderedElementsAre;
using Gesture = GestureInputType;
using Texts = std::vector<std::string>;

/// An engine with the game's own content, to which a test adds things written as content is.
class ContentTest : public Harness::EngineTest {
 protected:
  ContentTest() { OpenContent(); }
  static void OpenContent();

  template <class T>
  T* MakeAsset(const std::string& json, const std::string& name = {}) {
    return Resources::Load<T>(AddUnder(name, json));
  }
  /// From the text of a template's root.
  SceneObject* MakeObject(const std::string& rootJson);

 private:
  std::string AddUnder(const std::string& name, const std::string& json);
  int _madeCount = 0;
};

/// The game's runner, standing at the origin of a long floor and stepped as the run steps him. What his motor announces
/// is written down: moves in `Moves`, impacts in `Impacts`.
class RunnerTest : public ContentTest {
 protected:
  static constexpr float LowestSpeed = 110, HighestSpeed = 190;

  enum Kind { LowBarrier, Wall, HighBarrier, Wagon, MovingTrain };

  RunnerTest() { SetUpRunner("runner/Runner"); }
  /// Starts over in a fresh engine.
  void Restart(const char* runnerTemplate = "runner/Runner");

  /// Starts the run at a speed that stays, and takes the first steps.
  void Run(float speed = LowestSpeed, float startZ = 0);
  bool Swipe(Gesture gesture) { return Motor->ProcessInput(gesture); }
  /// Steps until he is past `z`; false when he has not got there in ten seconds, or has been killed.
  bool RunTo(float z);

  /// Its front stands at `z`, with the measures of the game's own.
  SceneObject* Place(Kind kind, int lane, float z);
  /// `config` is the text of a BlockConfig's fields.
  SceneObject* PlaceBlock(Vector3 position, const std::string& size, const std::string& config = {});
  /// Up to the height of a wagon's roof, 56.25 further on.
  void PlaceRamp(int lane, float z) { PlaceBlock({lane * 20, 0, z}, "[1, 2, 5]", R"("ColliderType": "Ramp")"); }
  /// Adds the ability and uses it.
  ACharacterAbility* Grant(const std::string& json);

  Vector3 Feet() const { return Motor->WorldPlacerPosition(); }
  Texts TakeMoves() { return std::exchange(Moves, {}); }

  Handle<CharacterMotor> Motor;
  Handle<SceneObject> Floor;
  Texts Moves;
  /// Such as "side Right WagonEntity".
  Texts Impacts;
  /// By the run's rule, anything but a soft thing that is hit head-on or with the head kills.
  bool IsDeadlyImpactHeeded = true;

 private:
  void SetUpRunner(const char* runnerTemplate);
  void Listen(CharacterMotorEvents& events);
};

}  // namespace Tevo::RunnerCore
