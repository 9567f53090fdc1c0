#pragma once

#include "platform/events/Event.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// A camera config that applies while a condition holds.
class CameraConfigWrapper : public Listener {
 public:
  static void Describe(TypeBuilder<CameraConfigWrapper>& type);

  virtual ~CameraConfigWrapper() = default;

  Event<Handle<CameraConfig>> StateChanged;

  virtual void Initialize() { SetIsActive(false); }
  virtual void Uninitialize() {}

  const Handle<CameraConfig>& Config() const { return _config; }
  bool IsActive() const { return _isActive; }
  void SetIsActive(bool isActive);

 private:
  Handle<CameraConfig> _config;
  bool _isActive = false;
};

/// Switched on and off by two channels, each of which may be missing.
class CameraConfigEventWrapper : public CameraConfigWrapper {
 public:
  static void Describe(TypeBuilder<CameraConfigEventWrapper>& type);

  void Initialize() override;
  void Uninitialize() override;

 private:
  void HandleOn() { SetIsActive(true); }
  void HandleOff() { SetIsActive(false); }

  Handle<Common::EventChannel> _onEvent;
  Handle<Common::EventChannel> _offEvent;
};

/// Active while an ability has users.
class CameraConfigAbilityWrapper : public CameraConfigWrapper {
 public:
  static void Describe(TypeBuilder<CameraConfigAbilityWrapper>& type);

  void Initialize() override;
  void Uninitialize() override;

 private:
  void HandleUserCountChanged(int count) { SetIsActive(count > 0); }

  Handle<RunnerCore::Character::ACharacterAbility> _ability;
};

}  // namespace Tevo::Vaskor
