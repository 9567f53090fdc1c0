/*
 * Binds a label to a translation key. While enabled, the component is subscribed to the localizer,
 * whose updates arrive in OnTranslationUpdated and rewrite the label. Changing the key or the
 * arguments goes through the same method, so both paths produce the text in one place.
 */
#include "ui/texts/UILocalized.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"

namespace Tevo::Components::Localization::UIIntegration {

void UILocalized::Describe(TypeBuilder<UILocalized>& type) {
  type.Base<Component>();
  type.Field("key", &UILocalized::_key, UI::TextKey());
  type.Field("_label", &UILocalized::_label);
  type.Operation("SetKey", &UILocalized::SetKey);
}

void UILocalized::HandleEnable() {
  // A label assigned through the described field wins; otherwise the one on the same object is
  // used.
  if (!_label) _label = GetComponent<Label>();
  Localization::Instance().Subscribe(this);
}

void UILocalized::HandleDisable() { Localization::Instance().Unsubscribe(this); }

void UILocalized::SetKey(const std::string& key) {
  _key = key;
  Refresh();
}

void UILocalized::SetFormatArguments(std::vector<FormatValue> arguments) {
  _formatArguments = std::move(arguments);
  Refresh();
}

// Before the component runs, new keys and arguments are merely stored.
void UILocalized::Refresh() {
  if (IsRunning()) OnTranslationUpdated(Localization::Instance());
}

void UILocalized::OnTranslationUpdated(ILocalizer& localizer) {
  if (_key.empty() || !_label) return;
  std::vector<FormatArgument> arguments;
  // Each variant is unpacked to the type it holds, so numbers reach the formatter as numbers and
  // not as text.
  for (const FormatValue& value : _formatArguments)
    arguments.push_back(std::visit([](const auto& held) { return FormatArgument(held); }, value));
  _label->SetText(arguments.empty() ? localizer.GetString(_key) : localizer.FormatStringList(_key, arguments));
}

}  // namespace Tevo::Components::Localization::UIIntegration
