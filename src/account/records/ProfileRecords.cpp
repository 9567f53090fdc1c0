/*
 * Maps the messages that store and fetch a profile to their serialized field names. The profile
 * itself is one string field, so its inner structure is not described here.
 */
#include "account/records/ProfileRecords.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void StoreProfileRequest::Describe(TypeBuilder<StoreProfileRequest>& type) {
  type.Field("profile", &StoreProfileRequest::profile);
}

void SafeStoreProfileRequest::Describe(TypeBuilder<SafeStoreProfileRequest>& type) {
  // Both hashes are optional, so an absent one stays distinct from an empty text.
  type.Field("unacknowledged", &SafeStoreProfileRequest::unacknowledged);
  type.Field("previous", &SafeStoreProfileRequest::previous);
  type.Field("profile", &SafeStoreProfileRequest::profile);
}

void GetProfileResponse::Describe(TypeBuilder<GetProfileResponse>& type) {
  type.Base<MetaResponse>();
  type.Field("updated", &GetProfileResponse::updated);
  type.Field("hash", &GetProfileResponse::hash);
  type.Field("profile", &GetProfileResponse::profile);
}

}  // namespace Tevo::Vaskor
