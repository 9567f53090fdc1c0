/*
 * Listens to TevoInput for gestures and double taps while the component is enabled, and exposes
 * the events OnSwipe and OnDoubleTap by name.
 */
#include "runner/input/TevoInputHandler.h"

#include "platform/types/TypeBuilder.h"
#include "runner/input/TevoInput.h"

namespace Tevo {

void TevoInputHandler::Describe(TypeBuilder<TevoInputHandler>& type) {
  type.Base<Component>();
  type.Field("OnSwipe", &TevoInputHandler::OnSwipe);
  type.Field("OnDoubleTap", &TevoInputHandler::OnDoubleTap);
}

void TevoInputHandler::HandleEnable() {
  TevoInput::Instance()->OnGestureInput.Add(this, &TevoInputHandler::HandleGesture);
  TevoInput::Instance()->OnDoubleTap.Add(this, &TevoInputHandler::HandleDoubleTap);
}

void TevoInputHandler::HandleDisable() {
  // The input may be gone before this component, and asking for the instance could make a new one.
  if (!TevoInput::IsInstantiated()) return;
  TevoInput::Instance()->OnGestureInput.Remove(this, &TevoInputHandler::HandleGesture);
  TevoInput::Instance()->OnDoubleTap.Remove(this, &TevoInputHandler::HandleDoubleTap);
}

}  // namespace Tevo
