#pragma once

#include <optional>

namespace Tevo::Vaskor {

/// The stretch of tokens that belongs to one reward of the track: from halfway after the reward before it to halfway
/// before the next.
class SeasonTier {
 public:
  /// By the tokens that the three rewards ask for. The first stretch starts at 0; the last is as long above as below.
  SeasonTier(std::optional<int> previous, int required, std::optional<int> next);

  /// How much of the stretch is filled, with the reward at 0.5. `nullopt` for a count outside it.
  std::optional<float> Fill(int tokens) const;
  /// A count on the border of two stretches belongs to the upper one.
  bool Holds(int tokens) const;

 private:
  float _lower, _required, _upper;
  bool _isLast;
};

}  // namespace Tevo::Vaskor
