/*
 * Stores one profile text per user, with its SHA-1 hash and the time, and gives it back as stored.
 * The safe way of storing compares hashes first, so that a client that does not know the latest
 * profile is refused.
 */
#include "backend/Endpoints.h"
#include "platform/crypto/Digest.h"
#include "platform/text/Clock.h"

namespace Backend {
namespace {

JsonDict GetProfile(const Call& call) {
  if (!call.User().ContainsKey("profile")) throw Refusal{404, "No profile is stored."};
  return *call.User().GetDict("profile");
}

JsonDict StoreProfile(const Call& call) {
  const std::string text = call.Text("profile");
  call.User()["profile"] =
      JsonDict{{"updated", DateText(Clock::UtcNow())}, {"hash", Digest::Sha1Hex(text)}, {"profile", text}};
  return {};
}

JsonDict StoreProfileSafely(const Call& call) {
  const std::optional<std::string> stored = call.User().GetDict("profile")->GetString("hash");
  // With nothing stored there is nothing to lose, so the first profile passes. Otherwise it is
  // enough to name the stored hash in either field.
  if (stored && stored != call.Body.GetString("previous") && stored != call.Body.GetString("unacknowledged"))
    throw Refusal{409, "The stored profile has changed."};
  return StoreProfile(call);
}

}  // namespace

void AddProfileEndpoints(Endpoints& endpoints) {
  endpoints["POST profile/hello"] = {[](const Call&) { return JsonDict(); }};
  endpoints["GET profile"] = {GetProfile};
  endpoints["POST profile"] = {StoreProfile};
  endpoints["POST profile/safe"] = {StoreProfileSafely};
}

}  // namespace Backend
