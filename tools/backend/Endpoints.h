#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "backend/Language.h"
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
//   users          by id: joined, links, profile, socialIds, friends, metrics, tournament, job, read, claims
//   idTokens       by the token's hash: user, expires
//   refreshTokens  by the token's hash: user
//   spent          by gift: those that deleted accounts have claimed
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
  Backend::Language Language;
  /// Of the pages for browsers, without a closing slash.
  std::string Site;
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

/// With the accounts of the made-up friends.
JsonDict NewState();
/// Whose identity token that is; refuses one that is unknown or has run out.
std::string UserOfToken(JsonDict& state, std::string_view idToken);
/// The page with the copy of a user's data that was asked for; nothing for a wrong key.
std::optional<std::string> FindPersonalData(const JsonDict& state, std::string_view key, Language language);
/// As the wire has them: [{provider, id}].
JsonList SocialIdsOf(const JsonDict& user);

std::string DateText(DateTime utc);
/// The smallest date when the entry holds none.
DateTime DateIn(const JsonDict& record, std::string_view key);

}  // namespace Backend
