#pragma once

#include "meta/fwd.h"
#include "platform/content/packing/BuiltContent.h"

namespace Tevo::Vaskor {

/// A sentence for each entry of the catalogue that the game could not show, or only with the art of another.
std::vector<std::string> FindMissingArt(const Meta::Data::VaskorGameData& catalogue,
                                        const Platform::BuiltContent& content);

}  // namespace Tevo::Vaskor
