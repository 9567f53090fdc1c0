#include "core/text/TextEncoding.h"

#include "platform/storage/Files.h"
#include "platform/text/Unicode.h"

namespace Tevo {
namespace {

std::string ToAscii(std::string_view text) {
  std::string ascii;
  for (const char32_t character : ToUtf32(text)) ascii += character < 0x80 ? static_cast<char>(character) : '?';
  return ascii;
}

std::string ToUtf16Bytes(std::string_view text) {
  std::string bytes;
  for (const char16_t unit : ToUtf16(text)) bytes += {static_cast<char>(unit), static_cast<char>(unit >> 8)};
  return bytes;
}

std::string FromUtf16Bytes(std::string_view bytes) {
  std::u16string units;
  for (std::size_t i = 0; i + 1 < bytes.size(); i += 2)
    units +=
        static_cast<char16_t>(static_cast<unsigned char>(bytes[i]) | static_cast<unsigned char>(bytes[i + 1]) << 8);
  return ToUtf8(units);
}

}  // namespace

std::string Encode(std::string_view text, TextEncoding encoding) {
  if (encoding == TextEncoding::Ascii) return ToAscii(text);
  return encoding == TextEncoding::Utf16 ? ToUtf16Bytes(text) : std::string(text);
}

std::string_view ByteOrderMarkOf(TextEncoding encoding) {
  if (encoding == TextEncoding::Utf8WithMark) return Files::ByteOrderMark;
  return encoding == TextEncoding::Utf16 ? "\xFF\xFE" : "";
}

std::string Decode(std::string_view bytes, TextEncoding encoding) {
  for (const TextEncoding marked : {TextEncoding::Utf8WithMark, TextEncoding::Utf16}) {
    if (!bytes.starts_with(ByteOrderMarkOf(marked))) continue;
    bytes.remove_prefix(ByteOrderMarkOf(marked).size());
    encoding = marked;
    break;
  }
  if (encoding == TextEncoding::Ascii) return ToAscii(bytes);
  return encoding == TextEncoding::Utf16 ? FromUtf16Bytes(bytes) : std::string(bytes);
}

}  // namespace Tevo
