#pragma once

#include "art/figures/FigureLook.h"
#include "art/interface/ToyPicture.h"

namespace Tevo::Art {

/// The head of a runner, for a row that tells who a player is.
class FigurePortrait final : public ToyPicture, public FigureLook {
 public:
  static void Describe(TypeBuilder<FigurePortrait>& type);

 protected:
  std::function<Shape()> Recipe() const override;
};

}  // namespace Tevo::Art
