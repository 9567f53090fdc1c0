#pragma once

#include "core/fwd.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

/// Tells a flying power where its landing chunk has come to lie.
class LandingChunkHelper : public Component {
 public:
  static void Describe(TypeBuilder<LandingChunkHelper>& type);

  /// Bound to the chunk's event of the same name.
  void OnPrepared();

 private:
  Handle<Common::EventChannelFloat> _landingPlacedEvent;
};

}  // namespace Tevo::Vaskor
