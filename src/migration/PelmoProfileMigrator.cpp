/*
 * Merges an old save into a profile, area by area. MigratePelmoData checks the catalogue, merges
 * the plain records itself, hands the larger areas to one helper each and sets IsMigrated last.
 * The helpers translate old ids through PelmoDataMappings, and characters, boards and achievements
 * must also be found in the catalogue. The profile is changed in place, so an exception on the way
 * can leave it half migrated; PelmoMigrationHelper passes in a copy and drops it in that case.
 */
#include "migration/PelmoProfileMigrator.h"

#include <algorithm>
#include <cstdint>

#include "meta/data/AchievementData.h"
#include "meta/data/BoardData.h"
#include "meta/data/CharacterData.h"
#include "meta/data/IVaskorDataProvider.h"
#include "meta/profile/ProfileState.h"
#include "migration/PelmoDataMappings.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor::PelmoProfileMigrator {

namespace {

using namespace Meta::Data;

constexpr const char* HoverboardKey = "hoverboard";
constexpr const char* Headstart2000Key = "headstart2000";
constexpr const char* ScoreboosterKey = "scorebooster";
constexpr std::size_t MissionsPerSet = 3;

const PelmoDataMappings& Mappings() { return PelmoDataMappings::Get(); }

// Limits before narrowing: -5 becomes 0 and 3,000,000,000 becomes 1,000,000,000, which fits an
// int.
int SaneCount(std::int64_t count) { return static_cast<int>(std::clamp<std::int64_t>(count, 0, 1'000'000'000)); }
// Each part is limited before the sum is, so a negative part counts as 0: -5 and 7 give 7.
int SaneSum(int first, int second) { return SaneCount(std::int64_t{SaneCount(first)} + SaneCount(second)); }

void MigrateCurrency(Wallet& wallet, const PelmoCloudSave& save) {
  wallet.AddCurrency(CurrencyType::Coins, SaneSum(save.obfuscatedCoins, save.obfuscatedUnrewardedCoins));
  wallet.AddCurrency(CurrencyType::Keys, SaneCount(save.obfuscatedKeys));
  wallet.AddCurrency(CurrencyType::Hoverboards, SaneCount(save.powerups.ValueOr(HoverboardKey)));
  wallet.AddCurrency(CurrencyType::HeadStarts, SaneCount(save.powerups.ValueOr(Headstart2000Key)));
  wallet.AddCurrency(CurrencyType::ScoreBoosters, SaneCount(save.powerups.ValueOr(ScoreboosterKey)));
  for (const auto& [oldId, count] : save.collectedCharacterTokens) {
    if (const CurrencyType* token = Mappings().CharacterTokenMapping.Find(oldId))
      wallet.AddCurrency(*token, SaneCount(count));
    else
      Console::WriteWarning("Failed to find currency type mapping for '{0}'", oldId);
  }
}

void MigratePowerupUpgrades(UpgradeState& state, const Dictionary<std::string, int>& upgrades) {
  // Walks the table and not the save, so keys without a mapping are passed over. The higher level
  // wins: a profile at 4 stays there when the save says 2.
  for (const auto& [oldKey, powerupId] : Mappings().PowerupMapping)
    if (const int* level = upgrades.Find(oldKey)) state.UpgradePowerupLevel(powerupId, *level);
}

void MigrateCharacter(OwnedCharacterState& owned, const CharacterData& character, std::vector<int> unlockedOutfits,
                      int selectedOutfit) {
  // Outfit 0 goes in front, so a character without unlocked outfits still gets its first one. If
  // the save lists 0 as well, HasOutfit below stops the duplicate.
  unlockedOutfits.insert(unlockedOutfits.begin(), 0);
  for (const int index : unlockedOutfits) {
    const auto outfit = character.GetOutfit(index);
    if (!outfit)
      Console::WriteWarning("Failed to find outfit {0} of '{1}'", index, character.ID);
    else if (!owned.HasOutfit(outfit->ID))
      owned.AddOutfit(outfit->ID);
  }
  auto selected = character.GetOutfit(selectedOutfit);
  // An unknown or unowned choice falls back to outfit 0: with only 2 unlocked and 3 selected, 0 is
  // worn.
  if (!selected || !owned.HasOutfit(selected->ID)) selected = character.GetOutfit(0);
  if (selected) owned.LastSelectedOutfit = selected->ID;
}

void MigrateCharacters(CharacterRosterState& roster, const CharacterDataCollection& characters,
                       const PelmoCloudSave& save) {
  for (const std::string& oldId : save.unlockedCharacters) {
    const std::string* id = Mappings().CharacterIDMapping.Find(oldId);
    const auto character = id ? characters.GetCharacter(*id) : nullptr;
    if (!character) {
      Console::WriteWarning("Failed to find character {0} for '{1}'", id ? "data" : "id mapping", oldId);
      continue;
    }
    // A character already in the roster is reused, so the outfits it has are kept and new ones
    // join them.
    auto owned = roster.GetCharacter(*id);
    if (!owned) {
      owned = roster.OwnedCharacters.emplace_back(std::make_shared<OwnedCharacterState>());
      owned->ID = *id;
    }
    // The save keys outfits by the old id, not by the mapped one.
    MigrateCharacter(*owned, *character, save.unlockedOutfits.ValueOr(oldId), save.selectedOutfits.ValueOr(oldId));
  }

  // Only what the player owns can be selected; he wears what he wore.
  auto selection = CharacterOutfitIdentifier::FromID(Mappings().CharacterIDMapping.ValueOr(save.currentCharacterId));
  const auto owned = roster.GetCharacter(selection.Character.value_or(""));
  // Leaves the roster's earlier selection in place.
  if (!owned) return;
  // LastSelectedOutfit was set by MigrateCharacter, so the loop above has to run first.
  if (!selection.Outfit) selection.Outfit = owned->LastSelectedOutfit;
  roster.SelectedCharacter = selection;
}

void MigrateBoard(OwnedBoardState& owned, const BoardData& board, const BoardThemeLevels& themes) {
  for (const auto& [themeId, level] : themes) {
    if (!level.isOwned) continue;
    const std::string* upgradeId = Mappings().BoardThemeMapping.Find(themeId);
    // The upgrade must also exist on this very board. The entry itself records ownership and its
    // value whether the upgrade is switched on, so an owned but inactive theme is stored as false.
    if (upgradeId && board.GetUpgrade(*upgradeId))
      owned.OwnedUpgrades[*upgradeId] = level.isActive;
    else
      Console::WriteWarning("Failed to find board theme id mapping for {0}", themeId);
  }
}

void MigrateBoards(BoardInventoryState& inventory, const BoardDataCollection& boards, const PelmoCloudSave& save) {
  for (const std::string& oldId : save.unlockedBoards) {
    const std::string* id = Mappings().BoardIDMapping.Find(oldId);
    if (!id)
      Console::WriteWarning("Failed to find board id mapping for {0}", oldId);
    else if (const auto board = boards.GetBoard(*id))
      MigrateBoard(*inventory.AddBoard(BoardUpgradeIdentifier(*id)), *board, save.boardThemeData.ValueOr(oldId));
    else
      Console::WriteWarning("Failed to find board data for '{0}'", oldId);
  }
  const std::string selected = Mappings().BoardIDMapping.ValueOr(save.currentBoardId);
  // Checked against the inventory, so the boards must have been added by now; otherwise the
  // earlier selection stays.
  if (inventory.GetBoard(selected)) inventory.SelectedBoard = selected;
}

void MigrateMissions(MissionState& missions, int completedSets, const std::vector<int>& progress) {
  // The profile keeps its missions when it is further on. At set 5, a save with 3 changes nothing,
  // while one with 5 or 8 brings its own progress.
  if (completedSets < missions.CurrentMissionSet) return;
  missions.CurrentMissionSet = SaneCount(completedSets);
  // Starts all three missions afresh; a shorter progress list leaves the rest untouched, and
  // entries past the third are ignored.
  missions.ActiveMissions.assign(MissionsPerSet, {});
  for (std::size_t index = 0; index < std::min(progress.size(), MissionsPerSet); ++index)
    missions.ActiveMissions[index].Progress = SaneCount(progress[index]);
}

/// An award counted from its last tier; an achievement counts from nothing.
int GetAchievementProgress(const AchievementData& achievement, const AwardProgress& award) {
  const std::string* statName = Mappings().StatNameMapping.Find(achievement.Type);
  const int* count = statName ? award.statOffset.Find(*statName) : nullptr;
  // Without a statistic, a count or tiers there is nothing to convert.
  if (!count || achievement.Tiers.empty()) return 0;
  if (award.currentActiveAwardState == "Finished") return achievement.Tiers.back().Goal;
  // Clamped so that the index below stays inside the list; 0 means that no tier was reached and
  // counting starts from 0.
  const int reachedTiers = std::clamp(award.progressTierType, 0, static_cast<int>(achievement.Tiers.size()));
  // With goals 10, 50 and 200, two tiers reached and 7 counted since, the progress is 50 + 7 = 57.
  return SaneSum(reachedTiers == 0 ? 0 : achievement.Tiers[reachedTiers - 1].Goal, *count);
}

void MigrateTrophies(TrophyCase& trophyCase, const AwardProgress& award) {
  for (const auto& [statName, count] : award.statOffset) {
    const std::string* trophy = Mappings().TrophyMapping.Find(statName);
    // The count only shows that the trophy was found: 1 and 4 both lead to a single AddTrophy
    // call.
    if (trophy && count > 0) trophyCase.AddTrophy(*trophy);
  }
}

void MigrateAchievements(AchievementsState& states, const std::vector<AchievementData>& achievements,
                         const Dictionary<std::string, AwardProgress>& awards) {
  for (const auto& [awardId, award] : awards) {
    const AchievementType* type = Mappings().AchievementIdMapping.Find(awardId);
    // The end iterator stands for both an unmapped award and a type that the catalogue lacks, so
    // one test covers the two.
    const auto achievement = type ? std::ranges::find(achievements, *type, &AchievementData::Type) : achievements.end();
    if (achievement == achievements.end()) continue;
    if (*type == AchievementType::TrophySet1 || *type == AchievementType::TrophySet2)
      MigrateTrophies(states.TrophyCase, award);

    auto state = std::ranges::find(states.Achievements, *type, &AchievementState::Type);
    // Takes the iterator that insert returns, since inserting may invalidate the old one.
    if (state == states.Achievements.end()) state = states.Achievements.insert(state, {.Type = *type});
    // With three tiers, a stored 9 becomes 3, which is one past the last index.
    const int tier = std::min(award.activeTierType, static_cast<int>(achievement->Tiers.size()));
    // A lower tier leaves tier and progress alone, but the trophies above have been added by then.
    if (tier < state->Tier) continue;
    state->Tier = tier;
    state->Progress = std::max(state->Progress, GetAchievementProgress(*achievement, award));
  }
}

void MigrateMysteryBoxesOpened(Dictionary<std::string, int>& opened, const std::vector<int>& counts) {
  // The enum's value is the index in the save's list. A type past the end of a shorter list keeps
  // the count it had.
  for (const auto& [boxType, boxId] : Mappings().MysteryBoxMapping)
    if (const auto index = static_cast<std::size_t>(boxType); index < counts.size())
      opened[boxId] = SaneCount(counts[index]);
}

}  // namespace

void MigratePelmoData(const PelmoCloudSave& cloudSave, const IVaskorDataProvider& catalogue, ProfileState& profile) {
  // Tested before the first write, so this exception leaves the profile unchanged.
  if (catalogue.Achievements()->Achievements.empty())
    throw InvalidOperationError("Without achievements the progress of the old awards would be lost.");
  profile.Highscore = std::max<std::int64_t>(profile.Highscore, cloudSave.highScore);
  profile.TotalRuns = SaneSum(profile.TotalRuns, cloudSave.completedRunCount);
  profile.WordHuntInfo.CurrentStreak =
      std::max(profile.WordHuntInfo.CurrentStreak, SaneCount(cloudSave.wordHuntWordsInRow));
  // A flag set on either side stays set.
  profile.UpgradeInfo.DoubleCoinsActive |= cloudSave.hasDoubleCoinsUpgrade;
  profile.FreeStuffInfo.FreeTokenBoxClaimed |= cloudSave.hasUserRecievedFreeTokenMysteryBox;

  MigrateCurrency(profile.Wallet, cloudSave);
  MigratePowerupUpgrades(profile.UpgradeInfo, cloudSave.upgrades);
  MigrateCharacters(profile.CharacterInfo, *catalogue.Characters(), cloudSave);
  MigrateBoards(profile.BoardInventoryInfo, *catalogue.Boards(), cloudSave);
  MigrateMissions(profile.MissionInfo, cloudSave.missionSetCompletedCount, cloudSave.currentMissionProgress);
  MigrateAchievements(profile.AchievementInfo, catalogue.Achievements()->Achievements, cloudSave.awardsProgress);
  MigrateMysteryBoxesOpened(profile.LootBoxesOpened, cloudSave.mysteryBoxesOpened);

  if (cloudSave.isTutorialCompleted) profile.TutorialState.SkipTutorialOverride();
  // MigrateCopyOfProfile refuses a profile with this flag, which keeps the amounts from being
  // added a second time.
  profile.IsMigrated = true;
}

}  // namespace Tevo::Vaskor::PelmoProfileMigrator
