/*
 * Maps the friend and social id messages to their serialized field names; the answers also take in
 * the common backend fields through their base.
 */
#include "account/records/FriendsRecords.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void SocialProviderRequest::Describe(TypeBuilder<SocialProviderRequest>& type) {
  type.Field("provider", &SocialProviderRequest::provider);
}

void SocialIDRequest::Describe(TypeBuilder<SocialIDRequest>& type) {
  // Brings in "provider", which would otherwise be missing from the request.
  type.Base<SocialProviderRequest>();
  type.Field("id", &SocialIDRequest::id);
}

void BefriendPlayersRequest::Describe(TypeBuilder<BefriendPlayersRequest>& type) {
  type.Field("ids", &BefriendPlayersRequest::ids);
  // Listed here because this request does not derive from SocialProviderRequest.
  type.Field("provider", &BefriendPlayersRequest::provider);
}

void GetFriendsResponse::Describe(TypeBuilder<GetFriendsResponse>& type) {
  type.Base<MetaResponse>();
  type.Field("friends", &GetFriendsResponse::friends);
  type.Field("total", &GetFriendsResponse::total);
}

void WhoAmIResponse::Describe(TypeBuilder<WhoAmIResponse>& type) {
  type.Base<MetaResponse>();
  type.Field("uid", &WhoAmIResponse::uid);
  type.Field("socialIds", &WhoAmIResponse::socialIds);
}

}  // namespace Tevo::Vaskor
