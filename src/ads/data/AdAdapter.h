#pragma once

#include <span>
#include <string_view>

namespace Tevo::Components::Ads::Data {

/// An advert network that testers can force. Its key alone tells it from the others.
struct AdAdapter {
  static const AdAdapter Empty, MediationNetwork, Admob, Facebook, AppLovin, EngineAds, Chartboost, Vungle, AdColony;
  /// All but `Empty`.
  static std::span<const AdAdapter> All();
  /// `Empty` for an unknown key.
  static AdAdapter AdapterWithUserKey(std::string_view key);
  /// Throws OutOfRangeError for an index outside `All()`.
  static AdAdapter FromIndex(int index);

  /// Its place in `All()`, or the size of that.
  int Index() const;
  bool operator==(const AdAdapter& other) const { return UserParamKey == other.UserParamKey; }

  std::string_view UserParamKey;
  /// For the build tooling.
  std::string_view ComponentFolder;
};

}  // namespace Tevo::Components::Ads::Data
