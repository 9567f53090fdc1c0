/*
 * Lets the player ask for a copy of their data or for its deletion, and shows how far a requested
 * copy has come. The option methods only store a choice; HandleContinueButton turns it into a
 * confirmation dialog, and the request goes out once that is confirmed. PrepareShow asks for the
 * job's status, which HandleJobStatusReceived keeps for the download button and uses to choose
 * between the two panels.
 */
#include "screens/menus/settings/MyDataPopup.h"

#include "ads/AdManager.h"
#include "controllers/Hub.h"
#include "core/channels/EventChannel.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "run/flow/ShowView.h"
#include "screens/common/dialogs/Dialogs.h"
#include "screens/menus/settings/SitePages.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/panels/ThinkingOverlay.h"

namespace Tevo::Vaskor {
namespace {

// The consent state can be null, which counts as not having asked.
bool HasAskedForDownload() {
  return Hub::DataProtection().DataConsentState() && Hub::DataProtection().DataConsentState()->AskedForDownload;
}

}  // namespace

void MyDataPopup::Describe(TypeBuilder<MyDataPopup>& type) {
  type.Base<Slice>();
  type.Field("_dataBeingCollectedPanel", &MyDataPopup::_dataBeingCollectedPanel, UI::Required());
  type.Field("_dataReadyPanel", &MyDataPopup::_dataReadyPanel, UI::Required());
  type.Field("_dialogView", &MyDataPopup::_dialogView, UI::Required());
  type.Field("_updateThinkingOverlay", &MyDataPopup::_updateThinkingOverlay, UI::Required());
  type.Operation("HandleAssembleOptionChosen", &MyDataPopup::HandleAssembleOptionChosen);
  type.Operation("HandleDeleteOptionChosen", &MyDataPopup::HandleDeleteOptionChosen);
  type.Operation("HandleContinueButton", &MyDataPopup::HandleContinueButton);
  type.Operation("HandleDownloadButton", &MyDataPopup::HandleDownloadButton);
}

// Starts from what is known locally: no copy is ready, and one is being collected if the player
// has asked for it. The backend is asked only in that case, and its answer may then swap the
// panels.
void MyDataPopup::PrepareShow() {
  Slice::PrepareShow();
  _dataReadyPanel->SetActive(false);
  _dataBeingCollectedPanel->SetActive(HasAskedForDownload());
  if (HasAskedForDownload())
    Hub::DataProtection().GetDataProcessingJobStatus({this, &MyDataPopup::HandleJobStatusReceived});
}

void MyDataPopup::HandleJobStatusReceived(const std::optional<DataProcessingJob>& job) {
  // Stored before the early returns, because HandleDownloadButton later takes the address from it.
  _jobStatus = job;
  if (!job) return _dataBeingCollectedPanel->SetActive(HasAskedForDownload());
  // A deletion job, or a copy still in the works, leaves the panels as PrepareShow set them.
  if (job->kind != DataProcessingJobKind::Assemble || job->state != DataProcessingJobState::Done) return;
  _dataBeingCollectedPanel->SetActive(false);
  _dataReadyPanel->SetActive(true);
}

// _currentOption starts as Assemble, so continuing without a choice asks about a copy, not about
// deletion.
void MyDataPopup::HandleContinueButton() {
  constexpr const char* Header = "ui.myData.areYouSure";
  if (_currentOption == DataProcessingJobKind::Delete)
    ShowView(_dialogView, Dialogs::Confirmation(Header, "ui.myData.deleteDataConfirmation", "ui.myData.deleteMyData",
                                                {this, &MyDataPopup::HandleDataDeleteRequested}));
  else
    ShowView(_dialogView, Dialogs::Confirmation(Header, "ui.myData.requestCopyConfirmation", "ui.myData.proceed",
                                                {this, &MyDataPopup::HandleDataDownloadRequested}));
}

void MyDataPopup::HandleDataDownloadRequested() {
  // The lambda owns the hold on the overlay, so the hold lasts as long as a copy of this callback
  // does, beyond the end of this method.
  const auto showProgress = [this, busy = ThinkingOverlay::HoldOver(_updateThinkingOverlay)](bool isAccepted) {
    if (!isAccepted) return ShowView(_dialogView, Dialogs::Failure());
    _dataBeingCollectedPanel->SetActive(true);
    _dataReadyPanel->SetActive(false);
  };
  Hub::DataProtection().RequestDataDownload({this, showProgress});
}

// Holds the overlay through the callback's capture, as the download request does, and leaves the
// outcome to HandleDataDeleted.
void MyDataPopup::HandleDataDeleteRequested() {
  const auto conclude = [this, busy = ThinkingOverlay::HoldOver(_updateThinkingOverlay)](
                            bool isDeleted, JobRequestStatus status) { HandleDataDeleted(isDeleted, status); };
  Hub::DataProtection().DeleteMyData({this, conclude});
}

void MyDataPopup::HandleDataDeleted(bool isDeleted, JobRequestStatus status) {
  // A failure leaves the popup open, so the player can try again. Busy servers get their own text,
  // and other statuses get the default one.
  if (!isDeleted)
    return ShowView(_dialogView, status == JobRequestStatus::ServersBusy ? Dialogs::Failure("ui.myData.serversBusy")
                                                                         : Dialogs::Failure());
  // Consent for ads is taken back only once the deletion has succeeded, and then the popup closes.
  AdManager::Instance().SetUserConsent(false);
  UI::CloseWhenReady(*this);
}

// Needs a stored job with an address. With no job or an empty address, it opens nothing and only
// writes a warning.
void MyDataPopup::HandleDownloadButton() {
  if (_jobStatus && !_jobStatus->url.empty()) return SitePages::Open(_jobStatus->url);
  Console::WriteWarning("Trying to download data that is not ready! This should never happen!");
}

}  // namespace Tevo::Vaskor
