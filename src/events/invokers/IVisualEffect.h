#pragma once

#include "events/fwd.h"
#include "platform/events/DesignerEvent.h"

namespace Tevo::Components::Events {

class IVisualEffect;
using VisualEffectEvent = DesignerEvent<Handle<IVisualEffect>>;

/// A component that shows an effect from beginning to end.
class IVisualEffect {
 public:
  virtual ~IVisualEffect() = default;

  virtual VisualEffectEvent& OnPlay() = 0;
  virtual VisualEffectEvent& OnLoop() = 0;
  virtual VisualEffectEvent& OnStop() = 0;
  virtual bool IsAutoPlay() const = 0;
  virtual bool IsPlaying() const = 0;
  virtual void Play() = 0;
  virtual void Stop() = 0;
};

}  // namespace Tevo::Components::Events
