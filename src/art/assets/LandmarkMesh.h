#pragma once

#include "art/assets/WorkerMesh.h"
#include "art/city/Landmarks.h"

namespace Tevo::Art {

/// A landmark as a token: it stands on y = 0, looks towards -z, and is at most 7.5 wide and 10 high.
class LandmarkMesh : public WorkerMesh {
 public:
  static void Describe(TypeBuilder<LandmarkMesh>& type);

  Art::Landmark Landmark = Landmark::SteppedTower;

 protected:
  std::function<Geometry()> Recipe() const override;
};

}  // namespace Tevo::Art
