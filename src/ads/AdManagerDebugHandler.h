#pragma once

#include <memory>

#include "ads/data/AdAdapter.h"
#include "ads/data/AdUserData.h"

namespace Tevo::Components::Ads {

class AdService;

/// The testers' switches, kept in the preferences. A forced network or user counts from the next start.
class AdManagerDebugHandler {
 public:
  static constexpr const char* PrefKeyEnabledAdapterSegmentUserKey = "enabled_adapter_segment";
  static constexpr const char* PrefKeyInterstitialsEnabledUserKey = "interstitials_enabled";
  static constexpr const char* PrefKeyPlainAdvertsUserKey = "plain_adverts";

  void Initialize(BaseAdManagerProvider& provider);

  bool InterstitialsEnabled() const;
  void SetInterstitialsEnabled(bool areEnabled);

  /// Simulated adverts are an overlay that can be closed early, instead of the films that players see.
  bool ShowsPlainAdverts() const;
  void SetShowsPlainAdverts(bool arePlain);

  /// `Empty` when no network is forced.
  Data::AdAdapter EnabledAdapterSegment() const;
  void SetEnabledAdapterSegment(const Data::AdAdapter& adapter);
  // These two also raise the event.
  void EnableAdapterSegment(const Data::AdAdapter& adapter);
  void DisableAdapterSegment();
  bool IsAdapterSegmentEnabled(const Data::AdAdapter& adapter) const { return EnabledAdapterSegment() == adapter; }
  bool IsAnyAdapterSegmentEnabled() const { return !IsAdapterSegmentEnabled(Data::AdAdapter::Empty); }
  void SubToOnAdapterSegmentChanged(const Action<Data::AdAdapter>& callback) { _onAdapterSegmentChanged.Add(callback); }
  void UnsubToOnAdapterSegmentChanged(const Action<Data::AdAdapter>& callback) {
    _onAdapterSegmentChanged.Remove(callback);
  }

  /// The segment that the service has reported.
  const std::string& ActiveSegment() const { return _activeSegment; }
  void ForceUserDataSet(const std::string& dataSetName);
  /// Null until the manager is initialised.
  const AdUserData* GetUserData() const;
  /// With a forced network, a user without purchases whose only parameter names that network.
  AdUserData MutateWithDebugData(const AdUserData& user) const;

 private:
  BaseAdManagerProvider* _provider = nullptr;
  std::shared_ptr<AdService> _service;
  std::string _activeSegment = "unknown";
  Event<Data::AdAdapter> _onAdapterSegmentChanged;
};

}  // namespace Tevo::Components::Ads
