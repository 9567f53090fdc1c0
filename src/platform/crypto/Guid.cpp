/*
 * Keeps a GUID's bytes in the order of its text, and converts from and to the order with the first
 * three groups reversed only in FromBytes and ToBytes.
 */
#include "platform/crypto/Guid.h"

#include <algorithm>

#include "platform/base/Errors.h"
#include "platform/crypto/Cipher.h"
#include "platform/crypto/Encoding.h"
#include "platform/text/Text.h"

namespace Platform {
namespace {

// Undoes itself when applied twice, so it serves both directions: 33 22 11 00 becomes 00 11 22 33
// and back. Needs at least 8 bytes.
std::string SwapFirstGroups(std::string bytes) {
  std::reverse(bytes.begin(), bytes.begin() + 4);
  std::reverse(bytes.begin() + 4, bytes.begin() + 6);
  std::reverse(bytes.begin() + 6, bytes.begin() + 8);
  return bytes;
}

}  // namespace

Guid Guid::NewRandom() {
  Guid guid;
  guid._bytes = RandomBytes(Size);
  // Version 4, variant 1 (RFC 4122).
  guid._bytes[6] = static_cast<char>((guid._bytes[6] & 0x0F) | 0x40);
  guid._bytes[8] = static_cast<char>((guid._bytes[8] & 0x3F) | 0x80);
  return guid;
}

Guid Guid::FromBytes(std::string_view bytes) {
  if (bytes.size() != Size) throw ArgumentError("A GUID has exactly 16 bytes.");
  Guid guid;
  guid._bytes = SwapFirstGroups(std::string(bytes));
  return guid;
}

Guid Guid::Parse(std::string_view text) {
  std::string digits(text);
  std::erase(digits, '-');
  Guid guid;
  guid._bytes = FromHex(digits);
  // Hyphens must be absent or stand exactly where ToString puts them. The size is tested first,
  // because ToString inserts at fixed positions.
  if (guid._bytes.size() != Size || (text != digits && !EqualsIgnoringCase(text, guid.ToString())))
    throw FormatError("A GUID has 32 digits in groups of 8-4-4-4-12.");
  return guid;
}

std::string Guid::ToBytes() const { return SwapFirstGroups(_bytes); }

std::string Guid::ToString() const {
  std::string text = ToHex(_bytes);
  // Each position counts the hyphens already inserted, so the order must stay ascending.
  for (const std::size_t position : {8, 13, 18, 23}) text.insert(position, 1, '-');
  return text;
}

}  // namespace Platform
