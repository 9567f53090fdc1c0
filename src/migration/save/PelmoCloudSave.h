#pragma once

#include <string>
#include <vector>

#include "platform/base/Dictionary.h"
#include "platform/fwd.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

enum class AwardTierType { Bronze, Silver, Gold, Diamond };
enum class MysteryBoxType { Normal, Super, Mini, Token };

struct BoardThemeLevel {
  static void Describe(TypeBuilder<BoardThemeLevel>& type);

  bool isOwned = false;
  bool isActive = false;
  bool hasBeenSeen = false;
};
/// By the old id of the theme, which is what this game calls an upgrade.
using BoardThemeLevels = Dictionary<std::string, BoardThemeLevel>;

/// How far the player has come with what this game calls an achievement.
struct AwardProgress {
  static void Describe(TypeBuilder<AwardProgress>& type);

  // Both are values of AwardTierType.
  int activeTierType = 0;
  int progressTierType = 0;
  // "Finished" marks a completed award.
  std::string currentActiveAwardState;
  std::string currentProgressAwardState;
  DateTime lastActiveStateChangeDateTime;
  int offset = 0;
  /// What was counted since the last tier, by the name of the statistic.
  Dictionary<std::string, int> statOffset;
  bool hasMigratedToUseStatOffset = false;
};

struct ManagerData {
  static void Describe(TypeBuilder<ManagerData>& type);

  std::string country;
};

/// The save of the older edition, with its own names and ids. What it lacks reads as zero or empty.
struct PelmoCloudSave {
  static void Describe(TypeBuilder<PelmoCloudSave>& type);

  // Plain amounts, despite their names.
  int obfuscatedCoins = 0;
  int obfuscatedKeys = 0;
  int obfuscatedUnrewardedCoins = 0;
  /// How many of each consumable.
  Dictionary<std::string, int> powerups;
  /// The level of each power.
  Dictionary<std::string, int> upgrades;

  std::string currentCharacterId;
  std::vector<std::string> unlockedCharacters;
  // By character. An outfit is its index among the character's outfits.
  Dictionary<std::string, int> collectedCharacterTokens;
  Dictionary<std::string, int> selectedOutfits;
  Dictionary<std::string, std::vector<int>> unlockedOutfits;

  std::string currentBoardId;
  std::vector<std::string> unlockedBoards;
  Dictionary<std::string, BoardThemeLevels> boardThemeData;

  int missionSetCompletedCount = 0;
  std::vector<int> currentMissionProgress;
  Dictionary<std::string, AwardProgress> awardsProgress;
  /// Indexed by MysteryBoxType.
  std::vector<int> mysteryBoxesOpened;
  int highScore = 0;
  int completedRunCount = 0;
  int wordHuntWordsInRow = 0;
  bool hasDoubleCoinsUpgrade = false;
  bool hasUserRecievedFreeTokenMysteryBox = false;
  bool isTutorialCompleted = false;

  // Read, and not taken over.
  std::vector<int> unlockedTrophies;  // Truth values, as 0 and 1.
  ManagerData managerData;
  std::string language;
  bool soundEffectsEnabled = false;
  bool musicEnabled = false;
  bool topRunChallengersEnabled = false;
  int localNotificationsEnabled = 0;
};

}  // namespace Tevo::Vaskor
