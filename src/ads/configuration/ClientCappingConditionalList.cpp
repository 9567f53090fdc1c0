/*
 * Answers whether the game's own rules hold back a placement, and which rules are set up. A
 * question about a placement first looks for an entry of its name, then goes through the rules for
 * its kind of advert. The rules are assets of their own, and the list only asks them.
 */
#include "ads/configuration/ClientCappingConditionalList.h"

#include <algorithm>

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Ads::Conditionals {

void ClientCappingConditional::Describe(TypeBuilder<ClientCappingConditional>& type) { type.Base<Asset>(); }

void PlacementConditionalEntry::Describe(TypeBuilder<PlacementConditionalEntry>& type) {
  type.Field("_placementName", &PlacementConditionalEntry::PlacementName);
  type.Field("_conditional", &PlacementConditionalEntry::Conditional);
}

void ClientCappingConditionalList::Describe(TypeBuilder<ClientCappingConditionalList>& type) {
  type.Base<Asset>();
  type.Field("_placementConditionals", &ClientCappingConditionalList::_placementConditionals);
  type.Field("_rewardedAdConditionals", &ClientCappingConditionalList::_rewardedAdConditionals);
  type.Field("_interstitialConditionals", &ClientCappingConditionalList::_interstitialConditionals);
}

bool ClientCappingConditionalList::IsPlacementCapped(AdUnit unit, std::string_view placementName) const {
  // An empty handle caps nothing, so a missing entry and an unfilled slot in the lists can both go
  // through the same test.
  const auto caps = [](const Handle<ClientCappingConditional>& rule) { return rule && rule->IsPlacementCapped(); };
  return caps(ConditionalForPlacement(placementName)) || std::ranges::any_of(RulesOf(unit), caps);
}

Handle<ClientCappingConditional> ClientCappingConditionalList::ConditionalForPlacement(
    std::string_view placementName) const {
  // Names must match exactly, case included. When a name occurs twice, the first entry decides
  // even if its rule is empty, and the later one is not reached.
  const auto entry =
      std::ranges::find(_placementConditionals, placementName, &PlacementConditionalEntry::PlacementName);
  return entry == _placementConditionals.end() ? nullptr : entry->Conditional;
}

bool ClientCappingConditionalList::ContainsEntryForAdUnit(AdUnit unit, std::string_view conditionalTypeName) const {
  // Compares the name of the rule's actual class, so a rule of a derived class is not found under
  // the name of its base.
  return std::ranges::any_of(
      RulesOf(unit), [&](const auto& rule) { return rule && rule->RunTimeType()->Name == conditionalTypeName; });
}

}  // namespace Tevo::Components::Ads::Conditionals
