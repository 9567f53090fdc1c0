/*
 * Moves a pickup to a goal that may itself be moving. StartMagnetizer decides whether the pull may
 * happen and how long it takes, and Pull then runs as a routine that places the root anew in each
 * unpaused frame.
 */
#include "run/pickups/Magnetizable.h"

#include "core/scene/Layers.h"
#include "core/variables/Variables.h"
#include "platform/physics/Queries.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void Magnetizable::Describe(TypeBuilder<Magnetizable>& type) {
  type.Base<Component>();
  type.Field("_rootTransform", &Magnetizable::_rootTransform);
  type.Field("_onlyMagnetizedBySneakers", &Magnetizable::_onlyMagnetizedBySneakers);
  type.Field("_runPaused", &Magnetizable::_runPaused);
}

void Magnetizable::StartMagnetizer(SceneObject* goal, float speed, bool isSneakersMagnet) {
  if (_onlyMagnetizedBySneakers && !isSneakersMagnet) return;
  const Vector3 way = goal->Position() - _rootTransform->Position();
  const float distance = glm::length(way);
  // The ray is as long as the way to the goal, so a wall behind the goal does not count. A refusal
  // comes before the cancel and leaves a running pull alone.
  if (Physics::Raycast({_rootTransform->Position(), way}, distance, Layers::Wall.Mask())) return;
  _pull.Cancel();
  // The time is fixed at the start: 75 units at a speed of 150 take half a second, even if the
  // goal moves off meanwhile.
  _pull = StartRoutine(Pull(goal, distance / speed));
}

// A routine, so that the many coins that lie still cost nothing.
Task<> Magnetizable::Pull(Handle<SceneObject> goal, float moveTime) {
  // In its parent's space, which moves with a shift of the world.
  const Vector3 start = _rootTransform->LocalPosition();
  for (float time = 0;;) {
    co_await NextFrame();
    if (!goal) co_return;
    // Time does not add up during a pause, so the pull resumes where it stood.
    if (_runPaused->Value()) continue;
    time += Time::DeltaTime();
    const float share = time < moveTime ? time / moveTime : 1;
    const SceneObject* parent = _rootTransform->Parent();
    const Vector3 end = parent ? parent->PointToLocal(goal->Position()) : goal->Position();
    // Squaring makes the start slow: after half the time a quarter of the way is done. Once the
    // share is 1, the pickup is set onto the goal in each further unpaused frame.
    _rootTransform->SetLocalPosition(Lerp(start, end, share * share));
  }
}

}  // namespace Tevo::Vaskor
