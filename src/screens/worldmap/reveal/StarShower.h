#pragma once

#include <algorithm>

#include "platform/ui/graphics/Image.h"
#include "screens/worldmap/fwd.h"

namespace Tevo::Vaskor {

/// Particles of the interface: copies of its sprite that twinkle outwards from its middle to its edge.
class StarShower : public Image {
 public:
  static void Describe(TypeBuilder<StarShower>& type);

  void Play();
  /// No more are born; the others live out their lives.
  void Stop() { _lastBirth = std::min(_lastBirth, _age); }

 private:
  void HandleFrame() override;
  void BuildMesh(GraphicMesh& mesh) override;

  /// Seconds since Play.
  float _age = 0;
  float _lastBirth = 0;
};

}  // namespace Tevo::Vaskor
