#pragma once

#include <array>
#include <atomic>

namespace Platform {

/// Hands the latest value from one thread to one other, and neither ever waits.
template <class T>
class TripleBuffer {
 public:
  /// The writer's copy, which holds some older value.
  T& Draft() { return _copies[_draft]; }
  void Publish() { _draft = _between.exchange(_draft | IsNews, std::memory_order_acq_rel) & ~IsNews; }

  /// The reader's copy, its own until it asks again.
  const T& Latest() {
    if (_between.load(std::memory_order_relaxed) & IsNews)
      _latest = _between.exchange(_latest, std::memory_order_acq_rel) & ~IsNews;
    return _copies[_latest];
  }

 private:
  static constexpr int IsNews = 4;

  std::array<T, 3> _copies;
  int _draft = 0;
  std::atomic<int> _between = 1;
  int _latest = 2;
};

}  // namespace Platform
