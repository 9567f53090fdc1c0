#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// The base of effects that stand still while the run is paused.
class PausableEffect : public Component {
 public:
  static void Describe(TypeBuilder<PausableEffect>& type);

 protected:
  PausableEffect() = default;

  bool IsPaused() const;

 private:
  /// May be missing.
  Handle<Common::BoolVariable> _runPaused;
};

}  // namespace Tevo::Vaskor
