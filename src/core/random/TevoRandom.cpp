/*
 * Maps 32-bit draws to floats and integer ranges. The generator is shared, so draws made elsewhere
 * from it also move this sequence on.
 */
#include "core/random/TevoRandom.h"

#include "core/random/MTRandomGen.h"
#include "platform/text/Clock.h"

namespace Tevo::Common {
namespace {
constexpr std::uint32_t LargestDraw = 0xFFFFFFFF;
}

std::shared_ptr<IRandomGen> TevoRandom::MakeRandomGen() {
  return std::make_shared<MTRandomGen>(static_cast<std::uint32_t>(Clock::Now().Ticks() % LargestDraw), 0);
}

std::uint32_t TevoRandom::NextUint() {
  if (!_randomGen) throw MissingObjectError("This random has no generator.");
  return _randomGen->NextUint();
}

// The largest draws round up to 2^32 as floats, which is how 1 can come out.
float TevoRandom::Value() { return static_cast<float>(NextUint()) * 0x1p-32f; }

int TevoRandom::Range(int min, int max) {
  if (min >= max) return min;
  const std::uint32_t span = static_cast<std::uint32_t>(max) - static_cast<std::uint32_t>(min);
  // Draws above the last multiple of the span are repeated to limit bias. A span of 6 gives
  // 4294967292, so the three draws above it are rejected.
  const std::uint32_t limit = LargestDraw - LargestDraw % span;
  std::uint32_t value = NextUint();
  while (value > limit) value = NextUint();
  // Spans of 2^31 and more turn negative here. That narrows them, but stored seeds depend on it.
  return static_cast<int>(min + std::int64_t(value) % static_cast<std::int32_t>(span));
}

float TevoRandom::Range(float min, float max) { return max <= min ? min : min + (max - min) * Value(); }

}  // namespace Tevo::Common
