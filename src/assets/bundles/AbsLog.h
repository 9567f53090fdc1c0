#pragma once

#include "log/Log.h"

namespace Tevo::Vaskor::Abs {

/// Messages without a level are vital.
enum class LogLevels { Vital, Echo, Benchmark, EchoLowPriority, RuntimeBundleCache, Other };

inline constexpr Components::Logging::IWriteLog& Log = Tevo::Log::AssetBundleSystem;

}  // namespace Tevo::Vaskor::Abs
