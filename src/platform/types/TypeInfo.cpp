/*
 * Answers questions about a registered type: where a base lies within it, which member has a name,
 * and how to create a record. Lists hold inherited entries first, so searches for fields and
 * operations run backwards to let the most derived class win.
 */
#include "platform/types/TypeInfo.h"

#include "platform/types/Types.h"

namespace Platform {

// Searches depth first and adds up the steps: a base at 16 whose own base is at 8 gives 24. An
// empty result means unrelated, while 0 is a valid offset.
std::optional<std::ptrdiff_t> TypeInfo::OffsetOf(const TypeInfo& base) const {
  if (this == &base) return 0;
  for (const BaseInfo& direct : Bases)
    if (const auto offset = direct.Type->OffsetOf(base)) return direct.Offset + *offset;
  return std::nullopt;
}

void* TypeInfo::CastToBase(void* record, const TypeInfo& base) const {
  const auto offset = OffsetOf(base);
  if (!offset) throw InvalidCastError(Name + " is no " + base.Name + ".");
  return static_cast<char*>(record) + *offset;
}

void* TypeInfo::CastToBase(void* record, const std::type_info& base) const {
  return CastToBase(record, Types::Require(base));
}

const FieldInfo* TypeInfo::FindField(std::string_view name) const {
  for (auto field = Fields.rbegin(); field != Fields.rend(); ++field)
    if (field->Name == name) return &*field;
  return nullptr;
}

const OperationInfo* TypeInfo::FindOperation(std::string_view name) const {
  for (auto operation = Operations.rbegin(); operation != Operations.rend(); ++operation)
    if (operation->Name == name) return &*operation;
  return nullptr;
}

bool TypeInfo::Call(void* record, std::string_view name, const Argument& argument) const {
  // An operation that refuses the argument does not end the search, so an inherited one may still
  // take it.
  const auto tryThoseTaking = [&](ArgumentKind kind) {
    for (auto operation = Operations.rbegin(); operation != Operations.rend(); ++operation)
      if (operation->Takes == kind && operation->Name == name &&
          operation->Call(operation->Member, static_cast<char*>(record) + operation->Offset, argument))
        return true;
    return false;
  };
  // Operations without a parameter come last, as a fallback for any argument.
  return tryThoseTaking(argument.Kind()) || tryThoseTaking(ArgumentKind::None);
}

const EnumMember* TypeInfo::FindMember(std::string_view name) const {
  for (const EnumMember& member : Members)
    if (member.Name == name) return &member;
  return nullptr;
}

// Where members share a value, the first listed is found.
const EnumMember* TypeInfo::FindMember(std::int64_t value) const {
  for (const EnumMember& member : Members)
    if (member.Value == value) return &member;
  return nullptr;
}

void* TypeInfo::Create() const {
  if (!New) throw InvalidOperationError(Name + " cannot be created: it is abstract or has no plain constructor.");
  return New();
}

std::shared_ptr<void> TypeInfo::CreateShared() const {
  // Share builds a pointer of the real class, which weak_from_this() needs in order to work. Other
  // types are freed through Delete.
  return Share ? Share(Create()) : std::shared_ptr<void>(Create(), Delete);
}

void* TypeInfo::CreateAs(const std::type_info& base) const {
  // Holds the record until the cast has succeeded, since the cast may throw. Delete needs the
  // record's own address, not that of its base.
  std::unique_ptr<void, void (*)(void*)> created(Create(), Delete);
  void* asBase = CastToBase(created.get(), base);
  created.release();
  return asBase;
}

bool CallOperation(Object& target, std::string_view name, const Argument& argument) {
  const TypeInfo* type = target.RunTimeType();
  // An object whose type is not registered has no operations, so the result is false.
  return type && type->Call(AddressOf(target), name, argument);
}

}  // namespace Platform
