/*
 * Shows a city on the globe through a landmark mesh and one of five state objects. Build stores
 * the city and picks the mesh once; Refresh can then be called again whenever ownership, featuring
 * or selection changes. A click passes the city's data on to whoever listens.
 */
#include "screens/worldmap/globe/MapCityButton.h"

#include "meta/owned/MapCity.h"
#include "platform/content/Resources.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/MeshRenderer.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void MapCityButton::Describe(TypeBuilder<MapCityButton>& type) {
  type.Base<MapInteractable>();
  type.Field("_featuredState", &MapCityButton::_featuredState, UI::Required());
  type.Field("_featuredSelectedState", &MapCityButton::_featuredSelectedState, UI::Required());
  type.Field("_selectedState", &MapCityButton::_selectedState, UI::Required());
  type.Field("_ownedState", &MapCityButton::_ownedState, UI::Required());
  type.Field("_lockedState", &MapCityButton::_lockedState, UI::Required());
  type.Field("_landmark", &MapCityButton::_landmark, UI::Required());
}

void MapCityButton::Build(std::shared_ptr<Vaskor::MapCity> mapCity, bool isFeatured, bool isCurrentSelected) {
  // Stored first, because the mesh lookup and Refresh both read it.
  MapCity = std::move(mapCity);
  _landmark->SetSharedMesh(Resources::Load<Mesh>(LandmarkPrefix + MapCity->ID()));
  Refresh(isFeatured, isCurrentSelected);
}

// The five conditions exclude each other and cover all cases, so exactly one object is active.
// Featuring hides whether the city is owned, and a selected city that is neither featured nor
// owned shows as locked.
void MapCityButton::Refresh(bool isFeatured, bool isCurrentSelected) {
  const bool isOwned = MapCity->IsOwned();
  _featuredState->SetActive(isFeatured && !isCurrentSelected);
  _featuredSelectedState->SetActive(isFeatured && isCurrentSelected);
  _selectedState->SetActive(!isFeatured && isOwned && isCurrentSelected);
  _ownedState->SetActive(!isFeatured && isOwned && !isCurrentSelected);
  _lockedState->SetActive(!isFeatured && !isOwned);
}

// Sends the CityData, not the MapCity that wraps it.
void MapCityButton::Click() { OnClicked(MapCity->MapCityData); }

}  // namespace Tevo::Vaskor
