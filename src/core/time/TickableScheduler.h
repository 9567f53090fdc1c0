#pragma once

#include <vector>

#include "core/singletons/SingletonComponent.h"
#include "platform/events/DesignerEvent.h"

namespace Tevo::Components::Utilities::Tickable {

class ITickable {
 public:
  /// Unregisters it where that was forgotten, and logs nothing.
  virtual ~ITickable();

  /// For its owner; the scheduler does not ask.
  virtual bool IsTickable() const = 0;
  /// `unscaledDeltaTimeWhilePlaying` is 0 while the time scale is.
  virtual void OnTick(bool isApplicationFocused, bool isApplicationPaused, float deltaTime, float unscaledDeltaTime,
                      float unscaledDeltaTimeWhilePlaying) = 0;
};

using TickableEvent = DesignerEvent<ITickable*>;

/// Ticks things that belong to no scene object, every frame, the last registered first.
class TickableScheduler : public SingletonComponent<TickableScheduler> {
 public:
  static void Describe(TypeBuilder<TickableScheduler>& type);

  /// Empties the list, as enabling the scheduler does.
  void Initialize() { UnregisterAllTickables(); }

  /// Registered twice, it is ticked twice. Registered during a pass, it waits for the next.
  void RegisterTickable(ITickable* tickable);
  void UnregisterTickable(ITickable* tickable);
  bool HasRegisteredTickable(const ITickable* tickable) const;
  int RegisteredTickablesCount() const { return static_cast<int>(_registeredTickables.size()); }

  /// Each entry once, whoever is unregistered meanwhile. An error ends the pass.
  void Tick(float deltaTime, float unscaledDeltaTime, float unscaledDeltaTimeWhilePlaying);

  bool IsPaused() const { return _isApplicationPaused; }
  void SetIsPaused(bool isPaused) { _isApplicationPaused = isPaused; }
  bool IsEditMode() const;

  /// With the tickable, or with null when the list was emptied.
  TickableEvent OnRegisteredTickablesChanged;

 private:
  friend ITickable;

  void HandleEnable() override { UnregisterAllTickables(); }
  void HandleStart() override;
  void HandleFrame() override;
  void HandleFocus(bool hasFocus) override { _isApplicationFocused = hasFocus; }
  void HandlePause(bool isPaused) override { _isApplicationPaused = isPaused; }
  void ReleaseOnDestroy() override;

  bool RemoveFirst(const ITickable* tickable);
  void UnregisterAllTickables();

  std::vector<ITickable*> _registeredTickables;
  std::size_t _waitingCount = 0;  // How many entries, from the front, are still to be ticked in this pass.
  bool _isApplicationPaused = false;
  bool _isApplicationFocused = false;
};

}  // namespace Tevo::Components::Utilities::Tickable
