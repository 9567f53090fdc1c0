/*
 * Runs the popup where the player connects a cloud save service or brings over progress from the
 * older edition. Showing it records whether the tutorial is still open, and a profile loaded while
 * it is shown may turn out to be past it. In that case `HandleOnProfileLoaded` asks for a theme
 * reload and holds the overlay in `_reloadingTheme`, which is also the sign for `UpdateSlice` to
 * wait for the two variables and then go home. The restore button follows its own path: request,
 * migration, and a result that either hides the button or opens a dialog, with an analytics event
 * at both ends.
 */
#include "screens/menus/cloudsave/CloudSavePopupSlice.h"

#include "analytics/AnalyticsWrapper.h"
#include "controllers/Hub.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "meta/profile/ProfileState.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "migration/PelmoMigrationHelper.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "run/flow/ShowView.h"
#include "screens/common/dialogs/Dialogs.h"
#include "screens/menus/cloudsave/CloudSaveProviderWidget.h"
#include "screens/menus/settings/SitePages.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {
namespace {

bool HasCompletedTutorial() { return Hub::Profile()->TutorialState.RunTutorialCompleted; }

}  // namespace

void CloudSavePopupSlice::Describe(TypeBuilder<CloudSavePopupSlice>& type) {
  type.Base<Slice>();
  type.Field("_widgets", &CloudSavePopupSlice::_widgets);
  type.Field("_facebookWidget", &CloudSavePopupSlice::_facebookWidget, UI::Required());
  type.Field("_offlineNote", &CloudSavePopupSlice::_offlineNote, UI::Required());
  type.Field("_termsOfServiceText", &CloudSavePopupSlice::_termsOfServiceText, UI::Required());
  type.Field("_linkColor", &CloudSavePopupSlice::_linkColor);
  type.Field("_clickLink", &CloudSavePopupSlice::_clickLink, UI::Required());
  type.Field("_allowShowingRestoreButton", &CloudSavePopupSlice::_allowShowingRestoreButton);
  type.Field("_restoreButton", &CloudSavePopupSlice::_restoreButton, UI::Required());
  type.Field("_mask", &CloudSavePopupSlice::_mask, UI::Required());
  type.Field("_saveGameTransferEvent", &CloudSavePopupSlice::_saveGameTransferEvent, UI::Required());
  type.Field("_facebookConnectView", &CloudSavePopupSlice::_facebookConnectView, UI::Required());
  type.Field("_dialoguePopupView", &CloudSavePopupSlice::_dialoguePopupView, UI::Required());
  type.Field("_homeView", &CloudSavePopupSlice::_homeView, UI::Required());
  type.Field("_updateThinkingOverlay", &CloudSavePopupSlice::_updateThinkingOverlay, UI::Required());
  type.Field("_preparingVariable", &CloudSavePopupSlice::_preparingVariable, UI::Required());
  type.Field("_reloadThemeVariable", &CloudSavePopupSlice::_reloadThemeVariable, UI::Required());
  type.Operation("HandleOnClickFacebookButton", &CloudSavePopupSlice::HandleOnClickFacebookButton);
  type.Operation("HandleOnRestoreButtonClicked", &CloudSavePopupSlice::HandleOnRestoreButtonClicked);
}

void CloudSavePopupSlice::Initialize() {
  Slice::Initialize();
  _clickLink->OnLinkClicked.Add(&SitePages::Open);
  // The mask reports clicks itself, so a click on the highlighted button arrives here and not at
  // the button.
  _mask->OnClickedInsideMask.Add(this, &CloudSavePopupSlice::OnClickedInsideMask);
  _mask->OnClickedOutsideMask.Add(this, &CloudSavePopupSlice::OnClickedOutsideMask);
}

void CloudSavePopupSlice::PrepareShow() {
  Slice::PrepareShow();
  // Must be recorded before a profile can be loaded, since `HandleOnProfileLoaded` compares the
  // new profile with this earlier state.
  _isInTutorialState = !HasCompletedTutorial();
  // Bound to the time the popup is shown, so that a profile loaded later doesn't start a reload
  // from here.
  GameStateManager::Instance().OnProfileLoaded.Add(WhileShown(), this, &CloudSavePopupSlice::HandleOnProfileLoaded);
  ShowRestoreButton();
  RefreshWidgets();
  _termsOfServiceText->SetText(SitePages::TermsOfServicePrompt(_linkColor));
}

void CloudSavePopupSlice::UpdateContext() {
  Slice::UpdateContext();
  RefreshWidgets();
}

void CloudSavePopupSlice::UpdateSlice() {
  Slice::UpdateSlice();
  // Followed every frame, so that the mask's opening stays on the button when the layout moves it.
  _mask->SetPosition(_restoreButton->Position());
  // First the variable is reset when the run's states have accepted the request, then `_preparingVariable` is set until
  // the theme is ready.
  if (!_reloadingTheme || _reloadThemeVariable->Value() || _preparingVariable->Value()) return;
  // Releases the overlay and ends the wait, so that the home view is requested once.
  _reloadingTheme.reset();
  ShowView(_homeView);
}

