/*
 * Reads and writes numbers of any stored width through untyped pointers, and creates or resolves
 * shared records by their actual type. The record methods rely on the type table to convert
 * between a derived record and its declared base.
 */
#include "platform/types/ValueType.h"

#include <bit>
#include <cstring>

#include "platform/types/Types.h"

namespace Platform {

static_assert(std::endian::native == std::endian::little, "Integers are widened and cut by their first bytes.");

std::int64_t ValueType::GetInt(const void* value) const {
  std::uint64_t bits = 0;
  std::memcpy(&bits, value, Size);
  // Moves the value's sign bit to the top, so that shifting back extends it. The byte 0xFF has 56
  // unused bits and reads as -1 when signed, 255 when not.
  const int unused = 64 - 8 * Size;
  return IsSigned ? static_cast<std::int64_t>(bits << unused) >> unused : static_cast<std::int64_t>(bits);
}

void ValueType::SetInt(void* value, std::int64_t number) const { std::memcpy(value, &number, Size); }

double ValueType::GetFloat(const void* value) const {
  return Size == sizeof(float) ? Detail::As<float>(value) : Detail::As<double>(value);
}

void ValueType::SetFloat(void* value, double number) const {
  if (Size == sizeof(float))
    Detail::As<float>(value) = static_cast<float>(number);
  else
    Detail::As<double>(value) = number;
}

void* ValueType::Emplace(void* value, const TypeInfo& type) const {
  const TypeInfo& declared = RegisteredTypeOf(*this);
  const std::shared_ptr<void> record = type.CreateShared();
  // The stored pointer owns the whole record but points at its declared base part, which may lie
  // at another address.
  SetShared(value, std::shared_ptr<void>(record, type.CastToBase(record.get(), declared)));
  return record.get();
}

std::pair<const TypeInfo*, void*> ValueType::Content(const void* value) const {
  const TypeInfo& declared = RegisteredTypeOf(*this);
  char* record = static_cast<char*>(At(value, 0));
  const std::type_info& dynamicType = DynamicType(value);
  const TypeInfo* actual = dynamicType == *SlotType ? nullptr : Types::Find(dynamicType);
  const std::optional<std::ptrdiff_t> offset = actual ? actual->OffsetOf(declared) : std::nullopt;
  // Without a registered actual type that derives from the declared one, the record is returned as
  // declared. Otherwise `record` points at the base part: if that lies at offset 16, the full
  // record starts 16 bytes earlier.
  if (!offset) return {&declared, record};
  return {actual, record - *offset};
}

}  // namespace Platform
