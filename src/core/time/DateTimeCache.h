#pragma once

#include "platform/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor::DateTimeCache {

/// The local time, up to a second old: cheap enough to read for every label in every frame. Any thread may ask.
DateTime Now();

}  // namespace Tevo::Vaskor::DateTimeCache
