/*
 * Makes the account code's types known to the type system in a single call: first the net types,
 * then the enums with a text for each listed value, then the settings, the requests and responses,
 * and the sign-in providers.
 */
#include "account/AccountTypes.h"

#include "account/AccountSettings.h"
#include "account/auth/PersistentAuthStorage.h"
#include "account/client/GamedataReferenceServiceHelper.h"
#include "account/client/MetaServiceHelper.h"
#include "account/providers/FacebookGraph.h"
#include "account/providers/GameCenterPlugin.h"
#include "account/social/EventChannelSocialProvider.h"
#include "net/NetTypes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {

void RegisterAccountTypes() {
  using namespace Vaskor;
  RegisterNetTypes();
  // The text is given apart from the enumerator, so renaming the enumerator leaves the text as it
  // was, and a new one needs its own pair here.
  RegisterEnum<Metric>({{"Highscore", Metric::Highscore}, {"NumOfRuns", Metric::NumOfRuns}});
  RegisterEnum<DataProcessingJobKind>(
      {{"Assemble", DataProcessingJobKind::Assemble}, {"Delete", DataProcessingJobKind::Delete}});
  RegisterEnum<DataProcessingJobState>(
      {{"Queued", DataProcessingJobState::Queued}, {"Done", DataProcessingJobState::Done}});

  RegisterAll<AccountSettings, StoredAuth, MetaResponse, GamedataReferenceResponse>();
  RegisterAll<RefreshTokenRequest, AuthResponse, FacebookSocialCredential, PlayGamesSocialCredential,
              GameCenterCredential, SignInWithAppleSocialCredential>();
  RegisterAll<StoreProfileRequest, SafeStoreProfileRequest, GetProfileResponse>();
  RegisterAll<PostMetricsRequest, GetFriendMetricsRequest, GetFriendMetricsResponse>();
  RegisterAll<SocialIDRequest, BefriendPlayersRequest, GetFriendsResponse, WhoAmIResponse>();
  RegisterAll<SubmitHighScoreRequest, TournamentResponse, DeleteDataRequest, DataProcessingResponse>();
  RegisterAll<MailRequest, MailResponse, MailClaimRequest, MailClaimResponse, PromoCodeRedeemRequest,
              PromoCodeRedeemResponse>();

  RegisterAll<FBFriendsGraphResult, GenerateIdentityVerificationSignatureResult, GameCenterPlugin>();
  // The base is named as well, so the provider is registered as an event channel of
  // SocialProviderID and not just as itself.
  RegisterDerived<EventChannelSocialProvider, Common::EventChannelOf<SocialProviderID>>();
}

}  // namespace Tevo
