#include "runner/character/CharacterCapsuleAnimations.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::Character {

void CharacterCapsuleAnimations::Describe(TypeBuilder<CharacterCapsuleAnimations>& type) {
  type.Base<Component>();
  type.Operation("Event_StartRoll", &CharacterCapsuleAnimations::Event_StartRoll);
  type.Operation("Event_FinishRoll", &CharacterCapsuleAnimations::Event_FinishRoll);
}

// The capsule is 2 high and centred on its object, so this keeps it on the ground.
void CharacterCapsuleAnimations::SetHeight(float share) {
  Owner()->SetLocalPosition({0, share - 1, 0});
  Owner()->SetLocalScale({1, share, 1});
}

}  // namespace Tevo::RunnerCore::Character
