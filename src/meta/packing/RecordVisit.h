#pragma once

#include <string>

#include "json/JsonAttributes.h"
#include "platform/text/Text.h"
#include "platform/types/TypeInfo.h"

namespace Tevo::Vaskor::Meta::Data {

/// Gets a record with its place, such as "shop/groups/2".
using RecordVisitor = FunctionRef<void(const TypeInfo& type, const void* record, const std::string& place)>;

/// Visits a record and all that it holds, but not those that it only refers to by key.
inline void VisitRecords(const TypeInfo& type, const void* record, RecordVisitor visit, const std::string& place = "");

inline void VisitValue(const ValueType& type, const void* value, RecordVisitor visit, const std::string& place) {
  if (type.Kind == Shape::Record) return VisitRecords(*type.Type(), value, visit, place);
  if (!type.Element) return;
  for (std::size_t index = 0; index < type.Count(value); ++index) {
    std::string step;
    if (type.Kind == Shape::List) step = "/" + std::to_string(index);
    if (type.Kind == Shape::Map && type.Key->Kind == Shape::Text)
      step = "/" + *static_cast<const std::string*>(type.KeyAt(value, index));
    VisitValue(*type.Element, type.At(value, index), visit, place + step);
  }
}

inline void VisitRecords(const TypeInfo& type, const void* record, RecordVisitor visit, const std::string& place) {
  visit(type, record, place);
  for (const FieldInfo& field : type.Fields)
    if (!field.Find<Components::Json::JsonSerializeKeyOnly>())
      VisitValue(*field.Value, field.In(record), visit, Join(place.empty() ? "" : "/", {place, field.Name}));
}

}  // namespace Tevo::Vaskor::Meta::Data
