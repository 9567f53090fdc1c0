/*
 * Answers a game client's calls about friends, linked social ids and metrics. AddFriendsEndpoints
 * ties each path to a handler, which works on the signed-in user's dictionary or looks through
 * those of the other users. Friendship is derived and not stored as such: IsFriendOf matches one
 * user's friend lists with the other's social ids, so linking, unlinking and befriending all
 * change what GetFriends and GetFriendMetrics give.
 */
#include <algorithm>

#include "backend/Endpoints.h"
#include "backend/People.h"
#include "platform/text/Clock.h"

namespace Backend {
namespace {

// A user's "socialIds" and "friends" are kept by the provider's number.
std::string ProviderIn(const Call& call) { return std::to_string(call.Body.GetInt("provider")); }

// One-sided: only the lists of user count, not those of other. If user has "ann" under provider 1
// and other's id there is "ann", they match; the same id under provider 2 does not.
bool IsFriendOf(const JsonDict& user, const JsonDict& other) {
  return std::ranges::any_of(*other.GetDict("socialIds"), [&](const auto& socialId) {
    const auto friends = user.GetDict("friends")->GetList(socialId.first);
    return std::find(friends->begin(), friends->end(), socialId.second) != friends->end();
  });
}

JsonDict GetFriends(const Call& call) {
  JsonList friends;
  for (const auto& [id, other] : call.Users())
    if (id != call.UserId && IsFriendOf(call.User(), *other.AsDict()))
      friends.push_back(JsonDict{{"uid", id}, {"socialIds", SocialIdsOf(*other.AsDict())}});
  return {{"friends", friends}, {"total", static_cast<int>(friends.size())}};
}

JsonDict WhoAmI(const Call& call) { return {{"uid", call.UserId}, {"socialIds", SocialIdsOf(call.User())}}; }

JsonDict Befriend(const Call& call) {
  (*call.User().GetOrCreateDict("friends"))[ProviderIn(call)] = call.Body.GetList("ids");
  return {};
}

// The search covers the caller too, so linking one's own id a second time is refused as well. It
// ends before the write, so a refusal leaves the link as it was.
JsonDict LinkSocialId(const Call& call) {
  const std::string id = call.Text("id");
  for (const auto& entry : call.Users())
    if (entry.second.AsDict()->GetDict("socialIds")->GetString(ProviderIn(call)) == id)
      throw Refusal{409, "This id is linked already."};
  (*call.User().GetOrCreateDict("socialIds"))[ProviderIn(call)] = id;
  return {};
}

JsonDict UnlinkSocialId(const Call& call) {
  call.User().GetDict("socialIds")->Remove(ProviderIn(call));
  return {};
}

JsonDict PostMetrics(const Call& call) {
  const auto posted = call.Body.GetDict("metrics");
  for (const auto& [metric, data] : *posted) (*call.User().GetOrCreateDict("metrics"))[metric] = data;
  return {};
}

JsonDict Metric(int id, std::int64_t value) { return {{"id", id}, {"value", value}}; }

/// By the number of each metric.
JsonDict MetricsOf(const std::string& uid, const JsonDict& user) {
  // Find gives null for everybody who is not made up, and their posted metrics are returned.
  // Made-up people get values worked out for this moment.
  const People::Friend* madeUp = People::Find(uid);
  if (!madeUp) return *user.GetDict("metrics");
  const DateTime now = Clock::UtcNow();
  return {{"0", Metric(0, People::HighscoreOf(*madeUp, now))}, {"1", Metric(1, People::RunsOf(*madeUp, now))}};
}

JsonDict GetFriendMetrics(const Call& call) {
  JsonList metrics;
  const auto uids = call.Body.GetList("uids");
  // A uid that is no friend is skipped without an error, so the answer can be shorter than the
  // question.
  for (const JsonValue& uid : *uids)
    if (const auto other = call.Users().GetDict(uid.ToText()); IsFriendOf(call.User(), *other))
      metrics.push_back(JsonDict{{"uid", uid}, {"entries", MetricsOf(uid.ToText(), *other)}});
  return {{"metrics", metrics}};
}

}  // namespace

JsonDict NewState() {
  JsonDict users;
  // The uid doubles as the id at provider 1, which is where Letters.cpp looks for friends.
  for (const People::Friend& person : People::Friends)
    users[person.Id] = JsonDict{{"socialIds", JsonDict{{"1", person.Id}}}};
  return {{"users", users}};
}

JsonList SocialIdsOf(const JsonDict& user) {
  JsonList ids;
  const auto byProvider = user.GetDict("socialIds");
  for (const auto& [provider, id] : *byProvider) ids.push_back(JsonDict{{"provider", std::stoi(provider)}, {"id", id}});
  return ids;
}

void AddFriendsEndpoints(Endpoints& endpoints) {
  endpoints["GET friends"] = {GetFriends};
  endpoints["GET friends/whoami"] = {WhoAmI};
  endpoints["POST friends/social/befriend"] = {Befriend};
  endpoints["POST friends/social/link"] = {LinkSocialId};
  endpoints["POST friends/social/unlink"] = {UnlinkSocialId};
  endpoints["POST metrics"] = {PostMetrics};
  endpoints["POST metrics/friends"] = {GetFriendMetrics};
}

}  // namespace Backend
