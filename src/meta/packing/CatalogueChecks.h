#pragma once

#include <string>
#include <vector>

#include "meta/fwd.h"

namespace Tevo::Vaskor::Meta::Data {

/// Follows what reading does not: every id that the game looks up by itself, and every key of a text, in every
/// language. The catalogue has all of its sections. Returns a sentence for each mistake.
std::vector<std::string> CheckCatalogue(const VaskorGameData& data);

}  // namespace Tevo::Vaskor::Meta::Data
