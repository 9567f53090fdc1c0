#pragma once

#include "meta/fwd.h"
#include "platform/content/packing/BuiltContent.h"

namespace Tevo::Vaskor {

/// A sentence for each mission and achievement that asks for what never appears on the track or is never counted, or
/// for more than there is; and for each chance of a spawn id that the game does not know.
std::vector<std::string> FindUnreachableGoals(const Meta::Data::VaskorGameData& catalogue,
                                              const Platform::BuiltContent& content);

}  // namespace Tevo::Vaskor
