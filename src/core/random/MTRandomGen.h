#pragma once

#include <array>
#include <string>

#include "core/random/IRandomGen.h"
#include "platform/events/Event.h"

namespace Tevo::Common {

/// The Mersenne Twister MT19937 with its seeding of 1998. Stored seeds depend on every detail of it.
class MTRandomGen : public IMTRandomGen {
 public:
  /// Goes on as if `increment` values had been drawn already. Seed 0 stands for 1337.
  explicit MTRandomGen(std::uint32_t seed, int increment = 0);

  /// Throws OutOfRangeError when the generator was made with a negative increment.
  std::uint32_t NextUint() override;
  std::uint32_t Seed() const override { return _initialSeed; }
  int SeedIncrement() const override { return _randomIncrement; }

  /// After every draw, with the new count.
  Event<int> OnRandomIncrementChanged;

 private:
  static constexpr int N = 624;

  void Twist();

  std::array<std::uint32_t, N> _mt;
  int _mti = 0;
  std::uint32_t _initialSeed;
  int _randomIncrement;
};

namespace MTRandomGenTest {
/// Checks that a generator resumes where another stopped, and reports in words.
std::string TestIncrement();
}  // namespace MTRandomGenTest

}  // namespace Tevo::Common
