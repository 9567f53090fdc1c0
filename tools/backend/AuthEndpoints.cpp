#include "backend/Endpoints.h"
#include "platform/crypto/Digest.h"
#include "platform/crypto/Encoding.h"
#include "platform/crypto/Guid.h"
#include "platform/text/Clock.h"
#include "platform/text/Text.h"

namespace Backend {
namespace {

constexpr int IdTokenSeconds = 3600;

/// Only the hash is kept, so the state signs nobody in.
std::string IssueToken(JsonDict& tokens, JsonDict grant) {
  const std::string token = ToHex(Guid::NewRandom().ToBytes() + Guid::NewRandom().ToBytes());
  tokens[Digest::Sha256Hex(token)] = std::move(grant);
  return token;
}

bool HasRunOut(const JsonDict& grant) { return Clock::UtcNow() >= DateIn(grant, "expires"); }

/// A refresh token is never replaced: a player whose answer got lost would be locked out.
JsonDict SignedIn(const Call& call, const std::string& userId, bool isNewDevice) {
  JsonList links;
  const auto linked = call.Users().GetDict(userId)->GetDict("links");
  for (const auto& [type, id] : *linked) links.push_back(JsonDict{{"id", id}, {"type", type}});
  JsonDict& idTokens = *call.State.GetOrCreateDict("idTokens");
  idTokens.RemoveIf([](const auto& entry) { return HasRunOut(*entry.second.AsDict()); });
  const std::string expires = DateText(Clock::UtcNow().AddSeconds(IdTokenSeconds));
  return {{"user", JsonDict{{"id", userId}, {"links", links}}},
          {"idToken", IssueToken(idTokens, {{"user", userId}, {"expires", expires}})},
          {"idTokenTtl", IdTokenSeconds},
          {"refreshToken",
           isNewDevice ? IssueToken(*call.State.GetOrCreateDict("refreshTokens"), {{"user", userId}}) : ""}};
}

/// The game's stand-ins for the social services give "local.<service>.<player id>.<random>".
std::string OwnerOfCredential(const std::string& credential, std::string_view service) {
  const std::vector<std::string> pieces = Split(credential, '.');
  if (pieces.size() != 4 || pieces[0] != "local" || pieces[1] != service || pieces[2].empty())
    throw Refusal{403, "The credential is not valid."};
  return pieces[2];
}

std::string SignedPlayerId(const Call& call) {
  const std::string playerId = call.Text("playerId");
  const std::string expected = Digest::Sha256(playerId + call.Text("timestamp") + FromBase64(call.Text("salt")));
  if (FromBase64(call.Text("signature")) != expected) throw Refusal{403, "The signature is not valid."};
  return playerId;
}

std::string IdentityIn(const Call& call, const std::string& provider) {
  if (provider == "gamecenter") return SignedPlayerId(call);
  if (provider == "play") return OwnerOfCredential(call.Text("authcode"), "playgames");
  return OwnerOfCredential(call.Text("token"), provider);
}

std::optional<std::string> UserLinkedTo(const Call& call, const std::string& provider, const std::string& identity) {
  for (const auto& [id, user] : call.Users())
    if (user.AsDict()->GetDict("links")->GetString(provider) == identity) return id;
  return std::nullopt;
}

JsonDict Register(const Call& call) {
  const std::string userId = Guid::NewRandom().ToString();
  // Who has deleted his data goes on with the same coins under another account.
  const JsonDict claims = *call.State.GetDict("spent");
  call.Users()[userId] = JsonDict{{"joined", DateText(Clock::UtcNow())}, {"claims", claims}};
  return SignedIn(call, userId, true);
}

JsonDict Refresh(const Call& call) {
  const std::string hash = Digest::Sha256Hex(call.Body.ValueOr("refreshToken").ToText());
  const std::optional<std::string> userId = call.State.GetDict("refreshTokens")->GetDict(hash)->GetString("user");
  if (!userId) throw Refusal{401, "The refresh token is not valid."};
  return SignedIn(call, *userId, false);
}

JsonDict LogIn(const std::string& provider, const Call& call) {
  const std::optional<std::string> owner = UserLinkedTo(call, provider, IdentityIn(call, provider));
  if (!owner) throw Refusal{404, "No user has this identity."};
  return SignedIn(call, *owner, true);
}

JsonDict Connect(const std::string& provider, const Call& call) {
  const std::string identity = IdentityIn(call, provider);
  if (UserLinkedTo(call, provider, identity).value_or(call.UserId) != call.UserId)
    throw Refusal{409, "Another user has this identity."};
  (*call.User().GetOrCreateDict("links"))[provider] = identity;
  return SignedIn(call, call.UserId, false);
}

JsonDict Disconnect(const std::string& provider, const Call& call) {
  call.User().GetDict("links")->Remove(provider);
  return SignedIn(call, call.UserId, false);
}

}  // namespace

std::string UserOfToken(JsonDict& state, std::string_view idToken) {
  const auto grant = state.GetDict("idTokens")->GetDict(Digest::Sha256Hex(idToken));
  if (HasRunOut(*grant)) throw Refusal{401, "The identity token is not valid."};
  return grant->ValueOr("user").ToText();
}

void AddAuthEndpoints(Endpoints& endpoints) {
  endpoints["POST auth/register"] = {Register, false};
  endpoints["POST auth/refresh"] = {Refresh, false};
  for (const std::string provider : {"facebook", "play", "gamecenter", "apple"}) {
    endpoints["POST auth/" + provider + "/login"] = {std::bind_front(LogIn, provider), false};
    endpoints["POST auth/" + provider + "/connect"] = {std::bind_front(Connect, provider)};
    endpoints["POST auth/" + provider + "/disconnect"] = {std::bind_front(Disconnect, provider)};
  }
}

}  // namespace Backend
