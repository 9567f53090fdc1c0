#pragma once

#include <openssl/types.h>

#include <memory>
#include <string>

namespace Backend {

/// A new key, and a certificate for it that names 127.0.0.1 and lasts a month.
struct SelfSignedCertificate {
  /// Throws IoError when it cannot be made.
  SelfSignedCertificate();
  std::string ToPem() const;

  std::shared_ptr<EVP_PKEY> Key;
  std::shared_ptr<X509> Certificate;
};

}  // namespace Backend
