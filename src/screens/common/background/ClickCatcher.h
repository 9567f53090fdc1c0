#pragma once

#include "platform/objects/Component.h"
#include "platform/ui/pointers/PointerEvent.h"

namespace Tevo::Vaskor {

/// Takes the presses on its object, so that nothing above it in the tree hears of them.
class ClickCatcher : public Component, public IPressListener {
 public:
  void HandlePointerDown(const PointerEvent&) override {}
  void HandlePointerUp(const PointerEvent&) override {}
};

}  // namespace Tevo::Vaskor
