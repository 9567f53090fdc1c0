/*
 * Forward declares the animation classes for headers that only point to them.
 */
#pragma once

#include "platform/fwd.h"

namespace Platform {

class AnimationClip;
class Animator;
class AnimatorBehaviour;
class AnimatorController;
class ClipPlayer;

}  // namespace Platform
