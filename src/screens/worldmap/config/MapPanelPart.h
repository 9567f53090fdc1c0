#pragma once

#include "platform/objects/Component.h"
#include "screens/worldmap/fwd.h"

namespace Tevo::Vaskor {

/// A component that follows the lifecycle of a panel. The parts of one panel are called in the order they woke.
class MapPanelPart : public Component {
 public:
  static void Describe(TypeBuilder<MapPanelPart>& type);

 protected:
  void HandleWake() override;

  virtual void HandleInitialize() {}
  virtual void HandlePrepareShow() {}
  virtual void HandleShow() {}
  virtual void HandleUpdateSlice() {}
  virtual void HandlePrepareHide() {}
  virtual void HandleHide() {}

  Handle<UI::Slice> _slice;
};

}  // namespace Tevo::Vaskor
