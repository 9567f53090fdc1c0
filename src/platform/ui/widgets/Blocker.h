#pragma once

#include "platform/objects/Component.h"

namespace Platform {

/// While it runs, it lies unseen in front of the whole screen, wherever its object is. Fingers that are already down
/// keep their drags and get their up, but no click.
class Blocker : public Component {
 protected:
  void HandleEnable() override;
  void HandleDisable() override;
};

}  // namespace Platform
