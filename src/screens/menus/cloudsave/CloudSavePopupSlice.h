#pragma once

#include "platform/maths/Color.h"
#include "reporting/events/AccountEvents.h"
#include "ui/navigation/Slice.h"
#include "ui/panels/ThinkingOverlay.h"
#include "ui/widgets/LabelHelpers.h"
#include "ui/widgets/TapAreas.h"

namespace Tevo::Vaskor {

class CloudSaveProviderWidget;
struct MigrationResult;

/// Links the profile to a social service, so that it is saved online, and fetches the progress of the older edition.
class CloudSavePopupSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<CloudSavePopupSlice>& type);

  void Initialize() override;
  void PrepareShow() override;
  void UpdateContext() override;
  void UpdateSlice() override;
  void PrepareHide() override;

  void HandleOnClickFacebookButton();
  void HandleOnRestoreButtonClicked();

 private:
  using TransferStatus = Analytics::SaveGameTransferEvent::TransferStatus;

  void RefreshWidgets();
  void ShowRestoreButton();
  void OnClickedInsideMask();
  void OnClickedOutsideMask();
  void HandleOnMigrationFinished(const MigrationResult& result);
  void SendMigrationAnalyticsEvent(TransferStatus status);
  void HandleOnProfileLoaded();

  std::vector<Handle<CloudSaveProviderWidget>> _widgets;
  Handle<CloudSaveProviderWidget> _facebookWidget;
  /// Shown while no service is available.
  Handle<SceneObject> _offlineNote;
  Handle<Label> _termsOfServiceText;
  Color _linkColor{0, 0, 1, 1};
  Handle<UI::RichTextClickLink> _clickLink;

  bool _allowShowingRestoreButton = false;
  Handle<SceneObject> _restoreButton;
  /// Points the restore button out, once for each installation.
  Handle<UI::UIMask> _mask;
  Handle<Analytics::SaveGameTransferEvent> _saveGameTransferEvent;

  Handle<UI::ViewConfig> _facebookConnectView, _dialoguePopupView, _homeView;
  Handle<Common::EventChannelBool> _updateThinkingOverlay;
  Handle<Common::BoolVariable> _preparingVariable, _reloadThemeVariable;

  /// The tutorial was still ahead when it opened.
  bool _isInTutorialState = false;
  /// Held until the track has been built anew.
  ThinkingOverlay::Hold _reloadingTheme;
};

}  // namespace Tevo::Vaskor
