#pragma once

#include <optional>

#include "account/records/DataProcessingRecords.h"
#include "controllers/BaseMetaController.h"
#include "meta/storage/DataConsentState.h"

namespace Tevo::Vaskor {

enum class JobRequestStatus { None, Success, Error, ServersBusy };

/// The rules of age and consent. Their record is in the local save, so it outlasts the profile. Without one, the
/// player is too young for everything.
class BaseDataProtectionMetaController : public BaseMetaController {
 public:
  static constexpr int SafeAgeOfConsentThreshold = 16;

  using BaseMetaController::BaseMetaController;

  /// Missing until an age is entered.
  std::optional<Vaskor::DataConsentState>& DataConsentState() const;
  /// The catalogue's, or else 16 years for consent and 13 for the social services.
  std::shared_ptr<const Meta::Data::AgeGroupsData> AgeGroups() const;
  int GetLocalMinimumConsentAge() const;

  virtual bool ShouldAskForDataConsent() const;
  virtual bool AreSocialProvidersAllowed() const;
  bool IsOfLegalAgeForConsent() const { return IsAtLeast(GetLocalMinimumConsentAge()); }
  bool IsOfSafeAge() const { return IsAtLeast(SafeAgeOfConsentThreshold); }

  /// Forgets an earlier answer about consent.
  void SetUserAge(int age);
  void SetConsent(ConsentStatus consentStatus);
  /// Signs out of the social services first; when that fails, the consent stays.
  void WithdrawConsent(Action<bool> onDone);
  /// Signs out, has the backend delete the account, and goes on with a new anonymous one.
  void DeleteMyData(Action<bool, JobRequestStatus> onDone);

  virtual Task<bool> HasDataProcessingJobPending() = 0;
  virtual void GetDataProcessingJobStatus(Action<std::optional<DataProcessingJob>> onDone) = 0;
  virtual void RequestDataDeletion(Action<bool, JobRequestStatus> onDone) = 0;
  virtual void RequestDataDownload(Action<bool> onDone) = 0;

  Event<int> OnAgeSet;
  Event<Vaskor::DataConsentState> OnConsentStatusChanged;

 private:
  bool IsAtLeast(int age) const;
  void StartOverAnonymously(Action<bool, JobRequestStatus> onDone);
};

}  // namespace Tevo::Vaskor
