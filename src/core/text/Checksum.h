#pragma once

#include <string>
#include <string_view>

#include "core/text/TextEncoding.h"
#include "platform/crypto/Digest.h"
#include "platform/crypto/Encoding.h"

namespace Tevo::Common {

/// Raw digests. Bytes are hashed as they are; a text may be put into another encoding first.
namespace Checksum {

inline std::string ComputeSHA1(std::string_view data, TextEncoding encoding = TextEncoding::Utf8) {
  return Digest::Sha1(Encode(data, encoding));
}
inline std::string ComputeMD5(std::string_view data, TextEncoding encoding = TextEncoding::Utf8) {
  return Digest::Md5(Encode(data, encoding));
}
inline std::string ComputeSHA256(std::string_view data, TextEncoding encoding = TextEncoding::Utf8) {
  return Digest::Sha256(Encode(data, encoding));
}

}  // namespace Checksum

namespace FormatUtilities {
inline std::string FormatLowercaseHex(std::string_view bytes) { return ToHex(bytes); }
}  // namespace FormatUtilities

}  // namespace Tevo::Common
