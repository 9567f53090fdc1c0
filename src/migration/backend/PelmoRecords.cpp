/*
 * Ties the keys of the old backend's messages to the members of the records that hold them. A
 * sign-in request wraps its credentials in an inner record under the provider's name, while an
 * answer holds a result and an error side by side. The quoted keys are the backend's vocabulary,
 * so a member may be renamed freely but its key may not.
 */
#include "migration/backend/PelmoRecords.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void PelmoGoogleAuthRequestContent::Describe(TypeBuilder<PelmoGoogleAuthRequestContent>& type) {
  // The keys repeat the members' spelling, lower-case first letter included.
  type.Field("googleId", &PelmoGoogleAuthRequestContent::googleId);
  type.Field("serverAuthCode", &PelmoGoogleAuthRequestContent::serverAuthCode);
}

void PelmoGoogleAuthRequest::Describe(TypeBuilder<PelmoGoogleAuthRequest>& type) {
  // Gives a nested message: googleId and serverAuthCode lie inside "Google", not beside it. The
  // base record is empty, so there is nothing of it to describe.
  type.Field("Google", &PelmoGoogleAuthRequest::Google);
}

void PelmoGameCenterAuthRequestContent::Describe(TypeBuilder<PelmoGameCenterAuthRequestContent>& type) {
  type.Field("playerId", &PelmoGameCenterAuthRequestContent::playerId);
  type.Field("publicKeyUrl", &PelmoGameCenterAuthRequestContent::publicKeyUrl);
  type.Field("salt", &PelmoGameCenterAuthRequestContent::salt);
  type.Field("signature", &PelmoGameCenterAuthRequestContent::signature);
  type.Field("timestamp", &PelmoGameCenterAuthRequestContent::timestamp);
}

void PelmoGameCenterAuthRequest::Describe(TypeBuilder<PelmoGameCenterAuthRequest>& type) {
  // The same nesting as for Google, with "GameCenter" as the outer key.
  type.Field("GameCenter", &PelmoGameCenterAuthRequest::GameCenter);
}

void PelmoError::Describe(TypeBuilder<PelmoError>& type) {
  type.Field("category", &PelmoError::category);
  type.Field("message", &PelmoError::message);
  type.Field("exception", &PelmoError::exception);
  type.Field("code", &PelmoError::code);
}

void PelmoAccessTokenResult::Describe(TypeBuilder<PelmoAccessTokenResult>& type) {
  type.Field("accessToken", &PelmoAccessTokenResult::accessToken);
  type.Field("pelmoId", &PelmoAccessTokenResult::pelmoId);
  type.Field("pelmoTag", &PelmoAccessTokenResult::pelmoTag);
  // The one member here that is no text: it is read as a DateTime.
  type.Field("expires", &PelmoAccessTokenResult::expires);
}

void PelmoAuthResponse::Describe(TypeBuilder<PelmoAuthResponse>& type) {
  // Both are optional members, so an answer that carries just one of the two leaves the other
  // without a value.
  type.Field("result", &PelmoAuthResponse::result);
  type.Field("error", &PelmoAuthResponse::error);
}

void PelmoCloudSaveItem::Describe(TypeBuilder<PelmoCloudSaveItem>& type) {
  type.Field("data", &PelmoCloudSaveItem::data);
}

void PelmoCloudSaveResult::Describe(TypeBuilder<PelmoCloudSaveResult>& type) {
  type.Field("status", &PelmoCloudSaveResult::status);
  // Each entry is described by PelmoCloudSaveItem, so the packed save is found at result, items,
  // data.
  type.Field("items", &PelmoCloudSaveResult::items);
}

void PelmoCloudSaveResponse::Describe(TypeBuilder<PelmoCloudSaveResponse>& type) {
  type.Field("result", &PelmoCloudSaveResponse::result);
  type.Field("error", &PelmoCloudSaveResponse::error);
}

}  // namespace Tevo::Vaskor
