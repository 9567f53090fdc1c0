/*
 * Translates types between three forms: the registry's spelling such as "Dictionary<string,
 * List<int>>", the StoredType tree, and nested JSON objects. Parsing and FullName are
 * counterparts, which lets Find look a tree up in the registry by its text. Types read from JSON
 * are checked before they reach the caller, so an unknown name fails on loading and not later,
 * when an object is to be created.
 */
#include "statemachines/graph/StoredType.h"

#include <algorithm>

#include "json/JsonApi.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "statemachines/visual/StateMachineExceptions.h"

namespace Tevo::Components::GenericGraphEditor {
namespace {

using namespace Json;

/// Takes "Name" or "Name<Argument, …>" off the front of the text.
StoredType TakeType(std::string_view& text) {
  // For "Dictionary<string, List<int>>" the name is "Dictionary" and the text left over begins
  // with "<". Trimming removes the space that follows a comma.
  StoredType type{std::string(Trim(text.substr(0, text.find_first_of("<,>"))))};
  text.remove_prefix(std::min(text.size(), text.find_first_of("<,>")));
  if (!text.starts_with('<')) return type;
  while (!text.empty() && !text.starts_with('>')) {
    // Drops the "<" on the first pass and a "," on later ones; the nested call then stops at the
    // next separator or after its own ">".
    text.remove_prefix(1);
    type.subTypes.push_back(TakeType(text));
  }
  // Takes the closing ">" so that an enclosing type sees its own next; text that ended early has
  // none to take.
  text.remove_prefix(text.empty() ? 0 : 1);
  return type;
}

StoredType Parse(std::string_view fullName) { return TakeType(fullName); }

void RequireKnown(const StoredType& type) {
  constexpr std::string_view BuiltIn[] = {"bool",           "char",   "signed char",  "unsigned char", "short",
                                          "unsigned short", "int",    "unsigned int", "long",          "float",
                                          "double",         "string", "List",         "Dictionary"};
  // A registered type is accepted under its full name, so its arguments need no check of their
  // own. Otherwise the bare name must be built in and each argument is checked in turn:
  // "List<int>" passes, while a list of an unknown class fails on that class.
  if (type.Find()) return;
  if (std::find(std::begin(BuiltIn), std::end(BuiltIn), type.name) == std::end(BuiltIn))
    throw VisualStateMachine::StateMachineInstantiationException(Format("Could not retrieve type \"{0}\"", type.name));
  for (const StoredType& argument : type.subTypes) RequireKnown(argument);
}

// The "assembly" key is written but not read back.
StoredType ReadType(const JsonDict& json) {
  StoredType type{json.GetString("name").value_or("")};
  const auto arguments = json.GetList("subTypes");
  for (std::size_t i = 0; i < arguments->size(); ++i) type.subTypes.push_back(ReadType(*arguments->GetDict(i)));
  return type;
}

JsonValue WriteType(const StoredType& type) {
  JsonList arguments;
  for (const StoredType& argument : type.subTypes) arguments.push_back(WriteType(argument));
  return JsonDict{{"assembly", AssemblyName}, {"name", type.name}, {"subTypes", std::move(arguments)}};
}

}  // namespace

void StoredType::Describe(TypeBuilder<StoredType>& type) {
  type.Field("name", &StoredType::name);
  type.Field("subTypes", &StoredType::subTypes);
}

StoredType StoredType::Of(const TypeInfo& type) { return Parse(type.Name); }

StoredType StoredType::Of(const ValueType& type) {
  switch (type.Kind) {
    case Shape::List: return {"List", {Of(*type.Element)}};
    case Shape::Map: return {"Dictionary", {Of(*type.Key), Of(*type.Element)}};
    // The wrapper leaves no trace: an optional int is stored just like an int.
    case Shape::Optional: return Of(*type.Element);
    default: return Parse(Types::NameOf(type.SlotType ? *type.SlotType : *type.CppType));
  }
}

std::string StoredType::FullName() const {
  if (subTypes.empty()) return name;
  // Must match the registry's spelling exactly, including the space after the comma, or Find
  // misses the type.
  return name + "<" + Join(", ", subTypes, [](const StoredType& argument) { return argument.FullName(); }) + ">";
}

const TypeInfo* StoredType::Find() const { return Types::Find(FullName()); }

void TypeSerializer::Deserialize(const JsonDict& json, JsonContext&, void* value) {
  StoredType type = ReadType(json);
  // Throws before the target is touched.
  RequireKnown(type);
  *static_cast<StoredType*>(value) = std::move(type);
}

JsonValue TypeSerializer::Serialize(const void* value, JsonContext&) {
  const auto& type = *static_cast<const StoredType*>(value);
  return type.name.empty() ? JsonValue() : WriteType(type);
}

}  // namespace Tevo::Components::GenericGraphEditor
