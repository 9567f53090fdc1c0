#include "account/providers/FacebookSocialProvider.h"

#include "account/Completion.h"
#include "account/providers/FacebookGraph.h"
#include "json/JsonApi.h"
#include "platform/console/Console.h"
#include "platform/rendering/Texture.h"
#include "platform/services/Services.h"

namespace Tevo::Vaskor {
namespace {

/// Far more than any player has; it ends a chain of pages that leads back into itself.
constexpr int MostFriendPages = 1000;

IFacebookSignIn& FacebookService() { return Services::Get<IFacebookSignIn>(); }

/// Gives the result an error when its text is no such record.
template <class T>
T ReadGraphResult(GraphResult& result) {
  using Components::Json::JsonApi;
  if (!result.Error.empty()) return T();
  try {
    if (const auto record = JsonApi::Deserialize<std::shared_ptr<T>>(result.RawText)) return *record;
  } catch (const Error&) {
    // The same as a text that is no JSON.
  }
  result.Error = "The answer cannot be read.";
  return T();
}

}  // namespace

Task<bool> FacebookSocialProvider::InitializeProviderAsync() {
  const Completion<> initialized;
  FacebookService().Initialize(initialized.Callback());
  co_await initialized;
  if (!FacebookService().IsInitialized()) co_return false;
  if (FacebookService().IsLoggedIn()) BeginSession();
  co_return true;
}

Task<> FacebookSocialProvider::ConnectAsync() {
  if (IsConnected() && FacebookService().IsLoggedIn()) co_return;
  SetSignedOut();
  if (!FacebookService().IsInitialized()) co_return;
  if (!FacebookService().IsLoggedIn()) {
    const Completion<> answered;
    FacebookService().LogIn({"public_profile", "user_friends"}, answered.Callback());
    co_await answered;
  }
  if (FacebookService().IsLoggedIn()) BeginSession();
}

void FacebookSocialProvider::BeginSession() {
  SetSignedIn(FacebookService().CurrentToken().value_or(AccessToken()).UserId, "");
  Start(LearnName());
}

/// Nobody waits for it: the player is signed in without a name, and the service may never tell one.
Task<> FacebookSocialProvider::LearnName() {
  const auto self = shared_from_this();
  const std::string userId = UserID();
  try {
    const std::string name = co_await RequestNameAsync(userId);
    // The id only stands in for a missing name, and other players must not see it in the tournament.
    if (UserID() == userId && name != userId) SetSignedIn(userId, name);
  } catch (const CancelledError&) {
    // The name stays empty.
  }
}

void FacebookSocialProvider::Disconnect(Action<> onDisconnected) {
  if (FacebookService().IsInitialized() && FacebookService().IsLoggedIn()) FacebookService().LogOut();
  SetSignedOut();
  onDisconnected();
}

Task<AuthSocialRequest> FacebookSocialProvider::GetTevoAuthRequestAsync() {
  co_return FacebookSocialCredential::GetRequest(FacebookService().CurrentToken().value_or(AccessToken()).Text);
}

Task<SocialFriends> FacebookSocialProvider::GetFriendsAsync() {
  SocialFriends friends;
  if (!IsConnected()) co_return friends;
  std::string query = "/me/friends?fields=first_name";
  for (int pages = 0; !query.empty() && pages < MostFriendPages; ++pages) {
    GraphResult result = co_await FacebookGraph::Query(query);
    const auto page = ReadGraphResult<FBFriendsGraphResult>(result);
    if (!result.Error.empty()) {
      Console::WriteWarning("[FacebookSocialProvider] Failed to fetch friends.\n{0}", result.Error);
      break;
    }
    for (const FBFriendGraphEntry& entry : page.data) {
      friends.Profiles.push_back({entry.id, entry.first_name});
      _cachedFriends[entry.id] = friends.Profiles.back();
    }
    query = page.paging.next;
  }
  friends.IsComplete = query.empty();
  co_return friends;
}

Task<std::string> FacebookSocialProvider::RequestNameAsync(std::string userId) {
  const std::string fields = "?fields=first_name";
  GraphResult result = co_await FacebookGraph::QueryUser(userId, fields);
  const auto person = ReadGraphResult<FBNameGraphResult>(result);
  if (result.Error.empty()) co_return person.first_name;
  Console::WriteWarning("[FacebookSocialProvider] Failed to get name.\n{0}", result.Error);
  co_return userId;
}

Task<Handle<Texture>> FacebookSocialProvider::RequestProfileImageAsync(std::string userId, int size) {
  const std::string picture = Format("/picture?width={0}&height={0}", size);
  const GraphResult result = co_await FacebookGraph::QueryUser(userId, picture);
  if (result.Error.empty()) co_return result.Picture;
  Console::WriteWarning("[FacebookSocialProvider] Failed to fetch profile image for: {0}\n{1}", userId, result.Error);
  co_return Handle<Texture>();
}

}  // namespace Tevo::Vaskor
