#pragma once

#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

/// Shows its scene in the player's language, without any other part of the start-up: another copy has the saves.
class AlreadyOpenNotice : public Component {
 public:
  static void Describe(TypeBuilder<AlreadyOpenNotice>& type);
  void Quit();

 private:
  void HandleWake() override;
};

}  // namespace Tevo::Vaskor
