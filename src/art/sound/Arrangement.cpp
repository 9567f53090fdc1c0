/*
 * Flattens players and their notes into two plain lists and works out how long the result sounds.
 * A player has to be added before it can play, because Play reads its tones to place and weigh one
 * note for each. The lengths are then measured from those finished notes together with
 * LoopSeconds, IntroductionSeconds and Space.
 */
#include "art/sound/Arrangement.h"

#include "platform/audio/signal/Signal.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void Acoustics::Describe(TypeBuilder<Acoustics>& type) {
  type.Field("RoomSize", &Acoustics::RoomSize);
  type.Field("LowCut", &Acoustics::LowCut);
  type.Field("DipFrequency", &Acoustics::DipFrequency);
  type.Field("DipDecibels", &Acoustics::DipDecibels);
}

// The player holds indices, so it stays right when Tones grows: 3 tones added after 5 give {5, 3}.
Arrangement::Player Arrangement::AddPlayer(std::span<const Tone> tones) {
  Tones.insert(Tones.end(), tones.begin(), tones.end());
  return {Tones.size() - tones.size(), tones.size()};
}

void Arrangement::Play(Player player, const Note& note) {
  for (std::size_t index = player.First; index < player.First + player.Count; ++index) {
    Note& added = Notes.emplace_back(note);
    added.ToneIndex = index;
    // A tone's own offset cannot move a note before the sound's start: 0.01 with -0.02 gives 0.
    added.At = std::max(0.0, note.At + Tones[index].At);
    added.Decibels += Tones[index].Decibels;
  }
}

double Arrangement::RingSeconds() const {
  double longestNote = 0;
  for (const Note& note : Notes) longestNote = std::max(longestNote, VoicingOf(note).Seconds());
  return longestNote + std::clamp(1.5 * Space.RoomSize, 0.0, 10.0);
}

std::int64_t Arrangement::LoopStart() const {
  constexpr double SecondsOfTails = 4;  // Its exact length would take the main thread some milliseconds.
  return IntroductionSeconds > 0 ? std::llround((IntroductionSeconds + SecondsOfTails) * MixRate) : 0;
}

std::int64_t Arrangement::FrameCount() const {
  constexpr double AudibleShareOfRoom = 0.8;
  if (LoopSeconds > 0) return LoopStart() + std::llround(LoopSeconds * MixRate);
  double end = 0;
  for (const Note& note : Notes) {
    const Voicing voicing = VoicingOf(note);
    // A dry note has no room to wait for, so only its own length counts.
    const double roomEnd = note.Room > 0 ? voicing.DrivenSeconds() + AudibleShareOfRoom * Space.RoomSize : 0;
    end = std::max(end, note.At + std::max(voicing.Seconds(), roomEnd));
  }
  return std::llround(end * MixRate);
}

}  // namespace Tevo::Art
