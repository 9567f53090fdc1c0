#pragma once

#include "platform/objects/Component.h"

namespace Tevo::Art {

/// Keeps all coins and pickups turning while it is switched on.
class PickupSpin : public Component {
 private:
  void HandleFrame() override;
};

}  // namespace Tevo::Art
