/*
 * Timed effects that make themselves known through shared variables: two through flags in
 * ActivePowerups, one through a number. The pairing of Apply with Undo and the published time come
 * from the base class.
 */
#pragma once

#include "run/powers/RunPowerEffect.h"

namespace Tevo::Vaskor {

class DoubleCoinsPowerEffect : public TimeTrackedPowerEffect {
 public:
  static void Describe(TypeBuilder<DoubleCoinsPowerEffect>& type);

 private:
  void Apply() override;
  void Undo() override;

  // Must be set before the power starts, as Apply and Undo use it unchecked.
  Handle<ActivePowerups> _activePowerups;
  bool _debug = false;
};

class DoubleScorePowerEffect : public TimeTrackedPowerEffect {
 public:
  static void Describe(TypeBuilder<DoubleScorePowerEffect>& type);

 private:
  void Apply() override;
  void Undo() override;

  Handle<ActivePowerups> _activePowerups;
  bool _debug = false;
};

/// Sets the mystery powerup's term of the score multiplier.
class PlusTenScoreMultiplierPowerEffect : public TimeTrackedPowerEffect {
 public:
  static void Describe(TypeBuilder<PlusTenScoreMultiplierPowerEffect>& type);

 private:
  void Apply() override;
  void Undo() override;

  Handle<Common::IntVariable> _mysteryPowerupMultiplier;
  // Written as it is in Apply; Undo writes 0.
  int _mysteryPowerupMultiplierValue = 10;
  bool _debug = false;
};

}  // namespace Tevo::Vaskor
