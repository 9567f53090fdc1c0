#pragma once

#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Sweeps across the picture in the direction of the swipe that it asks for.
class TutorialArrow : public Component {
 public:
  static constexpr const char* PlayTrigger = "Play";

  static void Describe(TypeBuilder<TutorialArrow>& type);

  /// Clockwise from up, in degrees.
  void ShowArrow(float rotation);

 private:
  Handle<Animator> _animator;
};

}  // namespace Tevo::Vaskor
