/*
 * Pairs each active city of the game data with its ownership state, and tracks which city is
 * featured now and which one is selected. Setup lists the cities, then updates the featured city
 * and ends temporary ownership that has run out, then makes sure the fallback city is owned.
 * Ownership lives in the profile, while the selection and the popup flag live in local storage.
 * The list belongs to one profile and is rebuilt on access when the profile has changed.
 */
#include "controllers/owned/BaseCityMetaController.h"

#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "meta/Lookup.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor {

void BaseCityMetaController::Setup() {
  RefreshActiveCities();
  RefreshCityStates();
  const std::shared_ptr<MapCity> fallback = FallbackBundledCity();
  if (!fallback)
    Console::WriteWarning("The fallback city {0} is not an active city.", CityData().FallbackBundledCityID);
  else if (!fallback->IsPermanentlyOwned())
    SetCityPermanentlyOwned(fallback);
}

void BaseCityMetaController::RefreshActiveCities() {
  ListActiveCities();
  OnActiveCitiesChanged.Raise();
}

void BaseCityMetaController::ListActiveCities() {
  // Remembers the profile so that GetCities can tell when the list is out of date.
  _listedFor = Manager.Profile();
  _activeCities.clear();
  for (const auto& city : CityData().CityData) {
    if (!city->IsActive) continue;
    auto state = FindBy(CityState().CityStateEntries, &CityStateEntry::ID, city->ID);
    // This new state belongs to the list alone; AddOrUpdateCityState puts it into the profile once
    // the city is owned.
    if (!state) state = std::make_shared<CityStateEntry>(CityStateEntry{.ID = city->ID});
    _activeCities.emplace_back(new MapCity{city, state});
  }
}

const std::vector<std::shared_ptr<MapCity>>& BaseCityMetaController::GetCities() {
  // Starting rewards and those of a past season can give a city before this controller has heard of the profile.
  if (_listedFor.lock() != Manager.Profile() && DataManager().HasData()) ListActiveCities();
  return _activeCities;
}

std::shared_ptr<MapCity> BaseCityMetaController::GetCity(std::string_view id) {
  return FindBy(GetCities(), &MapCity::ID, id);
}

void BaseCityMetaController::RefreshCityStates() {
  const auto& features = CityData().FeaturedCityData;
  // If several time slots run at once, the first in the data wins.
  const auto running = std::ranges::find_if(features, [this](const Meta::Data::FeatureCityData& feature) {
    return Manager.SchedulerController().GetTimeSlotStatus(feature.TimeSlot).Happening;
  });
  SetFeaturedCity(running == features.end() ? nullptr : &*running);

  // Walks a copy, because clearing raises an event, and a listener that causes a new listing would
  // otherwise change the vector during the loop.
  for (const auto& city : std::vector(GetCities()))
    if (city->State->TemporarilyOwned && !city->IsTemporarilyOwned()) ClearCityTemporarilyOwnedState(city);
}

void BaseCityMetaController::SetFeaturedCity(const Meta::Data::FeatureCityData* feature) {
  const std::shared_ptr<MapCity> current = feature ? GetCity(feature->FeaturedCityID) : nullptr;
  const std::shared_ptr<MapCity> previous = std::exchange(_featuredCity, current);
  _featuredCityTimeSlot = feature ? feature->TimeSlot : nullptr;
  // Compares ids because a new listing makes new objects for the same cities. Two nulls count as
  // the same, and one null as a change.
  const bool isSame = previous && current ? previous->ID() == current->ID() : previous == current;
  if (!isSame) OnFeaturedCityChanged.Raise(previous, current);
}

// Just one id is remembered, so a city can be announced again after another one was flagged.
bool BaseCityMetaController::ShouldShowNewFeaturedCityPopup() {
  return _featuredCity && LocalStorage.SelectedCityID == _featuredCity->ID() &&
         LocalStorage.NewFeaturedCityPopupShownForID != _featuredCity->ID();
}

void BaseCityMetaController::FlagFeaturedCityPopupAsShown() {
  if (!_featuredCity) return;
  LocalStorage.NewFeaturedCityPopupShownForID = _featuredCity->ID();
  LocalStorage.Save();
}

std::shared_ptr<MapCity> BaseCityMetaController::CurrentSelectedCity() {
  return GetCity(LocalStorage.SelectedCityID.value_or(""));
}

void BaseCityMetaController::SetCurrentSelectedCity(std::string id) {
  const std::string previous = std::exchange(LocalStorage.SelectedCityID, id).value_or("");
  if (previous.empty() || previous != id) OnCurrentSelectedCityChanged.Raise(GetCity(id));
}

// CurrentSelectedCity is also null for a stored id that is no longer active, so such a selection
// is replaced too.
void BaseCityMetaController::SelectIfNone(const std::shared_ptr<MapCity>& city) {
  if (city && !CurrentSelectedCity()) SetCurrentSelectedCity(city->ID());
}

bool BaseCityMetaController::IsSelectedCityExpired() {
  const std::shared_ptr<MapCity> selected = CurrentSelectedCity();
  if (!selected) return true;
  // A featured city stays usable without being owned, for as long as it is featured.
  return !selected->IsOwned() && !(_featuredCity && _featuredCity->ID() == selected->ID());
}

void BaseCityMetaController::SetCityPermanentlyOwned(std::shared_ptr<MapCity> city) {
  city->SetPermanentlyOwned();
  AddOrUpdateCityState(city->State);
  OnCityOwnedStateChanged.Raise(city);
}

void BaseCityMetaController::SetCityTemporarilyOwned(std::shared_ptr<MapCity> city) {
  city->SetTemporarilyOwned(TemporaryOwnedDuration());
  AddOrUpdateCityState(city->State);
  OnCityOwnedStateChanged.Raise(city);
}

void BaseCityMetaController::ClearCityTemporarilyOwnedState(std::shared_ptr<MapCity> city) {
  city->ClearTemporarilyOwnedState();
  // A permanently owned city keeps its profile entry, and listeners are not told since it is still
  // owned.
  if (city->IsPermanentlyOwned()) return;
  RemoveCityStateFromProfile(city->State);
  OnCityOwnedStateChanged.Raise(city);
}

void BaseCityMetaController::AddOrUpdateCityState(const std::shared_ptr<CityStateEntry>& entry) {
  // Saves even if the entry is already there, because its contents may have changed.
  if (!Holds(CityState().CityStateEntries, entry)) CityState().CityStateEntries.push_back(entry);
  SaveLocally();
}

void BaseCityMetaController::RemoveCityStateFromProfile(const std::shared_ptr<CityStateEntry>& entry) {
  if (std::erase(CityState().CityStateEntries, entry) > 0) SaveLocally();
}

}  // namespace Tevo::Vaskor
