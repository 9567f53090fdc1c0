/*
 * Signs the player in to Game Center, counts refused sign-ins, and builds the credential that the
 * backend checks. InitializeProviderAsync has to run before IsAllowed is asked, because it loads
 * the count kept from earlier sessions. ConnectAsync then fills the signed-in state that friends,
 * achievements, user lookups and the identity signature all depend on. GetTevoAuthRequestAsync
 * asks for a fresh signature through GetIdentityAsync, which leaves it in identitySignatureValues
 * or leaves that empty.
 */
#include "account/providers/GameCenterSocialProvider.h"

#include "account/Completion.h"
#include "account/providers/GameCenterPlugin.h"
#include "platform/console/Console.h"
#include "platform/crypto/Encoding.h"
#include "platform/loop/Application.h"
#include "platform/rendering/Texture.h"
#include "platform/services/Services.h"
#include "platform/storage/Preferences.h"

namespace Tevo::Vaskor {
namespace {

constexpr float SignatureTimeoutSeconds = 30;

IGameCenterSignIn& GameCenterService() { return Services::Get<IGameCenterSignIn>(); }

}  // namespace

bool GameCenterSocialProvider::IsAvailableOnPlatform() const {
  return Application::Current().Identifier == "com.tevogames.yelko";
}

// One refusal blocks the provider for as long as this object lives, and two stored refusals block
// it in later sessions too. After the first, a new session loads 1, and 1 < 2 allows another try;
// the second stores 2, and 2 < 2 is false.
bool GameCenterSocialProvider::IsAllowed() const {
  return SocialProvider::IsAllowed() && !_cancelledNow && _timesCancelled < TimesAllowedCancel;
}

Task<bool> GameCenterSocialProvider::InitializeProviderAsync() {
  _timesCancelled = Preferences::GetInt(TimesCancelledKey);
  co_return true;
}

Task<> GameCenterSocialProvider::ConnectAsync() {
  if (IsConnected()) co_return;
  // Turns the service's callback into something the coroutine can await.
  const Completion<bool> answer;
  GameCenterService().Authenticate(answer.Callback());
  const bool succeeded = co_await answer;
  if (succeeded) {
    const SignInUser user = GameCenterService().LocalUser().value_or(SignInUser());
    SetSignedIn(user.Id, user.Name);
  } else {
    // Each false answer counts as a refusal, whatever its cause. A later success does not lower
    // the count.
    _cancelledNow = true;
    Preferences::SetInt(TimesCancelledKey, ++_timesCancelled);
    Preferences::Save();
  }
}

void GameCenterSocialProvider::Disconnect(Action<> onDisconnected) {
  // Changes only the state held here; the callback runs before this method returns.
  SetSignedOut();
  onDisconnected();
}

Task<AuthSocialRequest> GameCenterSocialProvider::GetTevoAuthRequestAsync() {
  // The result can be ignored, since a failure leaves identitySignatureValues empty and the next
  // line then falls back to a blank credential.
  co_await GetIdentityAsync();
  GameCenterCredential credential = identitySignatureValues.value_or(GameCenterCredential());
  // Needed for the blank credential, which has no player id yet.
  credential.playerId = UserID();
  co_return GameCenterCredential::GetRequest(credential);
}

Task<SocialFriends> GameCenterSocialProvider::GetFriendsAsync() {
  SocialFriends friends;
  if (!IsConnected()) co_return friends;
  for (const SignInUser& user : GameCenterService().Friends()) {
    friends.Profiles.push_back({user.Id, user.Name});
    _cachedFriends[user.Id] = friends.Profiles.back();
    // The one picture fills both image slots.
    _cachedProfileImages[user.Id] = {user.Picture, user.Picture};
  }
  co_return friends;
}

void GameCenterSocialProvider::ReportAchievementProgress(const std::string& achievementId, double progress,
                                                         Action<bool> onReported) {
  // Without a sign-in the caller still gets its answer, at once, and the service is not called.
  if (!IsConnected()) return onReported(false);
  GameCenterService().ReportProgress(achievementId, progress, std::move(onReported));
}

Task<std::string> GameCenterSocialProvider::RequestNameAsync(std::string userId) {
  const std::optional<SignInUser> user = co_await LoadUserAsync(userId);
  // An empty name stands for a user who was not found as well as for a missing sign-in.
  co_return user.value_or(SignInUser()).Name;
}

Task<Handle<Texture>> GameCenterSocialProvider::RequestProfileImageAsync(std::string userId, int) {
  const std::optional<SignInUser> user = co_await LoadUserAsync(userId);
  if (!user) co_return Handle<Texture>();
  // Keyed by the id that the service returned, not by the one asked for.
  _cachedProfileImages[user->Id] = {user->Picture, user->Picture};
  co_return user->Picture;
}

Task<std::optional<SignInUser>> GameCenterSocialProvider::LoadUserAsync(std::string userId) {
  if (!IsConnected()) co_return std::nullopt;
  const Completion<std::vector<SignInUser>> answer;
  GameCenterService().LoadUsers({userId}, answer.Callback());
  const std::vector<SignInUser> users = co_await answer;
  if (users.empty()) co_return std::nullopt;
  // Only one id was requested, so the first entry is the answer.
  co_return users.front();
}

Task<bool> GameCenterSocialProvider::GetIdentityAsync() {
  // Cleared before the wait, so that a failed attempt cannot leave an older signature to be sent.
  identitySignatureValues.reset();
  const std::optional<std::string> problem = co_await GenerateIdentityVerificationSignature();
  if (problem)
    Console::WriteError("Failed to get GameCenter identity verification signature: {0}", *problem);
  else
    Console::WriteInfo("Successfully generated identity verification signature");
  co_return !problem;
}

Task<std::optional<std::string>> GameCenterSocialProvider::GenerateIdentityVerificationSignature() {
  if (!IsAvailableOnPlatform()) co_return "GameCenter not supported";
  if (!IsConnected()) co_return "Player not authenticated";
  const auto request = GameCenterPlugin::GenerateIdentityVerificationSignature();
  request->timeout = SignatureTimeoutSeconds;
  // Checks once per frame and has no limit of its own: it ends only when the request reports that
  // it is done.
  while (!request->isDone) {
    co_await NextFrame();
  }

  if (request->error) co_return request->error;
  if (UserID().empty() || request->publicKeyUrl.empty() || request->salt.empty() || request->signature.empty())
    co_return "Invalid data";
  // Filled only after every check has passed, so the signature values are either complete or
  // absent.
  GameCenterCredential& values = identitySignatureValues.emplace();
  values.playerId = UserID();
  values.publicKeyUrl = request->publicKeyUrl;
  // Salt and signature are raw bytes and travel as Base64 text. The signature covers the salt and
  // the timestamp, so their values must reach the backend unchanged.
  values.salt = ToBase64(request->salt);
  values.signature = ToBase64(request->signature);
  values.timestamp = std::to_string(request->timestamp);
  co_return std::nullopt;
}

}  // namespace Tevo::Vaskor
