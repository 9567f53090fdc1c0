/*
 * Carries the player's requests for deletion, download and job status to the backend. The methods
 * that take a callback start a coroutine for the calls and return, and the answer comes through
 * the callback. Two flags in the stored consent record tell whether a job was asked for, and spare
 * the backend a question when neither is set. A queued job blocks a new one, and a flag is raised
 * only after the backend has accepted the request.
 */
#include "controllers/online/DataProtectionMetaController.h"

#include "account/Completion.h"
#include "account/auth/AuthenticationHelper.h"
#include "account/client/MetaServiceHelper.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/console/Console.h"
#include "platform/device/Device.h"

namespace Tevo::Vaskor {
namespace {

// A failed call, an answer without a job and a job in another state all give false, so none of
// them holds up a new request.
bool ShowsQueuedJob(const DataProcessingResponse& status) {
  return status.IsSuccess && status.job && status.job->state == DataProcessingJobState::Queued;
}

void WarnOfPendingJob() { Console::WriteWarning("We can't start a data processing job while another one is pending!"); }

}  // namespace

Task<bool> DataProtectionMetaController::HasDataProcessingJobPending() {
  if (!HasAskedForJob()) co_return false;
  const DataProcessingResponse status = co_await MetaServiceHelper::Instance().GetUserDataProcessingStatus();
  co_return ShowsQueuedJob(status);
}

void DataProtectionMetaController::GetDataProcessingJobStatus(Action<std::optional<DataProcessingJob>> onDone) {
  if (HasAskedForJob()) {
    // The callback moves into the coroutine, which has to keep it after this method has returned.
    Start(FetchJobStatus(std::move(onDone)));
  } else {
    Console::WriteWarning("We shouldn't be fetching a data processing job status if we don't have any job!");
    onDone(std::nullopt);
  }
}

void DataProtectionMetaController::RequestDataDeletion(Action<bool, JobRequestStatus> onDone) {
  Start(AskForDeletion(std::move(onDone)));
}

void DataProtectionMetaController::RequestDataDownload(Action<bool> onDone) {
  Start(AskForDownload(std::move(onDone)));
}

Task<std::optional<std::string>> DataProtectionMetaController::RequestAdvertisementID() {
  const Completion<std::string> id;
  // The wait below makes sense only if the device has taken the request. Otherwise there is no id
  // to wait for.
  if (!Device::RequestAdvertisingId(id.Callback())) co_return std::nullopt;
  co_return co_await id;
}

void DataProtectionMetaController::ClearJobFlags() {
  // Without a consent record there is nothing to clear, and nothing is saved.
  if (!LocalStorage.DataConsent) return;
  LocalStorage.DataConsent->AskedForDownload = LocalStorage.DataConsent->AskedForDeletion = false;
  LocalStorage.Save();
}

Task<> DataProtectionMetaController::FetchJobStatus(Action<std::optional<DataProcessingJob>> onDone) {
  // Holds a share of the manager across the wait, so that it still exists when the code after it
  // runs. The other coroutines with such a line need it for the same reason.
  const auto hub = Manager.shared_from_this();
  const DataProcessingResponse status = co_await MetaServiceHelper::Instance().GetUserDataProcessingStatus();
  if (!status.job) {
    // Only the answer that no such job exists clears the flags. After another failure the job may
    // still be there, and it must be possible to ask again.
    if (status.kind == JobNotFoundErrorKind) ClearJobFlags();
    Console::WriteWarning("Failed to retrieve the status of any data processing job.");
  }
  // Reached with and without a job, so the caller gets an answer in both cases. An empty one means
  // that none could be retrieved.
  onDone(status.job);
}

Task<> DataProtectionMetaController::AskForDeletion(Action<bool, JobRequestStatus> onDone) {
  const auto hub = Manager.shared_from_this();
  // After a deletion whose new sign-in failed, only that is left to do.
  const bool wasDeleted = LocalStorage.DataConsent && LocalStorage.DataConsent->AskedForDeletion;
  // Both conditions count: a player who is signed in takes the full way below, even with the flag
  // set from an earlier deletion.
  if (wasDeleted && !AuthenticationHelper::Instance().IsSignedIn()) co_return onDone(true, JobRequestStatus::Success);
  const bool isPending = co_await HasDataProcessingJobPending();
  if (isPending) {
    WarnOfPendingJob();
    co_return onDone(false, JobRequestStatus::ServersBusy);
  }
  DeleteDataRequest request;
  request.gaid = co_await RequestAdvertisementID();
  const DataProcessingResponse response = co_await MetaServiceHelper::Instance().DeleteUserData(request);
  if (!response.IsSuccess) {
    // Status 412 means busy to the caller, while another failure, such as 500, is reported as an
    // error.
    const bool isBusy = response.StatusCode == HttpStatusCode::PreconditionFailed;
    co_return onDone(false, isBusy ? JobRequestStatus::ServersBusy : JobRequestStatus::Error);
  }
  // Set before the callback, so that if the sign-in that follows fails, the next call finds the
  // flag and ends early.
  SaveJobFlag(&Vaskor::DataConsentState::AskedForDeletion, true);
  onDone(true, JobRequestStatus::Success);
}

Task<> DataProtectionMetaController::AskForDownload(Action<bool> onDone) {
  const auto hub = Manager.shared_from_this();
  if (HasAskedForJob()) {
    const DataProcessingResponse status = co_await MetaServiceHelper::Instance().GetUserDataProcessingStatus();
    if (ShowsQueuedJob(status)) {
      WarnOfPendingJob();
      co_return onDone(false);
    }
    if (!status.IsSuccess) SaveJobFlag(&Vaskor::DataConsentState::AskedForDownload, false);
  }
  const DataProcessingResponse response = co_await MetaServiceHelper::Instance().DownloadUserData();
  // A refused request leaves the flag as it is.
  if (response.IsSuccess) SaveJobFlag(&Vaskor::DataConsentState::AskedForDownload, true);
  onDone(response.IsSuccess);
}

bool DataProtectionMetaController::HasAskedForJob() const {
  const auto& consent = LocalStorage.DataConsent;
  return consent && (consent->AskedForDeletion || consent->AskedForDownload);
}

// The pointer to member says which of the two flags to write. Without a consent record nothing is
// written, and HasAskedForJob stays false.
void DataProtectionMetaController::SaveJobFlag(JobFlag flag, bool value) {
  if (!LocalStorage.DataConsent) return;
  (*LocalStorage.DataConsent).*flag = value;
  LocalStorage.Save();
}

}  // namespace Tevo::Vaskor
