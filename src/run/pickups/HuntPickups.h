#pragma once

#include <vector>

#include "platform/animation/fwd.h"
#include "platform/rendering/fwd.h"
#include "run/pickups/Pickup.h"
#include "track/spawns/Spawner.h"

namespace Tevo::Vaskor {

enum class LetterType { WordHunt = 0, CharacterHunt = 1 };

/// Always shows the letter that its hunt needs next, and leaves when the word is complete.
class LetterPickup : public Pickup {
 public:
  static void Describe(TypeBuilder<LetterPickup>& type);

  LetterType Type() const { return _letterType; }
  void HandleCharacterEnter(CharacterMotor* motor) override;
  void ResetPickup();
  /// Only "a" to "z" have a model.
  void UpdateLetterModel(char32_t letter);

 private:
  void HandleEnable() override;
  void HandleDisable() override;
  void HandleLetterUpdated();
  void OnPause(bool isPaused);

  LetterType _letterType = LetterType::WordHunt;
  /// In the order of the alphabet.
  std::vector<Handle<Mesh>> _letterMeshes;
  Handle<MeshRenderer> _letterMeshFilter;
  /// Either may be missing.
  Handle<Animator> _animator;
  Handle<Animator> _glowAnimator;
  Handle<Common::BoolVariable> _runPaused;
  Handle<SceneObject> _animationRoot;

  bool _pickedUp = false;
};

/// Places nothing when its hunt needs no letter.
class LetterSpawner : public SingleSpawner {
 public:
  static void Describe(TypeBuilder<LetterSpawner>& type);

  void Spawn(Vector3 position, SceneObject* parent, Component* runner) override;

 private:
  LetterType _letterType = LetterType::WordHunt;
};

/// Leaves when the season hunt has no more tokens to give.
class SeasonTokenPickup : public Pickup {
 private:
  void HandleEnable() override;
  void HandleDisable() override;
};

}  // namespace Tevo::Vaskor
