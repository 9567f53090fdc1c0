#pragma once

#include <string>
#include <vector>

#include "ads/fwd.h"
#include "platform/objects/Asset.h"

namespace Tevo::Components::Ads::Conditionals {

/// A rule of the game's own that keeps an advert from being offered.
class ClientCappingConditional : public Asset {
 public:
  static void Describe(TypeBuilder<ClientCappingConditional>& type);

  virtual bool IsPlacementCapped() const = 0;
};

struct PlacementConditionalEntry {
  static void Describe(TypeBuilder<PlacementConditionalEntry>& type);

  std::string PlacementName;
  Handle<ClientCappingConditional> Conditional;
};

/// Gives rules to single placements and to whole kinds of advert. A placement is capped when either caps it.
class ClientCappingConditionalList : public Asset {
 public:
  enum class AdUnit { RewardedAd, Interstitial };
  static void Describe(TypeBuilder<ClientCappingConditionalList>& type);

  bool IsPlacementCapped(AdUnit unit, std::string_view placementName) const;
  /// That of the first entry of this name; missing when there is none.
  Handle<ClientCappingConditional> ConditionalForPlacement(std::string_view placementName) const;
  bool ContainsEntryForPlacement(std::string_view placementName) const {
    return static_cast<bool>(ConditionalForPlacement(placementName));
  }
  /// By the full name of the rule's class.
  bool ContainsEntryForAdUnit(AdUnit unit, std::string_view conditionalTypeName) const;

 private:
  using Rules = std::vector<Handle<ClientCappingConditional>>;
  const Rules& RulesOf(AdUnit unit) const {
    return unit == AdUnit::RewardedAd ? _rewardedAdConditionals : _interstitialConditionals;
  }

  std::vector<PlacementConditionalEntry> _placementConditionals;
  Rules _rewardedAdConditionals;
  Rules _interstitialConditionals;
};

}  // namespace Tevo::Components::Ads::Conditionals
