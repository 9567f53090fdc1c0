#pragma once

#include <vector>

#include "meta/data/LootData.h"
#include "screens/events/rewards/RewardSlice.h"

namespace Tevo::Vaskor {

class CharacterEventRewardInfoWidget;
class MenuLootboxController;

/// A box waits, is squeezed while the finger is down, and opens when it lifts. The screen opens the one box that
/// `RewardViewSystem` holds for it, or all boxes of a queue. A token that completes a character unlocks him here.
class OpenLootboxSlice : public RewardSlice {
 public:
  enum class ScreenState { ClosedBox, SqueezingBox, OpeningBox, OpenBox, Done, ShowingAdditionalReward };

  static void Describe(TypeBuilder<OpenLootboxSlice>& type);

  void PrepareShow() override;
  void UpdateContext() override;
  void UpdateSlice() override;

  void OnTapPointerDown();
  void OnTapPointerUp();
  /// Down and up at once, for the button and the back key.
  void OnTap();
  void OnPrizesButtonClicked();
  /// A single box that is still closed is credited unseen. Those of a queue stay in it.
  void ExitView();

 private:
  void SetData(const RewardSliceStateInfo& stateInfo) override { SetLootBoxData(stateInfo.RewardData.ID); }
  void SetLootBoxData(const std::string& lootboxId);
  void Enter(ScreenState state);
  bool IsClosed() const {
    return _currentState == ScreenState::ClosedBox || _currentState == ScreenState::SqueezingBox;
  }

  /// Grants what the box holds, and returns it: nothing when the box is no longer there.
  std::vector<Meta::Data::RewardItemData> CreditBox();
  void OpenBox();
  void Continue();
  void HandleCharacterUnlocked(const CharacterOutfitIdentifier& outfit);

  std::optional<std::string> NextQueuedBox() const;
  void MoveToNextStop();
  void EndFlow();
  Task<> EndFlowWhenReady();

  Handle<SceneObject> _lootboxRoot;
  Handle<Label> _lootboxNameText, _tapToContinueText;
  /// May be missing.
  Handle<CharacterEventRewardInfoWidget> _characterEventWidget;
  Handle<SceneObject> _lootBoxStars;
  float _rewardDetailsDisplayTime = 1;
  /// Seconds after the opening from which a tap hurries the reward.
  float _speedUpDelay = .6f;
  float _animatorBoostSpeed = 2;
  float _tapToContinueTextDelay = .3f;
  float _tapToContinueDelay = .3f;
  Handle<RewardViewSystem> _rewardViewSystem;
  Handle<UI::ViewConfig> _lootBoxContentPopupView;
  DesignerEvent<> _onLootboxSqueeze, _onLootboxOpen, _onAllowTapToContinue, _onShowNextLootbox;
  /// May be missing.
  Handle<Common::EventChannel> _playLootboxOpenAudioEvent;
  Handle<Common::EventChannel> _androidBackButton;

  Handle<MenuLootboxController> _lootboxInstance;
  ScreenState _currentState = ScreenState::ClosedBox;
  std::string _lootboxId;
  /// Null for a box that the catalogue lacks.
  std::shared_ptr<Meta::Data::LootBoxData> _lootboxData;
  bool _goThroughQueue = false;
  /// Of the box that is shown, among those of the queue; from 1.
  int _boxNumber = 0;
  Meta::Data::RewardOrigin _origin = Meta::Data::RewardOrigin::Default;
  /// The characters have been asked whether the token unlocks one.
  bool _processedReward = false;
  float _stateTime = 0;
  float _speed = 1;
  bool _hasTouch = false;
};

}  // namespace Tevo::Vaskor
