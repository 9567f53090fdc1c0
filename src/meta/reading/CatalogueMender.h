#pragma once

#include <string>
#include <vector>

#include "json/fwd.h"

namespace Tevo::Vaskor::Meta::Data {

enum class Strictness {
  /// What the game cannot do without.
  Playable,
  /// Also all that the schemas ask, and no key that nobody reads: for data that we ship.
  Exact,
};

/// Takes out of a catalogue's document whatever is wrong, so that the rest reads without an error and leads to no
/// missing record. Returns one sentence for each thing taken out, which begins with its place.
///
/// A wrong value costs the smallest record that the catalogue can do without: an element of a list or dictionary, or a
/// record that may be missing. Outside any of these, the value alone goes. References to what went go with it, without
/// further sentences; so does a record that cannot do without such a reference.
std::vector<std::string> MendCatalogue(Components::Json::JsonDict& root, Strictness strictness);

}  // namespace Tevo::Vaskor::Meta::Data
