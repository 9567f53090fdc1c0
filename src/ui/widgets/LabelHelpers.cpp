/*
 * Small helpers around labels: colouring, fixing an automatic font size, reporting tapped links,
 * copying another label's text, and fading a text out. They work independently of each other, and
 * each one acts on a label that it is given or finds on or above its own object.
 */
#include "ui/widgets/LabelHelpers.h"

#include "platform/rendering/Camera.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Components::UI {

void RichTextExtensions::TrySetHtmlColor(Label& label, std::string_view colorRGB) {
  label.SetColor(ParseColor(colorRGB).value_or(label.Color()));
}

void RichTextAutoSizeHelper::Describe(TypeBuilder<RichTextAutoSizeHelper>& type) {
  type.Base<Component>();
  type.Field("_text", &RichTextAutoSizeHelper::_text, Required());
  type.Field("_updateType", &RichTextAutoSizeHelper::_updateType);
  type.Operation("SetText", &RichTextAutoSizeHelper::SetText);
  type.Operation("Resize", &RichTextAutoSizeHelper::Resize);
}

void RichTextAutoSizeHelper::SetText(const std::string& text) {
  // Both comparisons need the old text, so they are made before the label changes.
  const bool hasNewLength = text.size() != _text->Text().size(), isNew = text != _text->Text();
  if (_updateType == UpdateType::NumberChange && hasNewLength) {
    // Measures with zeros in place of the real characters, so the size depends on the length
    // alone. Going from "999" to "1000" sizes for "0000", and every later text up to "9999" keeps
    // that size.
    _text->SetText(std::string(text.size(), '0'));
    Resize();
  }
  _text->SetText(text);
  if (_updateType == UpdateType::TextChange && isNew) Resize();
}

void RichTextAutoSizeHelper::Resize() {
  _text->SetAutoSizes(false);
  if (_largestSize == 0) _largestSize = _text->FontSize();
  // Each fit starts from the original size; starting from the last result, a text that once shrank
  // could not grow back.
  _text->SetFontSize(_largestSize);
  _text->SetAutoSizes(true);
  // The fitted size is read while auto sizing is on, then written back as a fixed one.
  const float size = _text->FontSize();
  _text->SetAutoSizes(false);
  _text->SetFontSize(size);
}

void RichTextClickLink::Describe(TypeBuilder<RichTextClickLink>& type) {
  type.Base<Component>();
  type.Field("_camera", &RichTextClickLink::_camera);
  type.Field("_textComponent", &RichTextClickLink::_textComponent);
}

void RichTextClickLink::HandlePointerClick(const PointerEvent& event) {
  if (!_textComponent) _textComponent = Owner()->GetComponentInParent<Label>();
  const int link = _textComponent->LinkAt(event.Position, _camera ? _camera : event.PressCamera);
  // A negative index means that the tap hit no link, and nothing is raised.
  if (link >= 0) OnLinkClicked.Raise(std::string(_textComponent->LinkIds()[link]));
}

void CopyTextWidget::Describe(TypeBuilder<CopyTextWidget>& type) {
  type.Base<Component>();
  type.Field("_referenceText", &CopyTextWidget::_referenceText);
  type.Field("_dynamic", &CopyTextWidget::_dynamic);
  type.Operation("SyncTexts", &CopyTextWidget::SyncTexts);
}

void CopyTextWidget::SyncTexts() {
  if (_referenceText) GetComponent<Label>()->SetText(_referenceText->Text());
}

void CopyTextWidget::HandleStart() {
  SyncTexts();
  // With no reference there is nothing to copy, so the component turns itself off.
  if (!_referenceText) SetEnabled(false);
}

void CopyTextWidget::HandleFrame() {
  if (_dynamic) SyncTexts();
}

void FadingText::Describe(TypeBuilder<FadingText>& type) {
  type.Base<Component>();
  type.Field("_label", &FadingText::_label, Required());
}

void FadingText::ShowText(const std::string& text, float fadeWait, float fadeTime, Action<> onFaded) {
  // The old sequence has to end first, or it would go on fading the new text. Alpha is then reset,
  // since an earlier fade may have left it at 0.
  _sequence.Kill();
  _label->SetAlpha(1);
  _label->SetText(text);
  _sequence = Sequence::Create(this);
  // With a wait of 2 and a fade of 0.5, the callback runs after 2.5 seconds.
  _sequence.AppendInterval(fadeWait).Append(Tweens::Fade(_label, 0, fadeTime)).OnComplete(std::move(onFaded));
}

}  // namespace Tevo::Components::UI
