#pragma once

#include <concepts>

#include "account/client/ServiceHelper.h"
#include "migration/PelmoSettings.h"
#include "migration/backend/PelmoRecords.h"

namespace Tevo::Vaskor {

/// The client of the older edition's backend. A service without a fit address fails like one that cannot be reached.
class PelmoServiceHelper : public ServiceHelper {
 public:
  static PelmoServiceHelper& Instance();
  PelmoServiceHelper();

  template <std::derived_from<PelmoAuthRequest> Request>
  Task<PelmoAuthResponse> Authenticate(const Request& request) {
    return Post<PelmoAuthResponse>(AddressOf(_settings.AuthenticationUrl, "/api/v3/user/login"), request);
  }
  /// Every later request carries it. Throws ArgumentError for a text that cannot stand in a header.
  void SetAuthenticationToken(const std::string& authCode);
  Task<PelmoCloudSaveResponse> GetCloudSave();

 private:
  static std::string AddressOf(const std::string& service, const char* path);

  PelmoSettings _settings = PelmoSettings::Read();
};

}  // namespace Tevo::Vaskor
