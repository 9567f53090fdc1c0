/*
 * Makes a reverb tail from delays that feed back into themselves. SetShape turns the shape into
 * lengths and feedbacks; Run then takes one sample at a time through the combs side by side and
 * their sum through the all-passes in turn. Until SetShape is called, nothing is fed back.
 */
#include "platform/audio/signal/Room.h"

#include <array>

#include "platform/audio/signal/Signal.h"

namespace Platform {
namespace {

/// In frames, and without a common measure, so that the echoes never line up.
constexpr std::array CombLengths{1116, 1277, 1422, 1617};

// From 0.5 to 1 for a density from 0 to 1, so a shortened length still fits its line.
float SizeOf(const Room::Shape& shape) { return 0.5f + 0.5f * shape.Density; }

}  // namespace

double Room::RoundTripSeconds(const Shape& shape) { return CombLengths.back() * SizeOf(shape) / MixRate; }

Room::Room(int spread) {
  for (const int length : CombLengths) _combs.emplace_back(length + spread);
  for (const int length : {556, 225}) _allPasses.emplace_back(length + spread);
}

void Room::SetShape(const Shape& shape) {
  constexpr float MostFeedback = 0.995f;
  _damping = shape.Damping;
  // Negative damping lifts the highest frequency by this much in each round.
  const float highGain = std::max(1.f, (1 - _damping) / (1 + _damping));
  for (Loop& comb : _combs) {
    comb.Length = static_cast<std::size_t>(comb.FullLength * SizeOf(shape));
    // For a decay of 1 s, 1116 frames give 10^(-3 * 0.0253) = 0.84. A damping of -0.5 lifts the
    // highs by 1.5 / 0.5 = 3, which lowers the cap to 0.33.
    comb.Feedback = std::min<float>(DecayOver(double(comb.Length) / MixRate, shape.DecayTime), MostFeedback / highGain);
  }
  for (Loop& allPass : _allPasses) allPass.Feedback = 0.5f * shape.Diffusion;
}

float Room::Run(float input) {
  float sum = 0;
  for (Loop& comb : _combs) {
    const float echo = comb.Line.Ago(comb.Length);
    comb.Damped += (1 - _damping) * (echo - comb.Damped);
    comb.Line.Push(input + comb.Damped * comb.Feedback);
    sum += echo;
  }
  for (Loop& allPass : _allPasses) {
    const float echo = allPass.Line.Ago(allPass.Length);
    allPass.Line.Push(sum + echo * allPass.Feedback);
    sum = echo - sum * allPass.Feedback;
  }
  return sum / _combs.size();
}

}  // namespace Platform
