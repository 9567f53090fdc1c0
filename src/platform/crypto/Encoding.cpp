/*
 * Converts bytes to and from hexadecimal and Base64 text. The writers accept any bytes; the
 * readers check as they go and throw instead of returning part of a result.
 */
#include "platform/crypto/Encoding.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cstdint>

#include "platform/base/Errors.h"

namespace Platform {
namespace {

constexpr std::string_view HexDigits = "0123456789abcdef";
constexpr std::string_view Base64Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

/// The value of each character as a Base64 digit, or -1.
constexpr auto Base64Values = [] {
  std::array<std::int8_t, 256> values{};
  values.fill(-1);
  for (std::size_t i = 0; i < Base64Digits.size(); ++i) values[Base64Digits[i]] = static_cast<std::int8_t>(i);
  return values;
}();

bool IsWhiteSpace(char character) {
  return character == ' ' || character == '\t' || character == '\r' || character == '\n';
}

[[noreturn]] void RefuseBase64() { throw FormatError("The text is not valid Base64."); }

}  // namespace

std::string ToHex(std::string_view bytes) {
  std::string text;
  text.reserve(bytes.size() * 2);
  for (const unsigned char byte : bytes) {
    text += HexDigits[byte >> 4];
    text += HexDigits[byte & 15];
  }
  return text;
}

std::string FromHex(std::string_view text) {
  if (text.size() % 2 != 0) throw FormatError("Hexadecimal text has two digits for each byte.");
  std::string bytes;
  for (const char* pair = text.data(); pair != text.data() + text.size(); pair += 2) {
    std::uint8_t byte = 0;
    // from_chars stops at the first character that is no digit, so "4g" ends after one and is
    // refused. Two digits reach at most 255, which fits the byte.
    if (std::from_chars(pair, pair + 2, byte, 16).ptr != pair + 2) throw FormatError("The text is not hexadecimal.");
    bytes += static_cast<char>(byte);
  }
  return bytes;
}

std::string ToBase64(std::string_view bytes) {
  std::string text;
  text.reserve((bytes.size() + 2) / 3 * 4);
  for (std::size_t start = 0; start < bytes.size(); start += 3) {
    const std::size_t count = std::min<std::size_t>(3, bytes.size() - start);
    std::uint32_t group = 0;
    for (std::size_t i = 0; i < count; ++i) group |= static_cast<unsigned char>(bytes[start + i]) << (16 - 8 * i);
    // `count` bytes fill `count` + 1 digits, and "=" takes the other places. For "A", 0x41, the
    // group is 0x410000; its first two runs of six bits are both 16, hence "QQ==".
    for (std::size_t i = 0; i < 4; ++i) text += i <= count ? Base64Digits[group >> (18 - 6 * i) & 63] : '=';
  }
  return text;
}

std::string FromBase64(std::string_view text) {
  std::string bytes;
  bytes.reserve(text.size() / 4 * 3);
  std::size_t digitCount = 0;
  std::size_t paddingCount = 0;
  std::uint32_t bits = 0;
  int bitCount = 0;
  for (const unsigned char character : text) {
    if (IsWhiteSpace(character)) continue;
    if (character == '=') {
      ++paddingCount;
      continue;
    }
    if (Base64Values[character] < 0 || paddingCount > 0) RefuseBase64();
    ++digitCount;
    // Used bits move up and out, and the cast to char keeps the lowest 8. For "QQ==" the second
    // digit gives 1040 with 12 bits; 1040 >> 4 is 65, "A", and 4 bits are left over.
    bits = bits << 6 | Base64Values[character];
    bitCount += 6;
    if (bitCount >= 8) {
      bitCount -= 8;
      bytes += static_cast<char>(bits >> bitCount);
    }
  }
  // A lone digit in the last group would need three "=", so the limit of two refuses it.
  if (paddingCount > 2 || (digitCount + paddingCount) % 4 != 0) RefuseBase64();
  return bytes;
}

}  // namespace Platform
