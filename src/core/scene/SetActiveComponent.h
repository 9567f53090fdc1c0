#pragma once

#include "platform/objects/Component.h"

namespace Tevo::Components::Utilities::Components {

/// Switches its object, and itself, on or off as it wakes.
class SetActiveComponent : public Component {
 public:
  static void Describe(TypeBuilder<SetActiveComponent>& type);

 private:
  void HandleWake() override;

  bool _isActiveOnAwake = true;
};

}  // namespace Tevo::Components::Utilities::Components
