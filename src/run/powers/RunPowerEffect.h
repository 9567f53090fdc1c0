#pragma once

#include "run/fwd.h"
#include "runner/powers/Power.h"

namespace Tevo::Vaskor {

/// An effect whose work is undone exactly once for each activation. The power system also deactivates powers that were
/// never started, such as an unused board at the end of a run.
class RunPowerEffect : public RunnerCore::Powers::PowerEffect {
 public:
  static void Describe(TypeBuilder<RunPowerEffect>& type);

  void OnActivated() final;
  void OnDeactivated() final;
  void OnDestroyed() final { OnDeactivated(); }

 protected:
  using Power = RunnerCore::Powers::Power;

  virtual void Apply() = 0;
  virtual void Undo() = 0;

 private:
  bool _isApplied = false;
};

/// Publishes the share of its power's time that is left, for the HUD. By itself it does nothing else.
class TimeTrackedPowerEffect : public RunPowerEffect {
 public:
  static void Describe(TypeBuilder<TimeTrackedPowerEffect>& type);

  void OnUpdated() override;

 protected:
  void Apply() override { Publish(OwnerPower()->ActiveDurationRatio()); }
  void Undo() override { Publish(0); }

 private:
  void Publish(float ratio);

  /// May be missing.
  Handle<Common::FloatVariable> _durationVariable;
};

}  // namespace Tevo::Vaskor
