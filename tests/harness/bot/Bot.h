#pragma once

#include <array>

#include "harness/bot/ImaginedRunner.h"

namespace Tevo::Vaskor {

/// Plays as a good player does. It looks at the track ahead, tries ways through it in its mind, and presses the arrow
/// keys. A gesture takes effect 0.3 s after the look that decided it, and at most every 0.24 s.
class Bot {
 public:
  /// Once after every fixed step of a run.
  void Play(const CharacterMotor& motor);
  /// From now on it goes for powers, keys, boxes and letters too, not only for coins.
  void FetchGifts() { _outlook.SeesGifts = true; }

 private:
  /// Time is cut into beats, and a gesture takes effect at the start of one.
  static constexpr int StepsPerBeat = 6;
  static constexpr int CommittedBeats = 2;

  /// One way through what lies ahead, and the gesture that it begins with.
  struct Way {
    ImaginedRunner Runner;
    GestureInputType First = GestureInputType::None;
    bool IsHandBusy = false;
  };

  GestureInputType Decide(const CharacterMotor& motor);
  void Branch(bool isFirstBeat);
  void Advance(int steps, std::span<const Sighting> sightings);
  void KeepBestWays();

  int _step = 0;
  float _rolledSeconds = 0;
  /// For the coming beats; it is too late to change them.
  std::array<GestureInputType, CommittedBeats + 1> _gestures{};

  Outlook _outlook;
  std::vector<Sighting> _nearby;
  std::vector<Way> _ways, _nextWays;
};

}  // namespace Tevo::Vaskor
