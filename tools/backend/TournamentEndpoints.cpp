#include <algorithm>

#include "backend/Endpoints.h"
#include "backend/People.h"
#include "platform/text/Clock.h"

namespace Backend {
namespace {

// A user's "tournament" is the entry of the last week that the user took part in. A group is all entries with one
// country and end, and the made-up rivals.

DateTime MondayAfter(DateTime moment) {
  const DateTime day = moment.Date();
  return day.AddDays(7 - (static_cast<int>(day.DayOfWeek()) + 6) % 7);
}

DateTime NextMonday() { return MondayAfter(Clock::UtcNow()); }

bool IsRunning(const JsonDict& entry) { return Clock::UtcNow() < DateIn(entry, "end"); }

/// Of a newcomer's first evening, first week and first month, and of a veteran's good week.
JsonDict Thresholds() {
  return {{"none", 5'000}, {"bronze", 30'000}, {"silver", 100'000}, {"gold", 300'000}, {"diamond", 1'000'000}};
}

JsonDict GroupOf(const Call& call, const JsonDict& own) {
  // A second before its end, as a week may also be ended by hand.
  const DateTime end = DateIn(own, "end"), weekEnd = MondayAfter(end.AddSeconds(-1));
  JsonList players = People::RivalsIn(own.ValueOr("country").ToText(), weekEnd, std::min(end, Clock::UtcNow()));
  for (const auto& [id, user] : call.Users()) {
    const auto entry = user.AsDict()->GetDict("tournament");
    if (entry->ValueOr("country") != own.ValueOr("country") || entry->ValueOr("end") != own.ValueOr("end")) continue;
    players.push_back(
        JsonDict{{"uid", id},
                 {"socialIds", entry->GetList("socialIds")},
                 {"name", entry->ValueOr("name", "")},
                 {"scores", JsonDict{{"current", entry->GetInt64("score")}, {"past", entry->GetInt64("past")}}}});
  }
  return {{"group", JsonDict{{"week", own.GetInt("week")},
                             {"end", own.ValueOr("end")},
                             {"tournamentId", own.ValueOr("country")},
                             {"brackets", JsonDict{{"current", Thresholds()}, {"past", Thresholds()}}},
                             {"players", players}}}};
}

/// A finished group is answered until the user joins the next.
JsonDict GetGroup(const Call& call) {
  const auto entry = call.User().GetDict("tournament");
  if (entry->empty()) throw Refusal{404, "The user is in no group."};
  entry->Remove("mayRepeat");
  return GroupOf(call, *entry);
}

JsonDict JoinGroup(const Call& call) {
  const auto last = call.User().GetDict("tournament");
  if (IsRunning(*last)) {
    // After a finished week a client may ask twice in a row.
    if (!last->Remove("mayRepeat")) throw Refusal{409, "The user is in a group already."};
    return GroupOf(call, *last);
  }
  JsonDict entry{{"country", call.Text("tournamentId")},
                 {"week", (NextMonday().AddDays(-1).DayOfYear() + 6) / 7},
                 {"end", DateText(NextMonday())},
                 {"name", last->ValueOr("name", "")},
                 {"past", last->GetInt64("score")}};
  if (!last->empty()) entry["mayRepeat"] = true;
  call.User()["tournament"] = entry;
  return GroupOf(call, entry);
}

JsonDict SubmitScore(const Call& call) {
  const auto entry = call.User().GetDict("tournament");
  if (!IsRunning(*entry)) throw Refusal{404, "The user is in no running group."};
  (*entry)["score"] = std::max(entry->GetInt64("score"), call.Body.GetInt64("score"));
  (*entry)["name"] = call.Body.ValueOr("name").ToText();
  (*entry)["socialIds"] = call.Body.GetList("socialIds");
  return {};
}

JsonDict EndTournament(const Call& call) {
  // Far enough back for clients, which allow a minute and a half for late scores.
  const std::string end = DateText(Clock::UtcNow().AddMinutes(-2));
  for (const auto& user : call.Users()) {
    const auto entry = user.second.AsDict()->GetDict("tournament");
    if (IsRunning(*entry) && entry->GetString("country") == call.Text("tournamentId")) (*entry)["end"] = end;
  }
  return {};
}

}  // namespace

void AddTournamentEndpoints(Endpoints& endpoints) {
  endpoints["GET tournament/group"] = {GetGroup};
  endpoints["POST tournament/group"] = {JoinGroup};
  endpoints["POST tournament/score"] = {SubmitScore};
  endpoints["POST tournament/end"] = {EndTournament};
}

}  // namespace Backend
