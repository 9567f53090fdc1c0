#include "controllers/online/GiftClaim.h"

#include "platform/crypto/Guid.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

GiftClaim GiftClaim::OfMail(YelkoLocalStorage& storage, const std::string& mailId) {
  return {storage, "mail " + mailId};
}

GiftClaim GiftClaim::OfCode(YelkoLocalStorage& storage, std::string_view code) {
  return {storage, "code " + ToUpper(Trim(code))};
}

bool GiftClaim::IsRefusal(const ServiceResponse& response) {
  return response.StatusCode == HttpStatusCode::NotFound || response.StatusCode == HttpStatusCode::Conflict;
}

bool GiftClaim::IsOpen() const { return _storage.OpenClaimIds.ContainsKey(_gift); }

std::string GiftClaim::Open() {
  if (_storage.OpenClaimIds.TryAdd(_gift, Guid::NewRandom().ToString())) _storage.Save();
  return _storage.OpenClaimIds.At(_gift);
}

void GiftClaim::Close() { _storage.OpenClaimIds.Remove(_gift); }

}  // namespace Tevo::Vaskor
