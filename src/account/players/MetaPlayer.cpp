/*
 * Holds what all rows share: the choice of name, the picture and the lookup of social ids. GetName
 * answers for the local player itself and leaves others to the subclass's FetchName, while
 * pictures are asked for with the indexed ids.
 */
#include "account/players/MetaPlayer.h"

#include "account/social/SocialManager.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

void MetaPlayer::Describe(TypeBuilder<MetaPlayer>& type) {
  type.Field("uid", &MetaPlayer::uid);
  type.Field("socialIds", &MetaPlayer::socialIds);
}

void MetaPlayer::GetName(Action<std::string> onNameFetched) {
  if (IsMe)
    onNameFetched(Components::Localization::Localization::Instance().GetString(MeKey));
  else
    FetchName(std::move(onNameFetched));
}

void MetaPlayer::GetProfileImage(ProfileImageSize size, Action<Handle<Texture>> onProfileImageFetched) {
  SocialIDMap ids = MappedSocialIDs();
  if (IsMe) ids.TryAdd(SocialProviderID::Facebook, "me");  // Facebook's name for the signed-in player.
  SocialManager::Instance().GetProfileImage(ids, size, std::move(onProfileImageFetched));
}

const SocialIDMap& MetaPlayer::MappedSocialIDs() {
  if (!_mappedSocialIDs) RefreshSocialIDMapping();
  return *_mappedSocialIDs;
}

void MetaPlayer::RefreshSocialIDMapping() {
  // Starting from an empty map drops ids that have left `socialIds`. If a provider is listed
  // twice, the later entry wins.
  SocialIDMap& ids = _mappedSocialIDs.emplace();
  for (const MetaPlayerSocialID& entry : socialIds) ids[entry.provider] = entry.id;
}

void MetaPlayer::RemoveSocialProvider(SocialProviderID provider) {
  if (std::erase_if(socialIds, [&](const MetaPlayerSocialID& entry) { return entry.provider == provider; }) > 0)
    RefreshSocialIDMapping();
}

std::string MetaPlayer::AsPlainText(std::string_view name) {
  // The look-alike marks keep the name readable: "<b>Ann" becomes "‹b›Ann".
  std::string plain = Replace(Replace(name, "<", "‹"), ">", "›");
  // As signed chars, the bytes of UTF-8 letters beyond ASCII would be negative, count as less than
  // a space and be erased.
  std::erase_if(plain, [](unsigned char letter) { return letter < ' '; });
  return plain;
}

}  // namespace Tevo::Vaskor
