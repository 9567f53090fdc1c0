#pragma once

#include "art/sound/Notation.h"
#include "platform/fwd.h"

namespace Tevo::Art {

enum class Generator {
  Sine,
  Triangle,
  Saw,
  Pulse,
  Modulated,  ///< A sine whose phase another sine bends.
  Noise,
  String,
  // Struck bodies.
  Tongue,
  Bar,
  Block,
  Tub,
  Coin,
  Bell,
  Tin,
};

struct Wobble {
  static void Describe(TypeBuilder<Wobble>& type);

  double Rate = 1;  ///< Hz.
  double Depth = 0;
};

/// The synthesiser's building block: one generator with its envelope and colour. Times are in seconds; one that is
/// left out lasts as long as the tone.
struct Tone {
  static void Describe(TypeBuilder<Tone>& type);

  Generator Kind = Generator::Sine;
  /// After the note that plays it.
  double At = 0;
  double Decibels = 0;

  /// Unless a note gives one.
  Glide Pitch{440, 440};
  std::optional<double> BendTime;
  /// Factors on a note's pitch: throughout, and at the start of the bend.
  double Detune = 1;
  double Slide = 1;
  Wobble Vibrato;
  double VibratoRise = 0.15;

  double PulseWidth = 0.5;
  /// The bending sine's pitch against the tone's, and its strength, which dies away unless the tone is steady.
  double ModulationRatio = 2;
  double ModulationIndex = 2;
  std::optional<double> ModulationTime;
  /// How much sooner a string's highs die, and where along it it is plucked.
  double Damping = 0.5;
  double PickPlace = 0.2;

  /// It rises in Attack, falls by 60 dB in Decay towards Sustain, and after it was held falls likewise in Release.
  double Attack = 0.001;
  double Decay = 0.3;
  double Sustain = 0;
  double Release = 0.08;
  std::optional<double> Hold;
  /// Fills a loop evenly and without a seam, in place of the envelope.
  bool IsSteady = false;

  double Drive = 0;
  double Fold = 0;
  Glide HighPass;
  Glide BandPass;
  Glide LowPass;
  double Resonance = 0.7;
  std::optional<double> SweepTime;
  /// Of the filters, in octaves.
  Wobble Wah;
  Wobble Tremolo;
};

}  // namespace Tevo::Art
