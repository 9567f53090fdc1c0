#pragma once

#include <vector>

#include "platform/ui/graphics/Image.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Throws copies of its sprite from its middle whenever it is switched on. They flutter down in real time.
class Confetti : public Image {
 public:
  static void Describe(TypeBuilder<Confetti>& type);

  void Play() { _age = 0; }

 private:
  void HandleEnable() override;
  void HandleFrame() override;
  void BuildMesh(GraphicMesh& mesh) override;

  std::vector<Platform::Color> _colors;
  float _age = 0;
};

}  // namespace Tevo::Components::UI
