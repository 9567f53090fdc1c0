/*
 * Produces a repeatable sequence from a block of N words: Twist renews the block, and NextUint
 * tempers one word per draw. The seed and the running count are enough to rebuild the same
 * position later.
 */
#include "core/random/MTRandomGen.h"

#include "platform/base/Errors.h"
#include "platform/text/Format.h"

namespace Tevo::Common {
namespace {

constexpr int M = 397;
constexpr std::uint32_t UPPER_MASK = 0x80000000;
constexpr std::uint32_t LOWER_MASK = 0x7FFFFFFF;
constexpr std::uint32_t MAG01[] = {0, 0x9908B0DF};

std::uint32_t Temper(std::uint32_t y) {
  y ^= y >> 11;
  y ^= (y << 7) & 0x9D2C5680;
  y ^= (y << 15) & 0xEFC60000;
  return y ^ (y >> 18);
}

}  // namespace

// A seed of 0 would fill the block with zeros, which Twist can never leave, so it is replaced.
// Seed() then returns the replacement.
MTRandomGen::MTRandomGen(std::uint32_t seed, int increment)
    : _initialSeed(seed == 0 ? 1337 : seed), _randomIncrement(increment) {
  _mt[0] = _initialSeed;
  for (int i = 1; i < N; ++i) _mt[i] = _mt[i - 1] * 69069;
  Twist();
  // Skips whole blocks without drawing. An increment of 1000 twists once more and leaves _mti at
  // 376, where 1000 real draws would have left it.
  for (_mti = increment; _mti >= N; _mti -= N) Twist();
}

std::uint32_t MTRandomGen::NextUint() {
  if (_mti < 0) throw OutOfRangeError("A generator cannot resume before its first value.");
  if (_mti >= N) {
    Twist();
    _mti = 0;
  }
  const std::uint32_t value = Temper(_mt[_mti++]);
  _randomIncrement = static_cast<int>(_randomIncrement + 1u);
  OnRandomIncrementChanged.Raise(_randomIncrement);
  return value;
}

void MTRandomGen::Twist() {
  // Works in place and in ascending order: from k = 227 on, (k + M) % N reads words this pass has
  // already renewed.
  for (int k = 0; k < N; ++k) {
    const std::uint32_t y = (_mt[k] & UPPER_MASK) | (_mt[(k + 1) % N] & LOWER_MASK);
    _mt[k] = _mt[(k + M) % N] ^ (y >> 1) ^ MAG01[y & 1];
  }
}

std::string MTRandomGenTest::TestIncrement() {
  constexpr int Skipped = 10'000;
  MTRandomGen original(123554, 0);
  for (int i = 0; i < Skipped; ++i) original.NextUint();
  MTRandomGen resumed(original.Seed(), original.SeedIncrement());

  std::string mismatches;
  for (int i = 0; i < 100; ++i) {
    const std::uint32_t expected = original.NextUint();
    const std::uint32_t drawn = resumed.NextUint();
    if (drawn != expected) mismatches += Format(" Increment: {0} {1}/{2} FAIL\n", i + Skipped, expected, drawn);
  }
  return "MTRandomGenTest.TestIncrement: " + (mismatches.empty() ? "SUCCESS" : "FAILED\n" + mismatches);
}

}  // namespace Tevo::Common
