/*
 * Keeps one balance per currency. Additions and removals go through Change, which computes in 64
 * bits, stores the limited result and raises CurrencyUpdated.
 */
#include "meta/wallet/Wallet.h"

#include <algorithm>
#include <limits>

#include "meta/Describing.h"

namespace Tevo::Vaskor {
namespace {

int Saturate(std::int64_t amount) {
  return static_cast<int>(
      std::clamp<std::int64_t>(amount, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

}  // namespace

// A currency listed twice keeps its last balance, and no event is raised.
Wallet::Wallet(std::span<const Currency> balances) {
  for (const Currency& balance : balances) _currencyInventory[balance.CurrencyType] = balance.Value;
}

// The change has 64 bits because RemoveCurrency negates its amount, and the lowest int has no
// positive counterpart.
void Wallet::Change(CurrencyType type, std::int64_t change) {
  const int before = GetCurrency(type);
  const int after = Saturate(before + change);
  _currencyInventory[type] = after;
  // Reports what was really applied: adding 5 to a balance at the upper limit reports 0.
  CurrencyUpdated.Raise({type, after}, Saturate(std::int64_t{after} - before));
}

void Wallet::TransferFrom(const Wallet& other) {
  const Wallet source = other;  // Listeners may reach into the other wallet.
  for (const auto& [type, amount] : source._currencyInventory) AddCurrency(type, amount);
  for (const auto& [origin, boxes] : source.LootBoxQueue.UnopenedLootBoxes)
    for (const PendingLootboxItem& box : boxes) LootBoxQueue.AddPendingLootBox(box.LootboxID, origin, box.Priority);
}

Currency Wallet::GetMissingCurrency(CurrencyType type, int amount) const {
  // Holding 30 of 100 gives 70; holding 100 of 30 gives -70.
  return {type, Saturate(std::int64_t{amount} - GetCurrency(type))};
}

void Wallet::Describe(TypeBuilder<Wallet>& type) {
  type.Field("currencies", &Wallet::_currencyInventory, MinimumValue{0});
  type.Field("lootboxQueue", &Wallet::LootBoxQueue);
}

}  // namespace Tevo::Vaskor
