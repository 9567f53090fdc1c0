/*
 * Names MigrationResult for headers that need no more than its name.
 */
#pragma once

#include "startup/fwd.h"

namespace Tevo::Vaskor {

struct MigrationResult;

}  // namespace Tevo::Vaskor
