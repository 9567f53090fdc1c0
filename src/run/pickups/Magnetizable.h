#pragma once

#include "platform/objects/Component.h"
#include "platform/tasks/Future.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Lets a magnet pull a pickup in. It speeds up on its way, then sticks to its goal until the runner has taken it.
class Magnetizable : public Component {
 public:
  static void Describe(TypeBuilder<Magnetizable>& type);

  /// Does nothing through a wall. A new pull replaces a running one; the way back to the pool ends it.
  void StartMagnetizer(SceneObject* goal, float speed, bool isSneakersMagnet);

 private:
  Task<> Pull(Handle<SceneObject> goal, float moveTime);

  Handle<SceneObject> _rootTransform;
  bool _onlyMagnetizedBySneakers = false;
  Handle<Common::BoolVariable> _runPaused;

  Routine _pull;
};

}  // namespace Tevo::Vaskor
