#pragma once

#include <string>

namespace Backend {

// Each is made once and kept in the state folder: the game finds its stored data set by the one, and reads it with the
// other.
std::string ClientSecretIn(const std::string& folder);
/// In the form that the game's server settings take.
std::string ObjectEncryptionKeyIn(const std::string& folder);

}  // namespace Backend
