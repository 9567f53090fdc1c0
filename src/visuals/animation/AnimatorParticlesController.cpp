/*
 * Starts and stops the particles of a prop at set moments of an animator state. The particles must
 * first be assigned, which also sorts the events; the cursor then moves through them on each
 * update. Leaving the state stops the particles.
 */
#include "visuals/animation/AnimatorParticlesController.h"

#include <cmath>

#include "platform/types/TypeBuilder.h"
#include "visuals/props/SimpleParticleEffectsController.h"

namespace Tevo::Vaskor {

void AnimatorParticlesController::Describe(TypeBuilder<AnimatorParticlesController>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_cleanupOnExit", &AnimatorParticlesController::_cleanupOnExit);
  type.Field("_events", &AnimatorParticlesController::_events);
  type.Field("_objectFilter", &AnimatorParticlesController::_objectFilter);
  type.Field("_condition", &AnimatorParticlesController::_condition);
}

void AnimatorParticlesController::AssignParticlesController(SimpleParticleEffectsController& particles) {
  if (particles.Name().find(_objectFilter) == std::string::npos) return;
  _particlesController = &particles;
  TimeEventCursor::Sort(_events);
}

bool AnimatorParticlesController::ShouldUpdate(const Animator& animator) const {
  // Without a condition, having particles is enough. While this is false the cursor is not moved.
  return HasParticlesController() && (!_condition || _condition->IsTrue(animator));
}

void AnimatorParticlesController::OnStateEnter(Animator&, const AnimatorStateInfo&, int) { _cursor.ToFirstEvent(); }

void AnimatorParticlesController::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int) {
  if (!ShouldUpdate(animator)) return;
  const float time = state.NormalizedTime;
  // The normalized time counts loops in its whole part, and only the fraction is wanted: 2.25
  // becomes 0.25. Exactly 1 is left as it is, so an event at the very end of the first pass can
  // still be reached.
  _cursor.AdvanceTo(time > 1 ? time - std::floor(time) : time, _events, [this](const AnimatorTimeBoolEventInfo& event) {
    event.State ? _particlesController->PlayEffects() : _particlesController->StopEffects();
  });
}

void AnimatorParticlesController::OnStateExit(Animator&, const AnimatorStateInfo&, int) {
  if (!_particlesController) return;
  _particlesController->StopEffects();
  _cursor.ForgetLastTime();
  // Only after the stop above, which still needs the handle.
  if (_cleanupOnExit) _particlesController = nullptr;
}

}  // namespace Tevo::Vaskor
