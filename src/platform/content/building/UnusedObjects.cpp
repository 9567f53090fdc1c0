/*
 * Finds unused assets and templates by marking: the candidates start as unreached, and a walk from
 * all other objects of the World takes out those it meets and continues through them. Candidates
 * that refer only to one another therefore count as unused.
 */
#include "platform/content/building/UnusedObjects.h"

#include <unordered_set>

#include "platform/objects/World.h"
#include "platform/types/ReferenceWalk.h"

namespace Platform {
namespace {

/// The asset itself, or the root of the tree that an object or component is in.
const Object* WholeOf(const Object* object) {
  // Candidates are whole assets or trees, so a reference to a part keeps the whole.
  if (const auto* component = dynamic_cast<const Component*>(object)) return component->Owner()->Root();
  if (const auto* sceneObject = dynamic_cast<const SceneObject*>(object)) return sceneObject->Root();
  return object;
}

class Sweep {
 public:
  explicit Sweep(const std::vector<Handle<Object>>& candidates) {
    for (const Object* candidate : candidates) {
      // A flagged candidate stays out of the set and thus becomes a starting point itself. The set
      // must be complete before StartFrom reads it.
      if (candidate && !candidate->HasFlag(HideFlags::KeptWhenUnused)) _unreached.insert(candidate);
    }
    const World& world = ModuleOf<World>();
    StartFrom(world.Roots());
    StartFrom(world.Templates());
    StartFrom(world.Assets());
    while (!_toVisit.empty() && !_unreached.empty()) {
      const Object* next = _toVisit.back();
      _toVisit.pop_back();
      VisitObject(*next);
    }
  }

  bool IsUnreached(const Object* candidate) const { return _unreached.contains(candidate); }

 private:
  template <class T>
  void StartFrom(std::span<T* const> objects) {
    for (const Object* object : objects) {
      if (!IsUnreached(object)) _toVisit.push_back(object);
    }
  }

  void VisitObject(const Object& object) {
    if (const auto* node = dynamic_cast<const SceneObject*>(&object)) {
      _toVisit.insert(_toVisit.end(), node->Components().begin(), node->Components().end());
      _toVisit.insert(_toVisit.end(), node->Children().begin(), node->Children().end());
    }
    _references.Visit(object, [this](const Object& target) {
      const Object* whole = WholeOf(&target);
      // Erasing succeeds once per candidate, so circular references end.
      if (_unreached.erase(whole)) _toVisit.push_back(whole);
    });
  }

  std::unordered_set<const Object*> _unreached;
  std::vector<const Object*> _toVisit;
  ReferenceWalk _references;
};

}  // namespace

std::vector<Handle<Object>> FindUnused(const std::vector<Handle<Object>>& candidates) {
  const Sweep sweep(candidates);
  std::vector<Handle<Object>> unused = candidates;
  // Null and flagged candidates drop out here too, as they never were in the set.
  std::erase_if(unused, [&](const Handle<Object>& candidate) { return !sweep.IsUnreached(candidate); });
  return unused;
}

}  // namespace Platform
