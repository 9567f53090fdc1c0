#pragma once

#include <string>

namespace Platform {

/// Sixteen hexadecimal digits over all loaded scenes, in tree order: names, switches, placements and the registered
/// fields of every component. It holds no address and no id, so equal runs give equal hashes in any process.
std::string StateHash();

}  // namespace Platform
