/*
 * Sorts a tournament score into a bracket and keeps the list of players it is compared with. The
 * brackets run upwards from none to diamond, and GetBracket counts on the thresholds rising in
 * that order. The Describe methods name the serialized fields, nested from the group down to the
 * single thresholds.
 */
#include "account/records/TopRunGroup.h"

#include <algorithm>

#include "net/online/OnlineStateHelperAsync.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

std::int64_t TopRunBracketThresholds::GetBracketTopScore(TopRunBracket bracket) const {
  switch (bracket) {
    case TopRunBracket::Bronze: return bronze;
    case TopRunBracket::Silver: return silver;
    case TopRunBracket::Gold: return gold;
    case TopRunBracket::Diamond: return diamond;
    default: return none;
  }
}

// Tested from the top down, so the first threshold exceeded decides. With bronze 100 and silver
// 200, a score of 200 is Silver and 201 is Gold. Diamond has no upper limit here.
TopRunBracket TopRunBracketThresholds::GetBracket(std::int64_t score) const {
  if (score > gold) return TopRunBracket::Diamond;
  if (score > silver) return TopRunBracket::Gold;
  if (score > bronze) return TopRunBracket::Silver;
  return score > none ? TopRunBracket::Bronze : TopRunBracket::None;
}

void TopRunBracketThresholds::Describe(TypeBuilder<TopRunBracketThresholds>& type) {
  type.Field("none", &TopRunBracketThresholds::none);
  type.Field("bronze", &TopRunBracketThresholds::bronze);
  type.Field("silver", &TopRunBracketThresholds::silver);
  type.Field("gold", &TopRunBracketThresholds::gold);
  type.Field("diamond", &TopRunBracketThresholds::diamond);
}

void TopRunBracketThresholdSet::Describe(TypeBuilder<TopRunBracketThresholdSet>& type) {
  type.Field("current", &TopRunBracketThresholdSet::current);
  type.Field("past", &TopRunBracketThresholdSet::past);
}

TimeSpan TopRunGroup::TimeLeft() const { return end - Common::OnlineState::ServerTime(); }

void TopRunGroup::SortPlayersByScore() {
  // Reads through each pointer, so the list must hold no null entry.
  std::stable_sort(players.begin(), players.end(),
                   [](const auto& a, const auto& b) { return a->scores.current > b->scores.current; });
}

void TopRunGroup::RemoveMe() {
  // Erase before the reset, because Me is the value searched for.
  std::erase(players, Me);
  Me = nullptr;
}

void TopRunGroup::Describe(TypeBuilder<TopRunGroup>& type) {
  type.Field("week", &TopRunGroup::week);
  type.Field("pastWeek", &TopRunGroup::pastWeek);
  type.Field("end", &TopRunGroup::end);
  type.Field("tournamentId", &TopRunGroup::tournamentId);
  type.Field("brackets", &TopRunGroup::brackets);
  type.Field("players", &TopRunGroup::players);
}

}  // namespace Tevo::Vaskor
