#pragma once

#include "platform/objects/Component.h"
#include "platform/ui/pointers/PointerEvent.h"

namespace Platform {

/// Keeps presses, clicks and drags on its object from the objects above it, and does nothing with them: the card of a
/// dialog whose scrim closes it. The object needs a graphic that takes hits.
class PressSwallower : public Component, public IPressListener, public IClickListener, public IDragListener {
 public:
  void HandlePointerDown(const PointerEvent&) override {}
  void HandlePointerUp(const PointerEvent&) override {}
  void HandlePointerClick(const PointerEvent&) override {}
  void HandleBeginDrag(const PointerEvent&) override {}
  void HandleDrag(const PointerEvent&) override {}
  void HandleEndDrag(const PointerEvent&) override {}
};

/// While it runs, it lies unseen in front of the whole screen, wherever its object is. Fingers that are already down
/// keep their drags and get their up, but no click.
class Blocker : public Component {
 protected:
  void HandleEnable() override;
  void HandleDisable() override;
};

}  // namespace Platform
