/*
 * Fills the banners that carry a message: a plain text, a warning with header and description, and
 * a received currency. The first two show their strings as they come, so whoever raises them must
 * have localized them already. The currency banner looks up its own header and icon.
 */
#include "screens/common/banners/MessageDropdowns.h"

#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void GenericDropdown::Describe(TypeBuilder<GenericDropdown>& type) {
  type.Base<Dropdown>();
  type.Field("_text", &GenericDropdown::_text, UI::Required());
}

void GenericDropdown::Initialize(const std::string& text) { _text->SetText(text); }

void UserWarningDropdown::Describe(TypeBuilder<UserWarningDropdown>& type) {
  type.Base<Dropdown>();
  type.Field("_headerText", &UserWarningDropdown::_headerText, UI::Required());
  type.Field("_descriptionText", &UserWarningDropdown::_descriptionText, UI::Required());
}

void UserWarningDropdown::Initialize(const UserWarning& warning) {
  _headerText->SetText(warning.Header);
  _descriptionText->SetText(warning.Description);
}

void CurrencyDropdown::Describe(TypeBuilder<CurrencyDropdown>& type) {
  type.Base<Dropdown>();
  type.Field("_icon", &CurrencyDropdown::_icon, UI::Required());
  type.Field("_headerText", &CurrencyDropdown::_headerText, UI::Required());
  type.Field("_descriptionText", &CurrencyDropdown::_descriptionText, UI::Required());
  type.Field("_uiItemVisualsSystem", &CurrencyDropdown::_uiItemVisualsSystem, UI::Required());
}

// The type of the currency picks only the icon. The number comes from `amount`, not from the
// currency object.
void CurrencyDropdown::Initialize(const Currency& currency, int amount) {
  _icon->SetSprite(_uiItemVisualsSystem->GetCurrencyIcon(currency.CurrencyType));
  _headerText->SetText(LocalizationHelper::GetUIDropdownText("youReceived"));
  // The number is written in plain digits without grouping, so 1500 reads "1500". A negative
  // amount would keep its minus under the "youReceived" header.
  _descriptionText->SetText(std::to_string(amount));
}

}  // namespace Tevo::Vaskor
