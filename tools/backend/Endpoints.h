#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "platform/text/DateTime.h"

namespace Backend {

using namespace Platform;
using Tevo::Components::Json::JsonDict;
using Tevo::Components::Json::JsonList;
using Tevo::Components::Json::JsonValue;

// The backend keeps everything in one JSON document, and shares no record with the game, so that a mistake in the
// game's records shows:
//
//   users          by id: links, profile, socialIds, friends, metrics, tournament, job, mail, claims
//   idTokens       by the token's hash: user, expires
//   refreshTokens  by the token's hash: user
//   promoCodes     by code: the rewards
//
// Dates are kept as the text that goes over the wire.

/// Thrown by an endpoint that does not do what it was asked.
struct Refusal {
  int Status;
  std::string Error;
  int Kind = 0;
};

/// One request to an endpoint.
struct Call {
  JsonDict& Users() const { return *State.GetOrCreateDict("users"); }
  /// The signed-in user.
  JsonDict& User() const { return *Users().GetOrCreateDict(UserId); }
  /// A text of the body; refuses the call without one.
  std::string Text(std::string_view key) const;

  JsonDict& State;
  JsonDict Body;
  /// Empty unless the endpoint needs a sign-in.
  std::string UserId;
  /// "https://host:port/v1.0"
  std::string BaseUrl;
};

struct Endpoint {
  /// Gives the fields of the answer.
  std::function<JsonDict(const Call&)> Serve;
  bool NeedsSignIn = true;
};

/// By method and path: "POST profile/safe".
using Endpoints = std::map<std::string, Endpoint, std::less<>>;

void AddAuthEndpoints(Endpoints& endpoints);
void AddProfileEndpoints(Endpoints& endpoints);
void AddFriendsEndpoints(Endpoints& endpoints);
void AddTournamentEndpoints(Endpoints& endpoints);
void AddPrivacyEndpoints(Endpoints& endpoints);
void AddGiftEndpoints(Endpoints& endpoints);

/// Whose identity token that is; refuses one that is unknown or has run out.
std::string UserOfToken(JsonDict& state, std::string_view idToken);
/// As the wire has them: [{provider, id}].
JsonList SocialIdsOf(const JsonDict& user);

std::string DateText(DateTime utc);
/// The smallest date when the entry holds none.
DateTime DateIn(const JsonDict& record, std::string_view key);

}  // namespace Backend
