/*
 * Does the signal work of the six filters, in place on blocks of stereo frames. Create picks the
 * ProcessorOf that matches the kind of settings, and Process hands the current settings to its
 * Processing with each block. Settings may therefore change from block to block, while delay
 * lines, phases and filter states carry on. Settings of another kind than the processor was made
 * for make std::get throw.
 */
#include "platform/audio/mixing/FilterProcessor.h"

#include <array>

#include "platform/audio/signal/DelayLine.h"
#include "platform/audio/signal/ResonantFilter.h"
#include "platform/audio/signal/Room.h"

namespace Platform {
namespace {

using Frames = std::span<StereoFrame>;

constexpr float FramesPerMillisecond = MixRate / 1000.f;

float Share(float value) { return Within(value, 0, 1); }

template <class Settings>
class Processing;

template <>
class Processing<ChorusSettings> {
 public:
  void Run(const ChorusSettings& settings, Frames frames) {
    const float delay = Within(settings.Delay, 0.1f, LongestDelay) * FramesPerMillisecond;
    // A depth of 0.5 on 40 ms swings between 20 and 60 ms. At 1 it reaches from 0 to twice the
    // delay, which is why `_past` holds 2 * LongestDelay.
    const float swing = delay * Share(settings.Depth);
    const double turnPerFrame = FullTurn * Within(settings.Rate, 0, 20) / MixRate;
    const float dry = Share(settings.DryMix);
    const std::array wets{Share(settings.WetMix1), Share(settings.WetMix2), Share(settings.WetMix3)};
    for (StereoFrame& frame : frames) {
      _past.Push(frame);
      frame = frame * dry;
      // The added 1 keeps the position at 1 or above even when the full swing takes the delay down
      // to 0.
      for (std::size_t tap = 0; tap < wets.size(); ++tap)
        frame += _past.Between(1 + delay + swing * std::sin(_phase + tap * FullTurn / wets.size())) * wets[tap];
      _phase += turnPerFrame;
    }
    // Dropping whole turns leaves the sine as it was and keeps the phase small, so the tiny steps
    // lose no precision in long play.
    _phase = std::fmod(_phase, FullTurn);
  }

 private:
  static constexpr float LongestDelay = 100;
  DelayLine<StereoFrame> _past{std::size_t(2 * LongestDelay * FramesPerMillisecond) + 3};
  double _phase = 0;
};

template <>
class Processing<DistortionSettings> {
 public:
  void Run(const DistortionSettings& settings, Frames frames) {
    const float level = Within(settings.DistortionLevel, 0, 0.99f);
    // Level 0.5 gives a hardness of 2, which bends a sample of 0.5 to 3 * 0.5 / (1 + 1) = 0.75,
    // while 0, 1 and -1 stay where they are. The cap at 0.99 keeps the divisor off zero.
    const float hardness = 2 * level / (1 - level);
    const auto bend = [hardness](float sample) { return (1 + hardness) * sample / (1 + hardness * std::abs(sample)); };
    for (StereoFrame& frame : frames) frame = {bend(frame.Left), bend(frame.Right)};
  }
};

template <>
class Processing<EchoSettings> {
 public:
  void Run(const EchoSettings& settings, Frames frames) {
    const std::size_t delay = std::lround(Within(settings.Delay, 10, LongestDelay) * FramesPerMillisecond);
    const float decay = Share(settings.DecayRatio), wet = Share(settings.WetMix), dry = Share(settings.DryMix);
    for (StereoFrame& frame : frames) {
      // The echo is read before the new frame goes in, and goes back in weakened by `decay`. At
      // 0.5 a click returns as 1, 0.5, 0.25 and so on. WetMix stays outside this circle, so it
      // changes the loudness of the echoes but not how fast they die.
      const StereoFrame echo = _past.Ago(delay);
      _past.Push(frame + echo * decay);
      frame = frame * dry + echo * wet;
    }
  }

 private:
  static constexpr float LongestDelay = 5000;
  DelayLine<StereoFrame> _past{std::size_t(LongestDelay * FramesPerMillisecond) + 1};
};

// The filter gives several bands at once; `Kept` names the one to pass on. Each ear needs a filter
// of its own, as it remembers earlier samples.
template <double ResonantFilter::Bands::*Kept>
class PassProcessing {
 public:
  void Run(const auto& settings, Frames frames) {
    for (ResonantFilter* side : {&_left, &_right})
      side->Tune(Within(settings.CutoffFrequency, 0, 22000), Within(settings.ResonanceQ, 1, 10));
    for (StereoFrame& frame : frames)
      frame = {float(_left.Run(frame.Left).*Kept), float(_right.Run(frame.Right).*Kept)};
  }

