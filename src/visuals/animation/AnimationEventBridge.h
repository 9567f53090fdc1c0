#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Turns the clip event "Raise" into a designer event.
class AnimationEventBridge : public Component {
 public:
  static void Describe(TypeBuilder<AnimationEventBridge>& type);

  void Raise() { Event.Raise(); }

  DesignerEvent<> Event;
};

}  // namespace Tevo::Vaskor
