/*
 * Turns state entry and exit into channel events. Both handlers first test that their channel is
 * assigned, then that the layer is active, and neither keeps any state, so a layer that becomes
 * active between entry and exit raises only the exit.
 */
#include "visuals/animation/StateLifetimeEvents.h"

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

using AnimatorBehaviourUtility::IsLayerActive;

void StateLifetimeEvents::Describe(TypeBuilder<StateLifetimeEvents>& type) {
  type.Base<AnimatorBehaviour>();
  type.Field("_onStateEnter", &StateLifetimeEvents::_onStateEnter);
  type.Field("_onStateExit", &StateLifetimeEvents::_onStateExit);
}

void StateLifetimeEvents::OnStateEnter(Animator& animator, const AnimatorStateInfo&, int layer) {
  if (_onStateEnter && IsLayerActive(animator, layer)) _onStateEnter->Raise();
}

void StateLifetimeEvents::OnStateExit(Animator& animator, const AnimatorStateInfo&, int layer) {
  if (_onStateExit && IsLayerActive(animator, layer)) _onStateExit->Raise();
}

}  // namespace Tevo::Vaskor
