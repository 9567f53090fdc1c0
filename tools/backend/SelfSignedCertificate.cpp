/*
 * Makes an elliptic-curve key and a certificate signed with that same key, so that HTTPS works on
 * this machine without an outside authority. The constructor does it all or throws; ToPem then
 * gives the certificate as text, without the private key.
 */
#include "SelfSignedCertificate.h"

#include <openssl/pem.h>
#include <openssl/x509v3.h>

#include "platform/base/Errors.h"

namespace Backend {

SelfSignedCertificate::SelfSignedCertificate()
    : Key(EVP_PKEY_Q_keygen(nullptr, nullptr, "EC", "P-256"), EVP_PKEY_free), Certificate(X509_new(), X509_free) {
  constexpr long day = 24 * 60 * 60;
  X509* made = Certificate.get();
  const auto* title = reinterpret_cast<const unsigned char*>("Local backend");
  const std::shared_ptr<X509_EXTENSION> address(
      X509V3_EXT_conf_nid(nullptr, nullptr, NID_subject_alt_name, "IP:127.0.0.1"), X509_EXTENSION_free);
  // The order matters: the issuer is copied from the finished subject, and the signature comes
  // last because it covers all the rest. The first step that fails ends the chain, so that no
  // later step works on a null pointer.
  const bool isMade = Key && made && address && X509_set_version(made, X509_VERSION_3) &&
                      ASN1_INTEGER_set(X509_get_serialNumber(made), 1) &&
                      X509_gmtime_adj(X509_getm_notBefore(made), -day) &&
                      X509_gmtime_adj(X509_getm_notAfter(made), 30 * day) && X509_set_pubkey(made, Key.get()) &&
                      X509_NAME_add_entry_by_txt(X509_get_subject_name(made), "CN", MBSTRING_ASC, title, -1, -1, 0) &&
                      X509_set_issuer_name(made, X509_get_subject_name(made)) &&
                      X509_add_ext(made, address.get(), -1) && X509_sign(made, Key.get(), EVP_sha256());
  if (!isMade) throw Platform::IoError("The backend's certificate could not be made.");
}

std::string SelfSignedCertificate::ToPem() const {
  const std::shared_ptr<BIO> text(BIO_new(BIO_s_mem()), BIO_free);
  PEM_write_bio_X509(text.get(), Certificate.get());
  char* start = nullptr;
  // The buffer belongs to the BIO, so it is copied before that is freed.
  const long size = BIO_get_mem_data(text.get(), &start);
  return std::string(start, size);
}

}  // namespace Backend
