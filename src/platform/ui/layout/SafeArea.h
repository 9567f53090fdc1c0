#pragma once

#include "platform/ui/layout/RectanglePart.h"

namespace Platform {

/// Anchors its rectangle, whose parent fills the screen, to the part of the screen that nothing covers.
class SafeArea : public RectanglePart {
 protected:
  void HandleEnable() override;

 private:
  void HandleFrame() override;
};

}  // namespace Platform
