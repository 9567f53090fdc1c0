#pragma once

#include "log/Log.h"
#include "platform/types/Types.h"

namespace Tevo::Components::Utilities::AssetVerificationHelper {

inline bool IsNull(const FieldInfo& staticField) {
  const ValueType& type = *staticField.Value;
  if (type.Kind == Shape::Handle) return !ValueType::GetObject(staticField.StaticAddress);
  return (type.Kind == Shape::Shared || type.Kind == Shape::Optional) && type.Count(staticField.StaticAddress) == 0;
}

/// Writes an error for each static field of T that is null.
template <class T>
void VerifyAssetFields() {
  for (const FieldInfo& field : TypeOf<T>().StaticFields)
    if (IsNull(field)) Log::Utilities.LogErrorFormat("Field {0} was found to be null", field.Name);
}

}  // namespace Tevo::Components::Utilities::AssetVerificationHelper
