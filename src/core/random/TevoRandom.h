#pragma once

#include <algorithm>
#include <iterator>
#include <memory>

#include "core/random/IRandomGen.h"
#include "platform/base/Errors.h"
#include "platform/fwd.h"

namespace Tevo::Common {

/// Turns a source of 32-bit values into decisions. A seed builds the same track again only while every operation
/// draws exactly as it does now.
class TevoRandom {
 public:
  /// Seeded from the clock.
  TevoRandom() : _randomGen(MakeRandomGen()) {}
  explicit TevoRandom(std::shared_ptr<IRandomGen> randomGen) : _randomGen(std::move(randomGen)) {}

  static std::shared_ptr<IRandomGen> MakeRandomGen();
  void SetGenerator(std::shared_ptr<IRandomGen> randomGen) { _randomGen = std::move(randomGen); }

  std::uint32_t NextUint();
  /// From 0 to 1, both included.
  float Value();
  float NextFloat() { return Value(); }
  bool Bool() { return Value() > 0.5f; }
  /// `max` is left out. An empty range gives `min` and draws nothing.
  int Range(int min, int max);
  /// `max` can come out. An empty range gives `min` and draws nothing.
  float Range(float min, float max);

  template <class List>
  int RandomElementIndex(const List& list) {
    return Range(0, static_cast<int>(std::size(list)));
  }

  /// Throws OutOfRangeError for an empty list.
  template <class List>
  decltype(auto) RandomElement(const List& list) {
    if (std::empty(list)) throw OutOfRangeError("An empty list has no element to pick.");
    return list[RandomElementIndex(list)];
  }

  /// Gives the last pick again only when the list holds nothing else.
  template <class List, class Element>
  decltype(auto) RandomElementNoRepeats(const List& list, const Element& lastPickedElement) {
    const auto isLastPick = [&](const auto& element) { return element == lastPickedElement; };
    if (std::size(list) == 1 || (!std::empty(list) && std::all_of(std::begin(list), std::end(list), isLastPick)))
      return list[0];
    while (true) {
      decltype(auto) picked = RandomElement(list);
      if (!isLastPick(picked)) return picked;
    }
  }

  template <class List>
  void Shuffle(List& list) {
    for (int count = static_cast<int>(std::size(list)); count > 1; --count)
      std::swap(list[Range(0, count)], list[count - 1]);
  }

 private:
  std::shared_ptr<IRandomGen> _randomGen;
};

}  // namespace Tevo::Common
