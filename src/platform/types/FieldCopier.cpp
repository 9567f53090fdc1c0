/*
 * Copies records by recursion over the shape of each value. All pairs must be made before
 * CopyPairs runs, because a handle is looked up among them at the moment it is copied.
 */
#include "platform/types/FieldCopier.h"

#include <cstring>

#include "platform/types/Types.h"

namespace Platform {

// The original's type is used for both addresses, so a copy must have the same run-time type.
void FieldCopier::CopyPairs() const {
  for (const auto& [original, copy] : _copies)
    if (const TypeInfo* type = original->RunTimeType()) CopyRecord(*type, AddressOf(*original), AddressOf(*copy));
}

void FieldCopier::CopyRecord(const TypeInfo& type, const void* from, void* to) const {
  // Such a type skips the field walk and both calls below.
  if (type.Assign) return type.Assign(to, from);
  // Runs on the original itself, before its fields are read.
  if (type.BeforeStore) type.BeforeStore(const_cast<void*>(from));
  for (const FieldInfo& field : type.Fields) CopyValue(*field.Value, field.In(from), field.In(to));
  if (type.AfterLoad) type.AfterLoad(to);
}

void FieldCopier::CopyValue(const ValueType& type, const void* from, void* to) const {
  switch (type.Kind) {
    case Shape::Bool:
    case Shape::Int:
    case Shape::Float:
    case Shape::Enum: std::memcpy(to, from, type.Size); break;
    case Shape::Text: Detail::As<std::string>(to) = Detail::As<std::string>(from); break;
    case Shape::Record:
    case Shape::DesignerEvent: CopyRecord(RegisteredTypeOf(type), from, to); break;
    case Shape::List:
    case Shape::Optional:
      // Sized first, so that each element has a place to be copied into.
      type.Resize(to, type.Count(from));
      for (std::size_t index = 0, count = type.Count(from); index < count; ++index)
        CopyValue(*type.Element, type.At(from, index), type.At(to, index));
      break;
    case Shape::Map:
      // Emptied first, so that no old entries survive among the new ones.
      type.Resize(to, 0);
      for (std::size_t index = 0, count = type.Count(from); index < count; ++index) {
        void* value = type.Insert(to, [&](void* key) {
          CopyValue(*type.Key, type.KeyAt(from, index), key);
          return true;
        });
        CopyValue(*type.Element, type.At(from, index), value);
      }
      break;
    case Shape::Shared:
      type.Resize(to, 0);
      if (type.Count(from) > 0) {
        // The actual type may be derived from the declared one, and its fields must be copied too.
        const auto [actual, record] = type.Content(from);
        CopyRecord(*actual, record, type.Emplace(to, *actual));
      }
      break;
    case Shape::Handle: type.SetObject(to, CopyOf(ValueType::GetObject(from))); break;
  }
}

}  // namespace Platform
