/*
 * Hands out two random secrets, each from its own file. A file is written only when it does not
 * exist yet and is then read back, so that later calls give the same text.
 */
#include "backend/Secrets.h"

#include "platform/crypto/Cipher.h"
#include "platform/crypto/Encoding.h"
#include "platform/storage/Files.h"

namespace Backend {

using namespace Platform;

namespace {

std::string ReadOrKeep(const std::string& file, const std::string& newSecret) {
  if (!Files::Exists(file)) Files::Write(file, newSecret, {.Privacy = FilePrivacy::OwnerOnly, .CreateFolders = true});
  return Files::ReadText(file);
}

}  // namespace

std::string ClientSecretIn(const std::string& folder) {
  return ReadOrKeep(folder + "/client-secret", ToHex(RandomBytes(10)));
}

std::string ObjectEncryptionKeyIn(const std::string& folder) {
  // The 16 bytes of the IV become 24 characters and the 32 of the key 44; with the comma that is
  // 69, which the second Base64 turns into 92.
  const std::string ivAndKey = ToBase64(RandomBytes(Aes256::BlockSize)) + ',' + ToBase64(RandomBytes(Aes256::KeySize));
  return ReadOrKeep(folder + "/object-encryption-key", ToBase64(ivAndKey));
}

}  // namespace Backend
