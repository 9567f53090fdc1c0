#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "meta/fwd.h"

namespace Tevo::Vaskor {

/// Numbers and names are stored. 20 to 29 are kept for the tokens that unlock characters.
enum class CurrencyType {
  None = 0,
  Coins = 1,
  Keys = 2,
  Hoverboards = 3,
  HeadStarts = 4,
  ScoreBoosters = 5,
  SprayCan = 20,
  Boombox = 21,
  Hat = 22,
  Guitar = 23,
  UFO = 24,
};

/// A price or an amount.
struct Currency {
  static constexpr bool IsTokenType(Vaskor::CurrencyType type) {
    return static_cast<int>(type) >= 20 && static_cast<int>(type) <= 29;
  }
  /// The type of exactly this name; throws ArgumentError when there is none.
  static Vaskor::CurrencyType ToCurrency(std::string_view name);
  static std::optional<Vaskor::CurrencyType> TryToCurrency(std::string_view name);

  bool IsToken() const { return IsTokenType(CurrencyType); }
  Currency Clone() const { return *this; }
  std::string ToString() const;
  bool operator==(const Currency&) const = default;
  static void Describe(TypeBuilder<Currency>& type);

  Vaskor::CurrencyType CurrencyType = Vaskor::CurrencyType::None;
  int Value = 0;
};

}  // namespace Tevo::Vaskor
