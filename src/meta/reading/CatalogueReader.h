#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "json/fwd.h"
#include "meta/fwd.h"

namespace Tevo::Vaskor::Meta::Data {

/// Reads a catalogue from outside. Each wrong record is left out with one warning, and is taken out of the document
/// too; see MendCatalogue. Any thread may call.
std::shared_ptr<VaskorGameData> ReadCatalogue(const std::shared_ptr<Components::Json::JsonDict>& document);

/// Null, with a warning, when the text is no JSON object.
std::shared_ptr<VaskorGameData> ReadCatalogue(std::string_view text);

/// What the game cannot run without, and this catalogue lacks; empty when it can be played. Any other section may be
/// empty: then there are no sales, no hunts, and so on.
std::string FindLack(const VaskorGameData& catalogue);

}  // namespace Tevo::Vaskor::Meta::Data
