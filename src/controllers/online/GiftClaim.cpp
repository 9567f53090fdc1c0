/*
 * Keeps one random id for each gift in local storage, so that a repeated request carries the same
 * id as the first. Open makes sure of the id and hands it out for sending, and Close takes it away
 * once the gift is settled.
 */
#include "controllers/online/GiftClaim.h"

#include "controllers/profile/BaseProfileMetaController.h"
#include "platform/crypto/Guid.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

GiftClaim GiftClaim::OfMail(YelkoLocalStorage& storage, const std::string& mailId) {
  return {storage, "mail " + mailId};
}

GiftClaim GiftClaim::OfCode(YelkoLocalStorage& storage, std::string_view code) {
  // Both " abc" and "ABC" become "code ABC", so a code has one claim however it is typed.
  return {storage, "code " + ToUpper(Trim(code))};
}

bool GiftClaim::IsRefusal(const ServiceResponse& response) {
  return response.StatusCode == HttpStatusCode::NotFound || response.StatusCode == HttpStatusCode::Conflict;
}

bool GiftClaim::IsOpen() const { return _storage.OpenClaimIds.ContainsKey(_gift); }

std::string GiftClaim::Id() const { return _storage.OpenClaimIds.ValueOr(_gift); }

Task<std::string> GiftClaim::Open(BaseProfileMetaController& profiles) {
  co_await profiles.SaveProfileOnlineAsync(false);
  // An id that is already there is kept, and needs no further save.
  if (_storage.OpenClaimIds.TryAdd(_gift, Guid::NewRandom().ToString())) {
    const Future<bool> saving = _storage.Save();
    const bool isOnDisk = co_await saving;
    if (!isOnDisk) Close();
  }
  co_return Id();
}

void GiftClaim::Close() { _storage.OpenClaimIds.Remove(_gift); }

}  // namespace Tevo::Vaskor
