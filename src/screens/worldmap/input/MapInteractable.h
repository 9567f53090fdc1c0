#pragma once

#include "platform/objects/Component.h"
#include "screens/worldmap/fwd.h"

namespace Tevo::Vaskor {

/// Something on the globe that can be tapped.
class MapInteractable : public Component {
 public:
  static void Describe(TypeBuilder<MapInteractable>& type);

  virtual void Click() = 0;
};

/// Swallows the taps that would reach what lies behind it.
class MapClickCatcher : public MapInteractable {
 public:
  static void Describe(TypeBuilder<MapClickCatcher>& type);

  void Click() override {}
};

/// Says what the collider beside it stands for.
class MapInteractableCollider : public Component {
 public:
  static void Describe(TypeBuilder<MapInteractableCollider>& type);

  /// Missing, with a line in the log, when none is assigned.
  Handle<MapInteractable> GetInteractable() const;

 private:
  Handle<MapInteractable> _parentInteractable;
};

}  // namespace Tevo::Vaskor
