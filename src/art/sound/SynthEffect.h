#pragma once

#include "art/sound/Arrangement.h"
#include "art/sound/Instrument.h"
#include "platform/audio/AudioClip.h"

namespace Tevo::Art {

/// A tone, or an instrument in its place, struck once or several times.
struct SoundLayer : Tone {
  static void Describe(TypeBuilder<SoundLayer>& type);

  /// Of the layer's own tone only At, Decibels and Hold count then.
  Handle<Tevo::Art::Instrument> Instrument;
  Phrase Notes = *Phrase::Parse("x");
  /// Seconds from cell to cell; a glide makes them hurry or tire.
  Glide Step{0.1, 0.1};
  /// The last note against the first, in decibels.
  double Fade = 0;
};

/// A short sound on one channel that makes itself from its layers.
class SynthEffect : public AudioClip {
 public:
  static void Describe(TypeBuilder<SynthEffect>& type);

  /// What it is brought to: see LoudnessOfEffect.
  double Loudness = -16;
  /// How much goes to the room.
  float Room = 0;
  Acoustics Space;
  /// 0 for a sound that ends.
  double LoopSeconds = 0;
  std::vector<SoundLayer> Layers;

  std::unique_ptr<SampleStream> OpenStream() const override;

 private:
  void Arrange(const SoundLayer& layer, std::uint32_t seed, Arrangement& arrangement) const;
};

}  // namespace Tevo::Art
