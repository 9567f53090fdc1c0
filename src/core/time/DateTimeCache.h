#pragma once

#include "platform/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor::DateTimeCache {

/// The local time, up to a second old: cheap enough to read for every label in every frame. Any thread may ask.
DateTime Now();

/// The real time from `Now` until then. Two local times differ by more or less when the clocks change between them.
TimeSpan TimeUntil(DateTime end);

}  // namespace Tevo::Vaskor::DateTimeCache
