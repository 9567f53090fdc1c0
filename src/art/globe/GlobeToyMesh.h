#pragma once

#include "art/assets/WorkerMesh.h"
#include "art/kit/Paints.h"

namespace Tevo::Art {

enum class GlobeToy {
  /// What a city stands on, dipped in the paint.
  Plinth,
  /// Marks beside a city's landmark.
  PlayFlag,
  StarFlag,
  Padlock,
  /// Their bows point along z, and their hulls have the paint.
  SailingBoat,
  Steamer,
  /// A few all round the globe, about its centre.
  Clouds,
  /// A wall in the xy plane. Its second sub-mesh is the light round the globe and the stars.
  Sky,
};

/// A thing of the world map other than the globe itself, in the globe's units.
class GlobeToyMesh : public WorkerMesh {
 public:
  static void Describe(TypeBuilder<GlobeToyMesh>& type);

  GlobeToy Kind = GlobeToy::Plinth;
  Swatch Paint;

 protected:
  std::function<Geometry()> Recipe() const override;
};

}  // namespace Tevo::Art
