/*
 * Turns content or hexadecimal text into a 16-byte hash, in both cases through FromBytes.
 */
#include "platform/content/bundles/Hash128.h"

#include "platform/crypto/Digest.h"
#include "platform/crypto/Encoding.h"

namespace Platform {
namespace {

Hash128 FromBytes(std::string_view bytes) {
  Hash128 hash;
  // Copies at most 16 bytes, so of the 32 that SHA-256 gives only the first half is kept.
  bytes.copy(hash.Bytes.data(), hash.Bytes.size());
  return hash;
}

}  // namespace

Hash128 Hash128::Of(std::string_view content) { return FromBytes(Digest::Sha256(content)); }

Hash128 Hash128::Parse(std::string_view text) {
  const bool wellFormed = text.size() == 32 && text.find_first_not_of("0123456789abcdefABCDEF") == text.npos;
  return wellFormed ? FromBytes(FromHex(text)) : Hash128();
}

std::string Hash128::ToString() const { return ToHex({Bytes.data(), Bytes.size()}); }

}  // namespace Platform
