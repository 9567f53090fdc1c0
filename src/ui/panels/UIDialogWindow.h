#pragma once

#include "platform/tasks/Task.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Common {

/// One button, or two.
enum class UIDialogWindowType { Message, Choice };
enum class UIDialogWindowResult { Positive, Negative };

/// The texts are shown as they are given.
struct UIDialogWindowStateInfo : UI::StateInfo {
  UIDialogWindowType DialogWindowType = UIDialogWindowType::Message;
  bool ShowCornerCloseButton = false;
  UIDialogWindowResult CornerCloseButtonResult = UIDialogWindowResult::Positive;
  std::string HeaderText, ContentText, PositiveButtonText, NegativeButtonText;
  Action<UIDialogWindowResult> OnResultCallback;
};

/// A message or a question. It reports once, so its template is never cached.
class UIDialogWindow : public UI::Slice {
 public:
  static void Describe(TypeBuilder<UIDialogWindow>& type);

  void PrepareShow() override;
  void UpdateContext() override;

  void ReportPositiveResult() { ReportResultAndClose(UIDialogWindowResult::Positive); }
  void ReportNegativeResult() { ReportResultAndClose(UIDialogWindowResult::Negative); }
  void HandleOnClickCornerCloseButton() { ReportResultAndClose(_cornerCloseResult); }
  /// Goes back, then calls back.
  void ReportResultAndClose(UIDialogWindowResult result);

 protected:
  virtual void SetDialogContentFromContext();
  void SetDialogContentFromStateInfo(const UIDialogWindowStateInfo& info);
  /// At once, or when the navigation that is opening it has ended.
  void Close();

 private:
  Handle<Label> _headerText;
  Handle<Label> _contentText;
  Handle<SceneObject> _cornerCloseButton;
  Handle<Label> _positiveButtonText;
  Handle<SceneObject> _negativeButton;
  Handle<Label> _negativeButtonText;

  UIDialogWindowResult _cornerCloseResult = UIDialogWindowResult::Positive;
  Action<UIDialogWindowResult> _onResultCallback;
  bool _reportedResult = false;
};

/// The usual words for its buttons, in the current language.
namespace UIDialogWindowHelper {
std::string DefaultOKText();
std::string DefaultCancelText();
std::string DefaultYesText();
std::string DefaultNoText();
std::string DefaultLeaveText();
std::string DefaultStayText();
}  // namespace UIDialogWindowHelper

}  // namespace Tevo::Common
