#pragma once

#include <string>
#include <string_view>

// Unpacking throws FormatError for damaged or cut input and OverflowError when the result would exceed
// `maxSize`. Memory grows with what really comes out, never with what the input claims.
namespace Platform::Compression {

std::string GZip(std::string_view bytes);
std::string GUnzip(std::string_view packed, std::size_t maxSize);

/// A bare deflate stream: no header, no checksum.
std::string Deflate(std::string_view bytes);
std::string Inflate(std::string_view packed, std::size_t maxSize);

}  // namespace Platform::Compression
