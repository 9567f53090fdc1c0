#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "account/social/SocialProfile.h"
#include "platform/events/Action.h"

namespace Tevo::Vaskor {

/// A row of a friend list, leaderboard or tournament: another player, or the local one. Names and pictures come from
/// the social services, so they arrive through callbacks, at once or later. Hold it in a `std::shared_ptr`.
class MetaPlayer : public std::enable_shared_from_this<MetaPlayer> {
 public:
  static constexpr std::string_view MeKey = "ui.common.me";

  virtual ~MetaPlayer() = default;
  static void Describe(TypeBuilder<MetaPlayer>& type);

  /// The word for "me" in the local player's row, else what FetchName gives.
  void GetName(Action<std::string> onNameFetched);
  virtual void FetchName(Action<std::string> onNameFetched) = 0;
  /// Null when no connected service has a picture.
  virtual void GetProfileImage(ProfileImageSize size, Action<Handle<Texture>> onProfileImageFetched);

  /// An index of `socialIds`, made when first needed. Whoever changes them afterwards refreshes it.
  const SocialIDMap& MappedSocialIDs();
  void RefreshSocialIDMapping();
  void RemoveSocialProvider(SocialProviderID provider);

  /// The user id at the backend.
  std::string uid;
  std::vector<MetaPlayerSocialID> socialIds;
  bool IsMe = false;

 protected:
  /// Players choose their names, and labels read tags: this takes out all that a label would act on.
  static std::string AsPlainText(std::string_view name);

 private:
  std::optional<SocialIDMap> _mappedSocialIDs;
};

class LeaderboardMetaPlayer : public MetaPlayer {
 public:
  std::int64_t Highscore = 0;
};

}  // namespace Tevo::Vaskor
