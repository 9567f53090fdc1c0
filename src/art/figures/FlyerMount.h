#pragma once

#include "art/fwd.h"
#include "platform/objects/Component.h"
#include "platform/rendering/SkinnedMeshRenderer.h"

namespace Tevo::Art {

/// Keeps the flyer's bones where the mesh that the figure wears has its flyer: at the neck, the waist or the head.
class FlyerMount : public Component {
 public:
  static void Describe(TypeBuilder<FlyerMount>& type);

 protected:
  void HandleLateFrame() override;

 private:
  Handle<SkinnedMeshRenderer> _renderer;
};

}  // namespace Tevo::Art
