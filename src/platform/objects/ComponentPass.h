#pragma once

#include <vector>

#include "platform/objects/Component.h"

namespace Platform {

/// The running components that get one kind of callback, in the order they were enabled.
class ComponentPass {
 public:
  explicit ComponentPass(Pass pass) : _pass(pass) {}

  /// One that joins while the pass runs is first called when it next runs.
  void Join(Component& component);
  void Leave(Component& component);
  void Run();

 private:
  std::int32_t& IndexOf(Component& component) const { return component._places[int(_pass)].Index; }
  void Call(Component& component) const;
  void CloseGaps();

  Pass _pass;
  std::vector<Component*> _members;  // Null where one has left.
  std::size_t _gapCount = 0;
  bool _isRunning = false;
};

}  // namespace Platform
