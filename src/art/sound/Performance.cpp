/*
 * Mixes an arrangement into stereo frames, one stretch after another. The constructor lists every
 * start, repeats included, and each PlayOn begins the notes that are due, adds up what sounds, and
 * sends the sum through the room and filters of both sides. Notes, filters and _now carry over
 * between calls, so stretches follow on without a gap and cannot be replayed.
 */
#include "art/sound/Performance.h"

namespace Tevo::Art {

Performance::Side::Side(const Acoustics& acoustics, int spread)
    : Echoes(spread),
      LowCut(acoustics.LowCut, 0.7),
      Dip(acoustics.DipFrequency, 0.6),
      DipGain(GainOfDecibels(acoustics.DipDecibels)) {
  Echoes.SetShape({.DecayTime = static_cast<float>(acoustics.RoomSize)});
}

float Performance::Side::Run(float direct, float toRoom) {
  const double sample = LowCut.Run(direct + Echoes.Run(toRoom)).High;
  // Only the middle band is changed: at 0 dB the gain is 1 and nothing is added.
  return sample + (DipGain - 1) * Dip.Run(sample).Middle;
}

// The sides read the member, not the parameter, which has been moved from by then.
Performance::Performance(Arrangement arrangement)
    : _arrangement(std::move(arrangement)), _left(_arrangement.Space, 0), _right(_arrangement.Space, 23) {
  const std::int64_t loop = std::llround(_arrangement.LoopSeconds * MixRate);
  const std::int64_t introduction = std::llround(_arrangement.IntroductionSeconds * MixRate);
  // A loop without an introduction is first played unheard for as long as its tails ring, so that
  // they are there at frame 0.
  const std::int64_t leadIn = loop > 0 && introduction == 0 ? std::llround(_arrangement.RingSeconds() * MixRate) : 0;
  const std::int64_t end = loop > 0 ? _arrangement.FrameCount() + MixRate : 0;
  for (std::size_t index = 0; index < _arrangement.Notes.size(); ++index) {
    const std::int64_t start = _arrangement.Notes[index].At * MixRate;
    if (loop == 0 || start < introduction)
      _toCome.push_back({start, index});
    else
      for (std::int64_t again = (start + leadIn) % loop - leadIn; again < end; again += loop)
        if (again >= introduction - leadIn) _toCome.push_back({again, index});
  }
  // Latest first, so that the next note can be popped cheaply off the back.
  std::stable_sort(_toCome.begin(), _toCome.end(), [](const Entry& a, const Entry& b) { return a.Start > b.Start; });
  _now = -leadIn;
  // The frames are dropped; what matters is the state they leave behind. _now ends at 0.
  PlayOn(leadIn);
}

std::vector<StereoFrame> Performance::PlayOn(std::size_t frameCount) {
  const std::int64_t end = _now + frameCount;
  BeginNotesBefore(end);

  std::vector<StereoFrame> frames(frameCount);
  std::vector<float> toRoom(frameCount);
  for (const Sounding& note : _sounding) {
    const std::int64_t until = std::min(end, note.Start + std::ssize(*note.Samples));
    // A note may have begun in an earlier stretch or begin within this one, so both ends are cut
    // to the stretch.
    for (std::int64_t frame = std::max(_now, note.Start); frame < until; ++frame) {
      const float sample = (*note.Samples)[frame - note.Start];
      frames[frame - _now] += note.Gains * sample;
      toRoom[frame - _now] += note.ToRoom * sample;
    }
  }
  std::erase_if(_sounding, [end](const Sounding& note) { return note.Start + std::ssize(*note.Samples) <= end; });
  _now = end;

  for (std::size_t i = 0; i < frameCount; ++i)
    frames[i] = {_left.Run(frames[i].Left, toRoom[i]), _right.Run(frames[i].Right, toRoom[i])};
  return frames;
}

void Performance::BeginNotesBefore(std::int64_t end) {
  for (; !_toCome.empty() && _toCome.back().Start < end; _toCome.pop_back()) {
    const Arrangement::Note& note = _arrangement.Notes[_toCome.back().NoteIndex];
    const auto gain = static_cast<float>(GainOfDecibels(note.Decibels));
    // The pointer stays valid because a map does not move its values when others are added, and
    // nothing is erased from it.
    _sounding.push_back({_toCome.back().Start, &SamplesOf(note), GainsOfPan(note.Pan) * gain, note.Room * gain});
  }
}

/// A theme has thousands of notes, but only some hundreds that differ.
const std::vector<float>& Performance::SamplesOf(const Arrangement::Note& note) {
  const Generator kind = _arrangement.Tones[note.ToneIndex].Kind;
  // Other kinds are stored under a seed of 0, so strokes that differ only in seed share one
  // rendering. Loudness and pan are left out of the key, as they are applied while mixing.
  const bool usesChance = kind == Generator::Noise || kind == Generator::String;
  const auto [place, isNew] =
      _rendered.try_emplace({note.ToneIndex, note.How.Pitch, note.How.Hold, usesChance ? note.How.Seed : 0});
  if (isNew) place->second = _arrangement.VoicingOf(note).Render();
  return place->second;
}

}  // namespace Tevo::Art
