#pragma once

#include <string>
#include <string_view>

#include "platform/content/bundles/AssetBundle.h"
#include "platform/maths/Vector.h"
#include "platform/rendering/fwd.h"

namespace Harness {

/// A still of a run, laid out by hand from the game's models, and seen by a run's camera. Needs an engine with the
/// art types registered, and the game's content open.
class Street {
 public:
  /// 2,160 units of street with sky and skyline, and nothing on the rails.
  explicit Street(const std::string& city = "newyork");

  /// Fills the rails as densely as a run ever does.
  void AddTraffic();
  /// Places a template of the city's bundle, or else of the resources below "art/".
  Platform::SceneObject* Place(std::string_view name, Platform::Vector3 position);

  Platform::Handle<Platform::Camera> Eye;
  Platform::Handle<Platform::AssetBundle> City;

 private:
  void AddTrain(std::string_view kind, int livery, float x, float z);
};

}  // namespace Harness
