#pragma once

#include "audio/fwd.h"
#include "core/values/Validator.h"

namespace Tevo::Components::Audio {

enum class EnvelopState { Attack = 0, Hold = 1, Decay = 2 };

/// Shapes a volume or pitch over the seconds since a sample's in-point: up from the lowest value, held, and down again.
class Envelope {
 public:
  static void Describe(TypeBuilder<Envelope>& type);

  float Duration() const { return Attack + Hold + Decay; }

  /// Fits the phases into a duration: the hold gives way first, then the decay, then the attack.
  void OnChanged(float duration, float attackMin, float holdMin, float decayMin);
  float GetMaxAttack(float duration) const { return duration - Hold - Decay; }
  float GetMaxHold(float duration) const { return duration - Attack - Decay; }
  float GetMaxDecay(float duration) const { return duration - Hold - Attack; }

  EnvelopState GetState(float time) const;
  /// How far a time lies into its phase: below 0 before the attack, above 1 after the decay, 1 in a phase of no length.
  float GetStatePercentage(float time) const;
  float GetStateRangeLowerBound(float time) const;
  float GetStateRangeUpperBound(float time) const;

  /// The asset's validation replaces these two.
  float MinValue = -1;
  float MaxValue = -1;
  float Attack = 0;
  float Hold = 0;
  float Decay = 0;
};

/// A slower rise of pitch is not advisable.
class PitchAttackValidator : public Utilities::Validator<Envelope*> {
 public:
  bool IsValid(Envelope* envelope) override;
  Envelope* Validate(Envelope* envelope) override;
};

class Envelopes {
 public:
  static void Describe(TypeBuilder<Envelopes>& type);

  /// Corrects nothing: it only notes whether the pitch rises too slowly.
  void OnChanged() { _pitchAttackInInvalidRange = !PitchAttackValidator().IsValid(&Pitch); }

  bool IsEnabled = true;
  Envelope Volume;
  Envelope Pitch;

 private:
  bool _pitchAttackInInvalidRange = true;
};

}  // namespace Tevo::Components::Audio
