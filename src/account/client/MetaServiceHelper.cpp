/*
 * Gives each backend endpoint a method that builds its address from _metaUrl and sends a GET or
 * POST. The overridden SendRequest puts SendWithChecks before the base class's own sending, and
 * repeats a call once after a 401. RefreshIdToken goes to SendWithChecks directly, because the
 * maintainer itself depends on it. The address and the maintainer belong to the instance, so both
 * must be set again after CreateInstance or Free.
 */
#include "account/client/MetaServiceHelper.h"

#include "account/client/IsFitForTokens.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/console/Console.h"
#include "platform/loop/Module.h"
#include "platform/text/Culture.h"
#include "platform/text/Text.h"
#include "ui/texts/LocalizationPrefs.h"

namespace Tevo::Vaskor {
namespace {

struct MetaServiceHolder : Module {
  std::shared_ptr<MetaServiceHelper> Client;
};

}  // namespace

MetaServiceHelper& MetaServiceHelper::Instance() {
  // The client made here has no address yet. BuildURL then gives a text without a scheme, which
  // IsFitForTokens refuses, so calls end with 502.
  if (!ModuleOf<MetaServiceHolder>().Client) CreateInstance(nullptr);
  return *ModuleOf<MetaServiceHolder>().Client;
}

void MetaServiceHelper::CreateInstance(std::shared_ptr<HttpClient> httpClient) {
  ModuleOf<MetaServiceHolder>().Client.reset(new MetaServiceHelper(std::move(httpClient)));
}

// A later call of Instance makes a new, unconfigured client.
void MetaServiceHelper::Free() { ModuleOf<MetaServiceHolder>().Client.reset(); }

void MetaServiceHelper::SetMetaServiceUrl(std::string metaServiceUrl) {
  _metaUrl = std::move(metaServiceUrl);
  // The address is kept even if it is unfit; it is SendWithChecks that holds back each request. An
  // empty address brings no warning.
  if (!_metaUrl.empty() && !IsFitForTokens(_metaUrl))
    Console::WriteWarning("The backend's address {0} is not HTTPS, so nothing is sent there.", _metaUrl);
}

void MetaServiceHelper::SetAuthTokenHeader(std::string authToken) {
  _authToken = std::move(authToken);
  // The log tells that the token has changed but never shows it.
  if (ShowDebugLogs) Console::WriteInfo("A new identity token was set.");
}

Task<ServiceResponse> MetaServiceHelper::SendRequest(HttpRequest request) {
  // Copied, so that both tries and the refresh between them use the same maintainer, even if
  // another is set during a wait.
  ITokenMaintainer* maintainer = _tokenMaintainer;
  const ServiceResponse answer = co_await SendWithChecks(request, maintainer);
  // Without a maintainer nobody can get a new token, so the 401 goes to the caller.
  if (answer.StatusCode != HttpStatusCode::Unauthorized || !maintainer) co_return answer;
  const bool isRefreshed = co_await maintainer->RefreshAuthenticationTokenAsync(true);
  if (!isRefreshed) co_return answer;
  // SendWithChecks took a copy, so the request is still as the caller built it. A second 401 is
  // returned as it is: 401 then 200 gives 200, and 401 then 401 gives 401.
  co_return co_await SendWithChecks(request, maintainer);
}

Task<ServiceResponse> MetaServiceHelper::SendWithChecks(HttpRequest request, ITokenMaintainer* tokenMaintainer) {
  // A backend that hangs answers no poll either, and the poll gives up much sooner than a call.
  if (const auto online = Common::OnlineStateHelperAsync::Instance(); online && !online->IsNetworkAvailable()) {
    // Only a poll that is already running is awaited; none is started here.
    if (const Future<> poll = online->NetworkUpdateTask(); poll.IsRunning()) co_await poll;
  }
  // Stands after the wait, so that the result of the poll counts. It also comes before the token
  // check, so no refresh is tried while the backend is known to be down.
  if (Common::OnlineState::IsKnownToBeDown() || !IsFitForTokens(request.Url))
    co_return ServiceResponse{.StatusCode = HttpStatusCode::BadGateway};
  // Refreshing first spares a call that would come back as 401. Without a maintainer the request
  // goes on with the token as it is.
  if (tokenMaintainer && !tokenMaintainer->IsTokenValid()) {
    if (ShowDebugLogs) Console::WriteInfo("Invalid token detected, trying to refresh.");
    const bool isRefreshed = co_await tokenMaintainer->RefreshAuthenticationTokenAsync(true);
    if (!isRefreshed) co_return ServiceResponse{.StatusCode = HttpStatusCode::ServiceUnavailable};
  }
  // Set at each sending, so a change of language takes effect with the next request.
  request.Headers.Replace("Accept-Language", Components::Localization::LocalizationPrefs::Language().Name());
  co_return co_await ServiceHelper::SendRequest(request);
}

std::string MetaServiceHelper::BuildURL(std::string_view endpoint) const {
  // The slash is added here, so endpoints are written without one at the start: "friends/whoami",
  // not "/friends/whoami".
  return Format("{0}/{1}", _metaUrl, endpoint);
}

std::string MetaServiceHelper::GetAuthSocialProviderUrl(const AuthSocialRequest& request,
                                                        std::string_view action) const {
  // A request whose endpoint is "x" gives auth/x/login for the action "login".
  return BuildURL(Format("auth/{0}/{1}", request.GetEndpoint(), action));
}

Task<AuthResponse> MetaServiceHelper::PostCredential(const AuthSocialRequest& request, std::string_view action) {
  HttpRequest post = HttpRequest::Post(GetAuthSocialProviderUrl(request, action));
  // The credential is held by its base type. typeid finds the real type, and the cast to void
  // gives the start of the whole object, which the writer needs to go with that type. Without a
  // credential the POST has no body.
  if (const SocialCredential* credential = request.Credential.get())
    post.Body = WriteBody(Types::Require(typeid(*credential)), dynamic_cast<const void*>(credential));
  return Call<AuthResponse>(std::move(post));
}

// Passes the token check although nobody is signed in, because AuthenticationHelper calls the
// token valid when there is no user.
Task<AuthResponse> MetaServiceHelper::SignInAnonymously() { return Post<AuthResponse>(BuildURL("auth/register")); }

// Going round SendRequest also means that a 401 is not repeated but reaches the authentication
// service, which then signs the user out. With the maintainer, this call would wait for the very
// refresh that is waiting for it.
Task<AuthResponse> MetaServiceHelper::RefreshIdToken(const RefreshTokenRequest& data) {
  const HttpRequest request =
      HttpRequest::Post(BuildURL("auth/refresh"), WriteBody(TypeOf<RefreshTokenRequest>(), &data));
  // Without the maintainer: a refresh must never wait for a refresh.
  return ReadAnswer<AuthResponse>(request.Url, SendWithChecks(request, nullptr));
}

// Asks for the account that the identity already has, whereas LinkSocialProvider ties the identity
// to the present one. The two differ only in the last part of the address.
Task<AuthResponse> MetaServiceHelper::SignInWithSocialProvider(const AuthSocialRequest& request) {
  return PostCredential(request, "login");
}

Task<AuthResponse> MetaServiceHelper::LinkSocialProvider(const AuthSocialRequest& request) {
  return PostCredential(request, "connect");
}

Task<AuthResponse> MetaServiceHelper::UnlinkSocialProvider(const AuthSocialRequest& request) {
  // Only the endpoint name of the request is used; its credential is not sent.
  return Post<AuthResponse>(GetAuthSocialProviderUrl(request, "disconnect"));
}

Task<MetaResponse> MetaServiceHelper::SayHello() { return Post<MetaResponse>(BuildURL("profile/hello")); }

Task<GetProfileResponse> MetaServiceHelper::GetProfile() { return Get<GetProfileResponse>(BuildURL("profile")); }

// Same address as GetProfile: a GET reads the profile and a POST stores it.
Task<MetaResponse> MetaServiceHelper::StoreProfile(const StoreProfileRequest& data) {
  return Post<MetaResponse>(BuildURL("profile"), data);
}

Task<MetaResponse> MetaServiceHelper::StoreProfileSafe(const SafeStoreProfileRequest& data) {
  return Post<MetaResponse>(BuildURL("profile/safe"), data);
}

Task<GetFriendsResponse> MetaServiceHelper::GetFriends() { return Get<GetFriendsResponse>(BuildURL("friends")); }

Task<WhoAmIResponse> MetaServiceHelper::FriendsWhoAmI() { return Get<WhoAmIResponse>(BuildURL("friends/whoami")); }

Task<MetaResponse> MetaServiceHelper::BefriendPlayers(const BefriendPlayersRequest& data) {
  return Post<MetaResponse>(BuildURL("friends/social/befriend"), data);
}

Task<MetaResponse> MetaServiceHelper::LinkSocialID(const SocialIDRequest& data) {
  return Post<MetaResponse>(BuildURL("friends/social/link"), data);
}

Task<MetaResponse> MetaServiceHelper::UnlinkSocialID(const SocialProviderRequest& data) {
  return Post<MetaResponse>(BuildURL("friends/social/unlink"), data);
}

Task<MetaResponse> MetaServiceHelper::PostMetrics(const PostMetricsRequest& data) {
  return Post<MetaResponse>(BuildURL("metrics"), data);
}

Task<GetFriendMetricsResponse> MetaServiceHelper::GetFriendMetrics(const GetFriendMetricsRequest& data) {
  // A read, but sent as a POST, since its data travels in the body.
  return Post<GetFriendMetricsResponse>(BuildURL("metrics/friends"), data);
}

// Shares its address with GetTournamentGroup, and only the HTTP method tells them apart.
Task<TournamentResponse> MetaServiceHelper::CreateTournamentGroup(const TournamentRequest& data) {
  return Post<TournamentResponse>(BuildURL("tournament/group"), data);
}

Task<TournamentResponse> MetaServiceHelper::GetTournamentGroup() {
  return Get<TournamentResponse>(BuildURL("tournament/group"));
}

Task<MetaResponse> MetaServiceHelper::SubmitNewHighscore(const SubmitHighScoreRequest& data) {
  return Post<MetaResponse>(BuildURL("tournament/score"), data);
}

Task<MetaResponse> MetaServiceHelper::DebugEndTopRunTournament(const TournamentRequest& data) {
  return Post<MetaResponse>(BuildURL("tournament/end"), data);
}

// The answer is the same record that GetUserDataProcessingStatus gives, so a caller can handle
// both alike.
Task<DataProcessingResponse> MetaServiceHelper::DownloadUserData() {
  return Post<DataProcessingResponse>(BuildURL("gdpr/assemble"));
}

Task<DataProcessingResponse> MetaServiceHelper::DeleteUserData(const DeleteDataRequest& data) {
  // The endpoint asks for the data to be anonymised, whatever the method's name says.
  return Post<DataProcessingResponse>(BuildURL("gdpr/anonymize"), data);
}

Task<DataProcessingResponse> MetaServiceHelper::GetUserDataProcessingStatus() {
  return Get<DataProcessingResponse>(BuildURL("gdpr/status"));
}

Task<MailResponse> MetaServiceHelper::GetMail() { return Get<MailResponse>(BuildURL("mail")); }

// Posts to the backend about mail; it is GetMail that fetches it.
Task<MetaResponse> MetaServiceHelper::ReadMail(const MailRequest& data) {
  return Post<MetaResponse>(BuildURL("mail/read"), data);
}

// A claim is sent a second time only after a 401, which means that the first was refused. After
// other failures it is left to the caller to try again.
Task<MailClaimResponse> MetaServiceHelper::ClaimMail(const MailClaimRequest& data) {
  return Post<MailClaimResponse>(BuildURL("mail/claim"), data);
}

Task<PromoCodeRedeemResponse> MetaServiceHelper::RedeemPromoCode(const PromoCodeRedeemRequest& data) {
  return Post<PromoCodeRedeemResponse>(BuildURL("promocode/redeem"), data);
}

}  // namespace Tevo::Vaskor
