#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Platform {

/// Frames a second of the mix, and of all that works on it.
inline constexpr int MixRate = 44100;
inline constexpr double FullTurn = 2 * std::numbers::pi;

/// One moment of sound. Full scale is -1 to 1.
struct StereoFrame {
  float Left = 0;
  float Right = 0;

  float Peak() const { return std::max(std::abs(Left), std::abs(Right)); }

  StereoFrame operator+(StereoFrame other) const { return {Left + other.Left, Right + other.Right}; }
  StereoFrame operator-(StereoFrame other) const { return {Left - other.Left, Right - other.Right}; }
  StereoFrame operator*(StereoFrame gains) const { return {Left * gains.Left, Right * gains.Right}; }
  StereoFrame operator*(float gain) const { return {Left * gain, Right * gain}; }
  void operator+=(StereoFrame other) { *this = *this + other; }
};

inline double GainOfDecibels(double decibels) { return std::pow(10.0, decibels / 20); }
inline double DecibelsOfGain(double gain) { return 20 * std::log10(gain); }

/// What is left, after `seconds`, of something that falls by 60 dB in `decayTime`.
inline double DecayOver(double seconds, double decayTime) { return std::pow(10.0, -3 * seconds / decayTime); }

/// The gains of a balance from -1 (left) to 1 (right): the far side is turned down, the near one stays.
inline StereoFrame GainsOfPan(float pan) { return {std::clamp(1 - pan, 0.f, 1.f), std::clamp(1 + pan, 0.f, 1.f)}; }

/// Clamps, and gives `lowest` for not-a-number, which would never leave a feedback loop again.
inline float Within(float value, float lowest, float highest) {
  return value > lowest ? std::min(value, highest) : lowest;
}

}  // namespace Platform
