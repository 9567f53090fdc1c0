/*
 * Describes the fields of the toggles, and lets a bare number in the content stand for a whole
 * toggle.
 */
#include "core/values/NumericToggle.h"

#include "platform/content/AuthoredForm.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void NumericToggle::Describe(TypeBuilder<NumericToggle>& type) {
  type.Field("_isEnabled", &NumericToggle::IsEnabled);
  type.Field("_isEnabledOriginal", &NumericToggle::IsEnabledOriginal);
  type.Field("_inspectorMessage", &NumericToggle::InspectorMessage);
  type.Field("_inspectorMessageOriginal", &NumericToggle::InspectorMessageOriginal);
  type.Field("_showInspectorMessage", &NumericToggle::ShowInspectorMessage);
}

template <class T>
void NumericToggleOf<T>::Describe(TypeBuilder<NumericToggleOf>& type) {
  type.template Base<NumericToggle>();
  type.Attributes(
      AuthoredForm::Of<NumericToggleOf>([](ValueReader& reader, NumericToggleOf& toggle, const Document& written) {
        if (!written.IsNumber()) return false;
        reader.Read(toggle._value, written);
        // The value was written past SetValue, so the message flag has to be brought up to date
        // here.
        toggle.OnChanged();
        // Applies even to a number equal to the original one, where the message stays on as well.
        toggle.IsEnabled = true;
        return true;
      }));
  type.Field("_value", &NumericToggleOf::_value);
  type.Field("_valueOriginal", &NumericToggleOf::_valueOriginal);
}

// Describe has its body here, so a toggle of another number type needs a line of its own to link.
template class NumericToggleOf<float>;
template class NumericToggleOf<int>;

}  // namespace Tevo::Common
