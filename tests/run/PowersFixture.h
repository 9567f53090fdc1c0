#pragma once

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "harness/HubTest.h"
#include "run/character/CharacterInfo.h"
#include "run/character/CharacterStumble.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {

/// The real run on a track with nothing on it.
class PowersFixture : public Harness::HubTest {
 protected:
  PowersFixture();

  /// A loaded asset, by its name.
  template <class T>
  static T& The(std::string_view name) {
    for (T* asset : FindAssets<T>())
      if (asset->Name() == name) return *asset;
    throw KeyNotFoundError(std::string(name));
  }
  static void Raise(std::string_view channel) { The<Common::EventChannel>(channel).Raise(); }
  static float Left(const std::string& power) { return The<Common::FloatVariable>(power + "Duration").Value(); }

  void StartRun();
  void QuitRun();
  void Crash();
  /// Lays a pickup before the runner, and lets him take it.
  void Take(const std::string& kind);
  static SceneObject* Lay(const std::string& kind, Vector3 position);
  /// Gives the player this board with that upgrade alone, and selects it: "kipper.jumper".
  void Equip(const std::string& board);
  void StartBoard();

  /// All that powers change, as text.
  std::string Condition() const;

  CharacterMotor& Motor() const { return *Runner->Motor(); }
  Vector3 Feet() const { return Motor().WorldPlacerPosition(); }

  Handle<CharacterInfo> Runner;
};

}  // namespace Tevo::Vaskor
