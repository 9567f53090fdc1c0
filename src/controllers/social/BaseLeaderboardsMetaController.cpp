/*
 * Puts together the rows of the leaderboard from the cached friends or, without any, from the
 * catalogue's rivals, and adds the player. Nothing is fetched here, and the rows of the player and
 * the rivals are new objects on each call.
 */
#include "controllers/social/BaseLeaderboardsMetaController.h"

#include <algorithm>

#include "account/social/SocialManager.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/social/BaseFriendsMetaController.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {

BaseLeaderboardsMetaController::Rows BaseLeaderboardsMetaController::GetLeaderboards(bool sorted) const {
  Rows rows(FriendsMetaController.Friends.begin(), FriendsMetaController.Friends.end());
  if (rows.empty()) rows = GetDefaultLeaderboardEntries();
  rows.push_back(GetMe());
  // The player was added last and the sort is stable, so at equal scores, say 5000 each, the
  // friend stays ahead.
  if (sorted) std::ranges::stable_sort(rows, std::greater(), &LeaderboardMetaPlayer::Highscore);
  return rows;
}

std::shared_ptr<FriendMetaPlayer> BaseLeaderboardsMetaController::GetMe() const {
  auto me = std::make_shared<FriendMetaPlayer>();
  me->socialIds = SocialManager::Instance().PackSocialIds();
  me->Highscore = CurrentProfile().Highscore;
  me->IsMe = true;
  return me;
}

BaseLeaderboardsMetaController::Rows BaseLeaderboardsMetaController::GetDefaultLeaderboardEntries() const {
  // Whoever runs as one of them leaves that one's place to the runner he began with.
  const BaseCharactersMetaController& characters = Manager.CharactersController();
  const std::string self = characters.SelectedCharacter().Character.value_or("");
  const auto& starters = characters.CharacterDataCollection().DefaultCharacters.StartingCharacterIDs;
  Rows rows;
  for (const Meta::Data::LeaderboardEntryData& entry : LeaderboardsData().DefaultLeaderboards) {
    const auto rival = std::make_shared<DefaultLeaderboardMetaPlayer>();
    // The score stays with the place, whoever takes it. Without any starters the entry keeps its
    // own name.
    rival->Name = EqualsIgnoringCase(entry.Name, self) && !starters.empty() ? starters.front() : entry.Name;
    rival->Highscore = entry.Score;
    rows.push_back(rival);
  }
  return rows;
}

}  // namespace Tevo::Vaskor
