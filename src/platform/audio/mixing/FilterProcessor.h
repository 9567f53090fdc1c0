#pragma once

#include <memory>
#include <span>

#include "platform/audio/FilterSettings.h"
#include "platform/audio/signal/Signal.h"

namespace Platform {

/// The working half of a filter. The main thread makes it with all its memory; only the mixing thread runs it.
class FilterProcessor {
 public:
  /// One for that kind of settings.
  static std::shared_ptr<FilterProcessor> Create(const FilterSettings& settings);
  virtual ~FilterProcessor() = default;

  virtual void Process(const FilterSettings& settings, std::span<StereoFrame> frames) = 0;
};

}  // namespace Platform
