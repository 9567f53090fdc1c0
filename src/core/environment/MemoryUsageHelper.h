#pragma once

#include <cstdint>
#include <memory>

namespace Tevo::Components::Utilities::MemoryUsageHelper {

inline constexpr std::int64_t ExpectedMemoryGrowth = 200 << 20;
inline constexpr std::int64_t MinimumArtificialPressure = 8 << 20;
inline constexpr std::int64_t MaximumArtificialPressure = 100 << 20;

struct Garbage {
  std::unique_ptr<std::uint8_t[]> Bytes;
  std::int64_t Size = 0;
};

/// In bytes. When the device does not tell, that is reported and the answer is 0.
std::int64_t GetFreeMemory();
/// Takes half of the memory that the game is not expected to need, within the two limits.
Garbage AllocateGarbage();
/// Frees it, and returns unused memory to the system.
void CleanUpGarbage(Garbage& data);

}  // namespace Tevo::Components::Utilities::MemoryUsageHelper
