/*
 * Builds the strings that name places in the menus, so that whoever adds a marker and whoever
 * looks for it use the same text. Longer paths grow out of shorter ones, which lets a search by
 * path beginning find what lies below a node.
 */
#pragma once

#include <string>

#include "meta/CompoundIds.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor::BreadcrumbNotificationsHelper {

// The dotted menu paths at which markers stand.

inline std::string BuildNotificationPath(std::initializer_list<std::string_view> segments) {
  return Join(".", segments);
}
/// What is left of a path below a node.
inline std::string GetRelativePath(std::string_view fullPath, std::string_view nodePath) {
  // For "me.boards.b1.u2" and the node "me.boards.b1" this leaves "u2". The node's own path has no
  // dot after it and comes back unchanged.
  return Replace(fullPath, std::string(nodePath) + ".", "");
}

inline std::string CharacterNotification(std::string_view characterId) {
  return BuildNotificationPath({"me.characters", characterId});
}
// Character c1 with outfit o2 gives "me.characters.c1.o2", which begins with the character's own
// path.
inline std::string OutfitNotification(std::string_view characterId, std::string_view outfitId) {
  return BuildNotificationPath({CharacterNotification(characterId), outfitId});
}
inline std::string OutfitNotification(const CharacterOutfitIdentifier& id) {
  // A missing part becomes empty text, so no exception is thrown for an incomplete id.
  return OutfitNotification(id.Character.value_or(""), id.Outfit.value_or(""));
}

inline std::string BoardNotification(std::string_view boardId) { return BuildNotificationPath({"me.boards", boardId}); }
inline std::string BoardUpgradeNotification(std::string_view boardId, std::string_view upgradeId) {
  return BuildNotificationPath({BoardNotification(boardId), upgradeId});
}
inline std::string BoardUpgradeNotification(const BoardUpgradeIdentifier& id) {
  return BoardUpgradeNotification(id.Board.value_or(""), id.Upgrade.value_or(""));
}

// The prefix is two segments by itself, so "freeLootbox" ends up as the third.
inline std::string ShopNotification(std::string_view elementId) {
  return BuildNotificationPath({"shop.shop", elementId});
}
inline std::string FreeLootboxNotification() { return ShopNotification("freeLootbox"); }
inline std::string CoinOrKeySaleNotification() { return ShopNotification("coinOrKeySale"); }
inline std::string TerrificTuesdayNotification() { return ShopNotification("terrificTuesday"); }

inline std::string NewWordHuntNotification() { return "hunts.word"; }
inline std::string EndRunLeaderboardsNotification() { return "endRun.leaderboards"; }
inline std::string TopRunUnclaimedReward() { return "topRun.reward"; }

}  // namespace Tevo::Vaskor::BreadcrumbNotificationsHelper
