#include "core/environment/MemoryUsageHelper.h"

#include <algorithm>

#include "core/errors/VaskorException.h"
#include "platform/console/Console.h"
#include "platform/console/CrashReports.h"
#include "platform/device/Device.h"
#include "platform/device/Memory.h"

namespace Tevo::Components::Utilities::MemoryUsageHelper {

std::int64_t GetFreeMemory() {
  try {
    return Device::FreeMemoryBytes();
  } catch (const std::exception& failure) {
    CrashReports::LogException(Vaskor::VaskorException(failure));
    Console::WriteError("Exception thrown in MemoryUsageHelper.AndroidGetFreeMemory: {0}", failure);
    return 0;
  }
}

Garbage AllocateGarbage() {
  const std::int64_t size =
      std::clamp((GetFreeMemory() - ExpectedMemoryGrowth) / 2, MinimumArtificialPressure, MaximumArtificialPressure);
  Garbage garbage{std::make_unique_for_overwrite<std::uint8_t[]>(size), size};
  garbage.Bytes[0] = 1;
  garbage.Bytes[size - 1] = 2;
  return garbage;
}

void CleanUpGarbage(Garbage& data) {
  data = {};
  Memory::Reclaim();
}

}  // namespace Tevo::Components::Utilities::MemoryUsageHelper
