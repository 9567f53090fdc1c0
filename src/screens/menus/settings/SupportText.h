#pragma once

#include <string>

#include "core/text/GameVersion.h"

namespace Tevo::Vaskor {

/// What the support asks a player for: the facts of game, device and profile, in English.
std::string CollectSupportText(const Common::GameVersion& gameVersion);

}  // namespace Tevo::Vaskor
