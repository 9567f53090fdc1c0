/*
 * Takes a box from tap to reward as a small state machine: `SetLootBoxData` puts a closed box on
 * screen, the tap handlers squeeze and open it, and `UpdateSlice` moves the later states on by
 * time. State changes go through `Enter`, which restarts the clock that the delays are measured
 * on. The contents are credited before the opening is animated. A token reward may lead through
 * the view of an unlocked character first; `EndFlow` then loads the next box of a queue or closes,
 * while `ExitView` closes at once.
 */
#include "screens/menus/lootboxes/OpenLootboxSlice.h"

#include <utility>

#include "controllers/Hub.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "core/channels/EventChannel.h"
#include "meta/GameDataManager.h"
#include "offers/rewards/RewardViewSystem.h"
#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/console/Console.h"
#include "platform/loop/Time.h"
#include "platform/objects/Instantiate.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/rewards/CharacterEventRewardInfoWidget.h"
#include "screens/menus/lootboxes/MenuLootboxController.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

void OpenLootboxSlice::Describe(TypeBuilder<OpenLootboxSlice>& type) {
  type.Base<RewardSlice>();
  type.Field("_lootboxRoot", &OpenLootboxSlice::_lootboxRoot, UI::Required());
  type.Field("_lootboxNameText", &OpenLootboxSlice::_lootboxNameText, UI::Required());
  type.Field("_tapToContinueText", &OpenLootboxSlice::_tapToContinueText, UI::Required());
  type.Field("_characterEventWidget", &OpenLootboxSlice::_characterEventWidget);
  type.Field("_lootBoxStars", &OpenLootboxSlice::_lootBoxStars, UI::Required());
  type.Field("_rewardDetailsDisplayTime", &OpenLootboxSlice::_rewardDetailsDisplayTime);
  type.Field("_speedUpDelay", &OpenLootboxSlice::_speedUpDelay);
  type.Field("_animatorBoostSpeed", &OpenLootboxSlice::_animatorBoostSpeed);
  type.Field("_tapToContinueTextDelay", &OpenLootboxSlice::_tapToContinueTextDelay);
  type.Field("_tapToContinueDelay", &OpenLootboxSlice::_tapToContinueDelay);
  type.Field("_rewardViewSystem", &OpenLootboxSlice::_rewardViewSystem, UI::Required());
  type.Field("_lootBoxContentPopupView", &OpenLootboxSlice::_lootBoxContentPopupView, UI::Required());
  type.Field("_onLootboxSqueeze", &OpenLootboxSlice::_onLootboxSqueeze);
  type.Field("_onLootboxOpen", &OpenLootboxSlice::_onLootboxOpen);
  type.Field("_onAllowTapToContinue", &OpenLootboxSlice::_onAllowTapToContinue);
  type.Field("_onShowNextLootbox", &OpenLootboxSlice::_onShowNextLootbox);
  type.Field("_playLootboxOpenAudioEvent", &OpenLootboxSlice::_playLootboxOpenAudioEvent);
  type.Field("_androidBackButton", &OpenLootboxSlice::_androidBackButton, UI::Required());
  type.Operation("OnTapPointerDown", &OpenLootboxSlice::OnTapPointerDown);
  type.Operation("OnTapPointerUp", &OpenLootboxSlice::OnTapPointerUp);
  type.Operation("OnTap", &OpenLootboxSlice::OnTap);
  type.Operation("OnPrizesButtonClicked", &OpenLootboxSlice::OnPrizesButtonClicked);
  type.Operation("ExitView", &OpenLootboxSlice::ExitView);
}

void OpenLootboxSlice::PrepareShow() {
  RewardSlice::PrepareShow();
  _androidBackButton->AddListener(WhileShown(), this, &OpenLootboxSlice::OnTap);
  const auto queue = NavigationContext()->TryGet<OpenLootboxStateInfo>();
  _goThroughQueue = queue && queue->GoThroughQueue;
  // Must precede `MoveToNextStop`, which counts the boxes of this origin. Without queue info the
  // old value stays, but it is read only while going through a queue.
  if (queue) _origin = queue->Origin;
  _boxNumber = 0;
  if (_goThroughQueue) MoveToNextStop();

  if (!_characterEventWidget) return;
  const auto earnedBy = NavigationContext()->TryGet<CharacterHuntRewardStateInfo>();
  _characterEventWidget->Owner()->SetActive(earnedBy != nullptr);
  _characterEventWidget->Populate(earnedBy.get());
}

