#pragma once

#include "controllers/BaseMetaController.h"
#include "controllers/shop/PurchaseEventData.h"
#include "meta/owned/MapCity.h"

namespace Tevo::Vaskor {

/// The cities of the world map: which are owned, which is featured and so free to run in, and which is selected.
/// Whatever gives a city gives null when there is none.
class BaseCityMetaController : public BaseMetaController {
 public:
  using BaseMetaController::BaseMetaController;

  Vaskor::CityState& CityState() const { return CurrentProfile().CityInfo; }
  const Meta::Data::CityDataCollection& CityData() const { return *DataManager().Cities(); }
  bool IsWorldMapActive() const { return CityData().WorldMapActive; }
  TimeSpan TemporaryOwnedDuration() const { return TimeSpan::FromSeconds(CityData().TemporaryOwnedDurationSeconds); }
  int OwnedCitiesAmount() const { return CityState().OwnedCitiesAmount(); }

  /// The active ones, in the catalogue's order.
  const std::vector<std::shared_ptr<MapCity>>& GetCities();
  std::shared_ptr<MapCity> GetCity(std::string_view id);
  /// The city whose theme ships with the game. Everybody owns it.
  std::shared_ptr<MapCity> FallbackBundledCity() { return GetCity(CityData().FallbackBundledCityID); }
  std::shared_ptr<MapCity> GetCurrentFallbackCity() { return _featuredCity ? _featuredCity : FallbackBundledCity(); }
  /// Looks which city is featured now, and ends the temporary ownerships whose time is up.
  void RefreshCityStates();

  const std::shared_ptr<MapCity>& FeaturedCity() const { return _featuredCity; }
  const std::shared_ptr<Meta::Data::TimeSlotData>& FeaturedCityTimeSlot() const { return _featuredCityTimeSlot; }
  bool ShouldShowNewFeaturedCityPopup();
  void FlagFeaturedCityPopupAsShown();

  std::shared_ptr<MapCity> CurrentSelectedCity();
  virtual void SetCurrentSelectedCity(std::string id);
  /// It is neither featured nor owned any more.
  bool IsSelectedCityExpired();

  virtual void TryPurchaseCity(std::string cityId, Action<PurchaseEventData> onPurchaseConcluded) = 0;
  void SetCityPermanentlyOwned(std::shared_ptr<MapCity> city);
  void SetCityTemporarilyOwned(std::shared_ptr<MapCity> city);
  void ClearCityTemporarilyOwnedState(std::shared_ptr<MapCity> city);

  /// With the previous city and the new one.
  Event<std::shared_ptr<MapCity>, std::shared_ptr<MapCity>> OnFeaturedCityChanged;
  Event<std::shared_ptr<MapCity>> OnCurrentSelectedCityChanged;
  Event<std::shared_ptr<MapCity>> OnCityOwnedStateChanged;
  Event<> OnActiveCitiesChanged;

 protected:
  void HandleOnProfileLoaded() override { Setup(); }
  void HandleOnNewGameDataLoaded() override { Setup(); }

  /// Selects it unless an active city is selected.
  void SelectIfNone(const std::shared_ptr<MapCity>& city);

 private:
  void Setup();
  void RefreshActiveCities();
  void ListActiveCities();
  void SetFeaturedCity(const Meta::Data::FeatureCityData* feature);
  void AddOrUpdateCityState(const std::shared_ptr<CityStateEntry>& entry);
  void RemoveCityStateFromProfile(const std::shared_ptr<CityStateEntry>& entry);

  std::vector<std::shared_ptr<MapCity>> _activeCities;
  /// The profile whose states the active cities share.
  std::weak_ptr<ProfileState> _listedFor;
  std::shared_ptr<MapCity> _featuredCity;
  std::shared_ptr<Meta::Data::TimeSlotData> _featuredCityTimeSlot;
};

}  // namespace Tevo::Vaskor
