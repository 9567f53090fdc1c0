#pragma once

#include <span>

#include "art/sound/Voicing.h"

namespace Tevo::Art {

/// The room and the tone controls that a whole sound goes through.
struct Acoustics {
  static void Describe(TypeBuilder<Acoustics>& type);

  /// Seconds in which the room falls by 60 dB.
  double RoomSize = 0.5;
  /// Hz.
  double LowCut = 140;
  /// A broad dip that leaves room for other sounds.
  double DipFrequency = 2000;
  double DipDecibels = 0;
};

/// Every note of a sound, as plain values that a worker can take.
struct Arrangement {
  struct Note {
    double At = 0;
    Touch How;
    double Decibels = 0;
    float Pan = 0;
    /// How much of it goes to the room.
    float Room = 0;
    std::size_t ToneIndex = 0;
  };
  /// A stretch of `Tones`.
  struct Player {
    std::size_t First, Count;
  };

  Player AddPlayer(std::span<const Tone> tones);
  /// Adds the note once for each of the player's tones.
  void Play(Player player, const Note& note);

  Voicing VoicingOf(const Note& note) const { return {Tones[note.ToneIndex], note.How, LoopSeconds}; }
  /// Until the longest note and the room have died away.
  double RingSeconds() const;
  /// A loop's length with what precedes it, or the time until the last note and its room have died away.
  std::int64_t FrameCount() const;
  /// Where the end goes on. After an introduction, the loop's start is played again until no tail tells the two apart.
  std::int64_t LoopStart() const;

  Acoustics Space;
  /// 0 for a sound that ends.
  double LoopSeconds = 0;
  /// Before the loop, and heard once.
  double IntroductionSeconds = 0;
  std::vector<Tone> Tones;
  std::vector<Note> Notes;
};

}  // namespace Tevo::Art
