#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "account/players/TournamentMetaPlayer.h"
#include "platform/text/DateTime.h"

namespace Tevo::Vaskor {

/// The highest score of each bracket.
struct TopRunBracketThresholds {
  std::int64_t GetBracketTopScore(TopRunBracket bracket) const;
  /// A score that equals a threshold stays in the lower bracket.
  TopRunBracket GetBracket(std::int64_t score) const;
  static void Describe(TypeBuilder<TopRunBracketThresholds>& type);

  std::int64_t none = 0;
  std::int64_t bronze = 0;
  std::int64_t silver = 0;
  std::int64_t gold = 0;
  std::int64_t diamond = 0;
};

struct TopRunBracketThresholdSet {
  static void Describe(TypeBuilder<TopRunBracketThresholdSet>& type);

  TopRunBracketThresholds current;
  TopRunBracketThresholds past;
};

/// The players of one country who meet in one week's tournament.
struct TopRunGroup {
  // By the server's clock.
  bool HasExpired() const { return TimeLeft() < TimeSpan(); }
  TimeSpan TimeLeft() const;
  /// The best first; equal scores keep their order.
  void SortPlayersByScore();
  void RemoveMe();

  void OnAfterDeserialize() { std::erase(players, nullptr); }
  static void Describe(TypeBuilder<TopRunGroup>& type);

  int week = 0;
  int pastWeek = 0;
  /// Local time.
  DateTime end;
  /// The country.
  std::string tournamentId;
  TopRunBracketThresholdSet brackets;
  std::vector<std::shared_ptr<TournamentMetaPlayer>> players;
  /// The local player's entry among `players`; null when there is none.
  std::shared_ptr<TournamentMetaPlayer> Me;
};

}  // namespace Tevo::Vaskor
