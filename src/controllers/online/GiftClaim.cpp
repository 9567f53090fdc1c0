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

Task<std::string> GiftClaim::Open() {
  const std::string id = _storage.OpenClaimIds.ValueOr(_gift, Guid::NewRandom().ToString());
  if (_storage.OpenClaimIds.TryAdd(_gift, id)) {
    const Future<bool> saving = _storage.Save();
    const bool isOnDisk = co_await saving;
    if (!isOnDisk) Close();
  }
  co_return _storage.OpenClaimIds.ValueOr(_gift);
}

void GiftClaim::Close() { _storage.OpenClaimIds.Remove(_gift); }

}  // namespace Tevo::Vaskor
