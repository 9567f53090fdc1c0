/*
 * Keeps a reward screen open for a first stretch, then lets a tap or the back event close it.
 * UpdateSlice adds up the time and shows the continue button by the same MayContinue test that
 * HandleTap uses.
 */
#include "screens/events/rewards/FigureRewardSlice.h"

#include "assets/configs/CharacterSelectionSystem.h"
#include "core/channels/EventChannel.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/figures/MenuCharacter.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void FigureRewardSlice::Describe(TypeBuilder<FigureRewardSlice>& type) {
  type.Base<BaseRewardSlice>();
  type.Field("_characterModel", &FigureRewardSlice::_characterModel, UI::Required());
  type.Field("_charactersSystem", &FigureRewardSlice::_charactersSystem, UI::Required());
  type.Field("_tapToContinueTime", &FigureRewardSlice::_tapToContinueTime);
  type.Field("_continueButton", &FigureRewardSlice::_continueButton, UI::Required());
  type.Field("_backHandlingEvent", &FigureRewardSlice::_backHandlingEvent, UI::Required());
  type.Operation("HandleTap", &FigureRewardSlice::HandleTap);
}

void FigureRewardSlice::PrepareShow() {
  // Hidden before the base prepares the screen, since GetBoardSlice switches the model on from a
  // load callback, and hiding it later could undo that.
  _characterModel->Owner()->SetActive(false);
  BaseRewardSlice::PrepareShow();
  _timer = 0;
  _continueButton->SetActive(false);
  // Back shares the tap's handler, so it has to wait just as long.
  _backHandlingEvent->AddListener(WhileShown(), this, &FigureRewardSlice::HandleTap);
}

void FigureRewardSlice::UpdateSlice() {
  BaseRewardSlice::UpdateSlice();
  _timer += Time::DeltaTime();
  _continueButton->SetActive(MayContinue());
}

void FigureRewardSlice::HandleTap() {
  if (MayContinue() && IsReadyInFront()) CloseView();
}

}  // namespace Tevo::Vaskor
