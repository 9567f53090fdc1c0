#pragma once

#include "platform/objects/Component.h"

namespace Tevo::RunnerCore {

/// A piece of track that says where the next one starts.
class IBackToBack {
 public:
  virtual ~IBackToBack() = default;
  /// From its own position, in world units.
  virtual Vector3 ExitOffset() const = 0;
};

/// A designer's tool that lines its children up by name.
class AutoLayoutChildren : public Component {
 public:
  static void Describe(TypeBuilder<AutoLayoutChildren>& type);
  /// The first in the scene, or else a new one.
  static AutoLayoutChildren* GetAutoLayoutRoot();

  /// Joins chunks end to end, instead of spacing all children evenly.
  bool BackToBack = false;

  void LayoutChildren();

 private:
  Vector3 _direction{1, 0, 0};
  float _spacing = 200;
};

}  // namespace Tevo::RunnerCore
