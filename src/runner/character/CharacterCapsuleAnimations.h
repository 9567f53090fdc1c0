#pragma once

#include "platform/objects/Component.h"

namespace Tevo::RunnerCore::Character {

/// Squashes a placeholder capsule while it rolls. Its roll clip calls both by name.
class CharacterCapsuleAnimations : public Component {
 public:
  static void Describe(TypeBuilder<CharacterCapsuleAnimations>& type);

  void Event_StartRoll() { SetHeight(0.5f); }
  void Event_FinishRoll() { SetHeight(1); }

 private:
  void SetHeight(float share);
};

}  // namespace Tevo::RunnerCore::Character
