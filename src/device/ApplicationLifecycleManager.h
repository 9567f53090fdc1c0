#pragma once

#include "core/singletons/SingletonComponent.h"
#include "device/fwd.h"
#include "platform/events/Event.h"

namespace Tevo::Components::Ads::Utility {

/// Passes quit, focus and pause on to those who are no component.
class ApplicationLifecycleManager : public Utilities::SingletonComponent<ApplicationLifecycleManager> {
 public:
  Event<> OnApplicationQuitEvent;
  /// True when the focus was gained.
  Event<bool> OnApplicationFocusEvent;
  /// True when paused.
  Event<bool> OnApplicationPauseEvent;

 private:
  void HandleQuit() override { OnApplicationQuitEvent.Raise(); }
  void HandleFocus(bool hasFocus) override { OnApplicationFocusEvent.Raise(hasFocus); }
  void HandlePause(bool isPaused) override { OnApplicationPauseEvent.Raise(isPaused); }
};

}  // namespace Tevo::Components::Ads::Utility
