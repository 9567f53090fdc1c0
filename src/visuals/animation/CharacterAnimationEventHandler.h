#pragma once

#include "core/systems/NamedAsset.h"
#include "platform/events/DesignerEvent.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Names a moment of a character's animation, such as the start of a teleport.
class CharacterAnimationEventType : public Common::KeyAsset {};

class ICharacterAnimationEventListener {
 public:
  virtual ~ICharacterAnimationEventListener() = default;
  virtual void OnEventTriggered(const Handle<CharacterAnimationEventType>& eventType) = 0;
};

/// Answers one type of event with a designer event.
class CharacterAnimationEventHandler {
 public:
  static void Describe(TypeBuilder<CharacterAnimationEventHandler>& type);

  void OnEventTriggered(const Handle<CharacterAnimationEventType>& eventType) const;

 private:
  Handle<CharacterAnimationEventType> _eventType;
  DesignerEvent<> _onTriggered;
};

}  // namespace Tevo::Vaskor
