/*
 * Shows one city as an entry of the list. Build stores the city and writes its name, Refresh sets
 * the markers and the text colour from the stored city, and the focus highlight is switched
 * separately. Build has to come first, and a city replaced later shows only after another Refresh.
 */
#include "screens/worldmap/cities/CityListButton.h"

#include "meta/owned/MapCity.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/worldmap/config/MapConfig.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Vaskor {

void CityListButton::Describe(TypeBuilder<CityListButton>& type) {
  type.Base<Component>();
  type.Field("_colorConfig", &CityListButton::_colorConfig, UI::Required());
  type.Field("_focusedElements", &CityListButton::_focusedElements);
  type.Field("_stateElements", &CityListButton::_stateElements);
  type.Field("_nameLabel", &CityListButton::_nameLabel, UI::Required());
  type.Field("_tevoButton", &CityListButton::_tevoButton, UI::Required());
}

void CityListButton::Build(std::shared_ptr<Vaskor::MapCity> mapCity, bool isFeatured, bool isCurrentSelected) {
  MapCity = std::move(mapCity);
  _nameLabel->SetText(LocalizationHelper::GetCityName(MapCity->ID()));
  Refresh(isFeatured, isCurrentSelected);
}

void CityListButton::Refresh(bool isFeatured, bool isCurrentSelected) {
  using State = MapCityStateHelper::CityState;
  const bool isOwned = MapCity->IsOwned();
  // Each marker is judged alone, so several can show at once: an owned, selected city that is not
  // featured lights both PermanentlyOwned and Selected. Downloading falls to the default and is
  // not shown here.
  const auto holds = [&](State state) {
    switch (state) {
      case State::Featured:
      case State::FeaturedFlavor: return isFeatured;
      case State::PermanentlyOwned: return !isFeatured && isOwned;
      case State::Locked: return !isFeatured && !isOwned;
      // A selected city that is neither featured nor owned gets Locked and not Selected.
      case State::Selected: return isCurrentSelected && (isFeatured || isOwned);
      case State::TemporaryOwnedFlavor: return !isFeatured && MapCity->IsTemporarilyOwned();
      default: return false;
    }
  };
  for (const MapCityStateHelper& marker : _stateElements) marker.Element->SetActive(holds(marker.State));
  _nameLabel->SetColor(_colorConfig->TextColor(isCurrentSelected, isFeatured, isOwned));
}

void CityListButton::SetFocusedState(bool state) {
  for (const Handle<SceneObject>& element : _focusedElements) element->SetActive(state);
}

}  // namespace Tevo::Vaskor
