#pragma once

#include <cstdint>
#include <span>

#include "core/collections/ReadOnlyDictionary.h"
#include "meta/wallet/Currency.h"
#include "meta/wallet/PendingLootboxes.h"
#include "platform/events/Event.h"

namespace Tevo::Vaskor {

/// Balances and unopened boxes. A balance may fall below zero, and stops at the limits of 32 bits.
class Wallet {
 public:
  Wallet() = default;
  explicit Wallet(std::span<const Currency> balances);

  void AddCurrency(CurrencyType type, int amount) { Change(type, amount); }
  void AddCurrency(Currency amount) { AddCurrency(amount.CurrencyType, amount.Value); }
  void RemoveCurrency(CurrencyType type, int amount) { Change(type, -std::int64_t{amount}); }
  void RemoveCurrency(Currency amount) { RemoveCurrency(amount.CurrencyType, amount.Value); }
  /// Adds the other's balances and boxes, and leaves it as it is.
  void TransferFrom(const Wallet& other);

  int GetCurrency(CurrencyType type) const { return _currencyInventory.ValueOr(type); }
  bool HasCurrency(CurrencyType type) const { return GetCurrency(type) > 0; }
  bool CanAfford(CurrencyType type, int amount) const { return GetCurrency(type) >= amount; }
  bool CanAfford(Currency price) const { return CanAfford(price.CurrencyType, price.Value); }
  /// Zero or less when the wallet can afford it.
  Currency GetMissingCurrency(CurrencyType type, int amount) const;
  Currency GetMissingCurrency(Currency price) const { return GetMissingCurrency(price.CurrencyType, price.Value); }
  auto GetAllCurrencies() const { return Components::Utilities::ReadOnlyDictionary(_currencyInventory); }

  static void Describe(TypeBuilder<Wallet>& type);

  PendingLootboxes LootBoxQueue;
  /// With the new balance, and what it changed by.
  Event<Currency, int> CurrencyUpdated;

 private:
  void Change(CurrencyType type, std::int64_t change);

  Dictionary<CurrencyType, int> _currencyInventory;
};

}  // namespace Tevo::Vaskor
