#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "net/records/NullLogger.h"

namespace Tevo::Components::Quarn {

/// Any thread may call.
class IEncrypter {
 public:
  virtual ~IEncrypter() = default;
  virtual std::string Encrypt(std::string_view plain) const = 0;
  /// `nullopt` when it cannot be decrypted.
  virtual std::optional<std::string> Decrypt(std::string_view cipher) const = 0;
};

class NullEncrypter final : public IEncrypter {
 public:
  std::string Encrypt(std::string_view plain) const override { return std::string(plain); }
  std::optional<std::string> Decrypt(std::string_view cipher) const override { return std::string(cipher); }
};

/// AES-256 in CBC mode, with one initialisation vector for all texts. The cipher text is Base64.
class AES256Encrypter final : public IEncrypter {
 public:
  struct EncryptionKey {
    static constexpr std::string_view StandardSalt = "\x5C\x1E\x93\x47\xB2\x0D\x6A\xF1\x38\xC4";
    static constexpr int StandardIterations = 10'000;

    static EncryptionKey Generate();
    static EncryptionKey Create(std::string_view phrase, std::string_view salt = StandardSalt,
                                int iterations = StandardIterations);
    /// The Base64 of: the Base64 of `IV`, a comma, and the Base64 of `Key`.
    static std::string Encode(const EncryptionKey& key);
    static std::optional<EncryptionKey> Decode(std::string_view text);

    bool operator==(const EncryptionKey&) const = default;

    std::string IV;   ///< 16 bytes.
    std::string Key;  ///< 32 bytes.
  };

  explicit AES256Encrypter(EncryptionKey key, IWriteLog* logger = nullptr)
      : _key(std::move(key)), _logger(NullLogger::Unless(logger)) {}

  std::string Encrypt(std::string_view plain) const override;
  /// A failure is logged and reported.
  std::optional<std::string> Decrypt(std::string_view cipher) const override;

 private:
  const EncryptionKey _key;
  IWriteLog& _logger;
};

}  // namespace Tevo::Components::Quarn
