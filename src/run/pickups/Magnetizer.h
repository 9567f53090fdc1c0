#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "platform/physics/Listeners.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

class ModelAttachPointType;

/// A trigger around the runner that pulls in the pickups that enter it. Channels switch the powerup's magnet; the
/// sneakers' magnet is on while it has an owner.
class Magnetizer : public Component, public ITriggerListener {
 public:
  static void Describe(TypeBuilder<Magnetizer>& type);

  void AddMagnetOwner(const Object* owner);
  void RemoveMagnetOwner(const Object* owner);
  void HandleTriggerEnter(Collider& other) override;

 private:
  void HandleEnable() override;
  void HandleDisable() override;
  void MagnetizerEnabled();
  void MagnetizerDisabled();
  SceneObject* Goal() const;

  Handle<Common::EventChannel> _enableChannel;
  Handle<Common::EventChannel> _disableChannel;
  Handle<Collider> _collider;
  /// Where on the figure pickups fly to. Without one, they fly to the magnet itself.
  Handle<ModelAttachPointType> _magnetizerAttachPoint;
  /// In units a second, at the speed with which a run starts.
  float _speed = 150;
  Handle<MainCharacterSystem> _mainCharacterSystem;
  Handle<CharacterGraphicsController> _characterGraphicsController;
  bool _isSneakersMagnet = false;

  std::vector<std::int32_t> _magnetOwners;
};

}  // namespace Tevo::Vaskor
