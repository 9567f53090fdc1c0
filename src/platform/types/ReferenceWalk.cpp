/*
 * Follows registered fields down to handles and reports the object behind each one that is not
 * null. It does not go on into the objects found, and may report the same one repeatedly. The
 * visited records are kept between calls to Visit.
 */
#include "platform/types/ReferenceWalk.h"

#include "platform/objects/Object.h"

namespace Platform {

void ReferenceWalk::Visit(const Object& holder, Found found) {
  VisitRecord(holder.RunTimeType(), AddressOf(holder), found);
}

void ReferenceWalk::VisitRecord(const TypeInfo* type, const void* record, Found found) {
  // Types copied as a whole hold no handles by their contract, so they are skipped.
  if (!type || type->Assign) return;
  for (const FieldInfo& field : type->Fields) VisitValue(*field.Value, field.In(record), found);
}

void ReferenceWalk::VisitValue(const ValueType& type, const void* value, Found found) {
  if (type.Kind == Shape::Handle) {
    if (const Object* target = ValueType::GetObject(value)) found(*target);
  } else if (type.Kind == Shape::Record || type.Kind == Shape::DesignerEvent) {
    VisitRecord(type.Type(), value, found);
  } else if (type.Kind == Shape::Shared) {
    // Marked before its fields are walked, so that a record which leads back to itself ends the
    // recursion.
    if (!type.Type() || !type.Count(value) || !_visitedRecords.insert(type.At(value, 0)).second) return;
    const auto [actual, record] = type.Content(value);
    VisitRecord(actual, record, found);
  } else if (type.Element) {
    for (std::size_t i = 0; i < type.Count(value); ++i) {
      // Only maps have keys, and these may hold handles as well.
      if (type.Key) VisitValue(*type.Key, type.KeyAt(value, i), found);
      VisitValue(*type.Element, type.At(value, i), found);
    }
  }
}

}  // namespace Platform
