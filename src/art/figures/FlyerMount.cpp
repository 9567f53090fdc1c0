/*
 * Late in the frame, moves its object to the anchor of the flyer on the mesh now worn.
 */
#include "art/figures/FlyerMount.h"

#include "art/figures/Flyers.h"
#include "platform/rendering/Mesh.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void FlyerMount::Describe(TypeBuilder<FlyerMount>& type) {
  type.Base<Component>();
  type.Field("_renderer", &FlyerMount::_renderer);
}

void FlyerMount::HandleLateFrame() {
  const Mesh* worn = _renderer->SharedMesh();
  // A mesh that is no FigureLook, or no mesh at all, leaves the position as it was.
  if (const auto* figure = dynamic_cast<const FigureLook*>(worn)) Owner()->SetLocalPosition(AnchorOf(figure->Flyer));
}

}  // namespace Tevo::Art
