#pragma once

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Spins its object about its own z axis.
class UIRotate : public Component {
 public:
  static void Describe(TypeBuilder<UIRotate>& type);

 private:
  void HandleFrame() override;

  float _degreesPerSecond = 50;
};

/// Keeps a child of a filled image, whose pivot is its centre, on the moving edge of the fill.
/// One that is set up wrongly says why and switches itself off.
class FillFollower : public Component {
 public:
  static void Describe(TypeBuilder<FillFollower>& type);

 private:
  void HandleWake() override;
  void HandleLateFrame() override;
  /// Empty when there is none.
  std::string FindProblem() const;

  Handle<Image> _fillImage;
  Handle<Rectangle> _fillTip;
};

}  // namespace Tevo::Components::UI
