/*
 * Names the serialized fields of a social id, and picks the picture slot that belongs to a size.
 */
#include "account/social/SocialProfile.h"

#include "platform/rendering/Texture.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void MetaPlayerSocialID::Describe(TypeBuilder<MetaPlayerSocialID>& type) {
  type.Field("provider", &MetaPlayerSocialID::provider);
  type.Field("id", &MetaPlayerSocialID::id);
}

Handle<Texture> CachedProfileImage::GetProfileImage(ProfileImageSize size) const {
  return size == ProfileImageSize::Big ? BigProfileImage : SmallProfileImage;
}

// The conditional yields the member itself and not a copy, so the assignment changes the stored
// handle.
void CachedProfileImage::SetProfileImage(ProfileImageSize size, Handle<Texture> image) {
  (size == ProfileImageSize::Big ? BigProfileImage : SmallProfileImage) = image;
}

}  // namespace Tevo::Vaskor
