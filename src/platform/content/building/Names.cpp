/*
 * Compares the short names in content with full paths, class names and fields. Paths and class
 * names are matched by whole steps from the end, and fields by a slightly looser spelling. Exact
 * matches are tried first for both classes and fields.
 */
#include "platform/content/building/Names.h"

#include "platform/text/Text.h"
#include "platform/types/Types.h"

namespace Platform {
namespace {

// "_speed" and "Speed" are alike, "speed" and "SPEED" are not. A lone "_" is like nothing.
bool AreAlike(std::string_view first, std::string_view second) {
  if (first.starts_with('_')) first.remove_prefix(1);
  if (second.starts_with('_')) second.remove_prefix(1);
  return !first.empty() && !second.empty() && ToLowerAscii(first[0]) == ToLowerAscii(second[0]) &&
         first.substr(1) == second.substr(1);
}

}  // namespace

// "Game.Door" ends in "Door", but "Game.TrapDoor" does not, as no separator stands before it.
bool EndsInSteps(std::string_view text, std::string_view end, char separator) {
  return text.ends_with(end) && (text.size() == end.size() || text[text.size() - end.size() - 1] == separator);
}

std::vector<const TypeInfo*> TypesNamed(std::string_view name, const TypeInfo& base) {
  if (const TypeInfo* type = Types::Find(name); type && type->DerivesFrom(base)) return {type};
  std::vector<const TypeInfo*> types;
  // Only dots before the type arguments count: "Game.Box<Game.Coin>" has the short name
  // "Box<Game.Coin>".
  for (const TypeInfo* type : Types::WithShortName(name.substr(name.rfind('.', name.find('<')) + 1))) {
    if (EndsInSteps(type->Name, name, '.') && type->DerivesFrom(base)) types.push_back(type);
  }
  return types;
}

const FieldInfo* FieldNamed(const TypeInfo& type, std::string_view name) {
  if (const FieldInfo* field = type.FindField(name)) return field;
  for (const FieldInfo& field : type.Fields) {
    if (AreAlike(field.Name, name)) return &field;
  }
  return nullptr;
}

}  // namespace Platform
