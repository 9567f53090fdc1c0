#pragma once

#include "ui/widgets/FilledSlicedImage.h"

namespace Tevo::Components::UI {

/// The fill of a bar: a pill that grows, and so keeps both ends round. It is never shorter than it is thick.
class BarFill : public FilledSlicedImage {
 public:
  static void Describe(TypeBuilder<BarFill>& type);

 private:
  void BuildMesh(GraphicMesh& mesh) override;
  Platform::Color Tint() const;

  /// For a time that runs out: the colours below a half and below a quarter.
  std::optional<Platform::Color> _lowColor, _lastColor;
};

}  // namespace Tevo::Components::UI
