#pragma once

#include "runner/character/CharacterMotor.h"

namespace Tevo::RunnerCore::Character {

using CharacterTriggerEvent = DesignerEvent<CharacterMotor*>;

/// A piece of track that tells when the runner reaches and leaves it.
class TriggerBase : public Component {
 public:
  static void Describe(TypeBuilder<TriggerBase>& type);

  CharacterTriggerEvent OnCharacterEnter;
  CharacterTriggerEvent OnCharacterExit;
};

/// Gives an object a box that only the runner sets off.
void AddCharacterTriggerBox(SceneObject& object, Vector3 center, Vector3 size);

}  // namespace Tevo::RunnerCore::Character
