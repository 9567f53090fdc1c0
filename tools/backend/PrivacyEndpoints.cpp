/*
 * Lets a player ask for a copy of the stored data or for its deletion. Either job is no more than
 * a record in the user's entry: a deletion happens within the request that starts it, a copy is
 * put together when its page is opened, and the job counts as finished once a minute has passed.
 * The status then gives the page's address, whose random key FindPersonalData looks up among the
 * users.
 */
#include "backend/Endpoints.h"
#include "backend/Pages.h"
#include "platform/crypto/Encoding.h"
#include "platform/crypto/Guid.h"
#include "platform/text/Clock.h"

namespace Backend {
namespace {

constexpr int JobSeconds = 60;
constexpr int AssembleJob = 0;
constexpr int DeleteJob = 1;
constexpr int JobNotFoundErrorKind = 5;

DateTime EndOf(const JsonDict& job) { return DateIn(job, "createdAt").AddSeconds(JobSeconds); }

JsonDict GetJob(const Call& call) {
  JsonDict job = *call.User().GetDict("job");
  if (job.empty()) throw Refusal{404, "The user has no job.", JobNotFoundErrorKind};
  // Worked out at each call, as no timer runs: a job created at 12:00:00 is in state 0 until
  // 12:01:00 and in state 1 from then on.
  const bool isDone = Clock::UtcNow() >= EndOf(job);
  job["state"] = isDone ? 1 : 0;
  if (isDone) job["endedAt"] = DateText(EndOf(job));
  // Left out of the job that is sent; the player gets the key within the address, once the job is
  // done.
  const std::string key = job.ValueOr("key").ToText();
  job.Remove("key");
  if (isDone && job.GetInt("kind") == AssembleJob)
    job["url"] = call.Site + Pages::Address("/my-data/" + key, call.Language);
  return {{"job", job}};
}

JsonDict StartJob(int kind, const Call& call) {
  if (Clock::UtcNow() < EndOf(*call.User().GetDict("job"))) throw Refusal{412, "Another job is queued."};
  if (kind == DeleteJob) {
    JsonDict& spent = *call.State.GetOrCreateDict("spent");
    for (const auto& claim : *call.User().GetOrCreateDict("claims")) spent[claim.first] = "";
    // The claims stay spent: a game that misses the answer goes on with this account and the coins it has.
    call.User() = JsonDict{{"claims", JsonDict(spent)}};
  }
  // Comes after the deletion, which replaces the whole entry and would take the new job with it.
  call.User()["job"] =
      JsonDict{{"kind", kind}, {"createdAt", DateText(Clock::UtcNow())}, {"key", ToHex(Guid::NewRandom().ToBytes())}};
  return GetJob(call);
}

}  // namespace

std::optional<std::string> FindPersonalData(const JsonDict& state, std::string_view key, Language language) {
  const auto users = state.GetDict("users");
  for (const auto& entry : *users) {
    JsonDict user = *entry.second.AsDict();
    if (user.GetDict("job")->GetString("key") != key) continue;
    user.Remove("job");
    if (user.ContainsKey("profile")) {
      const auto stored = user.GetDict("profile");
      user["profile"] = JsonDict::Deserialize(stored->ValueOr("profile").ToText());  // Else it is one endless line.
    }
    return Pages::PersonalData(user.Serialize(), language);
  }
  return std::nullopt;
}

void AddPrivacyEndpoints(Endpoints& endpoints) {
  endpoints["POST gdpr/assemble"] = {std::bind_front(StartJob, AssembleJob)};
  endpoints["POST gdpr/anonymize"] = {std::bind_front(StartJob, DeleteJob)};
  endpoints["GET gdpr/status"] = {GetJob};
}

}  // namespace Backend
