/*
 * Makes the animation enums known by name and registers the three component types, Animator,
 * ClipPlayer and TimelinePlayer, with the type system.
 */
#include "platform/animation/AnimationTypes.h"

#include "platform/animation/Animator.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/animation/Timeline.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void RegisterAnimationTypes() {
  using Kind = AnimatorParameterType;
  using Test = AnimatorCondition::Test;
  RegisterEnum<Interpolation>(
      {{"Smooth", Interpolation::Smooth}, {"Linear", Interpolation::Linear}, {"Step", Interpolation::Step}});
  RegisterEnum<Kind>({{"Trigger", Kind::Trigger}, {"Bool", Kind::Bool}, {"Int", Kind::Int}, {"Float", Kind::Float}});
  // Conditions are written with these spellings, as in ["Speed", "Greater", 150], so a changed
  // string no longer matches conditions already written with the old one.
  RegisterEnum<Test>({{"If", Test::If},
                      {"IfNot", Test::IfNot},
                      {"Greater", Test::Greater},
                      {"Less", Test::Less},
                      {"Equals", Test::Equals},
                      {"NotEqual", Test::NotEqual}});
  RegisterAll<Animator, ClipPlayer, TimelinePlayer>();
}

}  // namespace Platform