void OpenLootboxSlice::SetLootBoxData(const std::string& lootboxId) {
  _lootboxId = lootboxId;
  _lootboxData = Meta::GameDataManager::Instance().LootBoxes()->GetLootBoxData(lootboxId);
  // A finger that went down on the previous box must not open this one when it lifts, so a new
  // press is needed.
  _hasTouch = false;
  _receivedReward.reset();
  if (_lootboxInstance) Destroy(_lootboxInstance->Owner());
  PrepareForShowingReward();
  if (!_lootboxData) {
    // With no box to open, the closed states are skipped. The prompt to continue still comes, and
    // since the received reward was reset above, `Continue` sees no currency and the next tap can
    // end the flow.
    Enter(ScreenState::OpenBox);
    return Console::WriteError("No lootbox data found for id {0}", lootboxId);
  }

  Enter(ScreenState::ClosedBox);
  if (const Handle<SceneObject> model = _itemVisualsSystem->GetLootBoxMenuModel(_lootboxData->VisualId))
    _lootboxInstance = Instantiate(model, _lootboxRoot)->GetComponent<MenuLootboxController>();
  _lootBoxStars->SetActive(_lootboxInstance && _lootboxInstance->HasStars());
  _lootboxNameText->SetText(Localization::Instance().GetString(_lootboxData->Name));
  _tapToContinueText->SetText(Localization::Instance().GetString("ui.openLootbox.tapToOpen"));
}

// Each state starts at time 0 and normal speed, so a boost won by tapping ends with the state it
// was given in.
void OpenLootboxSlice::Enter(ScreenState state) {
  _currentState = state;
  _stateTime = 0;
  _speed = 1;
}

void OpenLootboxSlice::UpdateSlice() {
  RewardSlice::UpdateSlice();
  if (_currentState == ScreenState::ClosedBox) return;
  // The clock runs on while something covers the screen, so overdue details appear in the first
  // frame that it is ready and in front again.
  if (_currentState == ScreenState::OpeningBox && _stateTime >= _rewardDetailsDisplayTime && IsReadyInFront()) {
    DisplayRewardDetails();
    Enter(ScreenState::OpenBox);
  }
  // With the default delays the prompt comes .3 s after the details. `Done` then restarts the
  // clock, so a tap continues only after another .3 s.
  if (_currentState == ScreenState::OpenBox && _stateTime >= _tapToContinueTextDelay) {
    _tapToContinueText->SetText(Localization::Instance().GetString("ui.openLootbox.tapToContinue"));
    _onAllowTapToContinue.Raise();
    Enter(ScreenState::Done);
  }
  // Comes last, so that a state entered in this frame is charged for it. With the defaults, a tap
  // at .6 s doubles the speed and the remaining .4 s pass in .2 s: the details come after .8 s
  // instead of 1 s.
  _stateTime += Time::DeltaTime() * _speed;
}

// Taps

void OpenLootboxSlice::OnTapPointerDown() {
  // Set before the state is checked, because the taps that speed up or continue need it too, not
  // just the one that opens.
  _hasTouch = true;
  if (_currentState != ScreenState::ClosedBox || !IsReadyInFront()) return;
  Enter(ScreenState::SqueezingBox);
  if (_lootboxInstance) _lootboxInstance->SqueezeBox();
  _onLootboxSqueeze.Raise();
}

void OpenLootboxSlice::OnTapPointerUp() {
  if (!_hasTouch || !CanNavigate()) return;
  if (IsClosed()) {
    // The squeeze is not required: if the press came while the screen was not ready, the lift can
    // still open a box that has remained closed.
    if (IsReadyInFront()) OpenBox();
  } else if (_currentState == ScreenState::OpeningBox) {
    // The clock takes the same factor as the reward model, but only if the model accepted it, so
    // that the details keep pace with the animation.
    if (_stateTime >= _speedUpDelay && SpeedUpRewardModel(_animatorBoostSpeed)) _speed = _animatorBoostSpeed;
  } else if (_currentState == ScreenState::Done && _stateTime >= _tapToContinueDelay) {
    Continue();
  }
}

void OpenLootboxSlice::OnTap() {
  // The press leaves the box squeezing, which `IsClosed` still counts as closed, so the lift that
  // follows can open it within the same call.
  OnTapPointerDown();
  OnTapPointerUp();
}

void OpenLootboxSlice::OnPrizesButtonClicked() {
  if (!_lootboxData || !IsReadyInFront()) return;
  const auto box = std::make_shared<LootTableContentPopupStateInfo>();
  box->LootBoxData = _lootboxData;
  _lootBoxContentPopupView->NavigateToHere(box);
}

void OpenLootboxSlice::ExitView() {
  if (!CanNavigate()) return;
  // The state guards against crediting twice: once `OpenBox` has received rewards, the box no
  // longer counts as closed.
  if (IsClosed() && !_goThroughQueue) CreditBox();
  CloseRewardDetails();
  CloseView();
}

// Opening