 private:
  ResonantFilter _left;
  ResonantFilter _right;
};

template <>
class Processing<HighPassSettings> : public PassProcessing<&ResonantFilter::Bands::High> {};
template <>
class Processing<LowPassSettings> : public PassProcessing<&ResonantFilter::Bands::Low> {};

template <>
class Processing<ReverbSettings> {
 public:
  void Run(const ReverbSettings& settings, Frames frames) {
    Tune(settings);
    const float dry = GainOf(settings.DryLevel, 0), room = GainOf(settings.Room, 0);
    const float early = room * GainOf(settings.ReflectionsLevel, 1000),
                late = room * GainOf(settings.ReverbLevel, 2000);
    const float highs = GainOf(settings.RoomHF, 0), lows = GainOf(settings.RoomLF, 0);
    const std::size_t earlyDelay = 1 + Within(settings.ReflectionsDelay, 0, 0.3f) * MixRate;
    const std::size_t lateDelay = earlyDelay + Within(settings.ReverbDelay, 0, 0.1f) * MixRate;
    for (StereoFrame& frame : frames) {
      const float input = (frame.Left + frame.Right) / 2;
      // Adding a band times its gain less one changes that band alone: a gain of 1 adds nothing, a
      // gain of 0 takes the band away.
      _past.Push(input + (highs - 1) * _highs.Run(input).High + (lows - 1) * _lows.Run(input).Low);
      const float delayed = _past.Ago(lateDelay);
      frame =
          frame * dry + Reflections(earlyDelay) * early + StereoFrame{_left.Run(delayed), _right.Run(delayed)} * late;
    }
  }

 private:
  static float GainOf(float level, float highest) {
    constexpr float Silence = -10000;
    // A level of -1000 is -10 dB, a gain of about 0.32. At -10000 the formula would still leave
    // 0.00001, so silence is made an exact 0.
    return level > Silence ? GainOfDecibels(std::min(level, highest) / 100) : 0;
  }

  /// The damping of a comb that leaves `kept` of a tone at `frequency` in each round, as nearly as it can.
  static float DampingFor(double kept, double frequency) {
    // Follows from a one-pole low pass that passes 0 Hz unchanged: its squared loss at a frequency
    // is 1 + ratio * (2 - 2 cos). A `kept` of 1 gives a damping of 0, and a ratio of 2 gives 4 /
    // (1 + 4 + 3) = 0.5. A `kept` above 1 turns the ratio negative, and its floor of -0.1 keeps
    // the square root real.
    const double lost = 1 / (kept * kept) - 1;
    const double ratio = std::max(-0.1, lost / (2 - 2 * std::cos(FullTurn * frequency / MixRate)));
    // Solves damping / (1 - damping)^2 = ratio.
    return std::min(0.95, 2 * ratio / (1 + 2 * ratio + std::sqrt(1 + 4 * ratio)));
  }

  void Tune(const ReverbSettings& settings) {
    const float highReference = Within(settings.HFReference, 1000, 20000);
    _highs.Tune(highReference, 0.5);
    _lows.Tune(Within(settings.LFReference, 20, 1000), 0.5);

    Room::Shape shape{.DecayTime = Within(settings.DecayTime, 0.1f, 20),
                      .Diffusion = Share(settings.Diffusion / 100),
                      .Density = Share(settings.Density / 100)};
    const double lowsKept = DecayOver(Room::RoundTripSeconds(shape), shape.DecayTime);
    const double highsKept =
        DecayOver(Room::RoundTripSeconds(shape), shape.DecayTime * Within(settings.DecayHFRatio, 0.1f, 2));
    // Highs that outlast the lows may use up half of a round's loss, no more, or the lows would have to die sooner.
    const double mostLift = 1 / std::sqrt(lowsKept);
    // A negative damping d lifts the highest tones by (1 - d) / (1 + d), so this floor holds the
    // lift to `mostLift`. With `lowsKept` at 0.81 the lift is at most 1.11, and a round still
    // keeps no more than 0.9. Without it, a high DecayHFRatio could make the highs grow with each
    // round.
    shape.Damping = std::max<float>(DampingFor(highsKept / lowsKept, highReference), (1 - mostLift) / (1 + mostLift));
    _left.SetShape(shape);
    _right.SetShape(shape);
  }

  // Three taps per ear, at different distances and with mixed signs, so the sides differ. The
  // factor is about 1 / sqrt(3), which brings three unrelated taps back to the level of one.
  StereoFrame Reflections(std::size_t first) const {
    return StereoFrame{_past.Ago(first) + _past.Ago(first + 439) - _past.Ago(first + 947),
                       _past.Ago(first + 131) - _past.Ago(first + 601) + _past.Ago(first + 1087)} *
           0.58f;
  }

  ResonantFilter _highs;
  ResonantFilter _lows;
  // Half a second has to cover the deepest reads: 0.4 seconds for the late delay, and 0.3 seconds
  // plus 1087 frames for the reflections. Raising those limits in Run calls for a longer line.
  DelayLine<float> _past{MixRate / 2};
  Room _left{0};
  Room _right{23};
};

template <class Settings>
class ProcessorOf final : public FilterProcessor {
 public:
  void Process(const FilterSettings& settings, Frames frames) override {
    _processing.Run(std::get<Settings>(settings), frames);
  }

 private:
  Processing<Settings> _processing;
};

}  // namespace

std::shared_ptr<FilterProcessor> FilterProcessor::Create(const FilterSettings& settings) {
  // The visited value only chooses the type; its numbers are not kept, as Process gets them anew.
  return std::visit(
      []<class Settings>(const Settings&) -> std::shared_ptr<FilterProcessor> {
        return std::make_shared<ProcessorOf<Settings>>();
      },
      settings);
}

}  // namespace Platform
