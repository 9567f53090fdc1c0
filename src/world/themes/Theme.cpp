/*
 * Works out which templates a theme shows for each type. RefreshCache walks up the parents and
 * fills _cache from the farthest ancestor down to the theme itself, so nearer decisions replace
 * farther ones; RequestAssets then only looks up the type's name. The editing methods work on
 * _parentOverride and leave the cache alone, so a saved change shows after the next RefreshCache.
 */
#include "world/themes/Theme.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "world/themes/ThemedAsset.h"
#include "world/themes/ThemedAssetType.h"

namespace Tevo {
namespace {

constexpr int MaxAncestors = 10;

// An entry without templates still decides something when it refuses to inherit: it clears the
// type. One that inherits and has no templates says nothing.
bool Overrides(const Theme::Entry& entry) { return !entry.Templates.empty() || !entry.InheritParentAssets; }

}  // namespace

void Theme::Entry::Describe(TypeBuilder<Entry>& type) {
  type.Field("Type", &Entry::Type);
  type.Field("InheritParentAssets", &Entry::InheritParentAssets);
  type.Field("Templates", &Entry::Templates);
}

void Theme::Group::Describe(TypeBuilder<Group>& type) {
  type.Field("Name", &Group::Name);
  type.Field("Entries", &Group::Entries);
}

void Theme::Describe(TypeBuilder<Theme>& type) {
  type.Base<Asset>();
  type.Field("_parent", &Theme::_parent);
  type.Field("_parentOverride", &Theme::_parentOverride);
  type.Field("_groups", &Theme::_groups);
}

void Theme::RefreshCache() {
  _cache.Clear();
  Resolve(*this, 0);
}

const ThemedAssets* Theme::RequestAssets(const ThemedAssetType* type) const {
  static const ThemedAssets none;
  if (!type) return &none;
  // The result points into _cache, so it must not be kept across a RefreshCache.
  const Entry* entry = _cache.Find(type->Name());
  return entry ? &entry->Templates : nullptr;
}

void Theme::Resolve(const Theme& level, int depth) {
  // This theme has depth 0, so ten ancestors pass and the eleventh is reported. Only that call
  // gives up: the levels already entered still store their entries, so a looping chain ends with a
  // filled cache.
  if (depth > MaxAncestors) return ReportEndlessChain();
  if (level._parent) Resolve(*level._parent, depth + 1);

  // Within a level the overrides come first, so a group entry with templates wins over an override
  // of the same type. Group entries without templates are skipped and cannot clear a type.
  for (const Entry& entry : level._parentOverride)
    if (entry.Type && Overrides(entry)) Store(level, entry);
  for (const Group& group : level._groups)
    for (const Entry& entry : group.Entries)
      if (entry.Type && !entry.Templates.empty()) Store(level, entry);
}

void Theme::Store(const Theme& level, const Entry& entry) {
  // Replaces the whole entry and never merges template lists. The nulls are erased from the cached
  // copy only, and if nothing else was listed the type ends up as cleared.
  Entry& stored = _cache[entry.Type->Name()] = entry;
  if (std::erase(stored.Templates, nullptr) == 0) return;
  Console::Write(MessageType::Error, Format("{0}: Null ThemeAsset found for asset type {1}", level, entry.Type),
                 &level);
}

std::vector<Theme::Group> Theme::GetOverridenParentGroups() const {
  std::vector<Group> groups;
  int ancestorCount = 0;
  for (const Theme* ancestor = _parent; ancestor; ancestor = ancestor->_parent) {
    for (Group group : ancestor->_groups) {
      // The group is a copy, so the ancestor keeps its entries. Only the type survives here; the
      // templates shown are this theme's override, not the ancestor's.
      for (Entry& entry : group.Entries) entry = OverrideOf(entry.Type);
      groups.push_back(std::move(group));
    }
    if (++ancestorCount > MaxAncestors) {
      ReportEndlessChain();
      break;
    }
  }
  return groups;
}

Theme::Entry Theme::OverrideOf(const Handle<ThemedAssetType>& type) const {
  for (const Entry& entry : _parentOverride)
    if (entry.Type == type) return entry;
  // This blank entry inherits and has no templates, so SaveParentOverrideList drops it again if
  // nobody edits it.
  return {.Type = type};
}

void Theme::SaveParentOverrideList(const std::vector<Group>& groups) {
  _parentOverride.clear();
  for (const Group& group : groups)
    for (const Entry& entry : group.Entries)
      if (Overrides(entry)) _parentOverride.push_back(entry);
}

void Theme::ReportEndlessChain() const {
  Console::Write(
      MessageType::Error,
      Format("More than 10 parents in Theme {0}. This is most likely an infinite loop. Breaking out", Name()), this);
}

}  // namespace Tevo
