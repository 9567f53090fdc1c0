/*
 * Maps the promo code request and its answer to their serialized field names.
 */
#include "account/records/PromoCodeRecords.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void PromoCodeRedeemRequest::Describe(TypeBuilder<PromoCodeRedeemRequest>& type) {
  type.Field("code", &PromoCodeRedeemRequest::Code);
  type.Field("claimId", &PromoCodeRedeemRequest::ClaimId);
}

void PromoCodeRedeemResponse::Describe(TypeBuilder<PromoCodeRedeemResponse>& type) {
  // The only body field described; the common backend fields are not part of this answer.
  type.Field("attachments", &PromoCodeRedeemResponse::Attachments);
}

}  // namespace Tevo::Vaskor
