/*
 * Computes SHA-1 digests and turns them into text, logging each result on the way. The digest
 * travels as raw bytes in a string, and both text forms are made from those bytes, not from each
 * other.
 */
#include "assets/bundles/utilities/Sha1Helper.h"

#include "assets/bundles/AbsLog.h"
#include "platform/crypto/Digest.h"
#include "platform/crypto/Encoding.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor::Sha1Helper {
namespace {

std::string Logged(std::string text) {
  Abs::Log.LogFormat(Abs::LogLevels::Other, "The SHA1 as text is {0}.", text);
  return text;
}

}  // namespace

std::string ComputeSha1(std::string_view bytes) {
  const std::string digest = Digest::Sha1(bytes);
  Abs::Log.LogFormat(Abs::LogLevels::Other, "The SHA1 generated is {0}.", ToHex(digest));
  return digest;
}

std::string Sha1BitConverterToString(std::string_view digest, bool keepByteSeparation) {
  // The bytes 0x0A 0xFF give "0a-ff" with separation and "0aff" without.
  return Logged(Join(keepByteSeparation ? "-" : "", digest, [](char byte) { return ToHex({&byte, 1}); }));
}

std::string Sha1ToBase64String(std::string_view digest) { return Logged(ToBase64(digest)); }

}  // namespace Tevo::Vaskor::Sha1Helper
