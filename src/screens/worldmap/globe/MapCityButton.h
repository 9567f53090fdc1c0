#pragma once

#include <memory>

#include "platform/events/Action.h"
#include "platform/rendering/fwd.h"
#include "screens/worldmap/input/MapInteractable.h"

namespace Tevo::Vaskor {

/// A city on the globe: its landmark on a plinth that shows its state.
class MapCityButton : public MapInteractable {
 public:
  static void Describe(TypeBuilder<MapCityButton>& type);

  /// With the city's id, the resource that is its landmark.
  static constexpr const char* LandmarkPrefix = "art/cities/Landmark_";

  void Build(std::shared_ptr<Vaskor::MapCity> mapCity, bool isFeatured, bool isCurrentSelected);
  void Refresh(bool isFeatured, bool isCurrentSelected);
  void Click() override;

  Action<std::shared_ptr<Meta::Data::CityData>> OnClicked;
  std::shared_ptr<Vaskor::MapCity> MapCity;

 private:
  Handle<SceneObject> _featuredState, _featuredSelectedState, _selectedState, _ownedState, _lockedState;
  Handle<MeshRenderer> _landmark;
};

}  // namespace Tevo::Vaskor
