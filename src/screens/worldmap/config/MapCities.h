#pragma once

#include <cstdint>
#include <optional>

#include "controllers/Hub.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "screens/worldmap/fwd.h"
#include "ui/navigation/Slice.h"

/// What the screens ask of the city controller. Cities are told apart by their ids, as the controller makes their
/// records anew whenever a profile or a catalogue arrives.
namespace Tevo::Vaskor::MapCities {

bool IsFeatured(const MapCity& city);
bool IsSelected(const MapCity& city);
/// The controller's present record of it; the old one, for a city that has left the catalogue.
std::shared_ptr<MapCity> Latest(const std::shared_ptr<MapCity>& city);

/// The end of the featuring's present occurrence; now, when there is none.
DateTime FeaturedCityEndTime();

/// Tells analytics of a theme that was asked for, when there is a channel. A failure has no download time.
void ReportThemeRequest(const Handle<EventChannelAssetBundleRequested>& channel, const std::string& bundleId,
                        bool hasSucceeded, std::optional<std::int64_t> milliseconds);

/// While the panel is shown, the operation is called after every change to what is owned, featured or selected.
template <class T>
void Watch(UI::Slice& panel, T* listener, void (T::*operation)()) {
  Common::Subscriptions* const shown = panel.WhileShown();
  BaseCityMetaController& cities = Hub::Cities();
  cities.OnCurrentSelectedCityChanged.Add(shown, listener, operation);
  cities.OnFeaturedCityChanged.Add(shown, listener, operation);
  cities.OnCityOwnedStateChanged.Add(shown, listener, operation);
  cities.OnActiveCitiesChanged.Add(shown, listener, operation);
}

}  // namespace Tevo::Vaskor::MapCities
