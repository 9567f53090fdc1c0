#pragma once

#include "harness/game/ScreenTable.h"

namespace Harness {

/// The rows of the settings, the cloud save, the contests and the mailbox. Most play against a local backend.
std::vector<ScreenRow> AccountScreens();

}  // namespace Harness
