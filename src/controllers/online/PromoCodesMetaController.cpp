#include "controllers/online/PromoCodesMetaController.h"

#include "account/client/MetaServiceHelper.h"
#include "controllers/online/GiftClaim.h"
#include "controllers/profile/BaseProfileMetaController.h"

namespace Tevo::Vaskor {

Task<> PromoCodesMetaController::Redeem(std::string code) {
  const auto hub = Manager.shared_from_this();
  const Turns::Turn turn = co_await _turns.Wait();  // Or two requests with one claim would both be paid.
  GiftClaim claim = GiftClaim::OfCode(LocalStorage, code);
  const std::string claimId = co_await claim.Open(ProfileController());
  if (claimId.empty()) co_return CodeDeclined.Raise(HttpStatusCode::BadRequest);
  const PromoCodeRedeemRequest request{code, claimId};
  const PromoCodeRedeemResponse response = co_await MetaServiceHelper::Instance().RedeemPromoCode(request);
  // With its screen gone, nobody grants the rewards. The same code brings them later.
  const bool isGranted = response.IsSuccess && response.Attachments && CodeAccepted.ListenerCount() > 0;
  if (isGranted || GiftClaim::IsRefusal(response)) claim.Close();
  if (!response.IsSuccess) co_return CodeDeclined.Raise(response.StatusCode);
  if (!response.Attachments) co_return CodeDeclined.Raise(HttpStatusCode::BadRequest);
  CodeAccepted.Raise(*response.Attachments);
  CodeRedeemed.Raise(code);
}

}  // namespace Tevo::Vaskor
