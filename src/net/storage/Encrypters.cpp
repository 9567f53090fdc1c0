#include "net/storage/Encrypters.h"

#include "net/records/ReportFailure.h"
#include "platform/crypto/Cipher.h"
#include "platform/crypto/Encoding.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Quarn {

AES256Encrypter::EncryptionKey AES256Encrypter::EncryptionKey::Generate() {
  return {RandomBytes(Aes256::BlockSize), RandomBytes(Aes256::KeySize)};
}

AES256Encrypter::EncryptionKey AES256Encrypter::EncryptionKey::Create(std::string_view phrase, std::string_view salt,
                                                                      int iterations) {
  const std::string bytes = DeriveKey(phrase, salt, iterations, Aes256::BlockSize + Aes256::KeySize);
  return {bytes.substr(0, Aes256::BlockSize), bytes.substr(Aes256::BlockSize)};
}

std::string AES256Encrypter::EncryptionKey::Encode(const EncryptionKey& key) {
  return ToBase64(ToBase64(key.IV) + ',' + ToBase64(key.Key));
}

std::optional<AES256Encrypter::EncryptionKey> AES256Encrypter::EncryptionKey::Decode(std::string_view text) {
  try {
    const std::vector<std::string> parts = Split(FromBase64(text), ',');
    if (parts.size() != 2) return std::nullopt;
    const EncryptionKey key{FromBase64(parts[0]), FromBase64(parts[1])};
    if (key.IV.size() != Aes256::BlockSize || key.Key.size() != Aes256::KeySize) return std::nullopt;
    return key;
  } catch (const FormatError&) {
    return std::nullopt;
  }
}

std::string AES256Encrypter::Encrypt(std::string_view plain) const {
  return ToBase64(Aes256::Encrypt(plain, _key.Key, _key.IV));
}

std::optional<std::string> AES256Encrypter::Decrypt(std::string_view cipher) const {
  try {
    return Aes256::Decrypt(FromBase64(cipher), _key.Key, _key.IV);
  } catch (const FormatError&) {
    ReportFailure(_logger, std::current_exception());
  } catch (const CryptoError&) {
    ReportFailure(_logger, std::current_exception());
  }
  return std::nullopt;
}

}  // namespace Tevo::Components::Quarn
