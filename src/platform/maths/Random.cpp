#include "platform/maths/Random.h"

#include <chrono>

#include "platform/loop/Module.h"
#include "platform/loop/Time.h"

namespace Platform::Random {
namespace {

/// A stepped run starts from the same state every time, a played one from the clock.
struct RandomSource : Module {
  std::uint64_t State = Time::IsStepped() ? 0 : std::chrono::system_clock::now().time_since_epoch().count();
};

std::uint64_t& State() { return ModuleOf<RandomSource>().State; }

/// SplitMix64: every seed is a good one.
std::uint32_t NextBits() {
  std::uint64_t bits = State() += 0x9E3779B97F4A7C15u;
  bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9u;
  bits = (bits ^ bits >> 27) * 0x94D049BB133111EBu;
  return static_cast<std::uint32_t>(bits >> 32);
}

}  // namespace

void Seed(std::uint64_t seed) { State() = seed; }

float Value() { return static_cast<float>(NextBits() >> 8) / 0xFFFFFF; }

float Range(float min, float max) { return std::lerp(min, max, Value()); }

int Range(int min, int max) {
  const std::int64_t span = std::int64_t{max} - min;
  const auto offset = static_cast<std::int64_t>(static_cast<std::uint64_t>(std::abs(span)) * NextBits() >> 32);
  return static_cast<int>(span < 0 ? min - offset : min + offset);
}

}  // namespace Platform::Random