RewardList OpenLootboxSlice::CreditBox() {
  // Filled by reference from the callbacks below, so they must run before those calls return. The
  // list stays empty if neither runs. A single box has to leave the queue of held boxes before it
  // is opened, and a failed removal grants nothing.
  RewardList contents;
  if (_goThroughQueue)
    Hub::Rewards().OpenNextLootBoxInQueue(_origin, [&](const auto&, const RewardList& rewards) { contents = rewards; });
  else if (Hub::Rewards().RemoveLootBoxFromQueue(_lootboxId, BaseRewardsMetaController::HeldLootBoxes))
    Hub::Rewards().OpenLootBox(_lootboxId, [&](const RewardList& rewards) { contents = rewards; });
  return contents;
}

void OpenLootboxSlice::OpenBox() {
  const RewardList rewards = CreditBox();
  // An empty result, such as for a single box that is no longer held, skips the animation and goes
  // straight on.
  if (rewards.empty()) return EndFlow();

  Enter(ScreenState::OpeningBox);
  _processedReward = false;
  // The list is already credited as a whole. The model and the token check in `Continue` follow
  // its first reward alone.
  _receivedReward = rewards.front();
  CreateRewardModel(*_receivedReward);
  if (_lootboxInstance) _lootboxInstance->OpenBox();
  if (_playLootboxOpenAudioEvent) _playLootboxOpenAudioEvent->Raise();
  _onLootboxOpen.Raise();
  if (_characterEventWidget) _characterEventWidget->Owner()->SetActive(false);
}

// Going on

void OpenLootboxSlice::Continue() {
  const CurrencyType currency = _receivedReward ? _receivedReward->GetCurrencyType() : CurrencyType::None;
  if (!Currency::IsTokenType(currency)) return EndFlow();
  // The state stays `Done` until the answer arrives, so further taps can get here. Only the first
  // may ask, and `OpenBox` clears the flag for the next box.
  if (std::exchange(_processedReward, true)) return;
  Hub::Characters().TryUnlockTokenCharacter(currency, {this, &OpenLootboxSlice::HandleCharacterUnlocked});
}

void OpenLootboxSlice::HandleCharacterUnlocked(const CharacterOutfitIdentifier& outfit) {
  if (outfit == CharacterOutfitIdentifier::None) return EndFlow();
  // Must come before the view is shown, since `UpdateContext` recognises the return from it by
  // this state. Taps do nothing meanwhile.
  Enter(ScreenState::ShowingAdditionalReward);
  // The follow-up view is handed over only after the last box, and is taken out of the state info
  // so that just one screen holds it. With another box waiting it stays for later.
  const Handle<UI::ViewConfig> nextView = NextQueuedBox() ? nullptr : std::exchange(_stateInfo->NextView, {});
  const Meta::Data::RewardItemData character{Meta::Data::RewardType::Character, outfit.ToString()};
  if (!_rewardViewSystem->ShowRewardView(character, RewardPlacement::OpenLootbox, nextView)) EndFlow();
}

void OpenLootboxSlice::UpdateContext() {
  RewardSlice::UpdateContext();
  if (_currentState != ScreenState::ShowingAdditionalReward) return;
  // Leaving the state first keeps a second context update from starting another routine. A tap
  // cannot end the flow in parallel either, as `_processedReward` is still true.
  Enter(ScreenState::Done);
  StartRoutine(EndFlowWhenReady());
}

// Open reward details do not hold this up although they may lie in front, because `EndFlow` closes
// them itself.
Task<> OpenLootboxSlice::EndFlowWhenReady() {
  // Another question may have come and gone before the character is shown.
  while (!Navigation().IsReadyForNavigation() || (!UI::IsInFront(*this) && !IsShowingRewardDetails())) {
    co_await NextFrame();
  }
  EndFlow();
}

std::optional<std::string> OpenLootboxSlice::NextQueuedBox() const {
  return _goThroughQueue ? Hub::Rewards().GetNextLootBoxInQueue(_origin) : std::nullopt;
}

void OpenLootboxSlice::MoveToNextStop() {
  // Opened boxes have left the queue, so adding those already shown keeps the total steady: of
  // three boxes, 0 + 3 gives 1 of 3, and after one is opened 1 + 2 gives 2 of 3. The maximum below
  // keeps an empty queue at 1 of 1.
  const int count = _boxNumber + Hub::Rewards().CountLootBoxesInQueue(_origin);
  ++_boxNumber;
  ShowStops(_boxNumber, std::max(count, _boxNumber));
}

void OpenLootboxSlice::EndFlow() {
  // A box that the catalogue lacks cannot be opened, and would block its queue for good.
  if (!_lootboxData && _goThroughQueue) Hub::Rewards().DequeueNextLootBoxInQueue(_origin);
  CloseRewardDetails();
  // Asked only after the removal above, or a box without data would come up again as its own
  // successor.
  const std::optional<std::string> next = NextQueuedBox();
  if (!next) return CloseView();
  if (_lootboxInstance) _lootboxInstance->OverrideOnSpeedup();
  SetLootBoxData(*next);
  MoveToNextStop();
  _onShowNextLootbox.Raise();
}

}  // namespace Tevo::Vaskor
