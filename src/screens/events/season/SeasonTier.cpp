/*
 * Splits the token axis at the midpoints between rewards: with rewards at 10, 20 and 40, the
 * middle one owns 15 to 30, and 25 tokens fill it to 0.75.
 */
#include "screens/events/season/SeasonTier.h"

namespace Tevo::Vaskor {

SeasonTier::SeasonTier(std::optional<int> previous, int required, std::optional<int> next)
    : _required(static_cast<float>(required)), _isLast(!next) {
  // A missing previous reward is mirrored to `-required`, which puts the midpoint at 0.
  const float before = static_cast<float>(previous.value_or(-required));
  const float after = next ? static_cast<float>(*next) : 2 * _required - before;
  _lower = (before + _required) / 2;
  _upper = (_required + after) / 2;
}

std::optional<float> SeasonTier::Fill(int tokens) const {
  const float count = static_cast<float>(tokens);
  if (count < _lower || count > _upper) return std::nullopt;
  if (count == _required) return .5f;  // Also where a half has no length.
  if (count < _required) return (count - _lower) / (_required - _lower) / 2;
  return (count - _required) / (_upper - _required) / 2 + .5f;
}

bool SeasonTier::Holds(int tokens) const {
  const float count = static_cast<float>(tokens);
  // The upper border is left to the next stretch, except in the last one, which has no successor
  // to take it.
  return _lower <= count && (count < _upper || (_isLast && count == _upper));
}

}  // namespace Tevo::Vaskor
