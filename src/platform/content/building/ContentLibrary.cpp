/*
 * Decides which entries a name can mean. The sources are put in groups, and all matches from the
 * first group that has any are returned. The groups are searched for entries of the wanted type
 * first and then for any entry, so a fitting match further away beats an unfitting one nearby.
 */
#include "platform/content/building/ContentLibrary.h"

#include "platform/objects/Component.h"
#include "platform/types/Types.h"

namespace Platform {
namespace {

// Components belong to scene objects, so a wanted component is looked for among the entries that
// build those.
bool CanBe(const SourceEntry& entry, const TypeInfo* wanted) {
  if (!wanted) return true;
  return entry.IsOf(wanted->DerivesFrom(TypeOf<Component>()) ? TypeOf<SceneObject>() : *wanted);
}

std::vector<SourceEntry*> FindIn(const std::vector<ContentSource*>& place, std::string_view name,
                                 const TypeInfo* wanted) {
  std::vector<SourceEntry*> found;
  for (const ContentSource* source : place) {
    // An exact path hides the entries of the same source that merely end in the name, but not
    // those of other sources in the group.
    if (SourceEntry* exact = source->At(name); exact && CanBe(*exact, wanted)) {
      found.push_back(exact);
      continue;
    }
    for (SourceEntry* entry : source->Named(name)) {
      if (CanBe(*entry, wanted)) found.push_back(entry);
    }
  }
  return found;
}

}  // namespace

std::vector<SourceEntry*> ContentLibrary::Find(ContentSource& from, std::string_view name, const TypeInfo* wanted) {
  const std::size_t colon = name.find(':');
  const auto places = PlacesFor(from, colon == name.npos ? "" : name.substr(0, colon));
  for (const TypeInfo* type : {wanted, static_cast<const TypeInfo*>(nullptr)}) {
    for (const std::vector<ContentSource*>& place : places) {
      // Without a colon, npos + 1 wraps to 0 and the whole name is used. "ui:icons/star" looks for
      // "icons/star" in the bundle "ui".
      if (auto found = FindIn(place, name.substr(colon + 1), type); !found.empty()) return found;
    }
  }
  return {};
}

std::vector<std::vector<ContentSource*>> ContentLibrary::PlacesFor(ContentSource& from, std::string_view onlyBundle) {
  if (!onlyBundle.empty() && onlyBundle == from.Name()) return {{&from}};
  std::vector<ContentSource*> others;
  for (const std::shared_ptr<ContentSource>& bundle : Bundles) {
    const bool isSeen = from.Dependencies.contains(bundle->Name()) || (IsBeingPacked && &from != &Resources);
    if (isSeen && (onlyBundle.empty() || bundle->Name() == onlyBundle)) others.push_back(bundle.get());
  }
  // A named bundle rules out the resources and the source itself. If it is not seen, the group is
  // empty and nothing is found.
  if (!onlyBundle.empty()) return {others};
  return {{&from}, {&Resources}, others};
}

}  // namespace Platform
