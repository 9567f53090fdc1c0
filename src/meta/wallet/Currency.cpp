/*
 * Finds currency types by the names of the enumeration's members, and describes how an amount is
 * stored.
 */
#include "meta/wallet/Currency.h"

#include "meta/Describing.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor {

CurrencyType Currency::ToCurrency(std::string_view name) {
  if (const auto type = TryToCurrency(name)) return *type;
  throw ArgumentError(Format("There is no currency named '{0}'.", name));
}

std::optional<CurrencyType> Currency::TryToCurrency(std::string_view name) {
  // "Coins" gives the member with the value 1; a name without a member gives nothing, which
  // ToCurrency turns into an exception.
  const EnumMember* member = TypeOf<Vaskor::CurrencyType>().FindMember(name);
  return member ? std::optional(static_cast<Vaskor::CurrencyType>(member->Value)) : std::nullopt;
}

std::string Currency::ToString() const { return Format("[Type: {0}, Amount: {1}]", CurrencyType, Value); }

void Currency::Describe(TypeBuilder<Currency>& type) {
  type.Field("currencyType", &Currency::CurrencyType, Required{}, EnumAsString{});
  // Zero is allowed. The bound belongs to the description; assigning to Value does not check it.
  type.Field("value", &Currency::Value, MinimumValue{0});
}

}  // namespace Tevo::Vaskor
