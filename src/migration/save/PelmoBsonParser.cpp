/*
 * Parses BSON by recursive descent over a Reader that moves forward through the bytes. Each
 * element gives its kind, its name and then its value, and documents and arrays lead back to the
 * same element reader one level deeper. All functions share the Reader's position, so each must
 * consume exactly the bytes of its value, or everything after it is misread. Damage is reported by
 * throwing, never by a partial result.
 */
#include "migration/save/PelmoBsonParser.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <utility>

#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "platform/crypto/Encoding.h"
#include "platform/crypto/Guid.h"
#include "platform/text/DateTime.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor::PelmoBsonParser {

using Components::Json::JsonDict;
using Components::Json::JsonList;
using Components::Json::JsonValue;

namespace {

constexpr std::uint8_t UuidSubtype = 4;

struct Element {
  std::string Name;
  JsonValue Value;
};

Element ReadElement(Reader& reader, int depth);

/// The frame that documents and arrays share: a length that counts itself, the elements, and one closing byte.
template <class Keep>
void ReadElements(Reader& reader, int depth, Keep keep) {
  // The top document is level 1, so 32 levels pass and the 33rd is refused, which bounds the
  // recursion.
  if (depth > MostNestingLevels) throw FormatError("The document is nested too deeply.");
  // Five bytes are not elements: four of the length and the closing one. An empty document has
  // length 5 and gives 0 here. The subtraction is done in 64 bits so that a hugely negative length
  // cannot overflow.
  const std::int64_t elementBytes = std::int64_t{reader.ReadInt32()} - 5;
  // Equality is refused too, since one more byte must be left for the end of the frame.
  if (elementBytes < 0 || std::cmp_greater_equal(elementBytes, reader.Rest().size()))
    throw FormatError("The document's length does not fit its bytes.");
  const std::size_t end = reader.Position() + static_cast<std::size_t>(elementBytes);
  while (reader.Position() < end) keep(ReadElement(reader, depth));
  reader.ReadByte();
}

JsonDict ReadDocument(Reader& reader, int depth) {
  JsonDict document;
  ReadElements(reader, depth,
               [&](Element element) { document.Add(std::move(element.Name), std::move(element.Value)); });
  return document;
}

JsonList ReadArray(Reader& reader, int depth) {
  JsonList array;
  // An array's elements carry names as well; these are dropped, and the order in the bytes decides
  // the index.
  ReadElements(reader, depth, [&](Element element) { array.push_back(std::move(element.Value)); });
  return array;
}

// Names have no length in front, so they run to the first zero byte, which is consumed but not
// kept.
std::string ReadNullTerminatedString(Reader& reader) {
  std::string text;
  while (const std::uint8_t byte = reader.ReadByte()) text += static_cast<char>(byte);
  return text;
}

std::string_view ReadString(Reader& reader) {
  // The length counts the closing zero: "abc" is stored with 4, so 3 bytes are taken and then the
  // zero. A length of 0 becomes -1, which ReadBytes refuses.
  const std::string_view text = reader.ReadBytes(std::int64_t{reader.ReadInt32()} - 1);
  reader.ReadByte();
  return text;
}

std::string ReadBinary(Reader& reader) {
  const std::int32_t length = reader.ReadInt32();
  const std::uint8_t subtype = reader.ReadByte();
  const std::string_view bytes = reader.ReadBytes(length);
  return subtype == UuidSubtype ? Guid::FromBytes(bytes).ToString() : ToBase64(bytes);
}

std::string ReadDatetime(Reader& reader) {
  constexpr std::int64_t BeyondAllDates = DateTime::Max().Ticks() / TimeSpan::TicksPerMillisecond;
  // Limits the value before it is multiplied, so that the product in ticks cannot overflow 64
  // bits.
  const std::int64_t milliseconds = std::clamp(reader.ReadInt64(), -BeyondAllDates, BeyondAllDates);
  const DateTime time = DateTime::UnixEpoch().AddTicks(milliseconds * TimeSpan::TicksPerMillisecond);
  return time.ToString("yyyy'-'MM'-'dd'T'HH':'mm':'ss.FFFFFFF'Z'");
}

JsonValue ReadTimestamp(Reader& reader) {
  const std::uint64_t value = reader.ReadUInt64();
  // Up to 2^63 - 1 the number stays exact; from there on it becomes a double and may lose its
  // lowest digits.
  if (std::in_range<std::int64_t>(value)) return static_cast<std::int64_t>(value);
  return static_cast<double>(value);
}

JsonValue ReadValue(Reader& reader, int kind, const std::string& name, int depth) {
  const auto refusal = [&](std::string_view what) {
    // The position is the one after the element's name, counted from the start of the document
    // without the save's header.
    return FormatError(Format("{0} key={1} kind=0x{2:X} pos=0x{3:X}", what, name, kind, reader.Position()));
  };
  // clang-format off
  switch (kind) {
    case 0x01: return reader.ReadDouble();
    case 0x02: return ReadString(reader);
    case 0x03: return ReadDocument(reader, depth + 1);
    case 0x04: return ReadArray(reader, depth + 1);
    case 0x05: return ReadBinary(reader);
    // Twelve bytes make exactly 16 Base64 characters, with no padding.
    case 0x07: return ToBase64(reader.ReadBytes(12));
    case 0x08: return reader.ReadByte() == 1;
    case 0x09: return ReadDatetime(reader);
    // Null has no bytes after its name, so nothing is read.
    case 0x0A: return nullptr;
    case 0x10: return reader.ReadInt32();
    case 0x11: return ReadTimestamp(reader);
    case 0x12: return reader.ReadInt64();
    case 0x13: return reader.ReadDecimal();
    // Refused kinds are not skipped: one of them ends the whole parse.
    case 0x06: case 0x0C: case 0x0E: throw refusal("Deprecated element kind,");
    case 0x0B: case 0x0D: case 0x0F: case 0x7F: case 0xFF: throw refusal("Unsupported element");
    default: throw refusal("Unknown element");
  }
  // clang-format on
}

Element ReadElement(Reader& reader, int depth) {
  const int kind = reader.ReadByte();
  std::string name = ReadNullTerminatedString(reader);
  // Read before the name is moved away, because a refusal quotes the name.
  JsonValue value = ReadValue(reader, kind, name, depth);
  return {std::move(name), std::move(value)};
}

}  // namespace

