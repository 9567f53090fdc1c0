/*
 * Registers the fields of timed animation events, where the variant with a flag builds on the
 * plain one.
 */
#include "visuals/animation/AnimatorTimeEventInfo.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void AnimatorTimeEventInfo::Describe(TypeBuilder<AnimatorTimeEventInfo>& type) {
  type.Field("Time", &AnimatorTimeEventInfo::Time);
}

void AnimatorTimeBoolEventInfo::Describe(TypeBuilder<AnimatorTimeBoolEventInfo>& type) {
  // Brings in Time, so only the flag is added here.
  type.Base<AnimatorTimeEventInfo>();
  type.Field("State", &AnimatorTimeBoolEventInfo::State);
}

}  // namespace Tevo::Vaskor
