#include "meta/wallet/Wallet.h"

#include <algorithm>
#include <limits>

#include "meta/Describing.h"
#include "meta/wallet/UpgradeState.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor {
namespace {

int Saturate(std::int64_t amount) {
  return static_cast<int>(
      std::clamp<std::int64_t>(amount, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

}  // namespace

CurrencyType Currency::ToCurrency(std::string_view name) {
  if (const auto type = TryToCurrency(name)) return *type;
  throw ArgumentError(Format("There is no currency named '{0}'.", name));
}

std::optional<CurrencyType> Currency::TryToCurrency(std::string_view name) {
  const EnumMember* member = TypeOf<Vaskor::CurrencyType>().FindMember(name);
  return member ? std::optional(static_cast<Vaskor::CurrencyType>(member->Value)) : std::nullopt;
}

std::string Currency::ToString() const { return Format("[Type: {0}, Amount: {1}]", CurrencyType, Value); }

void Currency::Describe(TypeBuilder<Currency>& type) {
  type.Field("currencyType", &Currency::CurrencyType, Required{}, EnumAsString{});
  type.Field("value", &Currency::Value, MinimumValue{0});
}

Wallet::Wallet(std::span<const Currency> balances) {
  for (const Currency& balance : balances) _currencyInventory[balance.CurrencyType] = balance.Value;
}

void Wallet::Change(CurrencyType type, std::int64_t change) {
  const int before = GetCurrency(type);
  const int after = Saturate(before + change);
  _currencyInventory[type] = after;
  CurrencyUpdated.Raise({type, after}, Saturate(std::int64_t{after} - before));
}

void Wallet::TransferFrom(const Wallet& other) {
  const Wallet source = other;  // Listeners may reach into the other wallet.
  for (const auto& [type, amount] : source._currencyInventory) AddCurrency(type, amount);
  for (const auto& [origin, boxes] : source.LootBoxQueue.UnopenedLootBoxes)
    for (const PendingLootboxItem& box : boxes) LootBoxQueue.AddPendingLootBox(box.LootboxID, origin, box.Priority);
}

Currency Wallet::GetMissingCurrency(CurrencyType type, int amount) const {
  return {type, Saturate(std::int64_t{amount} - GetCurrency(type))};
}

void Wallet::Describe(TypeBuilder<Wallet>& type) {
  type.Field("currencies", &Wallet::_currencyInventory, MinimumValue{0});
  type.Field("lootboxQueue", &Wallet::LootBoxQueue);
}

void UpgradeState::UpgradePowerupLevel(std::string_view powerupId, int targetLevel) {
  if (targetLevel <= MaxPowerupUpgradeLevel && targetLevel > GetPowerupLevel(powerupId))
    PowerupLevels[powerupId] = targetLevel;
}

void UpgradeState::Describe(TypeBuilder<UpgradeState>& type) {
  type.Field("doubleCoinsActive", &UpgradeState::DoubleCoinsActive);
  type.Field("powerupLevels", &UpgradeState::PowerupLevels, MinimumValue{0});
}

}  // namespace Tevo::Vaskor
