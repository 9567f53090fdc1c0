#pragma once

#include "core/text/GameVersion.h"
#include "meta/storage/DataConsentState.h"
#include "platform/tasks/Task.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Common {
class EventChannelString;
}

namespace Tevo::Vaskor {

/// The switches, and the ways to language, account, personal data and help. In a run it shows only some of them.
class SettingsSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<SettingsSlice>& type);

  void PrepareShow() override;
  void RefreshLanguage();

  void ToggleMusic();
  void ToggleSoundEffects();
  void ToggleTopRunFriends();
  void ToggleReminders();
  void HandleOnChangeLanguage();

  // These three need the network.
  void HandleMyDataButton();
  void HandleWithdrawConsentButton();
  void HandleImproveAdExperienceButton();

  // These three ask first.
  void VisitSupportWebpage();
  void VisitPrivacyWebpage();
  void VisitTermsOfServiceWebpage();

  void CollectAndCopyUserData();
  void SetGamedataInfo();

 private:
  void HideWhatDoesNotApply();
  void SetStatusTexts();
  /// Saves at once, and gives the new value.
  static bool Flip(bool& flag);

  void VisitPage(const std::string& url, const char* nameKey, const char* questionKey);
  /// Says so when the network is not there.
  bool RequireNetwork();
  void HandleWithdrawConsentApproved();
  Task<> TryImproveAdExperience();
  void HandleDataConsentStatusChanged(const DataConsentState& state);

  // A button that is on stands for a feature that is off.
  Handle<UI::ToggleButton> _musicButton, _soundEffectsButton, _topRunFriendsButton, _remindersButton;
  Handle<Label> _musicStatusText, _soundEffectsStatusText, _topRunFriendsStatusText, _remindersStatusText;
  Handle<Common::BoolVariable> _isMusicMuted, _isSoundEffectsMuted;
  Handle<SceneObject> _remindersScrollViewItem, _remindersDivider;

  Handle<Label> _currentLanguageText, _currentCountryText;
  Handle<SceneObject> _onlineSaveButton, _onlineSaveDivider;
  Handle<SceneObject> _promoCodesButton;
  // These two may be missing.
  Handle<SceneObject> _debugButton;
  Handle<Label> _gamedataInfoText;

  Handle<UI::ViewConfig> _changeLanguageView, _dialogView, _dataConsentView, _myDataView;
  Handle<Common::EventChannelBool> _updateThinkingOverlay;
  Handle<Common::EventChannelString> _genericDropdownShow;
  Handle<Common::GameVersion> _gameVersion;

  Handle<Common::BoolVariable> _isInPlayState;
  Handle<Rectangle> _settingsTransform;
  float _inRunHeight = 1400;
};

}  // namespace Tevo::Vaskor
