/*
 * Puts callbacks and token upkeep around one authentication service, which exists only from
 * InitializeAuthenticationAsync on. Social sign-in, link and unlink run through
 * PerformUserTaskAsync, which follows a success with a forced refresh and so puts a new token into
 * the backend client's header. That client calls back here, as its token maintainer, when a token
 * has run out or was refused. Refreshes share the future _refresh.
 */
#include "account/auth/AuthenticationHelper.h"

#include "account/Completion.h"
#include "account/auth/TevoAuthenticationService.h"
#include "account/client/MetaServiceHelper.h"
#include "account/social/SocialProvider.h"

namespace Tevo::Vaskor {
namespace {

// The coroutine owns a share of the service, so it stays alive while the answer is awaited. An
// invalid token leaves the client's header as it was.
Task<bool> RefreshAndInstallToken(std::shared_ptr<IAuthenticationService> service, bool forceRefresh) {
  const IdentityToken token = co_await service->RefreshAuthenticationTokenAsync(forceRefresh);
  if (token.IsValid) MetaServiceHelper::Instance().SetAuthTokenHeader(token.Data);
  co_return token.IsValid;
}

Task<bool> GivesToken(Task<std::string> signIn) {
  const std::string token = co_await signIn;
  co_return !token.empty();
}

}  // namespace

bool AuthenticationHelper::IsLinkedToSocialProvider(SocialProviderID provider) const {
  return _authService && _authService->IsLinkedToSocialProvider(provider);
}

Task<> AuthenticationHelper::InitializeAuthenticationAsync() {
  _authService = std::make_shared<TevoAuthenticationService>();
  _authService->InitializeAuthentication();
  // Not forced: a stored token that still holds is put into the header without a request. The
  // maintainer is set only after this.
  co_await RefreshAuthenticationTokenAsync(false);
  MetaServiceHelper::Instance().SetTokenMaintainer(this);
}

Task<std::string> AuthenticationHelper::SignInAnonymouslyAsync() {
  const auto service = _authService;
  if (!service) co_return "";
  const std::string token = co_await service->SignInAnonymouslyAsync();
  MetaServiceHelper::Instance().SetAuthTokenHeader(token);
  co_return token;
}

void AuthenticationHelper::SignInAnonymously(Action<bool> onDone) {
  StartAndReport(GivesToken(SignInAnonymouslyAsync()), std::move(onDone));
}

void AuthenticationHelper::SignInUsingSocialProviderAsync(std::shared_ptr<SocialProvider> provider,
                                                          Action<bool> onDone) {
  StartAndReport(SignInUsing(std::move(provider)), std::move(onDone));
}

void AuthenticationHelper::SignOutUsingSocialProviderAsync(std::shared_ptr<SocialProvider> provider,
                                                           Action<bool> onDone) {
  StartAndReport(SignOutUsing(std::move(provider)), std::move(onDone));
}

Task<bool> AuthenticationHelper::SignInUsing(std::shared_ptr<SocialProvider> provider) {
  const auto service = _authService;
  if (!service) co_return false;
  // A provider that is already linked counts as a success, and nothing is sent.
  if (service->IsLinkedToSocialProvider(provider->SocialProviderID())) co_return true;
  Task<bool> change = PerformUserTaskAsync(IsSignedIn() ? service->LinkSocialProviderAsync(provider)
                                                        : service->SignInUsingSocialProviderAsync(provider));
  co_return co_await change;
}

Task<bool> AuthenticationHelper::SignOutUsing(std::shared_ptr<SocialProvider> provider) {
  const auto service = _authService;
  // This is also true when there is no service, so below this line the service is not null.
  if (!IsLinkedToSocialProvider(provider->SocialProviderID())) co_return true;
  Task<bool> change = PerformUserTaskAsync(service->UnlinkSocialProviderAsync(provider));
  co_return co_await change;
}

void AuthenticationHelper::SignOutCurrentUser() {
  if (!_authService) return;
  _authService->SignOut();
  MetaServiceHelper::Instance().SetAuthTokenHeader("");
}

// A service made just for this call is enough, since SignOut needs only the path of the file and
// no loaded values.
void AuthenticationHelper::ClearAllUserData() { TevoAuthenticationService().SignOut(); }

bool AuthenticationHelper::IsTokenValid() const {
  return _authService && (!IsSignedIn() || IsRefreshingToken() || _authService->IsTokenValid());
}

Task<bool> AuthenticationHelper::RefreshAuthenticationTokenAsync(bool forceRefresh) {
  if (!IsSignedIn()) co_return false;
  // A caller who forces a refresh also joins one that runs already, even if that one was not
  // forced.
  if (!IsRefreshingToken()) _refresh = Start(RefreshAndInstallToken(_authService, forceRefresh));
  // The copy keeps this caller on the refresh it joined, even if _refresh is replaced before it
  // resumes.
  const Future<bool> refresh = _refresh;
  co_return co_await refresh;
}

Task<bool> AuthenticationHelper::PerformUserTaskAsync(Task<bool> userTask) {
  const bool isChanged = co_await userTask;
  if (!isChanged) co_return false;
  // Forced, because the token just stored has not run out, and an unforced refresh would hand it
  // back without asking the backend. True needs both the change and this refresh to succeed.
  co_return co_await RefreshAuthenticationTokenAsync(true);
}

}  // namespace Tevo::Vaskor
