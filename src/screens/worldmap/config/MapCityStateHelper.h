#pragma once

#include "platform/objects/SceneObject.h"
#include "screens/worldmap/fwd.h"

namespace Tevo::Vaskor {

/// A part of the popup or of a list entry, and the state of a city in which it shows.
struct MapCityStateHelper {
  /// The two flavours show beside a main state.
  enum class CityState {
    None,
    PermanentlyOwned,
    TemporaryOwnedFlavor,
    Downloading,
    Featured,
    FeaturedFlavor,
    Selected,
    Locked
  };

  static void Describe(TypeBuilder<MapCityStateHelper>& type);

  Handle<SceneObject> Element;
  CityState State = CityState::None;
};

}  // namespace Tevo::Vaskor
