/*
 * Holds the user and the tokens in _authStorage and changes them by what the backend answers.
 * Sign-in, link, unlink and refresh send a request and pass the answer to RefreshAuthState, which
 * checks it, stores it, sets the client's header and waits for the save. Other calls can run
 * during each wait, so a refresh compares _changes, and an anonymous sign-in the user, before it
 * uses its answer.
 */
#include "account/auth/TevoAuthenticationService.h"

#include "account/client/MetaServiceHelper.h"
#include "account/social/SocialProvider.h"
#include "platform/console/Console.h"
#include "platform/text/Clock.h"
#include "platform/types/EnumText.h"

namespace Tevo::Vaskor {

std::optional<std::string> TevoAuthenticationService::UserId() const {
  return _authStorage.User.IsValid() ? std::optional(_authStorage.User.id) : std::nullopt;
}

bool TevoAuthenticationService::IsTokenValid() const {
  // Both sides are in UTC, so the time zone of the device has no effect. At the exact moment of
  // expiration the token no longer counts.
  return !_authStorage.IdentityToken.Data.empty() && Clock::UtcNow() < _authStorage.Expiration.ToUniversalTime();
}

void TevoAuthenticationService::InitializeAuthentication() {
  MetaServiceHelper::Instance().SetTokenVerifierHeader("auth");
  _authStorage.Initialize();
}

Task<std::string> TevoAuthenticationService::SignInAnonymouslyAsync() {
  // If user A was present and still is when the answer comes, the new account replaces A. If B has
  // come in meanwhile, B stays and the answer is dropped.
  const std::optional<std::string> userBefore = UserId();
  const AuthResponse response = co_await MetaServiceHelper::Instance().SignInAnonymously();
  // The player has signed in to another account meanwhile, and keeps that one.
  if (UserId() && UserId() != userBefore) co_return _authStorage.IdentityToken.Data;
  const bool isStored = co_await RefreshAuthState(response);
  co_return isStored ? response.idToken : "";
}

Task<bool> TevoAuthenticationService::SignInUsingSocialProviderAsync(std::shared_ptr<SocialProvider> provider) {
  const AuthSocialRequest request = co_await provider->GetTevoAuthRequestAsync();
  const AuthResponse response = co_await MetaServiceHelper::Instance().SignInWithSocialProvider(request);
  co_return co_await RefreshAuthState(response);
}

Task<bool> TevoAuthenticationService::LinkSocialProviderAsync(std::shared_ptr<SocialProvider> provider) {
  if (const SocialProviderID id = provider->SocialProviderID(); IsLinkedToSocialProvider(id)) {
    Console::WriteInfo("Auth: Avoiding unnecessary re-link, user already linked to this id for {0}",
                       EnumText(TypeOf<SocialProviderID>(), static_cast<int>(id)));
    co_return true;
  }
  // A sign-in is tried first, to find out whether the identity has an account. When it fails,
  // RefreshAuthState has stored nothing, so the link below still goes out for the present user.
  const bool hasOwner = co_await SignInUsingSocialProviderAsync(provider);
  if (hasOwner) co_return true;
  const AuthSocialRequest request = co_await provider->GetTevoAuthRequestAsync();
  const AuthResponse response = co_await MetaServiceHelper::Instance().LinkSocialProvider(request);
  co_return co_await RefreshAuthState(response);
}

Task<bool> TevoAuthenticationService::UnlinkSocialProviderAsync(std::shared_ptr<SocialProvider> provider) {
  const AuthSocialRequest request = co_await provider->GetTevoAuthRequestAsync();
  const AuthResponse response = co_await MetaServiceHelper::Instance().UnlinkSocialProvider(request);
  // The answer to an unlink must also carry a user and an identity token, or it counts as failed
  // and the old link stays in the store.
  co_return co_await RefreshAuthState(response);
}

bool TevoAuthenticationService::IsLinkedToSocialProvider(SocialProviderID provider) const {
  // A provider without a link word counts as not linked.
  const std::string_view word = GetSocialLinkID(provider);
  return !word.empty() && _authStorage.User.HasProviderLink(word);
}

Task<IdentityToken> TevoAuthenticationService::RefreshAuthenticationTokenAsync(bool forceRefresh) {
  if (IsTokenValid() && !forceRefresh) co_return _authStorage.IdentityToken;
  // Example: the count is 3 here and a sign-in raises it to 4 during the wait, so this answer is
  // not stored.
  const int changesBefore = _changes;
  const RefreshTokenRequest request{_authStorage.RefreshToken.Data};
  const AuthResponse response = co_await MetaServiceHelper::Instance().RefreshIdToken(request);
  // A sign-in that overtook the refresh has brought a newer token, perhaps that of another user; a sign-out, none.
  if (_changes != changesBefore) co_return _authStorage.IdentityToken;
  // Only this status drops the stored sign-in. After other failures it stays on the disk, so a
  // later refresh can try the same refresh token again.
  if (response.StatusCode == HttpStatusCode::Unauthorized) {
    Console::WriteWarning("The backend no longer knows this account. A new one will be made.");
    SignOut();
    MetaServiceHelper::Instance().SetAuthTokenHeader("");
  }
  const bool isStored = co_await RefreshAuthState(response);
  if (!isStored) co_return IdentityToken::Invalid();
  co_return _authStorage.IdentityToken;
}

void TevoAuthenticationService::SignOut() {
  // Makes a refresh that is still waiting drop its answer, which would otherwise sign the user in
  // again.
  ++_changes;
  // Only the StoredAuth part is blanked; the file and its queue remain usable. Clear would leave
  // these values in memory.
  static_cast<StoredAuth&>(_authStorage) = {};
  _authStorage.Clear();
}

Task<bool> TevoAuthenticationService::RefreshAuthState(AuthResponse response) {
  const AuthState state = response.ToAuthState();
  if (!response.IsSuccess || !state.User.IsValid() || state.Identity.Data.empty()) co_return false;
  // From here to the save there is no co_await, so no other main-thread code sees a new user with
  // an old token.
  ++_changes;
  _authStorage.User = state.User;
  _authStorage.IdentityToken = state.Identity;
  // Counted from the arrival of the answer: at 12:00:00 with a TimeToLive of 3600, the token runs
  // out at 13:00:00.
  _authStorage.Expiration = Clock::UtcNow().AddSeconds(state.Identity.TimeToLive);
  // An answer without a valid refresh token leaves the old one in use.
  if (state.Refresh.IsValid()) _authStorage.RefreshToken = state.Refresh;
  // From this moment on requests must go out as the user who is stored.
  MetaServiceHelper::Instance().SetAuthTokenHeader(state.Identity.Data);
  const Future<> saved = _authStorage.Save();
  co_await saved;
  co_return true;
}

}  // namespace Tevo::Vaskor
