/*
 * Describes players as the social services know them: a friend's profile, an id tied to its
 * service, and the pictures kept for a player.
 */
#pragma once

#include <string>

#include "account/fwd.h"
#include "meta/SocialProviderID.h"
#include "platform/base/Dictionary.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/fwd.h"

namespace Tevo::Vaskor {

/// A friend, as a social service reports one.
struct SocialProfile {
  std::string UserID;
  std::string Name;
};

/// A player's user id at one service.
struct MetaPlayerSocialID {
  // Provider and id must both match, since the same id at two services need not mean the same
  // player.
  bool operator==(const MetaPlayerSocialID&) const = default;
  static void Describe(TypeBuilder<MetaPlayerSocialID>& type);

  SocialProviderID provider = SocialProviderID::None;
  std::string id;
};

using SocialIDMap = Dictionary<SocialProviderID, std::string>;

enum class ProfileImageSize { Small = 0, Big = 1 };

// Each size has its own slot, so filling one leaves the other as it was.
struct CachedProfileImage {
  Handle<Texture> GetProfileImage(ProfileImageSize size) const;
  void SetProfileImage(ProfileImageSize size, Handle<Texture> image);

  Handle<Texture> BigProfileImage;
  Handle<Texture> SmallProfileImage;
};

}  // namespace Tevo::Vaskor
