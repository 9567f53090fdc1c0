#pragma once

#include <variant>

#include "platform/objects/Component.h"
#include "ui/texts/ILocalizer.h"

namespace Tevo::Components::Localization::UIIntegration {

/// Keeps the label on its object in the current language, while it is enabled. Without a key it leaves the label alone.
class UILocalized : public Component, public ILocalizationSubscriber {
 public:
  using FormatValue = std::variant<std::string, int, float>;
  static void Describe(TypeBuilder<UILocalized>& type);

  const std::string& Key() const { return _key; }
  void SetKey(const std::string& key);
  /// With none, the text is shown as it is.
  void SetFormatArguments(std::vector<FormatValue> arguments);
  void OnTranslationUpdated(ILocalizer& localizer) override;

 private:
  void HandleEnable() override;
  void HandleDisable() override;
  void Refresh();

  std::string _key;
  Handle<Label> _label;
  std::vector<FormatValue> _formatArguments;
};

/// Every label reads tags, so one binding serves plain and rich text.
using RichTextLocalized = UILocalized;

/// Marks a label whose text is no translation.
class UIUnlocalized : public Component {};

}  // namespace Tevo::Components::Localization::UIIntegration
