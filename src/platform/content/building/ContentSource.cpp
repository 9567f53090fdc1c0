/*
 * Holds the entries of one source and finds them by path, by name or by folder. Both indexes keep
 * pointers to the entries and views of their text, which stay valid because the deque is only
 * added to at its end. A replaced entry leaves the indexes but remains in the deque, so pointers
 * to it still hold.
 */
#include "platform/content/building/ContentSource.h"

#include "platform/content/Scenes.h"
#include "platform/content/building/Names.h"
#include "platform/objects/Asset.h"
#include "platform/types/Types.h"

namespace Platform {

SourceEntry::Kinds SourceEntry::Kind() const {
  const std::string_view type = Body.TextOf("type");
  if (type == "Scene") return Kinds::Scene;
  // A built scene object makes its entry a template even if the body does not say so.
  return type == "Template" || Built.As<SceneObject>() ? Kinds::Template : Kinds::Asset;
}

const TypeInfo* SourceEntry::Type() const {
  if (Kind() == Kinds::Scene) return &TypeOf<Scene>();
  if (Kind() == Kinds::Template) return &TypeOf<SceneObject>();
  if (Built) return Built->RunTimeType();
  const std::vector<const TypeInfo*> types = TypesNamed(Body.TextOf("type"), TypeOf<Asset>());
  // A short name that fits several asset classes counts as unknown, just like one that fits none.
  return types.size() == 1 ? types.front() : nullptr;
}

bool SourceEntry::IsOf(const TypeInfo& type) const {
  const TypeInfo* own = Type();
  return own && own->DerivesFrom(type);
}

std::vector<Handle<Object>> SourceEntry::Objects() const {
  std::vector<Handle<Object>> objects;
  if (Built) objects.push_back(Built);
  for (const Part& part : Parts) {
    if (part.Built) objects.push_back(part.Built);
  }
  return objects;
}

ContentSource::ContentSource(BundleContents contents)
    : Dependencies(contents.Dependencies.begin(), contents.Dependencies.end()), _name(std::move(contents.Name)) {
  for (ContentEntry& entry : contents.Entries) Add(std::move(entry));
}

SourceEntry& ContentSource::Add(ContentEntry authored) {
  if (const SourceEntry* replaced = At(authored.Path)) {
    // The path index is overwritten below, but the name index allows duplicates and would go on
    // finding the old entry.
    std::erase_if(_byName, [&](const auto& named) { return named.second == replaced; });
  }
  SourceEntry& entry = _entries.emplace_back(SourceEntry{std::move(authored), this});
  // For a replaced path the map keeps its old key, which views the text of the old entry. That
  // entry must therefore stay in the deque.
  _byPath[entry.Path] = &entry;
  _byName.emplace(entry.Name(), &entry);
  return entry;
}

SourceEntry* ContentSource::At(std::string_view path) const {
  const auto found = _byPath.find(path);
  return found == _byPath.end() ? nullptr : found->second;
}

std::vector<SourceEntry*> ContentSource::Named(std::string_view name) const {
  std::vector<SourceEntry*> entries;
  // The index knows only the last step, so the rest is compared with the path. "icons/star" is
  // looked up as "star" and fits "ui/icons/star" but not "ui/bigicons/star".
  for (auto [next, end] = _byName.equal_range(name.substr(name.rfind('/') + 1)); next != end; ++next) {
    if (EndsInSteps(next->second->Path, name, '/')) entries.push_back(next->second);
  }
  return entries;
}

std::vector<SourceEntry*> ContentSource::Below(std::string_view folder) const {
  // The added slash keeps the folder "ui" from matching "uikit/a". An empty folder gives an empty
  // start, which matches every path.
  const std::string start = std::string(folder) + (folder.empty() || folder.ends_with('/') ? "" : "/");
  std::vector<SourceEntry*> entries;
  for (auto next = _byPath.lower_bound(start); next != _byPath.end() && next->first.starts_with(start); ++next) {
    entries.push_back(next->second);
  }
  return entries;
}

}  // namespace Platform
