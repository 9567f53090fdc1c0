#pragma once

#include <cstdint>
#include <string_view>

#include "json/fwd.h"

namespace Tevo::Vaskor {

/// Reads BSON 1.1 into a JSON document. What JSON has no kind for becomes the nearest: a date the text of a JSON date,
/// a UUID its usual text, other bytes Base64, a decimal or an unsigned number beyond 63 bits a double.
namespace PelmoBsonParser {

constexpr int MostNestingLevels = 32;

/// Takes little-endian values off the front of some bytes. Throws FormatError when too few are left.
class Reader {
 public:
  explicit Reader(std::string_view bytes) : _bytes(bytes) {}

  /// How many bytes were read.
  std::size_t Position() const { return _position; }
  std::string_view Rest() const { return _bytes.substr(_position); }

  std::string_view ReadBytes(std::int64_t count);
  std::uint8_t ReadByte() { return static_cast<std::uint8_t>(ReadUnsigned(1)); }
  std::int32_t ReadInt32() { return static_cast<std::int32_t>(ReadUnsigned(4)); }
  std::int64_t ReadInt64() { return static_cast<std::int64_t>(ReadUnsigned(8)); }
  std::uint64_t ReadUInt64() { return ReadUnsigned(8); }
  double ReadDouble();
  /// 96 bits of digits, then a word with the number of decimal places and the sign.
  double ReadDecimal();

 private:
  std::uint64_t ReadUnsigned(int byteCount);

  std::string_view _bytes;
  std::size_t _position = 0;
};

/// Throws FormatError for a damaged document or an element of a kind that saves never hold, and ArgumentError for a
/// repeated name or a UUID of the wrong length. Bytes after the document are ignored.
Components::Json::JsonDict Parse(std::string_view document);

}  // namespace PelmoBsonParser

}  // namespace Tevo::Vaskor
