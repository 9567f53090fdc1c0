#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "migration/save/PelmoBsonParser.h"
#include "migration/save/PelmoCloudSave.h"

namespace Tevo::Vaskor::PelmoBsonApi {

// A save of the older edition is a short header with a hash, then one BSON document. It lies so in a file, and comes
// packed from the old backend. Whatever is wrong with it is thrown as an Error.

constexpr int HashSize = 20;
/// Real saves have some ten thousand bytes.
constexpr std::size_t MostSaveBytes = 2 << 20;

PelmoCloudSave DeserializeFile(const std::string& path);
PelmoCloudSave DeserializeBase64GZippedResponse(std::string_view text);
/// The bytes of a save, with their header.
PelmoCloudSave Deserialize(std::string_view bytes);
/// Reads the header, and gives its hash in hexadecimal if it has one. Nothing is known to check it against.
std::optional<std::string> ReadHash(PelmoBsonParser::Reader& reader);

}  // namespace Tevo::Vaskor::PelmoBsonApi
