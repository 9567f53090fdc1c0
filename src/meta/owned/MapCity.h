#pragma once

#include <memory>
#include <string>

#include "meta/data/CityData.h"
#include "meta/owned/CityState.h"
#include "platform/text/Clock.h"

namespace Tevo::Vaskor {

/// A city of the catalogue together with the player's claim to it.
struct MapCity {
  const std::string& ID() const { return MapCityData->ID; }
  bool IsPermanentlyOwned() const { return State->IsPermanentlyOwned; }
  bool IsTemporarilyOwned() const {
    return State->TemporarilyOwned && Clock::Now() < State->TemporarilyOwned->ExpirationTime;
  }
  bool IsOwned() const { return IsPermanentlyOwned() || IsTemporarilyOwned(); }

  void SetPermanentlyOwned() { State->IsPermanentlyOwned = true; }
  void SetTemporarilyOwned(TimeSpan duration) { State->TemporarilyOwned = {Clock::Now() + duration}; }
  void ClearTemporarilyOwnedState() { State->TemporarilyOwned.reset(); }

  std::shared_ptr<Meta::Data::CityData> MapCityData;
  /// Shared with the profile, so that changes go straight into it.
  std::shared_ptr<CityStateEntry> State;
};

}  // namespace Tevo::Vaskor