void CloudSavePopupSlice::PrepareHide() {
  Slice::PrepareHide();
  // Closing the popup early gives up the overlay and the trip home with it: `UpdateSlice` does
  // nothing more once this is empty. The reload that was requested is not taken back.
  _reloadingTheme.reset();
}

// The services

void CloudSavePopupSlice::RefreshWidgets() {
  bool isAnyAvailable = false;
  for (const Handle<CloudSaveProviderWidget>& widget : _widgets) {
    // The state is refreshed before the status is read, as the note below depends on it. One
    // available service is enough to hide the note; with no widgets at all it is shown.
    widget->SocialProviderWidget().RefreshState();
    isAnyAvailable |= widget->SocialProviderWidget().ConnectionStatus() != SocialConnectionStatus::NotAvailable;
  }
  _offlineNote->SetActive(!isAnyAvailable);
}

void CloudSavePopupSlice::HandleOnClickFacebookButton() {
  // Only an existing connection is toggled in place. Any other status, including an unavailable
  // service, leads to the separate connect view.
  if (_facebookWidget->SocialProviderWidget().ConnectionStatus() == SocialConnectionStatus::Connected)
    _facebookWidget->ToggleConnection();
  else
    _facebookConnectView->NavigateToHere();
}

// The track behind the menus was built for the tutorial. A profile that has completed it needs the normal track.
void CloudSavePopupSlice::HandleOnProfileLoaded() {
  // Goes on only if the tutorial was open when the popup was shown and is complete in the loaded
  // profile. Clearing the flag keeps a second load from requesting another reload.
  if (!_isInTutorialState || !HasCompletedTutorial()) return;
  _isInTutorialState = false;
  _reloadingTheme = ThinkingOverlay::HoldOver(_updateThinkingOverlay);
  _reloadThemeVariable->SetValue(true);
}

// The older edition

void CloudSavePopupSlice::ShowRestoreButton() {
  YelkoLocalStorage& storage = Hub::LocalStorage();
  const bool isShown = _allowShowingRestoreButton && !Hub::Profile()->IsMigrated;
  // The mask points out the button a single time. While the button is hidden the stored flag stays
  // untouched, so a player who gets the button later still sees the mask.
  const bool isFirstTime = isShown && !storage.DidShowRestoreProgressOverlay;
  _restoreButton->SetActive(isShown);
  _mask->SetActive(isFirstTime);
  if (!isFirstTime) return;
  // Saved as soon as the mask appears and not when it is clicked away, so it won't return even if
  // the game is closed in between.
  storage.DidShowRestoreProgressOverlay = true;
  storage.Save();
}

void CloudSavePopupSlice::OnClickedInsideMask() {
  // The mask goes first, then the click is treated as one on the restore button.
  _mask->SetActive(false);
  HandleOnRestoreButtonClicked();
}

void CloudSavePopupSlice::OnClickedOutsideMask() { _mask->SetActive(false); }

void CloudSavePopupSlice::HandleOnRestoreButtonClicked() {
  Console::Write(MessageType::Info, "Start migration");
  SendMigrationAnalyticsEvent(TransferStatus::Requested);
  // The callback owns the hold on the overlay, so the overlay stays up for as long as the helper
  // keeps the callback and needs no release in either outcome.
  const auto conclude = [this, busy = ThinkingOverlay::HoldOver(_updateThinkingOverlay)](
                            const MigrationResult& result) { HandleOnMigrationFinished(result); };
  PelmoMigrationHelper::Instance().LoadAndMigrateOfflineProfileWithOnlineFallback({this, conclude});
}

void CloudSavePopupSlice::HandleOnMigrationFinished(const MigrationResult& result) {
  SendMigrationAnalyticsEvent(result.Success ? TransferStatus::Successful : TransferStatus::Failed);
  // After a success there is nothing left to restore. After a failure the button stays, so that
  // the player can try again once the dialog is closed.
  if (result.Success) return _restoreButton->SetActive(false);
  ShowView(_dialoguePopupView,
           Dialogs::Message("ui.cloudSave.migrationFailHeader", "ui.cloudSave.migrationFailMessage"));
}

void CloudSavePopupSlice::SendMigrationAnalyticsEvent(TransferStatus status) {
  // The event object is shared by all the reports, so its fields are set anew right before each
  // one is logged.
  _saveGameTransferEvent->IsCloudTransfer = true;
  _saveGameTransferEvent->Status = status;
  Analytics::AnalyticsWrapper::LogEvent(*_saveGameTransferEvent);
}

}  // namespace Tevo::Vaskor
