#pragma once

#include <array>
#include <cstdint>

#include "platform/objects/SceneObject.h"

namespace Platform {

/// The callbacks that the frame loop makes to every running component that overrides them.
enum class Pass : std::uint8_t { Input, FixedStep, Frame, LateFrame };
inline constexpr int PassCount = 4;

/// A behaviour of a scene object, which owns it. An exception that leaves a hook goes to the console.
class Component : public Object {
 public:
  static void Describe(TypeBuilder<Component>& type);

  /// Never null once attached, so in every hook; not yet set in the constructor.
  SceneObject* Owner() const { return _owner; }
  const std::string& Name() const override;

  bool IsEnabled() const { return _isEnabled; }
  void SetEnabled(bool isEnabled);
  bool IsAwake() const { return _isAwake; }
  /// True between the enable and the disable hook: switched on, on an active object.
  bool IsRunning() const { return _isRunning; }

  /// Runs a routine to its first wait, then once a frame. It ends for good when the object becomes inactive or this
  /// component is destroyed, but not when the component is switched off. On an inactive object it writes an error.
  /// Include platform/tasks/Task.h to call it.
  Future<void> StartRoutine(Task<> routine);
  void StopAllRoutines();

  template <class T>
  T* GetComponent() const {
    return _owner->GetComponent<T>();
  }

 protected:
  /// The component has joined its object, which may be inactive or a template. Its fields are not set yet.
  virtual void HandleAttach() {}
  /// Once, when its object is first active, also when the component is switched off. Designer fields are set.
  virtual void HandleWake() {}
  /// At every activation, after everything that is activated with it has woken.
  virtual void HandleEnable() {}
  /// Once, after the first enable and before the first fixed, frame or late callback.
  virtual void HandleStart() {}
  virtual void HandleDisable() {}
  /// Once, only when it has woken. Handles into what is being destroyed still hold.
  virtual void ReleaseOnDestroy() {}
  /// The last call, woken or not: undoes HandleAttach.
  virtual void HandleDetach() {}

  virtual void HandleFocus(bool /*hasFocus*/) {}
  virtual void HandlePause(bool /*isPaused*/) {}
  virtual void HandleQuit() {}

 private:
  friend class ComponentPass;
  friend class SceneObject;
  friend class World;

  // Override these freely. They are private because the defaults take the component out of that pass for good.
  virtual void HandleInput() { Ignore(Pass::Input); }  // Once a frame, before its fixed steps.
  virtual void HandleFixedStep() { Ignore(Pass::FixedStep); }
  virtual void HandleFrame() { Ignore(Pass::Frame); }
  virtual void HandleLateFrame() { Ignore(Pass::LateFrame); }
  void Ignore(Pass pass);

  struct PassPlace {
    static constexpr std::int32_t Outside = -1;
    static constexpr std::int32_t Ignored = -2;
    std::int32_t Index = Outside;
  };

  SceneObject* _owner = nullptr;
  std::array<PassPlace, PassCount> _places;
  bool _isEnabled = true;
  bool _isAwake = false;
  bool _isRunning = false;
  bool _isStartPending = false;
  bool _hasStarted = false;
};

}  // namespace Platform
