/*
 * Stores property values as entries of property, owning collection and number, and adds them up on
 * request. Owners are told apart by the address of their collection, which must therefore stay in
 * place from adding to removal. A sum also takes in what the parent set holds for the property,
 * while removals touch only this set.
 */
#include "runner/powers/PropertyValues.h"

#include <algorithm>

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::Powers {

void PropertyType::Describe(TypeBuilder<PropertyType>& type) {
  RegisterEnum<ValueType>({{"Float", ValueType::Float}});
  type.Base<Asset>();
  type.Field("Type", &PropertyType::Type);
}

void PropertyValue::Describe(TypeBuilder<PropertyValue>& type) {
  type.Field("PropertyType", &PropertyValue::PropertyType);
  type.Field("Value", &PropertyValue::Value);
}

void PropertyValues::AddValue(const Collection& owner, const PropertyValue& value) {
  const std::int32_t id = value.PropertyType->Id();
  const bool exists = std::any_of(_values.begin(), _values.end(), [&](const ValueEntry& entry) {
    // One owner may give a property only one value: a second is reported and dropped, and the
    // first stays. Different owners may each add theirs.
    return entry.PropertyInstanceId == id && entry.OwnerPropertyCollection == &owner;
  });
  if (exists) return Console::WriteError("Value {0} already exists", value.PropertyType->Name());
  _values.push_back({id, &owner, value.Value});
}

void PropertyValues::RemoveAllFromOwner(const Collection& owner) {
  std::erase_if(_values, [&](const ValueEntry& entry) { return entry.OwnerPropertyCollection == &owner; });
}

bool PropertyValues::HasProperty(const PropertyType* type) const {
  // Looks only at this set and not at its parent. Null counts as not held.
  return type && std::any_of(_values.begin(), _values.end(),
                             [&](const ValueEntry& entry) { return entry.PropertyInstanceId == type->Id(); });
}

float PropertyValues::GetPropertySumOrDefault(const PropertyType* type, float defaultValue) const {
  const bool isInherited = Parent && Parent->HasProperty(type);
  // The default stands in only when neither set has an entry, so values that add up to 0 give 0. A
  // null type also leaves here, before its id is read.
  if (!isInherited && !HasProperty(type)) return defaultValue;

  float sum = isInherited ? Parent->GetPropertySum(type) : 0;
  for (const ValueEntry& entry : _values) {
    // With 2 from the parent and entries of 1 and 0.5 here, the result is 3.5; the default is not
    // added.
    if (entry.PropertyInstanceId == type->Id()) sum += entry.Value;
  }
  return sum;
}

}  // namespace Tevo::RunnerCore::Powers
