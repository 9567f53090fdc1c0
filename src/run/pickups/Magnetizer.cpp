/*
 * Switches a trigger collider on and off and starts a pull on the magnetizable pickups that enter
 * it. Two kinds of control lead to the same collider: the powerup's magnet listens to a pair of
 * channels, while owners are counted through AddMagnetOwner and RemoveMagnetOwner. On entry, the
 * speed and the goal are worked out here and handed to the pickup, which does the moving itself.
 */
#include "run/pickups/Magnetizer.h"

#include "core/channels/EventChannel.h"
#include "platform/console/Console.h"
#include "platform/physics/Collider.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/pickups/Magnetizable.h"
#include "runner/character/CharacterMotor.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/model/ModelAttachPoints.h"

namespace Tevo::Vaskor {

void Magnetizer::Describe(TypeBuilder<Magnetizer>& type) {
  type.Base<Component>();
  type.Field("_enableChannel", &Magnetizer::_enableChannel);
  type.Field("_disableChannel", &Magnetizer::_disableChannel);
  type.Field("_collider", &Magnetizer::_collider);
  type.Field("_magnetizerAttachPoint", &Magnetizer::_magnetizerAttachPoint);
  type.Field("_speed", &Magnetizer::_speed);
  type.Field("_mainCharacterSystem", &Magnetizer::_mainCharacterSystem);
  type.Field("_characterGraphicsController", &Magnetizer::_characterGraphicsController);
  type.Field("_isSneakersMagnet", &Magnetizer::_isSneakersMagnet);
}

void Magnetizer::HandleEnable() {
  // The magnet starts switched off, whatever state the collider was left in. The sneakers' magnet
  // then returns early, so the powerup's channels cannot switch it.
  MagnetizerDisabled();
  if (_isSneakersMagnet) return;
  _enableChannel->AddListener(this, &Magnetizer::MagnetizerEnabled);
  _disableChannel->AddListener(this, &Magnetizer::MagnetizerDisabled);
}

void Magnetizer::HandleDisable() {
  if (_enableChannel) _enableChannel->RemoveListener(this, &Magnetizer::MagnetizerEnabled);
  if (_disableChannel) _disableChannel->RemoveListener(this, &Magnetizer::MagnetizerDisabled);
}

void Magnetizer::MagnetizerEnabled() { _collider->SetEnabled(true); }

void Magnetizer::MagnetizerDisabled() { _collider->SetEnabled(false); }

void Magnetizer::AddMagnetOwner(const Object* owner) {
  // Owners are kept by id, once each. A second add by the same owner changes nothing, so a single
  // removal is enough to let go.
  if (std::ranges::count(_magnetOwners, owner->Id()) > 0)
    return Console::WriteWarning("Attempting to add magnet owner twice");
  _magnetOwners.push_back(owner->Id());
  MagnetizerEnabled();
}

void Magnetizer::RemoveMagnetOwner(const Object* owner) {
  if (std::erase(_magnetOwners, owner->Id()) == 0)
    return Console::WriteWarning("Attempting to remove unregistered magnet owner");
  // With two owners, the first removal leaves the magnet on and the second switches it off.
  if (_magnetOwners.empty()) MagnetizerDisabled();
}

void Magnetizer::HandleTriggerEnter(Collider& other) {
  auto* pickup = other.Owner()->GetComponentInChildren<Magnetizable>();
  // The runner may have taken it earlier in this step.
  if (!pickup || !pickup->IsRunning()) return;
  // The pull scales with the runner's speed, or a fast runner would leave pickups behind: 150 at a
  // modifier of 1.2 gives 180.
  pickup->StartMagnetizer(Goal(), _speed * _mainCharacterSystem->Motor()->SpeedModifier(), _isSneakersMagnet);
}

// The point is looked up anew for each pickup, so it belongs to the model in use at that moment. A
// model that lacks the point falls back to the magnet's own object.
SceneObject* Magnetizer::Goal() const {
  if (!_magnetizerAttachPoint) return Owner();
  SceneObject* point =
      _characterGraphicsController->ModelGraphics()->AttachPoints()->GetAttachPoint(_magnetizerAttachPoint);
  return point ? point : Owner();
}

}  // namespace Tevo::Vaskor
