#pragma once

#include <memory>

#include "ads/fwd.h"
#include "reporting/fwd.h"
#include "run/fwd.h"
#include "run/revive/RunReviveStateInfo.h"
#include "ui/navigation/Slice.h"

namespace Platform {
class Image;
class Label;
}  // namespace Platform

namespace Tevo::Vaskor {

class NotEnoughCoinsOrKeysSystem;

/// Offers, for a few seconds, to run on for keys or for an advert. The time stands while either is under way.
/// An offer is settled once: by a revive, or by the end of the run.
class RunReviveScreen : public Components::UI::Slice {
 public:
  static void Describe(TypeBuilder<RunReviveScreen>& type);

  void PrepareShow() override;
  void UpdateSlice() override;
  void PrepareHide() override;

  void ReviveWithKeys();
  void ReviveWithAd();
  void OnCloseAdLoading();
  /// Ends the run.
  void Dismiss();
  /// For the back key and the close button, which a player who is still swiping must not hit by mistake.
  void ForceDismiss();

 private:
  enum class GroupState { SaveMe = 0, AdLoading = 1 };

  bool IsSettled() const { return _revived || _dismissed; }
  void SetGroupState(GroupState state);
  void HandleBackKey();
  void HandlePurchaseFlowComplete(bool success);
  void OnAdStarted();
  void OnAdWatchedSuccess();
  void OnAdWatchedFailure();
  void DismissAdButton();

  /// Its fill is the time left.
  Handle<Image> _timerImage;
  Handle<Label> _useKeysButtonText;
  Handle<Label> _keyCountText;
  Handle<SceneObject> _keysButton;
  Handle<SceneObject> _watchAdButton;
  Handle<AdsButtonWidget> _adStatusButton;
  Handle<Common::EventChannel> _reviveEvent;
  Handle<Analytics::AnalyticsEventController> _analyticsEventController;
  Handle<Common::EventChannel> _playerStartedReviveAdEvent;
  Handle<Common::EventChannel> _gameReviveAdWatchSuccessEvent;
  Handle<Common::EventChannel> _gameReviveAdWatchFailureEvent;
  Handle<Common::EventChannel> _endRunEvent;
  Handle<Common::EventChannel> _backHandlingEvent;
  Handle<ReviveSystem> _reviveSystem;
  Handle<SceneObject> _saveMeGroup;
  Handle<SceneObject> _adLoadingGroup;
  Handle<NotEnoughCoinsOrKeysSystem> _notEnoughCoinsOrKeysSystem;

  std::shared_ptr<RunReviveStateInfo> _stateInfo;
  /// Seconds that the offer has been counting.
  float _time = 0;
  bool _revived = false;
  bool _countdownPaused = false;
  bool _dismissed = false;
  /// The offer of more keys lies in front of this one.
  bool _isBuyingKeys = false;
  GroupState _groupState = GroupState::SaveMe;
};

}  // namespace Tevo::Vaskor
