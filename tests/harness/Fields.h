#pragma once

#include "platform/objects/Object.h"
#include "platform/types/Types.h"

// Registered fields by name, private ones too, as content reaches them. A name that the class does not have and a
// value of another type are ArgumentErrors.
namespace Harness {

void* FindFieldValue(const Platform::TypeInfo& type, void* record, std::string_view name, const std::type_info& wanted);

/// A field of an object or a record, to read or to write: `Field<float>(*motor, "_speed") = 2;`
template <class Value, class Record>
Value& Field(Record& record, std::string_view name) {
  if constexpr (std::is_base_of_v<Platform::Object, Record>)
    return *static_cast<Value*>(FindFieldValue(*record.RunTimeType(), AddressOf(record), name, typeid(Value)));
  else
    return *static_cast<Value*>(FindFieldValue(Platform::TypeOf<Record>(), &record, name, typeid(Value)));
}

/// Writes a field of a living object, and tells the object so.
template <class Value>
void SetField(Platform::Object* object, std::string_view name, Value value) {
  Field<Value>(*object, name) = std::move(value);
  object->HandleFieldsChanged();
}

}  // namespace Harness
