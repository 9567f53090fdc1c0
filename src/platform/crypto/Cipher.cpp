/*
 * Wraps OpenSSL for AES, key derivation and random bytes. Encrypt and Decrypt share Transform and
 * differ only in the direction they hand to it. Lengths pass through LengthOf, which throws
 * ArgumentError, and the results of the OpenSSL calls that do the work pass through Require, which
 * throws CryptoError.
 */
#include "platform/crypto/Cipher.h"

#include <openssl/err.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include <limits>
#include <memory>

namespace Platform {
namespace {

// The values are those that EVP_CipherInit_ex expects as its last argument.
enum class Direction { Decrypt = 0, Encrypt = 1 };

const unsigned char* In(std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); }
unsigned char* Out(std::string& bytes) { return reinterpret_cast<unsigned char*>(bytes.data()); }

int LengthOf(std::string_view bytes) {
  // OpenSSL takes these lengths as int. One block is kept free below the largest int, so that the
  // padded length fits too.
  if (bytes.size() > std::numeric_limits<int>::max() - Aes256::BlockSize) throw ArgumentError("The data is too long.");
  return static_cast<int>(bytes.size());
}

void Require(int succeeded, const char* message) {
  // Compares with 1 because RAND_bytes can also fail with -1, which a plain test for nonzero would
  // accept.
  if (succeeded == 1) return;
  ERR_clear_error();  // The library's error queue is shared with the network code of this thread.
  throw CryptoError(message);
}

std::string Transform(Direction direction, std::string_view input, std::string_view key, std::string_view vector) {
  if (key.size() != Aes256::KeySize) throw ArgumentError("The key must have 32 bytes.");
  if (vector.size() != Aes256::BlockSize) throw ArgumentError("The initialisation vector must have 16 bytes.");

  const std::unique_ptr<EVP_CIPHER_CTX, void (*)(EVP_CIPHER_CTX*)> cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
  if (!cipher) throw std::bad_alloc();
  Require(EVP_CipherInit_ex(cipher.get(), EVP_aes_256_cbc(), nullptr, In(key), In(vector), static_cast<int>(direction)),
          "The cipher could not be set up.");

  // Padding adds 1 to 16 bytes, and the extra block makes room for it. 20 bytes become 32, of
  // which the update writes 16 and the final call the other 16; 16 bytes also become 32. The
  // resize below cuts off what was not used.
  std::string output(input.size() + Aes256::BlockSize, '\0');
  int bodyLength = 0;
  int tailLength = 0;
  Require(EVP_CipherUpdate(cipher.get(), Out(output), &bodyLength, In(input), LengthOf(input)), "The cipher failed.");
  Require(EVP_CipherFinal_ex(cipher.get(), Out(output) + bodyLength, &tailLength),
          "The data is cut or was encrypted with another key.");
  output.resize(bodyLength + tailLength);
  return output;
}

}  // namespace

std::string Aes256::Encrypt(std::string_view plain, std::string_view key, std::string_view initializationVector) {
  return Transform(Direction::Encrypt, plain, key, initializationVector);
}

std::string Aes256::Decrypt(std::string_view cipher, std::string_view key, std::string_view initializationVector) {
  return Transform(Direction::Decrypt, cipher, key, initializationVector);
}

std::string DeriveKey(std::string_view phrase, std::string_view salt, int iterations, std::size_t length) {
  if (iterations < 1) throw OutOfRangeError("At least one iteration is needed.");
  std::string key(length, '\0');
  Require(PKCS5_PBKDF2_HMAC_SHA1(phrase.data(), LengthOf(phrase), In(salt), LengthOf(salt), iterations, LengthOf(key),
                                 Out(key)),
          "The key could not be derived.");
  return key;
}

std::string RandomBytes(std::size_t count) {
  std::string bytes(count, '\0');
  Require(RAND_bytes(Out(bytes), LengthOf(bytes)), "The system has no random bytes to give.");
  return bytes;
}

}  // namespace Platform
