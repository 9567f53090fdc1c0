#pragma once

#include <string>
#include <string_view>

#include "platform/base/Errors.h"

namespace Platform {

/// A wrong key, bad padding or cut data.
struct CryptoError : Error {
  using Error::Error;
};

/// AES-256 in CBC mode with PKCS7 padding. Each call uses a fresh cipher, so any thread may call.
namespace Aes256 {

constexpr std::size_t KeySize = 32;
constexpr std::size_t BlockSize = 16;

/// Throws ArgumentError when the key or the initialisation vector has the wrong size.
std::string Encrypt(std::string_view plain, std::string_view key, std::string_view initializationVector);
/// Also throws CryptoError when the bytes do not decrypt.
std::string Decrypt(std::string_view cipher, std::string_view key, std::string_view initializationVector);

}  // namespace Aes256

/// The first `length` bytes of PBKDF2 with HMAC-SHA-1.
std::string DeriveKey(std::string_view phrase, std::string_view salt, int iterations, std::size_t length);

/// Bytes that nobody can predict; no seed repeats them.
std::string RandomBytes(std::size_t count);

}  // namespace Platform
