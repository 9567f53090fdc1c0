#include "platform/audio/signal/Limiter.h"

#include <utility>

namespace Platform {

void Limiter::Process(std::span<StereoFrame> frames) {
  constexpr float RisePerFrame = 1 / (0.08f * MixRate);
  for (StereoFrame& frame : frames) {
    const Waiting leaving = std::exchange(_waiting[_oldest], {frame});
    if (const float peak = frame.Peak(); peak > _ceiling) DuckBefore(_ceiling / peak);
    _oldest = (_oldest + 1) % Latency;
    _gain = std::min(leaving.MostGain, _gain + RisePerFrame);
    frame = leaving.Frame * _gain;
  }
}

/// Lays a slope down to `gain` over the waiting frames, from the newest backwards.
void Limiter::DuckBefore(float gain) {
  for (int back = 0; back < Latency; ++back, gain += 1.f / Latency) {
    float& mostGain = _waiting[(_oldest + Latency - back) % Latency].MostGain;
    if (mostGain <= gain) return;
    mostGain = gain;
  }
}

}  // namespace Platform
