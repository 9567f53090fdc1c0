#pragma once

#include "account/client/ITokenMaintainer.h"
#include "account/client/ServiceHelper.h"
#include "account/records/AuthRecords.h"
#include "account/records/DataProcessingRecords.h"
#include "account/records/FriendsRecords.h"
#include "account/records/MailRecords.h"
#include "account/records/MetricRecords.h"
#include "account/records/ProfileRecords.h"
#include "account/records/PromoCodeRecords.h"
#include "account/records/SocialCredentials.h"
#include "account/records/TournamentRecords.h"

namespace Tevo::Vaskor {

/// The client of the game's backend, with one operation for each endpoint.
///
/// Nothing is sent while the network is known to be down or the address is unfit (502), nor when the identity token has
/// run out and cannot be refreshed (503). After an answer 401 the token is refreshed and the call repeated, once.
class MetaServiceHelper : public ServiceHelper {
 public:
  static constexpr const char* ClientVersionHeader = "Client-Version";

  /// Before CreateInstance it is a client without an address.
  static MetaServiceHelper& Instance();
  static void CreateInstance(std::shared_ptr<HttpClient> httpClient);
  static void Free();

  const std::string& MetaURL() const { return _metaUrl; }
  /// Tokens travel there, so it must be HTTPS, or on this machine.
  void SetMetaServiceUrl(std::string metaServiceUrl);
  void SetClientVersionHeader(std::string clientVersion) {
    ReplaceHeader(ClientVersionHeader, std::move(clientVersion));
  }
  void SetTokenVerifierHeader(std::string verifier) { ReplaceHeader("TokenVerifier", std::move(verifier)); }
  const std::string& AuthToken() const { return _authToken; }
  void SetAuthTokenHeader(std::string authToken);
  /// It must outlast every call.
  void SetTokenMaintainer(ITokenMaintainer* tokenMaintainer) { _tokenMaintainer = tokenMaintainer; }

  Task<AuthResponse> SignInAnonymously();
  Task<AuthResponse> RefreshIdToken(const RefreshTokenRequest& data);
  Task<AuthResponse> SignInWithSocialProvider(const AuthSocialRequest& request);
  Task<AuthResponse> LinkSocialProvider(const AuthSocialRequest& request);
  Task<AuthResponse> UnlinkSocialProvider(const AuthSocialRequest& request);

  Task<MetaResponse> SayHello();
  Task<GetProfileResponse> GetProfile();
  Task<MetaResponse> StoreProfile(const StoreProfileRequest& data);
  Task<MetaResponse> StoreProfileSafe(const SafeStoreProfileRequest& data);

  Task<GetFriendsResponse> GetFriends();
  Task<WhoAmIResponse> FriendsWhoAmI();
  Task<MetaResponse> BefriendPlayers(const BefriendPlayersRequest& data);
  Task<MetaResponse> LinkSocialID(const SocialIDRequest& data);
  Task<MetaResponse> UnlinkSocialID(const SocialProviderRequest& data);
  Task<MetaResponse> PostMetrics(const PostMetricsRequest& data);
  Task<GetFriendMetricsResponse> GetFriendMetrics(const GetFriendMetricsRequest& data);

  Task<TournamentResponse> CreateTournamentGroup(const TournamentRequest& data);
  Task<TournamentResponse> GetTournamentGroup();
  Task<MetaResponse> SubmitNewHighscore(const SubmitHighScoreRequest& data);
  Task<MetaResponse> DebugEndTopRunTournament(const TournamentRequest& data);

  Task<DataProcessingResponse> DownloadUserData();
  Task<DataProcessingResponse> DeleteUserData(const DeleteDataRequest& data);
  Task<DataProcessingResponse> GetUserDataProcessingStatus();

  Task<MailResponse> GetMail();
  Task<MetaResponse> ReadMail(const MailRequest& data);
  Task<MailClaimResponse> ClaimMail(const MailClaimRequest& data);
  Task<PromoCodeRedeemResponse> RedeemPromoCode(const PromoCodeRedeemRequest& data);

 private:
  explicit MetaServiceHelper(std::shared_ptr<HttpClient> httpClient) : ServiceHelper(std::move(httpClient)) {}

  Task<ServiceResponse> SendRequest(HttpRequest request) override;
  Task<ServiceResponse> SendWithChecks(HttpRequest request, ITokenMaintainer* tokenMaintainer);
  Task<AuthResponse> PostCredential(const AuthSocialRequest& request, std::string_view action);
  std::string BuildURL(std::string_view endpoint) const;
  std::string GetAuthSocialProviderUrl(const AuthSocialRequest& request, std::string_view action) const;

  std::string _metaUrl;
  ITokenMaintainer* _tokenMaintainer = nullptr;
};

}  // namespace Tevo::Vaskor
