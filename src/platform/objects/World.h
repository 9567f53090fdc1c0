#pragma once

#include <array>
#include <memory>
#include <vector>

#include "platform/base/FunctionRef.h"
#include "platform/loop/Module.h"
#include "platform/objects/Asset.h"
#include "platform/objects/ComponentPass.h"

namespace Platform {

/// Owns every scene object, component and asset, and runs their lifecycle. Game code has no need of it.
class World : public Module {
 public:
  ~World() override;

  /// The scene that new roots belong to.
  SceneId ActiveScene = 0;

  std::span<SceneObject* const> Roots() const { return _roots; }
  std::span<SceneObject* const> Templates() const { return _templates; }
  std::span<Asset* const> Assets() const { return _assets; }
  /// Living scene objects, components and assets, templates included.
  std::size_t CountObjects() const;

  void Adopt(Asset& created) { _assets.push_back(&created); }
  void Destroy(Object& victim);
  void DestroyEverything();
  void FreeDestroyed();

  /// Brings a tree's activation into line with its switches: wakes and enables, or disables.
  void Reconcile(SceneObject& object);
  /// The same for several trees at once: all wake before any is enabled.
  void Reconcile(std::span<SceneObject* const> objects);
  /// Enables or disables one woken component, as its switch and its object say.
  void Reconcile(Component& component);
  /// Wakes and enables a component that has just been added.
  void Activate(Component& component);
  /// An activation has woken it and is still waking others. When all are awake, it enables those that are switched on.
  bool IsWaitingForOthersToWake(const Component& component) const;

  ComponentPass& PassOf(Pass pass) { return _passes[int(pass)]; }
  /// Runs the pending starts, then the pass.
  void Run(Pass pass);
  void ReportFocus(bool hasFocus);
  void ReportPause(bool isPaused);
  void ReportQuit();

  /// Visits the components that an object and its switched-on descendants have now, skipping those that go meanwhile.
  void ForEachComponent(SceneObject& top, FunctionRef<void(Component&)> visit);

 private:
  friend class SceneObject;
  class Batch;

  void SpreadActivation(SceneObject& object, bool isActive);
  void WakeAndReconcile(const Batch& batch);
  void Wake(Component& component);
  void GatherSwitchedOn(SceneObject& object);
  void ForEachAwake(FunctionRef<void(Component&)> notify);
  void RunPendingStarts();

  void DestroyTree(SceneObject& top);
  void DestroyComponent(Component& component);
  void DestroyAsset(Asset& asset);
  void Condemn(SceneObject& object, std::vector<SceneObject*>& condemned);
  void Release(Component& component);
  void Detach(Component& component);
  void Bury(Object& object);

  std::vector<SceneObject*> _roots;
  std::vector<SceneObject*> _templates;
  std::vector<Asset*> _assets;
  std::vector<std::unique_ptr<Object>> _destroyed;

  std::array<ComponentPass, PassCount> _passes{ComponentPass(Pass::Input), ComponentPass(Pass::FixedStep),
                                               ComponentPass(Pass::Frame), ComponentPass(Pass::LateFrame)};
  std::vector<Handle<Component>> _pendingStarts;
  std::vector<Component*> _gathered;   // A stack of batches.
  std::vector<Component*> _justWoken;  // By the activations that are still waking others.
};

}  // namespace Platform
