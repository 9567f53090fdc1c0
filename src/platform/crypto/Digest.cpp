/*
 * Computes MD5, SHA-1 and SHA-256 through one OpenSSL helper, as raw bytes or hexadecimal text,
 * and a separate quick hash.
 */
#include "platform/crypto/Digest.h"

#include <openssl/evp.h>

#include "platform/base/Fnv.h"
#include "platform/crypto/Cipher.h"
#include "platform/crypto/Encoding.h"

namespace Platform::Digest {
namespace {

std::string Compute(const EVP_MD* algorithm, std::string_view bytes) {
  // Has room for the longest digest; `length` tells how much was filled, such as 16 bytes for MD5
  // and 32 for SHA-256.
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned length = 0;
  if (!EVP_Digest(bytes.data(), bytes.size(), digest, &length, algorithm, nullptr))
    throw CryptoError("The digest could not be computed.");
  return std::string(digest, digest + length);
}

}  // namespace

std::string Md5(std::string_view bytes) { return Compute(EVP_md5(), bytes); }
std::string Sha1(std::string_view bytes) { return Compute(EVP_sha1(), bytes); }
std::string Sha256(std::string_view bytes) { return Compute(EVP_sha256(), bytes); }

std::string Md5Hex(std::string_view bytes) { return ToHex(Md5(bytes)); }
std::string Sha1Hex(std::string_view bytes) { return ToHex(Sha1(bytes)); }
std::string Sha256Hex(std::string_view bytes) { return ToHex(Sha256(bytes)); }

// Clearing the top bit keeps the result from turning negative: 0x80000005 becomes 5.
std::int32_t StableHash(std::string_view text) { return static_cast<std::int32_t>(Fnv(text) & 0x7FFFFFFF); }

}  // namespace Platform::Digest
