#pragma once

#include "meta/fwd.h"

namespace Tevo::Vaskor::ConflictHelper {

/// What the mission sets and cities of any profile add up to, also of one that is not loaded.
int GetMultiplierFromProfile(const ProfileState& profile);

}  // namespace Tevo::Vaskor::ConflictHelper
