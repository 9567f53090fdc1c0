#pragma once

#include <string>
#include <string_view>

namespace Tevo::Vaskor::Sha1Helper {

/// The 20 bytes of the digest.
std::string ComputeSha1(std::string_view bytes);
/// Lower-case hexadecimal, with or without "-" between the bytes.
std::string Sha1BitConverterToString(std::string_view digest, bool keepByteSeparation);
std::string Sha1ToBase64String(std::string_view digest);

}  // namespace Tevo::Vaskor::Sha1Helper
