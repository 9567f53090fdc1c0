#pragma once

#include <cstddef>
#include <vector>

namespace Platform {

/// The recent past of a signal. Only making one allocates.
template <class Sample>
class DelayLine {
 public:
  explicit DelayLine(std::size_t longestDelay) : _past(longestDelay + 1) {}

  /// What was pushed `delay` pushes ago; 1 is the latest.
  Sample Ago(std::size_t delay) const { return _past[_next >= delay ? _next - delay : _next + _past.size() - delay]; }

  /// The same between two samples.
  Sample Between(float delay) const {
    const auto whole = static_cast<std::size_t>(delay);
    const Sample nearer = Ago(whole);
    return nearer + (Ago(whole + 1) - nearer) * (delay - whole);
  }

  void Push(Sample sample) {
    _past[_next] = sample;
    if (++_next == _past.size()) _next = 0;
  }

 private:
  std::vector<Sample> _past;
  std::size_t _next = 0;
};

}  // namespace Platform
