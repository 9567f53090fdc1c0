/*
 * Copies object trees in two phases. CopyShape first builds every object and component asleep and
 * pairs it with its original; CopyFields then fills in the registered fields, when each reference
 * within the tree already has a copy to point to. Only after names, placement and the caller's
 * changes are settled does the World reconcile the copies, which wakes them.
 */
#include "platform/objects/Instantiate.h"

#include <algorithm>

#include "platform/base/Errors.h"
#include "platform/objects/World.h"
#include "platform/types/FieldCopier.h"
#include "platform/types/Types.h"

namespace Platform {

/// Builds sleeping copies of trees; references among all that one copier builds point into the copies.
class TreeCopier {
 public:
  SceneObject* CopyShape(const SceneObject& original, SceneObject* parent) {
    SceneObject* copy = SceneObject::Create(original._name);
    // Keeps the copy asleep while it is built; _isActiveSelf carries the state it should take on
    // later.
    copy->_isActive = false;
    copy->_isActiveSelf = original._isActiveSelf;
    copy->_tag = original._tag;
    copy->_layer = original._layer;
    copy->_localPosition = original._localPosition;
    copy->_localRotation = original._localRotation;
    copy->_localScale = original._localScale;
    _fields.Pair(original, *copy);

    for (const Component* component : original._components) CopyShape(*component, *copy);
    for (const SceneObject* child : original._children) CopyShape(*child, copy);
    // Linked any earlier, a copy placed under its own original would join the children still being
    // walked.
    if (parent) {  // Last, for the parent may lie within the original.
      copy->Unlink();
      copy->Link(parent);
    }
    return copy;
  }

  void CopyFields() { _fields.CopyPairs(); }
  Object* CopyOf(const Object& original) const { return _fields.CopyOf(&original); }

 private:
  void CopyShape(const Component& original, SceneObject& owner) {
    Component* copy = Types::Require(typeid(original)).CreateAs<Component>();
    // Comes before Attach: with no owner yet, this stores the flag and does not reconcile a
    // half-built component.
    copy->SetEnabled(original.IsEnabled());
    owner.Attach(copy);
    _fields.Pair(original, *copy);
  }

  FieldCopier _fields;
};

namespace {

SceneObject* Copy(TreeCopier& copier, const SceneObject* original, const Placing& placing,
                  FunctionRef<void(SceneObject&)> prepare) {
  // Both checks come before anything is created, so a refused call leaves no partial copy behind.
  if (!original || original->IsMissing()) throw MissingObjectError("The object to instantiate is missing.");
  if (placing.Parent && placing.Parent->IsMissing()) throw MissingObjectError("The copy's parent has been destroyed.");

  SceneObject* copy = copier.CopyShape(*original, placing.Parent);
  copier.CopyFields();
  copy->SetName(original->Name() + "(Clone)");
  // Set once the parent is linked, since the position is meant in the world. Only the root gets
  // the new name and placement.
  if (placing.Position) copy->SetPosition(*placing.Position);
  if (placing.Rotation) copy->SetRotation(*placing.Rotation);
  prepare(*copy);
  // The caller's function may have destroyed the copy.
  if (!copy->IsMissing()) ModuleOf<World>().Reconcile(*copy);
  return copy;
}

}  // namespace

SceneObject* Instantiate(const SceneObject* original, const Placing& placing) {
  return Instantiate(original, placing, [](SceneObject&) {});
}

SceneObject* Instantiate(const SceneObject* original, const Placing& placing, FunctionRef<void(SceneObject&)> prepare) {
  TreeCopier copier;
  return Copy(copier, original, placing, prepare);
}

Component* InstantiateOwnerOf(const Component* original, const Placing& placing) {
  TreeCopier copier;
  // A null original is passed on as a null object, so Copy throws before the next line
  // dereferences it.
  Copy(copier, original ? original->Owner() : nullptr, placing, [](SceneObject&) {});
  return static_cast<Component*>(copier.CopyOf(*original));
}

std::vector<Handle<SceneObject>> InstantiateScene(const SceneObject& original, SceneId scene) {
  // One copier serves all roots, so references from one root to another also lead into the copies.
  TreeCopier copier;
  std::vector<SceneObject*> roots;
  for (const SceneObject* child : original.Children()) {
    roots.push_back(copier.CopyShape(*child, nullptr));
    roots.back()->MoveToScene(scene);
  }
  copier.CopyFields();
  ModuleOf<World>().Reconcile(roots);
  // A root destroyed while waking becomes a missing handle, because its slot's generation is even
  // by now.
  return {roots.begin(), roots.end()};
}

}  // namespace Platform
