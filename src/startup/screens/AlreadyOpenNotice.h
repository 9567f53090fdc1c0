#pragma once

#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

/// The notice that the game is open already. It loads the texts itself, because the start-up must not run: the other
/// copy is using the saves.
class AlreadyOpenNotice : public Component {
 public:
  static void Describe(TypeBuilder<AlreadyOpenNotice>& type);
  void Quit();

 private:
  void HandleWake() override;
};

}  // namespace Tevo::Vaskor
