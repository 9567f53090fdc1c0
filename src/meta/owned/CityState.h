/*
 * Keeps the player's claims to cities as a list of shared entries, in which a permanent flag and
 * an optional expiring claim stand side by side.
 */
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "meta/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

struct TemporarilyOwnedCityState {
  static void Describe(TypeBuilder<TemporarilyOwnedCityState>& type);

  /// Local time.
  DateTime ExpirationTime;
};

struct CityStateEntry {
  static void Describe(TypeBuilder<CityStateEntry>& type);

  std::string ID;
  bool IsPermanentlyOwned = false;
  // Can still be set after its time has passed, so compare ExpirationTime before relying on it.
  std::optional<TemporarilyOwnedCityState> TemporarilyOwned;
};

struct CityState {
  /// Those owned for good.
  int OwnedCitiesAmount() const;
  static void Describe(TypeBuilder<CityState>& type);

  std::vector<std::shared_ptr<CityStateEntry>> CityStateEntries;
};

}  // namespace Tevo::Vaskor
