/*
 * Keeps one process-wide table of type descriptions and answers lookups by dotted name, short name
 * and C++ type. A TypeDraft creates a TypeInfo, collects its bases and fields while it is open,
 * and enters it into the indexes when it is destroyed; an enumeration is entered in one step.
 * Types that fields mention are queued and registered when the outermost draft closes. Nothing
 * here takes a lock, so registration must be over before other threads look types up.
 */
#include "platform/types/Types.h"

#include <cxxabi.h>

#include <deque>
#include <typeindex>
#include <unordered_map>

#include "platform/types/TypeBuilder.h"

namespace Platform {

namespace {

// Storage is a deque because its elements keep their addresses as it grows, and slots, bases and
// the indexes all point into it. The string_view keys look into Name and ShortName of the stored
// TypeInfo, so neither may change once Enter has run.
struct Table {
  std::deque<TypeInfo> Storage;
  std::vector<const TypeInfo*> InOrder;
  std::unordered_map<std::string_view, const TypeInfo*> ByName;
  std::unordered_map<std::string_view, std::vector<const TypeInfo*>> ByShortName;
  std::unordered_map<std::type_index, const TypeInfo*> ByCppType;

  // Types met in fields wait until no description is open: one of them may derive from a type that is half described.
  std::deque<void (*)()> Waiting;
  // Drafts constructed but not yet destroyed; above 1 when describing one type registers another.
  int OpenDrafts = 0;
};

Table& TheTable() {
  static Table& table = *new Table;  // Never destroyed: objects ask for their types until the process ends.
  return table;
}

// Searching resumes after the inserted text, so a replacement is not itself replaced. `from` must
// not be empty: it would match at every step and the loop would not end.
void ReplaceAll(std::string& text, std::string_view from, std::string_view to) {
  for (std::size_t at = 0; (at = text.find(from, at)) != std::string::npos; at += to.size())
    text.replace(at, from.size(), to);
}

// Falls back to the mangled name when demangling fails. The order matters: the long string pattern
// contains "::" and " >", so it must be replaced before they are. For example,
// "A::Box<A::Item<int> >" becomes "A.Box<A.Item<int>>".
std::string DottedName(const std::type_info& cppType) {
  const std::unique_ptr<char, decltype(&std::free)> demangled(
      abi::__cxa_demangle(cppType.name(), nullptr, nullptr, nullptr), &std::free);
  std::string name = demangled ? demangled.get() : cppType.name();
  ReplaceAll(name, "std::__cxx11::basic_string<char, std::char_traits<char>, std::allocator<char> >", "string");
  ReplaceAll(name, "(anonymous namespace)::", "");
  ReplaceAll(name, "::", ".");
  ReplaceAll(name, " >", ">");
  return name;
}

// Looks for the last dot before the first '<', so dots in template arguments don't count:
// "A.Box<B.Item>" gives "Box<B.Item>". With no dot, npos + 1 wraps to 0 and the whole name is
// kept.
std::string LastPart(const std::string& name) { return name.substr(name.rfind('.', name.find('<')) + 1); }

// Runs once the name is final, because the short name and the keys come from it. Of two types with
// the same full name, ByName leads to the later, while InOrder and ByShortName hold both.
void Enter(TypeInfo& info) {
  Table& table = TheTable();
  info.ShortName = LastPart(info.Name);
  table.InOrder.push_back(&info);
  table.ByName[info.Name] = &info;
  table.ByShortName[info.ShortName].push_back(&info);
  table.ByCppType[*info.CppType] = &info;
}

// Fills the slot before anything is described. A field that refers back to its own type therefore
// finds Type() set and does not queue it again, although Find does not know the type until Enter.
TypeInfo& NewType(const std::type_info& cppType, const ValueType& value, const TypeInfo*& slot) {
  TypeInfo& info = TheTable().Storage.emplace_back();
  info.Name = DottedName(cppType);
  info.CppType = &cppType;
  info.Value = &value;
  slot = &info;
  return info;
}

// Goes depth first through the value, its key and its element: a Dictionary from strings to
// vectors of X visits the map, the string, the vector, then X.
void ForEachPart(const ValueType& value, FunctionRef<void(const ValueType&)> visit) {
  visit(value);
  if (value.Key) ForEachPart(*value.Key, visit);
  if (value.Element) ForEachPart(*value.Element, visit);
}

}  // namespace

namespace Detail {

TypeDraft::TypeDraft(const std::type_info& cppType, const ValueType& value, const TypeInfo*& slot)
    : _info(NewType(cppType, value, slot)) {
  ++TheTable().OpenDrafts;
}

TypeDraft::~TypeDraft() {
  Table& table = TheTable();
  Enter(_info);
  // Only the outermost draft empties the queue. The count stays at 1 meanwhile, so drafts opened
  // by registerType reach 2 and merely add to the queue, which this loop then works through
  // without deep recursion. A type can be queued more than once, since its slot stays null until
  // its turn.
  while (table.OpenDrafts == 1 && !table.Waiting.empty()) {
    const auto registerType = table.Waiting.front();
    table.Waiting.pop_front();
    registerType();
  }
  --table.OpenDrafts;
}

void TypeDraft::Name(std::string fullName) { _info.Name = std::move(fullName); }

// Copies what the base holds now, so the base must be fully described first; later additions to it
// don't arrive here. A field at 8 in a base that lies at 16 gets offset 24, and its DeclaringType
// stays the base.
void TypeDraft::AddBase(const TypeInfo& base, std::ptrdiff_t offset) {
  _info.Bases.push_back({&base, offset});
  for (const FieldInfo& field : base.Fields) _info.Fields.emplace_back(field).Offset += offset;
  for (const OperationInfo& operation : base.Operations) _info.Operations.emplace_back(operation).Offset += offset;
  _info.StaticFields.insert(_info.StaticFields.end(), base.StaticFields.begin(), base.StaticFields.end());
  _info.Attributes.insert(_info.Attributes.end(), base.Attributes.begin(), base.Attributes.end());
}

AttributeList& TypeDraft::AddField(const char* name, const ValueType& value, std::ptrdiff_t offset,
                                   void* staticAddress) {
  ForEachPart(value, [](const ValueType& part) {
    if (part.RegisterType && !part.Type()) TheTable().Waiting.push_back(part.RegisterType);
  });
  // The returned reference points into this vector, so it holds only until the next field of the
  // same sort is added.
  auto& fields = staticAddress ? _info.StaticFields : _info.Fields;
  return fields.emplace_back(FieldInfo{name, &value, &_info, offset, staticAddress}).Attributes;
}

// Needs no draft: an enumeration has no fields that could queue other types.
void RegisterEnum(const std::type_info& cppType, const ValueType& value, const TypeInfo*& slot,
                  std::vector<EnumMember> members, bool isFlags) {
  TypeInfo& info = NewType(cppType, value, slot);
  info.Members = std::move(members);
  info.IsFlags = isFlags;
  Enter(info);
}

}  // namespace Detail

namespace Types {

// The span views the vector itself, so a later registration can invalidate it.
std::span<const TypeInfo* const> All() { return TheTable().InOrder; }

const TypeInfo* Find(std::string_view name) {
  const auto found = TheTable().ByName.find(name);
  return found == TheTable().ByName.end() ? nullptr : found->second;
}

const TypeInfo* Find(const std::type_info& cppType) {
  const auto found = TheTable().ByCppType.find(cppType);
  return found == TheTable().ByCppType.end() ? nullptr : found->second;
}

const TypeInfo& Require(const std::type_info& cppType) {
  if (const TypeInfo* type = Find(cppType)) return *type;
  throw InvalidOperationError("The type " + DottedName(cppType) + " is not registered.");
}

std::span<const TypeInfo* const> WithShortName(std::string_view shortName) {
  const auto found = TheTable().ByShortName.find(shortName);
  if (found == TheTable().ByShortName.end()) return {};
  return found->second;
}

std::string NameOf(const std::type_info& cppType) {
  const TypeInfo* type = Find(cppType);
  return type ? type->Name : DottedName(cppType);
}

std::string ShortNameOf(const std::type_info& cppType) { return LastPart(NameOf(cppType)); }

std::vector<std::string> UsedButNotRegistered() {
  std::vector<std::string> lines;
  for (const TypeInfo* type : All())
    for (const auto* fields : {&type->Fields, &type->StaticFields})
      for (const FieldInfo& field : *fields)
        ForEachPart(*field.Value, [&](const ValueType& part) {
          const bool needsType = part.Kind == Shape::Record || part.Kind == Shape::Enum;
          // Inherited fields are copies that keep their DeclaringType, so this test reports each
          // of them at the declaring type alone. A Shared field is reported through its Element,
          // which is a Record.
          if (needsType && !part.Type() && field.DeclaringType == type)
            lines.push_back(type->Name + "." + std::string(field.Name) + " needs " + DottedName(*part.SlotType));
        });
  return lines;
}

}  // namespace Types

const TypeInfo& RegisteredTypeOf(const ValueType& type) {
  // Kinds such as Int have no SlotType, so CppType stands in and the error can still name the
  // type.
  return type.Type() ? *type.Type() : Types::Require(type.SlotType ? *type.SlotType : *type.CppType);
}

}  // namespace Platform
