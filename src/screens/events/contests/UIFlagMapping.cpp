/*
 * Looks up a country's flag in a configured list of code and sprite pairs.
 */
#include "screens/events/contests/UIFlagMapping.h"

#include <algorithm>

#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void FlagMapping::Describe(TypeBuilder<FlagMapping>& type) {
  type.Field("CountryCode", &FlagMapping::CountryCode);
  type.Field("Flag", &FlagMapping::Flag, UI::Required());
}

void UIFlagMapping::Describe(TypeBuilder<UIFlagMapping>& type) {
  type.Base<Asset>();
  type.Field("_mappings", &UIFlagMapping::_mappings);
}

Handle<Sprite> UIFlagMapping::GetFlag(std::string_view countryCode) const {
  // The comparison is exact, so "DE" does not find "de". The search runs from the front, and of
  // two entries with the same code the first wins.
  const auto found = std::ranges::find(_mappings, countryCode, &FlagMapping::CountryCode);
  return found == _mappings.end() ? nullptr : found->Flag;
}

}  // namespace Tevo::Vaskor
