/*
 * Turns outside conditions into an active flag for a camera config and reports each change of it.
 * The derived wrappers feed SetIsActive from event channels or from an ability's user count;
 * Initialize starts the listening and Uninitialize must end it.
 */
#include "run/camera/CameraConfigWrapper.h"

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"
#include "run/camera/CameraConfig.h"
#include "runner/abilities/ACharacterAbility.h"

namespace Tevo::Vaskor {

void CameraConfigWrapper::Describe(TypeBuilder<CameraConfigWrapper>& type) {
  type.Field("_config", &CameraConfigWrapper::_config);
}

void CameraConfigWrapper::SetIsActive(bool isActive) {
  // Raises only on a real change, and after the flag is stored, so listeners that read IsActive
  // see the new state. Setting true twice raises once.
  if (std::exchange(_isActive, isActive) != isActive) StateChanged.Raise(_config);
}

void CameraConfigEventWrapper::Describe(TypeBuilder<CameraConfigEventWrapper>& type) {
  type.Base<CameraConfigWrapper>();
  type.Field("_onEvent", &CameraConfigEventWrapper::_onEvent);
  type.Field("_offEvent", &CameraConfigEventWrapper::_offEvent);
}

void CameraConfigEventWrapper::Initialize() {
  CameraConfigWrapper::Initialize();
  if (_onEvent) _onEvent->AddListener(this, &CameraConfigEventWrapper::HandleOn);
  if (_offEvent) _offEvent->AddListener(this, &CameraConfigEventWrapper::HandleOff);
}

void CameraConfigEventWrapper::Uninitialize() {
  if (_onEvent) _onEvent->RemoveListener(this, &CameraConfigEventWrapper::HandleOn);
  if (_offEvent) _offEvent->RemoveListener(this, &CameraConfigEventWrapper::HandleOff);
}

void CameraConfigAbilityWrapper::Describe(TypeBuilder<CameraConfigAbilityWrapper>& type) {
  type.Base<CameraConfigWrapper>();
  type.Field("_ability", &CameraConfigAbilityWrapper::_ability);
}

void CameraConfigAbilityWrapper::Initialize() {
  CameraConfigWrapper::Initialize();
  // The base call has made the state inactive, and it turns on with the next reported count above
  // 0. A change from 2 users to 1 raises nothing.
  _ability->UserCountChanged.Add(this, &CameraConfigAbilityWrapper::HandleUserCountChanged);
}

void CameraConfigAbilityWrapper::Uninitialize() {
  if (_ability) _ability->UserCountChanged.Remove(this, &CameraConfigAbilityWrapper::HandleUserCountChanged);
}

}  // namespace Tevo::Vaskor
