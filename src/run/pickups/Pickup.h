#pragma once

#include "core/channels/EventChannel.h"
#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// A pooled thing that the runner takes by touching it. What it does is up to those who listen to its channel.
class Pickup : public Component {
 public:
  static void Describe(TypeBuilder<Pickup>& type);

  virtual void HandleCharacterEnter(CharacterMotor* motor);
  void Despawn();

 private:
  void HandleWake() override;

  Handle<RunnerCore::Character::CharacterTrigger> _trigger;
  /// May be missing.
  Handle<Common::EventChannel> _onPickupEvent;
  Handle<SceneObject> _pickupRootTransform;
};

struct EntityPickedUpEventArgs {
  Handle<RunnerCore::Entities::EntityType> Type;
};

/// For content that wants to know what kind of entity was taken.
class EventChannelEntityPickedUp : public Common::EventChannelOf<EntityPickedUpEventArgs> {
 public:
  using EventArgs = EntityPickedUpEventArgs;
};

}  // namespace Tevo::Vaskor
