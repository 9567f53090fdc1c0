/*
 * Turns the layers of an effect into an arrangement of notes and renders that to a finished mono
 * sound. OpenStream does the light part: it gives each layer a player and places its strokes in
 * time. The stream that it returns does the heavy part when it is read: it performs the notes,
 * mixes them to one channel, fades the end unless the sound loops, and brings the result to its
 * loudness.
 */
#include "art/sound/SynthEffect.h"

#include "art/sound/Loudness.h"
#include "art/sound/Performance.h"
#include "platform/audio/signal/Limiter.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

using Frames = std::vector<StereoFrame>;

// Counts from the back: the last frame is multiplied by 0, the one 100 before it by 0.5. A sound
// of fewer than 200 frames is faded over its whole length, and an empty one is left alone.
void FadeEnd(Frames& frames) {
  constexpr std::size_t FadeFrames = 200;
  for (std::size_t i = 0; i < std::min(FadeFrames, frames.size()); ++i)
    frames.rbegin()[i] = frames.rbegin()[i] * (float(i) / FadeFrames);
}

void LimitPeaks(Frames& frames) {
  // The limiter gives its frames out late by its latency. The padding pushes the tail through, and
  // cutting as much from the front restores the old timing and length.
  frames.resize(frames.size() + Limiter::Latency);
  Limiter(CeilingDecibels).Process(frames);
  frames.erase(frames.begin(), frames.begin() + Limiter::Latency);
}

/// What the limiter takes away is made up for in the next round.
void BringTo(double loudness, Frames& frames) {
  constexpr int Rounds = 3;
  for (int round = 0; round < Rounds; ++round) {
    // Measured anew in each round, since limiting changes the loudness: at -19 with -16 wanted, 3
    // dB are added.
    const auto gain = static_cast<float>(GainOfDecibels(loudness - LoudnessOfEffect(frames)));
    for (StereoFrame& frame : frames) frame = frame * gain;
    LimitPeaks(frames);
  }
}

class EffectStream : public SampleStream {
 public:
  EffectStream(Arrangement arrangement, double loudness)
      : _format{.FrameCount = arrangement.FrameCount()}, _arrangement(std::move(arrangement)), _loudness(loudness) {}

  AudioFormat Format() const override { return _format; }

  // Gives the whole sound in one piece.
  std::vector<float> ReadNext() override {
    Frames frames = Performance(_arrangement).PlayOn(_format.FrameCount);
    // Both sides get the mean before the loudness is measured, so it is measured on what is heard,
    // and either side can be taken as the one channel below.
    for (StereoFrame& frame : frames) frame.Left = frame.Right = (frame.Left + frame.Right) / 2;
    // A loop keeps its end, as a fade would be heard as a gap at each return.
    if (_arrangement.LoopSeconds <= 0) FadeEnd(frames);
    BringTo(_loudness, frames);

    std::vector<float> samples(frames.size());
    std::transform(frames.begin(), frames.end(), samples.begin(), [](StereoFrame frame) { return frame.Left; });
    return samples;
  }

 private:
  // Must stay ahead of _arrangement: members are set in this order, and the frame count is read
  // from the argument before it is moved away.
  AudioFormat _format;
  Arrangement _arrangement;
  double _loudness;
};

}  // namespace

void SoundLayer::Describe(TypeBuilder<SoundLayer>& type) {
  type.Base<Tone>();
  type.Field("Instrument", &SoundLayer::Instrument);
  type.Field("Notes", &SoundLayer::Notes);
  type.Field("Step", &SoundLayer::Step);
  type.Field("Fade", &SoundLayer::Fade);
}

void SynthEffect::Describe(TypeBuilder<SynthEffect>& type) {
  type.Base<AudioClip>();
  type.Field("Loudness", &SynthEffect::Loudness);
  type.Field("Room", &SynthEffect::Room);
  type.Field("Space", &SynthEffect::Space);
  type.Field("LoopSeconds", &SynthEffect::LoopSeconds);
  type.Field("Layers", &SynthEffect::Layers);
}

std::unique_ptr<SampleStream> SynthEffect::OpenStream() const {
  Arrangement arrangement{.Space = Space, .LoopSeconds = LoopSeconds};
  std::uint32_t seed = 1;
  // Fixed seeds make the sound come out alike each time, while the layers differ: the first gets
  // 102, the second 203.
  for (const SoundLayer& layer : Layers) Arrange(layer, seed += 101, arrangement);
  return std::make_unique<EffectStream>(std::move(arrangement), Loudness);
}

void SynthEffect::Arrange(const SoundLayer& layer, std::uint32_t seed, Arrangement& arrangement) const {
  const Tone& ownTone = layer;
  const Arrangement::Player player =
      arrangement.AddPlayer(layer.Instrument ? std::span<const Tone>(layer.Instrument->Tones) : std::span(&ownTone, 1));
  // A tone adds its own time and level to a note's.
  const double decibels = layer.Instrument ? layer.Decibels : 0;
  double at = layer.Instrument ? layer.At : 0;
  if (layer.Instrument) seed += 7;

  // How far a cell lies between first and last, from 0 to 1: cell 2 of 5 gives 0.5. The max keeps
  // a single cell from dividing by zero.
  const auto shareOf = [last = std::max(1, layer.Notes.CellCount - 1)](int cell) { return double(cell) / last; };
  int cell = 0;
  for (const Phrase::Stroke& stroke : layer.Notes.Strokes) {
    // Empty cells take time too: with a step of 0.1, strokes in cells 0 and 3 sound 0.3 seconds
    // apart. The counter never goes back, so strokes must come in rising order of cells.
    for (; cell < stroke.Cell; ++cell) at += layer.Step.At(shareOf(cell));
    arrangement.Play(player, {.At = at,
                              .How = {stroke.Pitch, layer.Hold, seed + 31 * cell},
                              .Decibels = decibels + stroke.Decibels + layer.Fade * shareOf(cell),
                              .Room = Room});
  }
}

}  // namespace Tevo::Art
