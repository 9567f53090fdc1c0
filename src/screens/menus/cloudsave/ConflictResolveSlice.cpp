/*
 * Puts the local and the remote save side by side and passes the player's choice to whoever waits
 * for it. PrepareShow takes the conflict from the navigation context and builds a comparison from
 * it, which the detailed slice receives through OnNeedMoreInfoPressed. A choice clears the stored
 * conflict and its callback. If the slice is hidden with the conflict still stored, PrepareHide
 * starts AskAgain, which waits for a quiet moment and navigates back to the same context.
 */
#include "screens/menus/cloudsave/ConflictResolveSlice.h"

#include <algorithm>
#include <utility>

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "meta/profile/ProfileState.h"
#include "platform/console/Console.h"
#include "platform/tasks/Wait.h"
#include "platform/types/TypeBuilder.h"
#include "screens/menus/cloudsave/ConflictHelper.h"
#include "screens/menus/cloudsave/ConflictProfileWidgets.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/panels/ThinkingOverlay.h"

namespace Tevo::Vaskor {
namespace {

void ShowSideBySide(const DetailedConflictResolveStateInfo& saves, BaseConflictProfileWidget& left,
                    BaseConflictProfileWidget& right) {
  // Each side gets its own profile first, because the first one is shown and the second only
  // measured against. When neither save is better, both banners stay off.
  left.VisualizeProfile(*saves.LocalProfile, *saves.RemoteProfile);
  left.SetStreamer(saves.BetterSaveState == BetterSaveState::LocalBetter);
  right.VisualizeProfile(*saves.RemoteProfile, *saves.LocalProfile);
  right.SetStreamer(saves.BetterSaveState == BetterSaveState::RemoteBetter);
}

/// Ends early when the player has opened the question from the history and answered it.
Task<> AskAgain(UI::SharedContext question, Handle<Common::BoolVariable> isInPlay) {
  const Handle<UI::NavigationManager> navigation = UI::UIManager::Instance()->NavigationManager();
  // PickProfileAndClose empties this callback in the shared state, so an answer given elsewhere
  // ends the loop without another navigation.
  while (question->Get<ConflictResolveStateInfo>()->OnConflictResolved) {
    // Navigating during a run, or while another navigation is going on or queued, is put off to a
    // later frame.
    const bool isCalm = !isInPlay->Value() && navigation->IsReadyForNavigation() && !navigation->HasNavigationQueued();
    // While the question's view is among the last visited screens, the loop keeps polling instead
    // of opening it a second time.
    if (isCalm && std::ranges::count(navigation->GetLastVisitedScreens(0), question->ViewConfig()) == 0)
      co_return navigation->NavigateTo(question);
    co_await NextFrame();
  }
}

}  // namespace

void ConflictResolveDetailedSlice::Describe(TypeBuilder<ConflictResolveDetailedSlice>& type) {
  type.Base<Slice>();
  type.Field("_localProfile", &ConflictResolveDetailedSlice::_localProfile, UI::Required());
  type.Field("_remoteProfile", &ConflictResolveDetailedSlice::_remoteProfile, UI::Required());
}

void ConflictResolveDetailedSlice::PrepareShow() {
  Slice::PrepareShow();
  // The context must carry the detailed state. With anything else there are no profiles to show,
  // so the slice only warns and closes.
  if (const auto saves = NavigationContext()->TryGet<DetailedConflictResolveStateInfo>())
    return ShowSideBySide(*saves, *_localProfile, *_remoteProfile);
  Console::WriteWarning("No state info given for ConflictResolveDetailedSlice. Going back");
  UI::CloseWhenReady(*this);
}

void ConflictResolveSlice::Describe(TypeBuilder<ConflictResolveSlice>& type) {
  type.Base<Slice>();
  type.Field("_localProfile", &ConflictResolveSlice::_localProfile, UI::Required());
  type.Field("_remoteProfile", &ConflictResolveSlice::_remoteProfile, UI::Required());
  type.Field("_detailedSliceView", &ConflictResolveSlice::_detailedSliceView, UI::Required());
  type.Field("_isInPlayState", &ConflictResolveSlice::_isInPlayState, UI::Required());
  type.Field("_cloudSavePickVersionRequested", &ConflictResolveSlice::_cloudSavePickVersionRequested);
  type.Operation("PickLocalProfileAndClose", &ConflictResolveSlice::PickLocalProfileAndClose);
  type.Operation("PickServerProfileAndClose", &ConflictResolveSlice::PickServerProfileAndClose);
  type.Operation("OnNeedMoreInfoPressed", &ConflictResolveSlice::OnNeedMoreInfoPressed);
}

BetterSaveState ConflictResolveSlice::GetBetterSaveState(const ProfileState& local, const ProfileState& remote) {
  const auto standing = [](const ProfileState& save) {
    // Pairs compare their first parts first, so the high score only breaks ties. A multiplier of
    // 12 with 5000 points beats 11 with 90000, and 12 with 6000 beats 12 with 5000.
    return std::pair(ConflictHelper::GetMultiplierFromProfile(save), save.Highscore);
  };
  if (standing(local) == standing(remote)) return BetterSaveState::None;
  return standing(local) > standing(remote) ? BetterSaveState::LocalBetter : BetterSaveState::RemoteBetter;
}

void ConflictResolveSlice::PrepareShow() {
  Slice::PrepareShow();
  _stateInfo = NavigationContext()->TryGet<ConflictResolveStateInfo>();
  // During a run the slice closes again but keeps _stateInfo, so that PrepareHide sees an
  // unanswered conflict and asks later. Without a conflict there is nothing to repeat.
  if (!_stateInfo || _isInPlayState->Value()) UI::CloseWhenReady(*this);
  if (!_stateInfo) return;

  _comparison = std::make_shared<DetailedConflictResolveStateInfo>();
  _comparison->LocalProfile = _stateInfo->LocalProfile;
  _comparison->RemoteProfile = _stateInfo->RemoteProfile;
  // The verdict is stored with the profiles, so the detailed slice shows the banner on the same
  // side without working it out again.
  _comparison->BetterSaveState = GetBetterSaveState(*_stateInfo->LocalProfile, *_stateInfo->RemoteProfile);
  ShowSideBySide(*_comparison, *_localProfile, *_remoteProfile);
  ThinkingOverlay::SetLifted(true);
}

void ConflictResolveSlice::PrepareHide() {
  Slice::PrepareHide();
  ThinkingOverlay::SetLifted(false);
  // A conflict that is still stored means that no choice was made. The context is handed on so
  // that the question returns with the same state.
  if (_stateInfo) Start(AskAgain(NavigationContext(), _isInPlayState));
}

void ConflictResolveSlice::PickProfileAndClose(ConflictResolveResult result) {
  // Clearing the member first makes a second press do nothing and keeps PrepareHide from asking
  // again. The local pointer keeps the conflict alive until its callback has run.
  const auto conflict = std::exchange(_stateInfo, nullptr);
  if (!conflict) return;
  UI::CloseWhenReady(*this);
  if (_cloudSavePickVersionRequested) _cloudSavePickVersionRequested->Raise();
  // The callback is taken out before it is called, so during the call the shared state already
  // counts as answered.
  std::exchange(conflict->OnConflictResolved, nullptr)(result);
}

void ConflictResolveSlice::OnNeedMoreInfoPressed() { _detailedSliceView->NavigateToHere(_comparison); }

}  // namespace Tevo::Vaskor
