/*
 * Fills a dialog from the UIDialogWindowStateInfo in its navigation context and hands one answer
 * to the callback given there. PrepareShow and UpdateContext both end in
 * SetDialogContentFromContext, which sets the texts and buttons and stores the callback. The
 * button operations meet in ReportResultAndClose, which asks for the closing first and calls back
 * after. The helper functions at the end supply common button words.
 */
#include "ui/panels/UIDialogWindow.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Common {

void UIDialogWindow::Describe(TypeBuilder<UIDialogWindow>& type) {
  type.Base<Slice>();
  type.Field("_headerText", &UIDialogWindow::_headerText, UI::Required());
  type.Field("_contentText", &UIDialogWindow::_contentText, UI::Required());
  type.Field("_cornerCloseButton", &UIDialogWindow::_cornerCloseButton, UI::Required());
  type.Field("_positiveButtonText", &UIDialogWindow::_positiveButtonText, UI::Required());
  type.Field("_negativeButton", &UIDialogWindow::_negativeButton, UI::Required());
  type.Field("_negativeButtonText", &UIDialogWindow::_negativeButtonText, UI::Required());
  type.Operation("ReportPositiveResult", &UIDialogWindow::ReportPositiveResult);
  type.Operation("ReportNegativeResult", &UIDialogWindow::ReportNegativeResult);
  type.Operation("HandleOnClickCornerCloseButton", &UIDialogWindow::HandleOnClickCornerCloseButton);
}

void UIDialogWindow::PrepareShow() {
  Slice::PrepareShow();
  SetDialogContentFromContext();
}

void UIDialogWindow::UpdateContext() {
  Slice::UpdateContext();
  SetDialogContentFromContext();
}

void UIDialogWindow::SetDialogContentFromContext() {
  if (const auto info = NavigationContext()->TryGet<UIDialogWindowStateInfo>())
    return SetDialogContentFromStateInfo(*info);
  // Closes without a result: there is no callback to take from the context.
  Console::WriteWarning("No state info given to DialogWindow. Closing immediately");
  Close();
}

void UIDialogWindow::SetDialogContentFromStateInfo(const UIDialogWindowStateInfo& info) {
  _cornerCloseButton->SetActive(info.ShowCornerCloseButton);
  // Kept for a later click, as the corner button can stand for either answer.
  _cornerCloseResult = info.CornerCloseButtonResult;
  _headerText->SetText(info.HeaderText);
  _contentText->SetText(info.ContentText);
  _positiveButtonText->SetText(info.PositiveButtonText);
  _negativeButtonText->SetText(info.NegativeButtonText);
  _negativeButton->SetActive(info.DialogWindowType == UIDialogWindowType::Choice);
  _onResultCallback = info.OnResultCallback;
}

void UIDialogWindow::ReportResultAndClose(UIDialogWindowResult result) {
  // The first answer wins: a second click that arrives before the window is gone finds the flag
  // set and does nothing.
  if (std::exchange(_reportedResult, true)) return;
  // Copied before Close, so that the call below does not depend on this window's members after it
  // has been closed.
  const Action<UIDialogWindowResult> callback = _onResultCallback;
  Close();
  if (callback) callback(result);
}

void UIDialogWindow::Close() { UI::CloseWhenReady(*this); }

namespace UIDialogWindowHelper {

using Vaskor::LocalizationHelper::GetCommonText;

// Looks up "ui.common.ok" anew on each call, so the word follows the current language.
std::string DefaultOKText() { return GetCommonText("ok"); }
std::string DefaultCancelText() { return GetCommonText("cancel"); }
std::string DefaultYesText() { return GetCommonText("yes"); }
std::string DefaultNoText() { return GetCommonText("no"); }
std::string DefaultLeaveText() { return GetCommonText("leave"); }
std::string DefaultStayText() { return GetCommonText("stay"); }

}  // namespace UIDialogWindowHelper

}  // namespace Tevo::Common
