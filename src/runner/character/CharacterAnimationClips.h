/*
 * Names the runner's animation clips as an enum and declares the function that registers those
 * names.
 */
#pragma once

#include "platform/fwd.h"

namespace Tevo::RunnerCore::Character::CharacterAnimationClips {

/// Each is named exactly like the clip it stands for; sounds are matched to clips by that text.
enum class ClipName {
  // No value is written out, so this one is 0 and each later one follows from its place. A name
  // inserted in the middle renumbers all that come after it.
  dodgeLeft,
  dodgeRight,
  roll,
  run,
  run2,
  run3,
  run4_long,
  superRun,
  stumbleSideLeft,
  stumble_low,
  stumbleSideRight,
  death_bounce,
  death_upper,
  death_lower,
  death_movingTrain,
  // The spelling counts as part of the clip's name, so tidying it here alone would break the match
  // by text.
  Avatar_Cought_Fall_on_face,
  jump,
  jump3,
  jump_salto,
  jump2,
  landing,
  landing3,
  hangtime,
  hangtime2,
  hangtime3,
  idlePaint,
  introRun,
  hold_magnet,
  stumble,
  stumbleCornerLeft,
  stumbleCornerRight,
  pogostick_kicking,
  pogostick_SpinMove,
  pogostick_Hangtime_flying,
  pogostick_Hangtime_front_flip1,
  Jetpack_BarrelRoll_left,
  Jetpack_changeLane_left,
  Jetpack_BarrelRoll_right,
  Jackpack_changeLane_Right,
  Jetpack_forward,
  Jetpack_forward_2,
  h_landing,
  h_roll,
  h_jump,
  h_jump2_kickflip_flip,
  h_jump3_bs360grab,
  h_jump4_360_flip,
  h_jump5_Impossible_flip,
  h_jump6_nollie,
  h_jump7_heelflip_flip,
  h_jump8_pop_shuvit_flip,
  h_jump9_fs360grab,
  h_jump10_heel360_flip,
  h_jump11_fs_salto,
  h_Grind1_land,
  h_Grind2_land,
  h_Grind3_land
};

void RegisterClipNames();

}  // namespace Tevo::RunnerCore::Character::CharacterAnimationClips
