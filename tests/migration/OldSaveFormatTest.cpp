/*
 * Tests the reader for the binary documents (BSON) in which old saves are stored. Most cases are
 * built by hand from hexadecimal elements, which DocumentOf wraps into a complete document for the
 * parser. They cover the conversion of each kind to JSON, values outside the usual range, and
 * damaged input, which must end in an error and not in a partial result.
 */
#include "OldSaves.h"
#include "harness/EngineTest.h"
#include "json/JsonApi.h"
#include "migration/MigrationTypes.h"
#include "migration/save/PelmoBsonApi.h"
#include "platform/crypto/Compression.h"
#include "platform/crypto/Encoding.h"

namespace Tevo::Vaskor {
namespace {

using Components::Json::JsonApi;
using Components::Json::JsonValue;
using testing::HasSubstr;
using testing::ThrowsMessage;

/// A document around elements that are given in hexadecimal.
std::string DocumentOf(const std::string& elements) {
  const std::string bytes = FromHex(elements);
  // Four bytes of length and the closing zero make the 5. A 4-byte element gives 9, stored lowest
  // byte first as 09 00 00 00. Only two bytes are filled in, so the document must stay below 65536
  // bytes.
  const std::size_t length = bytes.size() + 5;
  return std::string{static_cast<char>(length), static_cast<char>(length >> 8), 0, 0} + bytes + '\0';
}

struct OldSaveFormatTest : Harness::EngineTest {
  OldSaveFormatTest() { RegisterMigrationTypes(); }
};

TEST_F(OldSaveFormatTest, ReadsEveryKindThatAnotherEncoderWrote) {
  const std::string bytes = OldSave("every-kind");
  PelmoBsonParser::Reader reader(bytes);
  // This document carries no hash. Asking for one must not consume any bytes, as the parser gets
  // the rest.
  EXPECT_EQ(PelmoBsonApi::ReadHash(reader), std::nullopt);
  const JsonValue read = PelmoBsonParser::Parse(reader.Rest());
  EXPECT_EQ(read, JsonApi::DeserializeDom(R"({
      "double": 1.5, "text": "Ærø", "document": {"empty": {}}, "array": [1, "two"], "bytes": "YWJj",
      "uuid": "00112233-4455-6677-8899-aabbccddeeff", "objectId": "dHdlbHZlIGJ5dGVz", "bool": true, "null": null,
      "int32": -7, "int64": -1099511627776, "timestamp": 4294967298, "date": "2019-05-17T08:30:00.25Z"})"))
      << JsonApi::SerializeDom(read);
}

TEST_F(OldSaveFormatTest, ReadsOddValues) {
  // Each element consists of its kind, the key 'a' with a closing zero, and the value. Dates
  // beyond the representable range stop at its first or last moment, and a bool byte other than 1
  // reads as false here.
  const std::pair<std::string, JsonValue> rows[] = {
      {"086100"
       "02",
       false},
      {"096100"
       "0000000000000000",
       "1970-01-01T00:00:00Z"},
      {"096100"
       "ffffffffffffff7f",
       "9999-12-31T23:59:59.9999999Z"},
      {"096100"
       "0000000000000080",
       "0001-01-01T00:00:00Z"},
      {"136100"
       "7d0000000000000000000000"
       "00000280",
       -1.25},
  };
  for (const auto& [element, value] : rows)
    EXPECT_EQ(PelmoBsonParser::Parse(DocumentOf(element)).At("a"), value) << element;
}

TEST_F(OldSaveFormatTest, RefusesDamagedAndHostileDocuments) {
  std::string nested = DocumentOf("");
  // The innermost document already counts, so wrapping it this many times goes exactly one level
  // too deep.
  for (int level = 0; level < PelmoBsonParser::MostNestingLevels; ++level)
    nested = DocumentOf("036100" + ToHex(nested));
  // Positions point behind the kind and the key: 4 bytes of length, 1 of kind and 2 for 'a' give
  // 0x7. The length rows claim more bytes than there are, a negative number, or less than a
  // document needs.
  const std::pair<std::string, std::string> rows[] = {
      {DocumentOf("0b6d6174636865727300"), "Unsupported element key=matchers kind=0xB pos=0xE"},
      {DocumentOf("0e6100"), "Deprecated element kind, key=a kind=0xE pos=0x7"},
      {DocumentOf("fe6100"), "Unknown element key=a kind=0xFE pos=0x7"},
      {DocumentOf("0a61000a6100"), "same key"},
      {DocumentOf("026100ffffff7f"), "length"},
      {DocumentOf("02610000000080"), "length"},
      {DocumentOf("056100ffffffff00"), "length"},
      {DocumentOf("0561000100000004aa"), "16"},
      {DocumentOf("04610000000000"), "length"},
      {FromHex("ffffff7f00"), "length"},
      {nested, "nested too deeply"},
  };
  for (const auto& row : rows)
    EXPECT_THAT([&] { PelmoBsonParser::Parse(row.first); }, ThrowsMessage<Error>(HasSubstr(row.second)));
}

TEST_F(OldSaveFormatTest, RefusesASaveThatIsCutAnywhereOrUnpacksWithoutEnd) {
  const std::string save = OldSave("cheater");
  // Tries each shorter beginning, from the empty one up to one byte short. The error type matters
  // too: a cut save must not surface as some other failure.
  for (std::size_t size = 0; size < save.size(); ++size)
    EXPECT_THROW(PelmoBsonApi::Deserialize(save.substr(0, size)), FormatError) << size;
  // Zeros pack extremely well, so the input is small while its unpacked size passes the limit by
  // the length of the save.
  const std::string bomb = ToBase64(Compression::GZip(save + std::string(PelmoBsonApi::MostSaveBytes, 0)));
  EXPECT_THROW(PelmoBsonApi::DeserializeBase64GZippedResponse(bomb), OverflowError);
}

}  // namespace
}  // namespace Tevo::Vaskor
