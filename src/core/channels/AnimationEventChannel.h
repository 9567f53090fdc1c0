#pragma once

#include <string>

#include "platform/animation/ClipPlayer.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"

namespace Tevo::Common {

/// Turns a clip's event named "Raise" into a designer event.
class AnimationEventChannel : public Component {
 public:
  static void Describe(TypeBuilder<AnimationEventChannel>& type);

  void Raise() { Event.Raise(); }

  DesignerEvent<> Event;
};

/// Lets a designer event start a clip.
class AnimationClipPlayer : public Component {
 public:
  static void Describe(TypeBuilder<AnimationClipPlayer>& type);

  void PlayClip(const std::string& name) { _animation->Play(name); }

 private:
  Handle<ClipPlayer> _animation;
};

}  // namespace Tevo::Common
