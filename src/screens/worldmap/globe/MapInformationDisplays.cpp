/*
 * Keeps the featured city's countdown and the multiplier display current while the panel is shown.
 * Preparing to show connects the events and fills in the present values, and later changes arrive
 * through those events or the panel's updates.
 */
#include "screens/worldmap/globe/MapInformationDisplays.h"

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"
#include "screens/worldmap/config/MapCities.h"
#include "screens/worldmap/reveal/MapCityMultiplier.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {

void MapInformationDisplays::Describe(TypeBuilder<MapInformationDisplays>& type) {
  type.Base<MapPanelPart>();
  type.Field("_updateCityMultiplierEvent", &MapInformationDisplays::_updateCityMultiplierEvent, UI::Required());
  type.Field("_featuredCityElements", &MapInformationDisplays::_featuredCityElements, UI::Required());
  type.Field("_timeIndicator", &MapInformationDisplays::_timeIndicator, UI::Required());
  type.Field("_cityMultiplierWidget", &MapInformationDisplays::_cityMultiplierWidget, UI::Required());
}

void MapInformationDisplays::HandlePrepareShow() {
  // Tied to the time the panel is shown, as this runs again at the next showing and would
  // otherwise add a second listener.
  Hub::Cities().OnFeaturedCityChanged.Add(_slice->WhileShown(), this,
                                          &MapInformationDisplays::UpdateFeaturedCityEndTime);
  // The event reports later changes, so the first value has to be fetched here.
  UpdateFeaturedCityEndTime();
  _cityMultiplierWidget->ShowOwnedCities();
  _updateCityMultiplierEvent->AddListener(_slice->WhileShown(), _cityMultiplierWidget.Get(),
                                          &MapCityMultiplier::StartRefreshAnimation);
}

void MapInformationDisplays::UpdateFeaturedCityEndTime() {
  // With no featuring under way the end time is now, so the indicator starts with no time left.
  _timeIndicator->StartAutoUpdate(MapCities::FeaturedCityEndTime());
  // Brings the visibility in line at once instead of at the panel's next update.
  HandleUpdateSlice();
}

void MapInformationDisplays::HandleUpdateSlice() {
  // Depends on there being a featured city, not on the countdown, and is checked again at each
  // update.
  _featuredCityElements->SetActive(Hub::Cities().FeaturedCity() != nullptr);
}

}  // namespace Tevo::Vaskor
