#pragma once

#include <optional>
#include <string_view>

#include "platform/objects/Asset.h"

namespace Platform {

/// One fader for all sources that name it, and for the groups below it. Volumes are in decibels.
class AudioMixerGroup : public Asset {
 public:
  static void Describe(TypeBuilder<AudioMixerGroup>& type);

  /// This and less is silence.
  static constexpr float SilentVolume = -80;
  static constexpr float HighestVolume = 20;

  Handle<AudioMixerGroup> Parent;
  /// At the start, and in snapshots that do not mention the group.
  float Volume = 0;
  /// The name by which its mixer sets the volume; empty for none.
  std::string ExposedAs;

  float CurrentVolume() const;
  /// The gain of this group and all above it.
  float GainToOutput() const;

 private:
  friend class AudioMixer;
  friend class AudioMixerSnapshot;

  struct Transition {
    float From, To;
    double Start, Seconds;
  };

  float SnapshotVolume() const;

  std::optional<Transition> _transition;
  std::optional<float> _exposedVolume;
};

/// The groups whose volumes are set together.
class AudioMixer : public Asset {
 public:
  static void Describe(TypeBuilder<AudioMixer>& type);

  std::vector<Handle<AudioMixerGroup>> Groups;

  // These return false or `nullopt` for a name that no group exposes.
  /// Holds over every snapshot.
  bool SetParameter(std::string_view name, float decibels);
  std::optional<float> Parameter(std::string_view name) const;

 private:
  AudioMixerGroup* FindExposed(std::string_view name) const;
};

/// A state of a mixer.
class AudioMixerSnapshot : public Asset {
 public:
  struct Level {
    static void Describe(TypeBuilder<Level>& type);
    Handle<AudioMixerGroup> Group;
    float Volume = 0;
  };
  static void Describe(TypeBuilder<AudioMixerSnapshot>& type);

  Handle<AudioMixer> Mixer;
  std::vector<Level> Levels;

  /// Moves every group of the mixer from where it is now, evenly in decibels and in real time; at once for 0.
  void TransitionTo(float seconds);
};

}  // namespace Platform
