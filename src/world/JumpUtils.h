#pragma once

#include "world/DebugUtils.h"

/// The arcs of things in free fall. `gravity` is negative and `height` is the apex above the start. Nothing is clamped:
/// an arc that cannot be gives not-a-number.
namespace Tevo::RunnerCore::JumpUtils {

float FallingFromRestY(float time, float gravity);

/// The height at `time` on the arc that leaves `startY` and reaches `endY` after `duration`.
float EvaluateJump(float startY, float endY, float gravity, float duration, float time);
/// The upward speed at the start of that arc.
float EvalulateInitialJumpVelocity(float startY, float endY, float gravity, float duration);

float JumpApexTime(float height, float gravity);
float InitialJumpVelocity(float height, float gravity);
float JumpVelocityAt(float time, float height, float gravity);
float RelativeJumpY(float time, float height, float gravity);
/// When a jump from `startY` passes `endY` on its way down.
float JumpTime(float startY, float endY, float height, float gravity);

/// One arc, for previews.
struct JumpCurve {
  float Gravity = 0;
  float Height = 0;
  /// The landing height above the start.
  float EndOffsetY = 0;

  /// A landing above the apex counts as one at the start's height.
  float ComputeDuration() const;
  void DrawGizmo(Vector3 initialPosition, float speed, const Common::DebugUtils::LineDrawFunc& drawLine) const;
};

}  // namespace Tevo::RunnerCore::JumpUtils
