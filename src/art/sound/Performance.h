#pragma once

#include <map>
#include <tuple>

#include "art/sound/Arrangement.h"
#include "platform/audio/signal/ResonantFilter.h"
#include "platform/audio/signal/Room.h"
#include "platform/audio/signal/Signal.h"

namespace Tevo::Art {

/// No sound peaks above this.
inline constexpr double CeilingDecibels = -1.5;

/// Plays an arrangement through its room, a stretch at a time. A loop begins as if it had played before, with the
/// tails of its last notes, and goes on past its end: so it has no seam, and its start is ready before its end is.
class Performance {
 public:
  explicit Performance(Arrangement arrangement);

  std::vector<StereoFrame> PlayOn(std::size_t frameCount);

 private:
  struct Entry {
    std::int64_t Start;
    std::size_t NoteIndex;
  };
  struct Sounding {
    std::int64_t Start;
    const std::vector<float>* Samples;
    StereoFrame Gains;
    float ToRoom;
  };
  /// What lies between the notes and one ear.
  struct Side {
    Side(const Acoustics& acoustics, int spread);
    float Run(float direct, float toRoom);

    Room Echoes;
    ResonantFilter LowCut;
    ResonantFilter Dip;
    double DipGain;
  };

  void BeginNotesBefore(std::int64_t end);
  const std::vector<float>& SamplesOf(const Arrangement::Note& note);

  Arrangement _arrangement;
  std::vector<Entry> _toCome;  // The next is the last.
  std::vector<Sounding> _sounding;
  std::map<std::tuple<std::size_t, double, std::optional<double>, std::uint32_t>, std::vector<float>> _rendered;
  Side _left;
  Side _right;
  std::int64_t _now = 0;
};

}  // namespace Tevo::Art
