/*
 * Runs the settings screen: it loads the stored switches into the buttons, saves each change, and
 * leads to the views for language, personal data and help. PrepareShow sets everything up on each
 * showing, and RefreshLanguage can be called alone after a change of language or country. Music
 * and sound effects live twice, as enabled flags in local storage and as muted variables, and the
 * toggles keep the two opposite. Requests about personal data run in the background under a
 * thinking overlay, and their failures end in the shared dialog view.
 */
#include "screens/menus/settings/SettingsSlice.h"

#include "account/social/SocialManager.h"
#include "ads/AdManager.h"
#include "controllers/Hub.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "device/ClipboardExtensions.h"
#include "device/environments/EnvironmentHandler.h"
#include "meta/GameDataManager.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/device/Device.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "platform/ui/layout/Rectangle.h"
#include "run/flow/ShowView.h"
#include "screens/common/dialogs/Dialogs.h"
#include "screens/menus/settings/SitePages.h"
#include "screens/menus/settings/SupportText.h"
#include "startup/screens/AgeGateSlice.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/panels/ThinkingOverlay.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/texts/LocalizationPrefs.h"
#include "ui/widgets/ToggleButton.h"

namespace Tevo::Vaskor {

void SettingsSlice::Describe(TypeBuilder<SettingsSlice>& type) {
  type.Base<Slice>();
  type.Field("_musicButton", &SettingsSlice::_musicButton, UI::Required());
  type.Field("_soundEffectsButton", &SettingsSlice::_soundEffectsButton, UI::Required());
  type.Field("_topRunFriendsButton", &SettingsSlice::_topRunFriendsButton, UI::Required());
  type.Field("_remindersButton", &SettingsSlice::_remindersButton, UI::Required());
  type.Field("_musicStatusText", &SettingsSlice::_musicStatusText, UI::Required());
  type.Field("_soundEffectsStatusText", &SettingsSlice::_soundEffectsStatusText, UI::Required());
  type.Field("_topRunFriendsStatusText", &SettingsSlice::_topRunFriendsStatusText, UI::Required());
  type.Field("_remindersStatusText", &SettingsSlice::_remindersStatusText, UI::Required());
  type.Field("_isMusicMuted", &SettingsSlice::_isMusicMuted, UI::Required());
  type.Field("_isSoundEffectsMuted", &SettingsSlice::_isSoundEffectsMuted, UI::Required());
  type.Field("_remindersScrollViewItem", &SettingsSlice::_remindersScrollViewItem, UI::Required());
  type.Field("_remindersDivider", &SettingsSlice::_remindersDivider, UI::Required());
  type.Field("_currentLanguageText", &SettingsSlice::_currentLanguageText, UI::Required());
  type.Field("_currentCountryText", &SettingsSlice::_currentCountryText, UI::Required());
  type.Field("_onlineSaveButton", &SettingsSlice::_onlineSaveButton, UI::Required());
  type.Field("_onlineSaveDivider", &SettingsSlice::_onlineSaveDivider, UI::Required());
  type.Field("_promoCodesButton", &SettingsSlice::_promoCodesButton, UI::Required());
  type.Field("_debugButton", &SettingsSlice::_debugButton);
  type.Field("_gamedataInfoText", &SettingsSlice::_gamedataInfoText);
  type.Field("_changeLanguageView", &SettingsSlice::_changeLanguageView, UI::Required());
  type.Field("_dialogView", &SettingsSlice::_dialogView, UI::Required());
  type.Field("_dataConsentView", &SettingsSlice::_dataConsentView, UI::Required());
  type.Field("_myDataView", &SettingsSlice::_myDataView, UI::Required());
  type.Field("_updateThinkingOverlay", &SettingsSlice::_updateThinkingOverlay, UI::Required());
  type.Field("_genericDropdownShow", &SettingsSlice::_genericDropdownShow, UI::Required());
  type.Field("_gameVersion", &SettingsSlice::_gameVersion, UI::Required());
  type.Field("_isInPlayState", &SettingsSlice::_isInPlayState, UI::Required());
  type.Field("_settingsTransform", &SettingsSlice::_settingsTransform, UI::Required());
  // Not marked as required, since the header starts it at 1400.
  type.Field("_inRunHeight", &SettingsSlice::_inRunHeight);
  type.Operation("ToggleMusic", &SettingsSlice::ToggleMusic);
  type.Operation("ToggleSoundEffects", &SettingsSlice::ToggleSoundEffects);
  type.Operation("ToggleTopRunFriends", &SettingsSlice::ToggleTopRunFriends);
  type.Operation("ToggleReminders", &SettingsSlice::ToggleReminders);
  type.Operation("HandleOnChangeLanguage", &SettingsSlice::HandleOnChangeLanguage);
  type.Operation("HandleMyDataButton", &SettingsSlice::HandleMyDataButton);
  type.Operation("HandleWithdrawConsentButton", &SettingsSlice::HandleWithdrawConsentButton);
  type.Operation("HandleImproveAdExperienceButton", &SettingsSlice::HandleImproveAdExperienceButton);
  type.Operation("VisitSupportWebpage", &SettingsSlice::VisitSupportWebpage);
  type.Operation("VisitPrivacyWebpage", &SettingsSlice::VisitPrivacyWebpage);
  type.Operation("VisitTermsOfServiceWebpage", &SettingsSlice::VisitTermsOfServiceWebpage);
  type.Operation("CollectAndCopyUserData", &SettingsSlice::CollectAndCopyUserData);
  type.Operation("SetGamedataInfo", &SettingsSlice::SetGamedataInfo);
}

// The order matters little except that the base class prepares first. RefreshLanguage also writes
// the status texts, so they need no call of their own here.
void SettingsSlice::PrepareShow() {
  Slice::PrepareShow();
  // Only a run changes the height, to _inRunHeight; elsewhere the size is left alone.
  if (_isInPlayState->Value()) _settingsTransform->SetSize(1, _inRunHeight);
  // The buttons show the inverse of the stored flags: with SoundEffectsEnabled true, the button is
  // set to false. SilentToggle is used because this only mirrors a saved value and must not flip
  // it again.
  _soundEffectsButton->SilentToggle(!Hub::LocalStorage().SoundEffectsEnabled);
  _musicButton->SilentToggle(!Hub::LocalStorage().MusicEnabled);
  _topRunFriendsButton->SilentToggle(!Hub::LocalStorage().TopRunFriendsVisible);
  _remindersButton->SilentToggle(!Hub::LocalStorage().RemindersEnabled);
  RefreshLanguage();
  SetGamedataInfo();
  HideWhatDoesNotApply();
}

void SettingsSlice::HideWhatDoesNotApply() {
  using namespace Components::Build::Environment;
  // The environment is handed to a callback, so the debug button keeps its state until then. The
  // null check is needed because that field is optional.
  EnvironmentHandler::RequestClientEnvironment({this, [this](const ClientEnvironment& environment) {
                                                  if (_debugButton)
                                                    _debugButton->SetActive(environment.ShowDebugOptions());
                                                }});
  // Only ever switches the button off; on other platforms it stays as it was.
  if (Device::Facts().Kind == PlatformKind::IPhone) _promoCodesButton->SetActive(false);

  // Saving online takes both a connection and at least one allowed provider. With a connection but
  // an empty list of providers, the button and its divider are both hidden.
  const bool canSaveOnline =
      Common::OnlineState::IsAvailable() && !SocialManager::Instance().GetAllowedProviders().empty();
  _onlineSaveButton->SetActive(canSaveOnline);
  _onlineSaveDivider->SetActive(canSaveOnline);
  // The divider follows its item, or a stray line would remain in the list when the player is not
  // of safe age.
  _remindersScrollViewItem->SetActive(Hub::DataProtection().IsOfSafeAge());
  _remindersDivider->SetActive(Hub::DataProtection().IsOfSafeAge());
}

// Writes the names of the current language and country, then the status texts too, as those are
// translated and would otherwise stay in the old language.
void SettingsSlice::RefreshLanguage() {
  const std::string country = Hub::TopRun().CurrentCountry();
  _currentLanguageText->SetText(
      LocalizationHelper::GetLanguage(Components::Localization::LocalizationPrefs::Language().Name()));
  _currentCountryText->SetText(LocalizationHelper::GetCountryName(country));
  SetStatusTexts();
}

// The switches

void SettingsSlice::SetStatusTexts() {
  using LocalizationHelper::GetCommonText;
  // Music and sound effects are read from the muted variables, so these must be set before this
  // runs. The other two are read from local storage.
  _musicStatusText->SetText(GetCommonText(_isMusicMuted->Value() ? "off" : "on"));
  _soundEffectsStatusText->SetText(GetCommonText(_isSoundEffectsMuted->Value() ? "off" : "on"));
  _topRunFriendsStatusText->SetText(GetCommonText(Hub::LocalStorage().TopRunFriendsVisible ? "enabled" : "disabled"));
  _remindersStatusText->SetText(GetCommonText(Hub::LocalStorage().RemindersEnabled ? "enabled" : "disabled"));
}

// Works on a reference into local storage, so the changed flag is in place when Save runs. A flag
// from elsewhere would flip without being saved.
bool SettingsSlice::Flip(bool& flag) {
  flag = !flag;
  Hub::LocalStorage().Save();
  return flag;
}

// Flip returns the new enabled value, and muted is its opposite. With music on, MusicEnabled turns
// false and is saved, _isMusicMuted becomes true, and the text reads "off".
void SettingsSlice::ToggleMusic() {
  _isMusicMuted->SetValue(!Flip(Hub::LocalStorage().MusicEnabled));
  SetStatusTexts();
}

void SettingsSlice::ToggleSoundEffects() {
  _isSoundEffectsMuted->SetValue(!Flip(Hub::LocalStorage().SoundEffectsEnabled));
  SetStatusTexts();
}

// There is no muted variable to update here, since the status text reads the stored flag directly.
// The same goes for ToggleReminders.
void SettingsSlice::ToggleTopRunFriends() {
  Flip(Hub::LocalStorage().TopRunFriendsVisible);
  SetStatusTexts();
}

void SettingsSlice::ToggleReminders() {
  Flip(Hub::LocalStorage().RemindersEnabled);
  SetStatusTexts();
}

void SettingsSlice::HandleOnChangeLanguage() { _changeLanguageView->NavigateToHere(); }

// Personal data

bool SettingsSlice::RequireNetwork() {
  // A caller must stop on false, as the player has then already been shown the connection dialog.
  if (Common::OnlineState::IsAvailable()) return true;
  ShowView(_dialogView, Dialogs::Message("ui.flow.connectionProblem", "ui.myData.connectionError"));
  return false;
}

void SettingsSlice::HandleMyDataButton() {
  if (RequireNetwork()) _myDataView->NavigateToHere();
}

void SettingsSlice::HandleWithdrawConsentButton() {
  // Leaving a service needs it. Without one, a choice that was made offline can be changed offline.
  if (SocialManager::Instance().IsConnectedToAnySocialProviders() && !RequireNetwork()) return;
  const Dialogs::Payload question =
      Dialogs::Confirmation("ui.myData.withdrawConsentTitle", "ui.myData.withdrawConsentText", "ui.common.yes",
                            {this, &SettingsSlice::HandleWithdrawConsentApproved});
  // Confirmation gives a dialog with one button. This turns it into a choice with a "no", and it
  // must happen before ShowView hands the payload over.
  question->DialogWindowType = Common::UIDialogWindowType::Choice;
  question->NegativeButtonText = Common::UIDialogWindowHelper::DefaultNoText();
  ShowView(_dialogView, question);
}

void SettingsSlice::HandleWithdrawConsentApproved() {
  // The captured hold keeps the overlay claimed until the last copy of the callback is gone.
  const auto conclude = [this, busy = ThinkingOverlay::HoldOver(_updateThinkingOverlay)](bool isWithdrawn) {
    // Ads lose consent only after the withdrawal went through. On failure the ad setting stays as
    // it was and the dialog says so.
    if (isWithdrawn)
      AdManager::Instance().SetUserConsent(false);
    else
      ShowView(_dialogView, Dialogs::Failure());
  };
  Hub::DataProtection().WithdrawConsent({this, conclude});
}

void SettingsSlice::HandleImproveAdExperienceButton() { Start(this, TryImproveAdExperience()); }

// Waits for the check on pending jobs, and opens the consent view only if there is none. The
// player's decision comes back later through HandleDataConsentStatusChanged, not through this
// task.
Task<> SettingsSlice::TryImproveAdExperience() {
  ThinkingOverlay::Hold busy = ThinkingOverlay::HoldOver(_updateThinkingOverlay);
  const bool isJobPending = co_await Hub::DataProtection().HasDataProcessingJobPending();
  // Released by hand because the hold would otherwise last to the end of the coroutine, while a
  // view is already being shown.
  busy.reset();
  if (isJobPending) co_return ShowView(_dialogView, Dialogs::Failure("ui.myData.requestCopyConfirmation"));

  const auto gate = std::make_shared<AgeGateStateInfo>();
  // The gate is reused here for its consent part, without asking for the age again.
  gate->SkipAgeQuestion = true;
  ShowView(_dataConsentView, gate);
  Hub::DataProtection().OnConsentStatusChanged.Add(this, &SettingsSlice::HandleDataConsentStatusChanged);
}

// Takes itself off the event at the first change, whatever the new status is, so later changes do
// not reach it through that subscription. Only Given is passed on to the ads.
void SettingsSlice::HandleDataConsentStatusChanged(const DataConsentState& state) {
  Hub::DataProtection().OnConsentStatusChanged.Remove(this, &SettingsSlice::HandleDataConsentStatusChanged);
  if (state.Consent == ConsentStatus::Given) AdManager::Instance().SetUserConsent(true);
}

// Help

void SettingsSlice::VisitSupportWebpage() {
  VisitPage(SitePages::Support(), "ui.settings.support", "ui.shortTexts.leaveAppSupport");
}

void SettingsSlice::VisitPrivacyWebpage() {
  VisitPage(SitePages::PrivacyPolicy(), "ui.settings.privacyPolicy", "ui.shortTexts.leaveAppPrivacy");
}

void SettingsSlice::VisitTermsOfServiceWebpage() {
  VisitPage(SitePages::TermsOfService(), "ui.settings.termsOfUse", "ui.shortTexts.leaveAppTermsOfUse");
}

// Shared by the three help pages. nameKey titles the message shown when there is no address, and
// questionKey is the text of the question before leaving.
void SettingsSlice::VisitPage(const std::string& url, const char* nameKey, const char* questionKey) {
  if (url.empty()) return ShowView(_dialogView, Dialogs::Message(nameKey, "ui.settings.noSite"));
  // The lambda copies the address, because the player answers after this method has returned and
  // the caller's temporary string is gone.
  ShowView(_dialogView, Dialogs::Leaving("ui.flow.leaving", questionKey, [url] { SitePages::Open(url); }));
}

// The text goes to the clipboard first, and only then does the dropdown tell the player that it
// was copied.
void SettingsSlice::CollectAndCopyUserData() {
  Components::Ads::Utility::ClipboardExtensions::CopyToClipboard(CollectSupportText(*_gameVersion));
  _genericDropdownShow->Raise(Localization::Instance().GetString("ui.settings.infoCopied"));
}

// Does nothing without the optional label. A hash of "ab12" from remote data reads "ab12
// (Remote)"; with no hash, only the source in brackets is left after a space.
void SettingsSlice::SetGamedataInfo() {
  if (!_gamedataInfoText) return;
  const Meta::GameDataManager& data = Hub::Catalogue();
  _gamedataInfoText->SetText(
      Format("{0} ({1})", data.GamedataHash.value_or(""), data.IsRemoteGamedata ? "Remote" : "Local"));
}

}  // namespace Tevo::Vaskor
