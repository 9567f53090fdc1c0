/*
 * Tells behaviours whether a layer counts, with layer 0 exempt from the weight test.
 */
#include "visuals/animation/AnimatorBehaviourUtility.h"

#include "platform/animation/Animator.h"

namespace Tevo::Vaskor {

bool AnimatorBehaviourUtility::IsLayerActive(const Animator& animator, int layer) {
  return layer == 0 || animator.LayerWeight(layer) > 0;
}

}  // namespace Tevo::Vaskor
