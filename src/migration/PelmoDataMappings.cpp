/*
 * Holds the fixed tables that turn ids of the older edition into ids that the migration can look
 * up or store. PelmoProfileMigrator reads them in two ways: it looks up an id found in the save,
 * or, for powerups and mystery boxes, walks the table and asks the save about each entry. Awards
 * take two steps, first from the award id to an AchievementType and from there to the name of the
 * statistic that holds the count. An old id without an entry is not carried over, so these tables
 * decide what a save can bring along.
 */
#include "migration/PelmoDataMappings.h"

namespace Tevo::Vaskor {

// The first call builds the tables in a function-local static, which C++ initialises once even
// when several threads arrive together; later calls only hand out the same reference. The object
// is const and stays until the program ends, so the migrator can hold on to the pointers that Find
// gives it while it works through a character or a board.
const PelmoDataMappings& PelmoDataMappings::Get() {
  using enum AchievementType;
  // Designated initialisers must follow the order of the struct's fields, so a new table needs the
  // same place in both. Values are passed on exactly as spelled, capitals included, as in Dexlin
  // and Lumra. An example of the two steps for awards: COLLECT_X_COINS_FROM_FRIENDS gives
  // CoinsFromFriends, which gives CoinsFriends, the key of the count in the award's statOffset. A
  // type without a statistic, such as OwnCharacters, still has its tier migrated, but its progress
  // is worked out as 0.
  static const PelmoDataMappings mappings{
      .CharacterIDMapping =
          {
              {"runner_dexlin", "Dexlin"},
              {"runner_odalie", "odalie"},
              {"runner_bram", "bram"},
              {"runner_raptorio", "raptorio"},
              {"runner_suri", "suri"},
              {"runner_tink", "tink"},
              {"runner_wren", "wren"},
              {"runner_rufus", "rufus"},
              {"runner_king", "king"},
              {"runner_lumra", "Lumra"},
              {"runner_mabel", "mabel"},
              {"runner_basil", "basil"},
              {"runner_dusty", "dusty"},
              {"runner_nimbo", "nimbo"},
              {"runner_sigrid", "sigrid"},
          },
      .BoardIDMapping =
          {
              {"board_plain", "default"},
              {"board_kipper", "kipper"},
              {"board_leaflet", "leaflet"},
              {"board_rug", "rug"},
              {"board_express", "express"},
              {"board_manta", "manta"},
              {"board_baguette", "baguette"},
              {"board_piano", "piano"},
              {"board_banana", "banana"},
              {"board_comet", "comet"},
              {"board_postcard", "postcard"},
              {"board_lolly", "lolly"},
              {"board_sledge", "sledge"},
          },
      .BoardThemeMapping =
          {
              {"theme_paint", "vanity"},
              {"theme_bounce", "jumper"},
              {"theme_glide", "glider"},
              {"theme_zap", "teleport"},
              {"theme_fast", "speed"},
              {"theme_faster", "highSpeed"},
              {"theme_low", "lowrider"},
              {"theme_twice", "doubleJump"},
          },
      .CharacterTokenMapping =
          {
              {"runner_wren", CurrencyType::SprayCan},
              {"runner_rufus", CurrencyType::Boombox},
              {"runner_king", CurrencyType::Hat},
              {"runner_suri", CurrencyType::Guitar},
              {"runner_tink", CurrencyType::UFO},
          },
      .AchievementIdMapping =
          {
              {"COLLECT_OLD_TROPHY_ITEMS_MB", TrophySet1},
              {"COLLECT_OLD_TROPHY_ITEMS_SMB", TrophySet2},
              {"COLLECT_X_COINS_FROM_FRIENDS", CoinsFromFriends},
              {"OWN_X_CHARACTERS", OwnCharacters},
              {"COMPLETE_X_MISSIONS", CompleteMissions},
              {"COMPLETE_DAILY_CHALLANGES_INROW", CompleteDailyInRow},
              {"OWN_X_BOARDS", OwnBoards},
              {"TOPRUN_RANK5_OR_BETTER", TopRunMedal},
              {"PICKUP_POWERUPS", PickupPowerups},
              {"OWN_CHARACTER_OUTFITS", OwnOutfits},
              {"SCORE_POINTS_SINGLE_RUN_NO_COINS", ScoreNoCoinsSingleRun},
              {"COMPLETE_MISSIONS_SINGLE_RUN", MissionsSingleRun},
              {"TOPRUN_RANK_1", TopRunRank1},
              {"HAVE_SUPERSNICKERS_ACTIVE_X_MIN_IN_A_ROW", SneakersActive},
              {"COLLECT_COINS_SINGLE_RUN", PickupCoinsSingleRun},
              {"PICK_X_KEYS_INGAME", PickupKeys},
              {"OPEN_X_MYSTERY_BOXES", OpenMysteryBoxes},
              {"SCORE_POINTS_SINGLE_RUN_NO_JUMP_OR_ROLL", ScoreNoDodgeSingleRun},
              {"COMPLETE_X_WORDY_WEEKEND_CHALLENGES", WordysComplete},
              {"WIN_X_JACKPOTS", Jackpots},
              {"COMPLETE_X_WORDY_WEEKEND_CHALLENGES_IN_ONE_WEEKEND", WordysCompleteSingleEvent},
              {"OPEN_X_SUPER_MYSTERY_BOXES", OpenSuperMysteryBoxes},
              {"TOPRUN_RANK_0", TopRunRank0},
              {"SCORE_POINTS_SINGLE_LANE", ScoreSingleLane},
              {"WATCH_VIDEO_FOR_KEYS", WatchAdForKeys},
          },
      .StatNameMapping =
          {
              {CoinsFromFriends, "CoinsFriends"},
              {CompleteMissions, "MissionCompleted"},
              {WordysComplete, "WordyWeekendChallengesCompleted"},
              {OpenMysteryBoxes, "MysteryBoxesOpened"},
              {OpenSuperMysteryBoxes, "SuperMysteryBoxesOpened"},
              {PickupPowerups, "PickupPowerup"},
              {PickupKeys, "KeysCollected"},
              {TopRunMedal, "TopRunRank5orBetter"},
              {TopRunRank0, "TopRunRank0"},
              {TopRunRank1, "TopRunRank1"},
              {WatchAdForKeys, "VideoAdsWatchedForKeys"},
              {Jackpots, "JackpotsWon"},
          },
      .TrophyMapping =
          {
              {"diamond", "trophy.diamond"},
              {"goldbar", "trophy.goldbar"},
              {"goldChainClock", "trophy.goldchainclock"},
              {"goldChainDollar", "trophy.goldchaindollar"},
              {"goldSkull", "trophy.goldskull"},
              {"headphones", "trophy.headphones"},
              {"lpBlack", "trophy.lpblack"},
              {"tapeBlack", "trophy.tapeblack"},
          },
      .MysteryBoxMapping =
          {
              {MysteryBoxType::Normal, "mystery_box"},
              {MysteryBoxType::Super, "super_mystery_box"},
              {MysteryBoxType::Mini, "mini_mystery_box"},
              {MysteryBoxType::Token, "token_box"},
          },
      .PowerupMapping =
          {
              {"jetpack", "jetpack"},
              {"supersneakers", "superSneakers"},
              {"coinmagnet", "magnet"},
              {"doubleMultiplier", "doubleScore"},
          },
  };
  return mappings;
}

}  // namespace Tevo::Vaskor
