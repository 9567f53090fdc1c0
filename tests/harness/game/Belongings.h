#pragma once

#include <cstdint>
#include <string>

#include "meta/fwd.h"
#include "platform/base/Dictionary.h"

namespace Harness {

/// What a player has won and bought, each by a name of its own: "Coins" 300, "box mystery_box" 1, "level magnet" 4.
class Belongings {
 public:
  explicit Belongings(const Tevo::Vaskor::ProfileState& profile);

  /// Names a balance below zero, or something that lasts and has gone since then; else nothing.
  std::string LossSince(const Belongings& before) const;
  /// Names the first side of an exchange whose other side is missing: a price or a box that went though nothing came,
  /// or a prize that is noted as given and is not there. Else nothing. Keys also buy revives, which leave no trace.
  std::string HalfDeedSince(const Belongings& before, bool hasRun) const;

 private:
  using Amounts = Platform::Dictionary<std::string, std::int64_t>;

  static const std::string* FirstRisen(const Amounts& before, const Amounts& now);

  /// In both wallets.
  Amounts _balances;
  /// Boxes and trophies, which go when they are opened or handed in.
  Amounts _items;
  Amounts _owned;
  /// Never falls, and gives nothing.
  Amounts _records;
  /// Never falls, and each step gives a prize.
  Amounts _prizeSteps, _opened;
  /// Each step up gives a prize, and the count may start anew.
  Amounts _claims;
  /// May come and go, and yet be worth coins: missions that are done, names that are skipped.
  std::int64_t _passing = 0;
};

}  // namespace Harness
