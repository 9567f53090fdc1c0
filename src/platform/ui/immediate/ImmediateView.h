#pragma once

#include "platform/objects/Component.h"
#include "platform/ui/immediate/ImmediateControls.h"

namespace Platform {

/// A tool's interface that is described anew for every event, several times a frame, and drawn over everything else.
/// Subclasses that override the enable or disable hook call this one's.
class ImmediateView : public Component {
 public:
  static void Describe(TypeBuilder<ImmediateView>& type);

  virtual void HandleImmediateEvent(ImmediateControls& controls) = 0;

 protected:
  void HandleEnable() override;
  void HandleDisable() override;

 private:
  friend class ImmediateViews;

  ImmediatePainter _painter;
  ImmediateControls _controls{_painter};
};

}  // namespace Platform