std::string_view Reader::ReadBytes(std::int64_t count) {
  // The check comes before the position moves, so a refused read consumes nothing. The result is a
  // view into the caller's bytes, which must outlive it.
  if (count < 0 || std::cmp_greater(count, Rest().size()))
    throw FormatError("A length does not fit the bytes that are left.");
  const std::string_view bytes = Rest().substr(0, static_cast<std::size_t>(count));
  _position += bytes.size();
  return bytes;
}

std::uint64_t Reader::ReadUnsigned(int byteCount) {
  const std::string_view bytes = ReadBytes(byteCount);
  std::uint64_t value = 0;
  // Goes from the last byte to the first, so the last ends up highest: 2C 01 00 00 gives 0x12C,
  // which is 300.
  for (auto byte = bytes.rbegin(); byte != bytes.rend(); ++byte) value = value << 8 | static_cast<std::uint8_t>(*byte);
  return value;
}

// Reinterprets the bits; a cast would convert the integer's value instead.
double Reader::ReadDouble() { return std::bit_cast<double>(ReadUInt64()); }

double Reader::ReadDecimal() {
  const double low = static_cast<double>(ReadUnsigned(8));
  const double high = static_cast<double>(ReadUnsigned(4));
  const std::uint64_t flags = ReadUnsigned(4);
  // Bits 16 to 23 of the flags hold the decimal places and bit 31 the sign. With low 12345, high 0
  // and flags 0x80020000 the size is 12345 / 100 = 123.45, and the result -123.45.
  const double size = (std::ldexp(high, 64) + low) / std::pow(10.0, flags >> 16 & 0xFF);
  return flags >> 31 ? -size : size;
}

JsonDict Parse(std::string_view document) {
  Reader reader(document);
  return ReadDocument(reader, 1);
}

}  // namespace Tevo::Vaskor::PelmoBsonParser
