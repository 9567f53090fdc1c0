#pragma once

#include <memory>
#include <set>
#include <unordered_map>

#include "platform/content/building/ContentSource.h"

namespace Platform {

/// All the sources in which a name may be looked up.
struct ContentLibrary {
  /// The entries that "@name" may mean in `from`: those of the nearest place that has any, preferring the ones that can
  /// be a `wanted`. The places are the source itself, the resources, and the bundles that it depends on.
  std::vector<SourceEntry*> Find(ContentSource& from, std::string_view name, const TypeInfo* wanted);

  ContentSource Resources;
  std::vector<std::shared_ptr<ContentSource>> Bundles;
  /// While packing, dependencies are not known yet: every bundle sees every other.
  bool IsBeingPacked = false;
  // Noted only while packing: where each child of a template is written, and which templates others build on.
  std::unordered_map<const SceneObject*, std::pair<const SourceEntry*, int>> LinesOfObjects;
  std::set<const SourceEntry*> UsedTemplates;

 private:
  std::vector<std::vector<ContentSource*>> PlacesFor(ContentSource& from, std::string_view onlyBundle);
};

}  // namespace Platform
