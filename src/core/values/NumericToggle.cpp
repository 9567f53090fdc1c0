#include "core/values/NumericToggle.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void NumericToggle::Describe(TypeBuilder<NumericToggle>& type) {
  type.Field("_isEnabled", &NumericToggle::IsEnabled);
  type.Field("_isEnabledOriginal", &NumericToggle::IsEnabledOriginal);
  type.Field("_inspectorMessage", &NumericToggle::InspectorMessage);
  type.Field("_inspectorMessageOriginal", &NumericToggle::InspectorMessageOriginal);
  type.Field("_showInspectorMessage", &NumericToggle::ShowInspectorMessage);
}

}  // namespace Tevo::Common
