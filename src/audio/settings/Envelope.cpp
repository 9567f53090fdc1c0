/*
 * Fits an envelope's phases into a duration and tells which phase a time falls in and how far
 * along it is. The phases lie end to end from 0, so their bounds are sums of the lengths.
 */
#include "audio/settings/Envelope.h"

#include "audio/AudioConstants.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

void Envelope::Describe(TypeBuilder<Envelope>& type) {
  type.Field("_minValue", &Envelope::MinValue);
  type.Field("_maxValue", &Envelope::MaxValue);
  type.Field("_attack", &Envelope::Attack);
  type.Field("_hold", &Envelope::Hold);
  type.Field("_decay", &Envelope::Decay);
}

// Each limit uses the lengths already corrected above it. For 2 s with phases of 0.5, 2 and 0.5,
// the hold shrinks to 1 and the others stay.
void Envelope::OnChanged(float duration, float attackMin, float holdMin, float decayMin) {
  Hold = Clamp(Hold, holdMin, GetMaxHold(duration));
  Decay = Clamp(Decay, decayMin, GetMaxDecay(duration));
  Attack = Clamp(Attack, attackMin, GetMaxAttack(duration));
}

// A time on a border belongs to the earlier phase. Without an attack, time 0 is already in the
// hold.
EnvelopState Envelope::GetState(float time) const {
  if (time <= Attack && Attack > 0) return EnvelopState::Attack;
  return time <= Attack + Hold ? EnvelopState::Hold : EnvelopState::Decay;
}

// With an attack of 0.5 and a hold of 1, time 0.75 gives 0.25.
float Envelope::GetStatePercentage(float time) const {
  const float lower = GetStateRangeLowerBound(time);
  const float length = GetStateRangeUpperBound(time) - lower;
  return length > 0 ? (time - lower) / length : 1;
}

float Envelope::GetStateRangeLowerBound(float time) const {
  const EnvelopState state = GetState(time);
  return state == EnvelopState::Attack ? 0 : state == EnvelopState::Hold ? Attack : Attack + Hold;
}

float Envelope::GetStateRangeUpperBound(float time) const {
  const EnvelopState state = GetState(time);
  return state == EnvelopState::Attack ? Attack : state == EnvelopState::Hold ? Attack + Hold : Duration();
}

bool PitchAttackValidator::IsValid(Envelope* envelope) {
  return envelope->Attack >= 0 && envelope->Attack <= AudioConstants::PitchAttackMaxAdvisable;
}

// Corrects the given envelope itself, not a copy.
Envelope* PitchAttackValidator::Validate(Envelope* envelope) {
  envelope->Attack = Clamp(envelope->Attack, 0.f, AudioConstants::PitchAttackMaxAdvisable);
  return envelope;
}

void Envelopes::Describe(TypeBuilder<Envelopes>& type) {
  type.Field("_isEnabled", &Envelopes::IsEnabled);
  type.Field("Volume", &Envelopes::Volume);
  type.Field("Pitch", &Envelopes::Pitch);
}

}  // namespace Tevo::Components::Audio
