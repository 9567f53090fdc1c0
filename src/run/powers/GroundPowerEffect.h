#pragma once

#include "run/powers/RunPowerEffect.h"

namespace Tevo::Vaskor {

/// An effect that steps aside while a jetpack or a pogostick carries the runner.
class GroundPowerEffect : public RunPowerEffect {
 public:
  static void Describe(TypeBuilder<GroundPowerEffect>& type);

 protected:
  void Apply() override;
  void Undo() override;
  virtual void PauseEffect() = 0;
  virtual void ResumeEffect() = 0;

 private:
  Handle<Common::EventChannel> _jetpackEnabled;
  Handle<Common::EventChannel> _jetpackDisabled;
  Handle<Common::EventChannel> _pogostickEnabled;
  Handle<Common::EventChannel> _pogostickDisabled;
};

}  // namespace Tevo::Vaskor
