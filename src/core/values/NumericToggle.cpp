#include "core/values/NumericToggle.h"

#include "platform/content/AuthoredForm.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {
namespace {

/// A plain number is that value, switched on.
bool ReadAsSwitchedOn(ValueReader& reader, NumericToggle& toggle, const Document& written) {
  if (!written.IsNumber()) return false;
  const auto readInto = [&](auto* typed) {
    if (!typed) return;
    auto value = typed->Value();
    reader.Read(value, written);
    typed->SetValue(value);
  };
  readInto(dynamic_cast<NumericIntToggle*>(&toggle));
  readInto(dynamic_cast<NumericFloatToggle*>(&toggle));
  toggle.IsEnabled = true;
  return true;
}

}  // namespace

void NumericToggle::Describe(TypeBuilder<NumericToggle>& type) {
  type.Attributes(AuthoredForm::Of<NumericToggle>(&ReadAsSwitchedOn));
  type.Field("_isEnabled", &NumericToggle::IsEnabled);
  type.Field("_isEnabledOriginal", &NumericToggle::IsEnabledOriginal);
  type.Field("_inspectorMessage", &NumericToggle::InspectorMessage);
  type.Field("_inspectorMessageOriginal", &NumericToggle::InspectorMessageOriginal);
  type.Field("_showInspectorMessage", &NumericToggle::ShowInspectorMessage);
}

}  // namespace Tevo::Common
