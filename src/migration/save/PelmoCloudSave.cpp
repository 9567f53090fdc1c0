/*
 * Ties the keys of the older edition's save to the members of PelmoCloudSave and its nested
 * records. The parsed document is read through these descriptions, which reach from the whole save
 * down to single themes and awards. The keys have to match what old saves contain, so they stay as
 * they are even where this game uses other words. A member without an entry here would simply keep
 * its default.
 */
#include "migration/save/PelmoCloudSave.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void BoardThemeLevel::Describe(TypeBuilder<BoardThemeLevel>& type) {
  type.Field("isOwned", &BoardThemeLevel::isOwned);
  type.Field("isActive", &BoardThemeLevel::isActive);
  type.Field("hasBeenSeen", &BoardThemeLevel::hasBeenSeen);
}

void AwardProgress::Describe(TypeBuilder<AwardProgress>& type) {
  // Both tiers are read as plain integers, 0 for Bronze up to 3 for Diamond. The type does not
  // keep out other numbers, so check the range before using one as an AwardTierType.
  type.Field("activeTierType", &AwardProgress::activeTierType);
  type.Field("progressTierType", &AwardProgress::progressTierType);
  type.Field("currentActiveAwardState", &AwardProgress::currentActiveAwardState);
  type.Field("currentProgressAwardState", &AwardProgress::currentProgressAwardState);
  type.Field("lastActiveStateChangeDateTime", &AwardProgress::lastActiveStateChangeDateTime);
  type.Field("offset", &AwardProgress::offset);
  // A dictionary by statistic, unlike the single number in "offset"; the flag described next is
  // kept beside the two.
  type.Field("statOffset", &AwardProgress::statOffset);
  type.Field("hasMigratedToUseStatOffset", &AwardProgress::hasMigratedToUseStatOffset);
}

void ManagerData::Describe(TypeBuilder<ManagerData>& type) { type.Field("country", &ManagerData::country); }

void PelmoCloudSave::Describe(TypeBuilder<PelmoCloudSave>& type) {
  type.Field("obfuscatedCoins", &PelmoCloudSave::obfuscatedCoins);
  type.Field("obfuscatedKeys", &PelmoCloudSave::obfuscatedKeys);
  type.Field("obfuscatedUnrewardedCoins", &PelmoCloudSave::obfuscatedUnrewardedCoins);
  type.Field("powerups", &PelmoCloudSave::powerups);
  type.Field("upgrades", &PelmoCloudSave::upgrades);
  type.Field("currentCharacterId", &PelmoCloudSave::currentCharacterId);
  type.Field("unlockedCharacters", &PelmoCloudSave::unlockedCharacters);
  type.Field("collectedCharacterTokens", &PelmoCloudSave::collectedCharacterTokens);
  // Holds one outfit index for each character, whereas "unlockedOutfits" holds a list of them,
  // such as 0 and 2 for the first and third outfit.
  type.Field("selectedOutfits", &PelmoCloudSave::selectedOutfits);
  type.Field("unlockedOutfits", &PelmoCloudSave::unlockedOutfits);
  type.Field("currentBoardId", &PelmoCloudSave::currentBoardId);
  type.Field("unlockedBoards", &PelmoCloudSave::unlockedBoards);
  // Two levels of keys: first the board, then the theme, and only then the three flags of
  // BoardThemeLevel.
  type.Field("boardThemeData", &PelmoCloudSave::boardThemeData);
  type.Field("missionSetCompletedCount", &PelmoCloudSave::missionSetCompletedCount);
  type.Field("currentMissionProgress", &PelmoCloudSave::currentMissionProgress);
  type.Field("awardsProgress", &PelmoCloudSave::awardsProgress);
  // Position carries the meaning: 5, 0, 2, 1 stands for five Normal, no Super, two Mini and one
  // Token box. A shorter list is possible, so test its size before indexing.
  type.Field("mysteryBoxesOpened", &PelmoCloudSave::mysteryBoxesOpened);
  type.Field("highScore", &PelmoCloudSave::highScore);
  type.Field("completedRunCount", &PelmoCloudSave::completedRunCount);
  type.Field("wordHuntWordsInRow", &PelmoCloudSave::wordHuntWordsInRow);
  type.Field("hasDoubleCoinsUpgrade", &PelmoCloudSave::hasDoubleCoinsUpgrade);
  // The spelling "Recieved" is part of the key, and correcting it would leave the flag false for
  // saves that have it so.
  type.Field("hasUserRecievedFreeTokenMysteryBox", &PelmoCloudSave::hasUserRecievedFreeTokenMysteryBox);
  type.Field("isTutorialCompleted", &PelmoCloudSave::isTutorialCompleted);
  type.Field("unlockedTrophies", &PelmoCloudSave::unlockedTrophies);
  type.Field("managerData", &PelmoCloudSave::managerData);
  type.Field("language", &PelmoCloudSave::language);
  type.Field("soundEffectsEnabled", &PelmoCloudSave::soundEffectsEnabled);
  type.Field("musicEnabled", &PelmoCloudSave::musicEnabled);
  type.Field("topRunChallengersEnabled", &PelmoCloudSave::topRunChallengersEnabled);
  // An integer, unlike the switches above it, which are truth values.
  type.Field("localNotificationsEnabled", &PelmoCloudSave::localNotificationsEnabled);
}

}  // namespace Tevo::Vaskor
