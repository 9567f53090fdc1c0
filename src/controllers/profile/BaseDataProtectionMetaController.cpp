/*
 * Decides what the player's age and consent allow, and carries out the withdrawal of consent and
 * the deletion of the account. Both answers sit in one record in the local storage, and each
 * change is saved before its event is raised. Deletion is a chain of callbacks: sign out of the
 * social services, ask the backend to delete, then start over with an anonymous account. A step
 * that fails ends the chain and reports to the caller.
 */
#include "controllers/profile/BaseDataProtectionMetaController.h"

#include "account/auth/AuthenticationHelper.h"
#include "controllers/online/SocialProviderConnectionHelper.h"
#include "controllers/social/BaseMailboxMetaController.h"
#include "meta/data/ServiceData.h"
#include "meta/storage/YelkoLocalStorage.h"

namespace Tevo::Vaskor {

std::optional<DataConsentState>& BaseDataProtectionMetaController::DataConsentState() const {
  return LocalStorage.DataConsent;
}

std::shared_ptr<const Meta::Data::AgeGroupsData> BaseDataProtectionMetaController::AgeGroups() const {
  if (auto ageGroups = DataManager().AgeGroups()) return ageGroups;
  return std::make_shared<Meta::Data::AgeGroupsData>();
}

int BaseDataProtectionMetaController::GetLocalMinimumConsentAge() const {
  return AgeGroups()->GetDataConsentAge(LocalStorage.Region.value_or(""));
}

bool BaseDataProtectionMetaController::IsAtLeast(int age) const {
  return DataConsentState() && DataConsentState()->GetAge() >= age;
}

// A player who was not asked is asked once old enough: with a consent age of 16, not at 15 but at
// 16. Any other answer except Default is final here.
bool BaseDataProtectionMetaController::ShouldAskForDataConsent() const {
  const auto& state = DataConsentState();
  if (!state || state->Consent == ConsentStatus::Default) return true;
  return state->Consent == ConsentStatus::NotAsked && IsOfLegalAgeForConsent();
}

bool BaseDataProtectionMetaController::AreSocialProvidersAllowed() const {
  return IsAtLeast(AgeGroups()->SocialProviderUsageAge.DefaultAge);
}

// The whole record is replaced, so the consent falls back to its initial value.
void BaseDataProtectionMetaController::SetUserAge(int age) {
  DataConsentState() = Vaskor::DataConsentState{.Age = age, .RegistrationDate = Clock::Today()};
  LocalStorage.Save();
  OnAgeSet.Raise(age);
}

// Saves even when nothing changes, but raises the event only for a different status. Listeners get
// a copy of the record.
void BaseDataProtectionMetaController::SetConsent(ConsentStatus consentStatus) {
  auto& state = DataConsentState();
  if (!state) state = Vaskor::DataConsentState{.RegistrationDate = Clock::Today()};
  const ConsentStatus previous = std::exchange(state->Consent, consentStatus);
  LocalStorage.Save();
  if (previous != consentStatus) OnConsentStatusChanged.Raise(Vaskor::DataConsentState(*state));
}

void BaseDataProtectionMetaController::WithdrawConsent(Action<bool> onDone) {
  const auto refuse = [this, onDone](bool isSignedOut) {
    if (isSignedOut) SetConsent(ConsentStatus::Refused);
    onDone(isSignedOut);
  };
  SocialProviderConnectionHelper::SignOutFromAllProvidersAsync({this, refuse});
}

// A false result does not prove that the account still exists, since the anonymous sign-in after
// the deletion can fail as well.
void BaseDataProtectionMetaController::DeleteMyData(Action<bool, JobRequestStatus> onDone) {
  const auto afterDeletion = [this, onDone](bool isDeleted, JobRequestStatus status) {
    if (isDeleted)
      StartOverAnonymously(onDone);
    else
      onDone(false, status);
  };
  const auto afterSignOut = [this, onDone, afterDeletion](bool isSignedOut) {
    if (isSignedOut)
      RequestDataDeletion({this, afterDeletion});
    else
      onDone(false, JobRequestStatus::Error);
  };
  SocialProviderConnectionHelper::SignOutFromAllProvidersAsync({this, afterSignOut});
}

void BaseDataProtectionMetaController::StartOverAnonymously(Action<bool, JobRequestStatus> onDone) {
  AuthenticationHelper::Instance().SignOutCurrentUser();  // The account is gone, whether or not a new one comes.
  // Cleared before SetConsent, whose save then stores the missing id too.
  LocalStorage.UserID = std::nullopt;
  SetConsent(ConsentStatus::Refused);
  const auto afterSignIn = [this, onDone](bool isSignedIn) {
    if (!isSignedIn) return onDone(false, JobRequestStatus::Error);
    // The mailbox was filled for the deleted account, so it has to be fetched again.
    Manager.MailboxController().NeedsRefresh = true;
    SaveLocally();
    onDone(true, JobRequestStatus::Success);
  };
  AuthenticationHelper::Instance().SignInAnonymously({this, afterSignIn});
}

}  // namespace Tevo::Vaskor
