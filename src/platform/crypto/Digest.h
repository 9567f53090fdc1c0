#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Here, as in all of crypto and storage, a run of bytes travels in a std::string.
namespace Platform::Digest {

std::string Md5(std::string_view bytes);
std::string Sha1(std::string_view bytes);
std::string Sha256(std::string_view bytes);

/// The same digests as lower-case hexadecimal text.
std::string Md5Hex(std::string_view bytes);
std::string Sha1Hex(std::string_view bytes);
std::string Sha256Hex(std::string_view bytes);

/// A quick hash that is never negative and the same in every run, so it may be stored.
std::int32_t StableHash(std::string_view text);

}  // namespace Platform::Digest
