#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "run/powers/AbilityEventData.h"

namespace Tevo::Vaskor {

/// While it is enabled, abilities announce on channels when they come into use and go out of it.
class CharacterAbilityTracker : public Component {
 public:
  static void Describe(TypeBuilder<CharacterAbilityTracker>& type);

 private:
  void HandleEnable() override;
  void HandleDisable() override;

  std::vector<AbilityEventData> _abilities;
};

}  // namespace Tevo::Vaskor
