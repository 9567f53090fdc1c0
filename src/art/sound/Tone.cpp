/*
 * Lists the fields of a tone and of the wobbles inside it, each under its own name, for the type
 * registry. What the values do is decided in Voicing.
 */
#include "art/sound/Tone.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void Wobble::Describe(TypeBuilder<Wobble>& type) {
  type.Field("Rate", &Wobble::Rate);
  // Its unit depends on the use: a share of the pitch for vibrato, octaves for the wah, a share of
  // the level for tremolo.
  type.Field("Depth", &Wobble::Depth);
}

void Tone::Describe(TypeBuilder<Tone>& type) {
  type.Field("Kind", &Tone::Kind);
  type.Field("At", &Tone::At);
  type.Field("Decibels", &Tone::Decibels);
  type.Field("Pitch", &Tone::Pitch);
  type.Field("BendTime", &Tone::BendTime);
  type.Field("Detune", &Tone::Detune);
  // Counts only when a note brings a pitch: 0.5 on a note of 440 starts the bend at 220.
  type.Field("Slide", &Tone::Slide);
  type.Field("Vibrato", &Tone::Vibrato);
  type.Field("VibratoRise", &Tone::VibratoRise);
  type.Field("PulseWidth", &Tone::PulseWidth);
  type.Field("ModulationRatio", &Tone::ModulationRatio);
  type.Field("ModulationIndex", &Tone::ModulationIndex);
  type.Field("ModulationTime", &Tone::ModulationTime);
  type.Field("Damping", &Tone::Damping);
  type.Field("PickPlace", &Tone::PickPlace);
  type.Field("Attack", &Tone::Attack);
  type.Field("Decay", &Tone::Decay);
  type.Field("Sustain", &Tone::Sustain);
  type.Field("Release", &Tone::Release);
  type.Field("Hold", &Tone::Hold);
  type.Field("IsSteady", &Tone::IsSteady);
  type.Field("Drive", &Tone::Drive);
  type.Field("Fold", &Tone::Fold);
  // A filter whose cutoff starts at 0 is left out.
  type.Field("HighPass", &Tone::HighPass);
  type.Field("BandPass", &Tone::BandPass);
  type.Field("LowPass", &Tone::LowPass);
  type.Field("Resonance", &Tone::Resonance);
  type.Field("SweepTime", &Tone::SweepTime);
  type.Field("Wah", &Tone::Wah);
  type.Field("Tremolo", &Tone::Tremolo);
}

}  // namespace Tevo::Art
