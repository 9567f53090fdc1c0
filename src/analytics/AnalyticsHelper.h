#pragma once

#include <memory>
#include <optional>
#include <string>

#include "analytics/fwd.h"
#include "assets/configs/AssetBundleRequestedEventData.h"
#include "meta/Achievement.h"
#include "platform/objects/Asset.h"
#include "track/IMainCharacterSystem.h"

namespace Tevo::Vaskor::Analytics {

enum class AnalyticsProductType {
  None,
  Consumable,
  LootBox,
  Character,
  Outfit,
  Board,
  BoardAbility,
  City,
  Upgrade,
  Bundle
};

/// A game is made of runs: each revive begins the next. All but the three marked fields count one run.
struct PlayerRunStats {
  int HoverboardsUsed = 0, HoverboardHits = 0, HeadstartsUsed = 0, ScoreBoostersUsed = 0;
  int TokensCollected = 0, KeysCollected = 0, BoxesCollected = 0;
  float RunTime = 0;                                ///< Seconds.
  int RunNumber = 0;                                ///< Of the game, from 1.
  int CoinsCollectedLastRun = 0, ScoreLastRun = 0;  ///< The game's totals when the run before ended.
  int StumbleCount = 0, LettersCollected = 0;
  std::string ChunkBefore, ChunkCurrent, ChunkAfter;
  int RunSpeed = 0;
  float AvgFps = 0;
  float MaxFrameTimeLastSeconds = 0;  ///< Milliseconds: the longest frame of the last seconds.
};

/// A view's name, such as "810_EndRun", in its two parts.
struct ScreenIdentity {
  int Number = 0;
  std::string Name;
};

/// The state that several events report, and the rules by which they word it. There is one: "@AnalyticsHelper".
class AnalyticsHelper : public Asset {
 public:
  static void Describe(TypeBuilder<AnalyticsHelper>& type);
  static constexpr char ViewSeparator = '_';
  static constexpr const char* ScreenNumbersSeparator = ",";
  static constexpr const char* DefaultProduct = "default";

  /// 22 random characters.
  static std::string GenerateAnalyticsID();
  static std::int64_t UnixTimeMilliseconds();
  /// 0 and no name unless the view is named by a number, one "_" and a word.
  static ScreenIdentity SplitViewConfig(const Asset& view);
  /// The views' numbers, last first.
  static std::string GetScreenNumbersBefore(const std::vector<Handle<Asset>>& views);
  static AnalyticsProductType GetAnalyticsProductTypeDescription(const Meta::Data::ProductData& product);
  static bool CheckIfCharacterIsDefault(const Meta::Data::ProductData& product);
  static bool CheckIfHoverboardIsDefault(const Meta::Data::ProductData& product);
  /// Only its lower-case letters and digits.
  static std::string GetTrimmedGPUName();

  PlayerRunStats RunStats;
  std::string CurrentGameID;
  bool HasSentRunFinishedEvent = false;
  /// The one that was collected last.
  std::shared_ptr<Vaskor::Achievement> Achievement;
  /// Milliseconds; each start-up step adds its own.
  std::int64_t TotalBootstrapTime = 0;
  /// The player has been asked to choose between two saves.
  bool CloudSaveRequested = false;
  std::optional<AssetBundleRequestedEventData> AssetBundleRequested;

  /// The profile's number of runs.
  int CurrentGameNumber() const;
  /// One id for all steps of a start-up, made on first use.
  const std::string& CurrentBootstrapSequenceID();
  void ClearBootstrapSequenceID() { _currentBootstrapSequenceID.clear(); }

  void StartNewGame();
  void HandlePlayerRevived() { ResetRunStats(true); }
  void ResetRunStats(bool revived);

  void UpdateRunTime(float deltaTime) { RunStats.RunTime += deltaTime; }
  void HandleHoverboardUsed() { ++RunStats.HoverboardsUsed; }
  void HandleHoverboardHit() { ++RunStats.HoverboardHits; }
  void HandleHeadstartUsed() { ++RunStats.HeadstartsUsed; }
  void HandleScoreBoosterUsed() { ++RunStats.ScoreBoostersUsed; }
  void HandleTokenCollected() { ++RunStats.TokensCollected; }
  void HandleKeyCollected() { ++RunStats.KeysCollected; }
  void HandleBoxCollected() { ++RunStats.BoxesCollected; }
  void HandleLetterCollected() { ++RunStats.LettersCollected; }
  void HandleStumble() { ++RunStats.StumbleCount; }

  // At the end of a run. Without a runner the first two change nothing.
  void UpdateAdjacentChunks();
  void UpdateRunSpeed();
  void UpdateFramerateTracking();

 private:
  Handle<RouteGenerationSystem> _routeSystem;
  Handle<IMainCharacterSystem> _characterSystem;
  std::string _currentBootstrapSequenceID;
};

}  // namespace Tevo::Vaskor::Analytics
