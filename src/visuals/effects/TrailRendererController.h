#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Lets designer events switch a trail.
class TrailRendererController : public Component {
 public:
  static void Describe(TypeBuilder<TrailRendererController>& type);

  void TurnOn();
  void TurnOff();

 private:
  Handle<Trail> _trailRenderer;
};

}  // namespace Tevo::Vaskor
