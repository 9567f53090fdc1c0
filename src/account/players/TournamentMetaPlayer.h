/*
 * Describes a tournament row, whose name arrives with its data, so that FetchName can answer at
 * once without asking a social service.
 */
#pragma once

#include "account/players/MetaPlayer.h"
#include "meta/TopRunBracket.h"

namespace Tevo::Vaskor {

/// A player's best scores of this week and the last.
struct TournamentScoreSet {
  static void Describe(TypeBuilder<TournamentScoreSet>& type);

  std::int64_t current = 0;
  std::int64_t past = 0;
};

class TournamentMetaPlayer : public MetaPlayer {
 public:
  static void Describe(TypeBuilder<TournamentMetaPlayer>& type);
  // FetchName hands the name out as it stands, so it is cleaned here. A name assigned in any other
  // way must be cleaned by whoever assigns it.
  void OnAfterDeserialize() { name = AsPlainText(name); }

  void FetchName(Action<std::string> onNameFetched) override { onNameFetched(name); }

  std::string name;
  TournamentScoreSet scores;
  TopRunBracket CurrentBracket = TopRunBracket::None;
  TopRunBracket PastBracket = TopRunBracket::None;
};

}  // namespace Tevo::Vaskor
