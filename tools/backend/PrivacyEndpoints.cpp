#include "backend/Endpoints.h"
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
  const bool isDone = Clock::UtcNow() >= EndOf(job);
  job["state"] = isDone ? 1 : 0;
  if (isDone) job["endedAt"] = DateText(EndOf(job));
  if (isDone && job.GetInt("kind") == AssembleJob) job["url"] = call.BaseUrl + "/gdpr/download";
  return {{"job", job}};
}

JsonDict StartJob(int kind, const Call& call) {
  if (Clock::UtcNow() < EndOf(*call.User().GetDict("job"))) throw Refusal{412, "Another job is queued."};
  if (kind == DeleteJob) call.User().Clear();
  call.User()["job"] = JsonDict{{"kind", kind}, {"createdAt", DateText(Clock::UtcNow())}};
  return GetJob(call);
}

}  // namespace

void AddPrivacyEndpoints(Endpoints& endpoints) {
  endpoints["POST gdpr/assemble"] = {std::bind_front(StartJob, AssembleJob)};
  endpoints["POST gdpr/anonymize"] = {std::bind_front(StartJob, DeleteJob)};
  endpoints["GET gdpr/status"] = {GetJob};
  endpoints["GET gdpr/download"] = {[](const Call& call) { return call.User(); }};
}

}  // namespace Backend
