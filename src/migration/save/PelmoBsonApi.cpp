/*
 * Turns a stored or downloaded save into a PelmoCloudSave. Both ways in limit the size first and
 * then share Deserialize, which steps over the header and parses the rest.
 */
#include "migration/save/PelmoBsonApi.h"

#include "json/JsonApi.h"
#include "platform/crypto/Compression.h"
#include "platform/crypto/Encoding.h"
#include "platform/storage/Files.h"

namespace Tevo::Vaskor::PelmoBsonApi {

PelmoCloudSave DeserializeFile(const std::string& path) {
  // Asks for the size before reading, so an oversized file is never loaded.
  if (Files::Size(path) > std::int64_t{MostSaveBytes}) throw OverflowError("The file is too large for a save.");
  return Deserialize(Files::ReadBytes(path));
}

PelmoCloudSave DeserializeBase64GZippedResponse(std::string_view text) {
  return Deserialize(Compression::GUnzip(FromBase64(text), MostSaveBytes));
}

PelmoCloudSave Deserialize(std::string_view bytes) {
  PelmoBsonParser::Reader reader(bytes);
  ReadHash(reader);
  return Components::Json::JsonApi::ReflectionDeserializeDom<PelmoCloudSave>(PelmoBsonParser::Parse(reader.Rest()));
}

std::optional<std::string> ReadHash(PelmoBsonParser::Reader& reader) {
  // With a hash the header takes 4 + 20 + 4 = 28 bytes; with any other number here, just these 4.
  if (reader.ReadInt32() != HashSize) return std::nullopt;
  const std::string_view hash = reader.ReadBytes(HashSize);
  reader.ReadInt32();  // Of no use to us.
  return ToHex(hash);
}

}  // namespace Tevo::Vaskor::PelmoBsonApi
