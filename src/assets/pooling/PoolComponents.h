#pragma once

#include <string>

#include "platform/objects/Component.h"

namespace Tevo::Components::Pooling {

/// Hands an object that stands in a scene from the beginning over to a pool.
class PreRuntimePoolItem : public Component {
 public:
  static void Describe(TypeBuilder<PreRuntimePoolItem>& type);

  std::string poolName;
  std::string templateName;
  bool despawnOnStart = true;
  bool doNotReparent = false;

 protected:
  void HandleStart() override;
};

/// Despawns its object when the particles on it have stopped.
class ParticleSystemRecycler : public Component {
 protected:
  void HandleWake() override;
};

void RegisterPoolingTypes();

}  // namespace Tevo::Components::Pooling
