#include "screens/menus/pause/PauseSlice.h"

#include <utility>

#include "ads/AdManager.h"
#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"
#include "run/flow/ShowView.h"
#include "screens/common/dialogs/Dialogs.h"
#include "screens/events/missions/MissionStatusOverview.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"

namespace Tevo::Vaskor {

void PauseSlice::Describe(TypeBuilder<PauseSlice>& type) {
  type.Base<Slice>();
  type.Field("_missionStatusOverview", &PauseSlice::_missionStatusOverview, UI::Required());
  type.Field("_confirmView", &PauseSlice::_confirmView, UI::Required());
  type.Field("_playerUnpausedRun", &PauseSlice::_playerUnpausedRun, UI::Required());
  type.Field("_playerQuitRun", &PauseSlice::_playerQuitRun, UI::Required());
  type.Field("_backHandlingEvent", &PauseSlice::_backHandlingEvent, UI::Required());
  type.Operation("HandleOnResumeButtonClicked", &PauseSlice::HandleOnResumeButtonClicked);
  type.Operation("HandleOnQuitButtonClicked", &PauseSlice::HandleOnQuitButtonClicked);
}

void PauseSlice::PrepareShow() {
  Slice::PrepareShow();
  _resumedOrQuit = false;
  _backHandlingEvent->AddListener(WhileShown(), this, &PauseSlice::HandleBackKey);
  _missionStatusOverview->UpdateActiveMissions();
}

// A popup has closed. If it was the question and the player leaves, `HandleQuitConfirmed` follows.
void PauseSlice::UpdateContext() {
  Slice::UpdateContext();
  _resumedOrQuit = false;
}

// An offer or an advert that a mission has opened lies in front, and the run must not go on behind it.
void PauseSlice::HandleBackKey() {
  if (UI::IsInFront(*this) && !AdManager::Instance().IsAdActive()) HandleOnResumeButtonClicked();
}

void PauseSlice::HandleOnResumeButtonClicked() {
  if (!std::exchange(_resumedOrQuit, true)) _playerUnpausedRun->Raise();
}

void PauseSlice::HandleOnQuitButtonClicked() {
  if (std::exchange(_resumedOrQuit, true)) return;
  ShowView(_confirmView,
           Dialogs::Leaving(LeavingHeaderKey, LeavingContentKey, {this, &PauseSlice::HandleQuitConfirmed}));
}

void PauseSlice::HandleQuitConfirmed() {
  _resumedOrQuit = true;
  _playerQuitRun->Raise();
}

}  // namespace Tevo::Vaskor
