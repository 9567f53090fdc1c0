/*
 * Builds the payloads of common dialogs: keys become texts at once, and the caller's action is
 * wrapped in a callback that picks out the one answer it is meant for. `Failure` goes through
 * `Message`, and `Message` through `Confirmation`, so a change there reaches all three; `Leaving`
 * is built on its own.
 */
#include "screens/common/dialogs/Dialogs.h"

#include "ui/texts/Localization.h"

namespace Tevo::Vaskor::Dialogs {

Payload Message(std::string_view headerKey, std::string_view contentKey) {
  return Confirmation(headerKey, contentKey, "ui.common.ok", nullptr);
}

Payload Confirmation(std::string_view headerKey, std::string_view contentKey, std::string_view buttonKey,
                     Action<> onConfirmed) {
  const auto dialog = std::make_shared<Common::UIDialogWindowStateInfo>();
  dialog->ShowCornerCloseButton = true;
  // Closing by the corner counts as a refusal, so it never runs `onConfirmed`.
  dialog->CornerCloseButtonResult = Common::UIDialogWindowResult::Negative;
  dialog->HeaderText = Localization::Instance().GetString(headerKey);
  dialog->ContentText = Localization::Instance().GetString(contentKey);
  dialog->PositiveButtonText = Localization::Instance().GetString(buttonKey);
  // The action is captured by value because the answer comes after this function has returned.
  dialog->OnResultCallback = [onConfirmed](Common::UIDialogWindowResult result) {
    if (result == Common::UIDialogWindowResult::Positive) onConfirmed();
  };
  return dialog;
}

Payload Leaving(std::string_view headerKey, std::string_view contentKey, Action<> onLeave) {
  const auto dialog = std::make_shared<Common::UIDialogWindowStateInfo>();
  dialog->DialogWindowType = Common::UIDialogWindowType::Choice;
  dialog->HeaderText = Localization::Instance().GetString(headerKey);
  dialog->ContentText = Localization::Instance().GetString(contentKey);
  dialog->PositiveButtonText = Common::UIDialogWindowHelper::DefaultStayText();
  dialog->NegativeButtonText = Common::UIDialogWindowHelper::DefaultLeaveText();
  // Here the positive button means staying, so the action hangs on the negative answer. Button
  // texts and this test must change together.
  dialog->OnResultCallback = [onLeave](Common::UIDialogWindowResult result) {
    if (result == Common::UIDialogWindowResult::Negative) onLeave();
  };
  return dialog;
}

Payload Failure(std::string_view contentKey) { return Message("ui.flow.tryAgain", contentKey); }

}  // namespace Tevo::Vaskor::Dialogs
