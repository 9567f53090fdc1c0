/*
 * Talks to the two services of the old backend through one shared client. Sign-in comes first,
 * then its token is set as a header, then the cloud save can be fetched.
 */
#include "migration/backend/PelmoServiceHelper.h"

#include <algorithm>

#include "account/client/IsFitForTokens.h"
#include "platform/loop/Module.h"

namespace Tevo::Vaskor {

namespace {

struct PelmoServiceHolder : Module {
  // Owned by the module, so the reference that Instance gives is valid only as long as the module
  // is.
  std::shared_ptr<PelmoServiceHelper> Client = std::make_shared<PelmoServiceHelper>();
};

}  // namespace

PelmoServiceHelper& PelmoServiceHelper::Instance() { return *ModuleOf<PelmoServiceHolder>().Client; }

PelmoServiceHelper::PelmoServiceHelper() : ServiceHelper(nullptr) {
  ReplaceHeader("Pelmo-App-Identifier", "vaskor_dantrel");
}

void PelmoServiceHelper::SetAuthenticationToken(const std::string& authCode) {
  // A control character could end the header early, and a quote would close the quoted token.
  if (std::ranges::any_of(authCode, [](unsigned char letter) { return letter < ' ' || letter == '"'; }))
    throw ArgumentError("The old backend's token cannot stand in a header.");
  ReplaceHeader("Authorization", "PelmoAuth AccessToken=\"" + authCode + '"');
}

Task<PelmoCloudSaveResponse> PelmoServiceHelper::GetCloudSave() {
  return Get<PelmoCloudSaveResponse>(AddressOf(_settings.CloudSaveUrl, "/api/v2/cloudsave"));
}

std::string PelmoServiceHelper::AddressOf(const std::string& service, const char* path) {
  // An unfit address becomes an empty one, so neither the path nor the token goes to that host.
  return IsFitForTokens(service) ? service + path : "";
}

}  // namespace Tevo::Vaskor
