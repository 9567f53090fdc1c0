/*
 * Keeps the fixed table of advert networks and translates between a network, its key and its place
 * in the table. Both lookups by key and by index rest on the order and content of that one table,
 * and an unknown key ends at the empty adapter while a bad index throws.
 */
#include "ads/data/AdAdapter.h"

#include <algorithm>

#include "platform/base/Errors.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Ads::Data {

const AdAdapter AdAdapter::Empty{};
const AdAdapter AdAdapter::MediationNetwork{"mediation", "MediationAdapter"};
const AdAdapter AdAdapter::Admob{"admob", "AdmobAdapter"};
const AdAdapter AdAdapter::Facebook{"facebook", "FacebookAdapter"};
const AdAdapter AdAdapter::AppLovin{"applovin", "AppLovinAdapter"};
const AdAdapter AdAdapter::EngineAds{"engineads", "EngineAdsAdapter"};
const AdAdapter AdAdapter::Chartboost{"chartboost", "ChartboostAdapter"};
const AdAdapter AdAdapter::Vungle{"vungle", "VungleAdapter"};
const AdAdapter AdAdapter::AdColony{"adcolony", "AdColonyAdapter"};

std::span<const AdAdapter> AdAdapter::All() {
  // The position here is the index, from 0 for MediationNetwork to 7 for AdColony, so inserting or
  // reordering shifts the meaning of stored indexes.
  static const AdAdapter all[] = {MediationNetwork, Admob, Facebook, AppLovin, EngineAds, Chartboost, Vungle, AdColony};
  return all;
}

AdAdapter AdAdapter::AdapterWithUserKey(std::string_view key) {
  // A temporary with only the key filled in is enough to search with, as equality ignores the
  // folder.
  const int index = AdAdapter{key}.Index();
  return index < std::ssize(All()) ? All()[index] : Empty;
}

AdAdapter AdAdapter::FromIndex(int index) {
  if (index < 0 || index >= std::ssize(All()))
    throw Platform::OutOfRangeError(Platform::Format("Invalid cast from index {0} to AdAdapter", index));
  return All()[index];
}

// An adapter that is not found gives 8, the size of the table, which AdapterWithUserKey turns into
// Empty.
int AdAdapter::Index() const { return static_cast<int>(std::ranges::find(All(), *this) - All().begin()); }

}  // namespace Tevo::Components::Ads::Data
