#pragma once

#include <vector>

#include "audio/AudioConstants.h"
#include "platform/objects/Component.h"

namespace Tevo::Components::Audio {

struct AudioMixerSnapshotEntry {
  static void Describe(TypeBuilder<AudioMixerSnapshotEntry>& type);

  /// -1, 0 or 1, by intensity.
  int CompareTo(const AudioMixerSnapshotEntry& other) const {
    return (Intensity > other.Intensity) - (Intensity < other.Intensity);
  }

  Handle<Platform::AudioMixerSnapshot> AudioMixerSnapshot;
  /// Seconds that the way to it takes.
  float TransitionTime = 0.1f;
  /// From this intensity on it applies.
  float Intensity = AudioConstants::SnapshotIntensity.Default;
};

/// Chooses one of a mixer's snapshots by a single number.
class AudioSnapshotsTrigger : public Component {
 public:
  static void Describe(TypeBuilder<AudioSnapshotsTrigger>& type);
  static constexpr int DefaultIndex = 0;

  float Intensity() const { return _intensity; }
  void SetIntensity(float intensity);
  /// Null before the first switch.
  AudioMixerSnapshot* CurrentAudioMixerSnapshot() const;

  /// Chooses the highest entry that the intensity reaches. A first choice of the lowest entry is made at once.
  void Refresh();
  /// Begins with the next frame, unless that entry is the current one.
  void TransitionTo(int index, float transitionTime);
  void HandleFieldsChanged() override { Refresh(); }

 private:
  void HandleStart() override { Refresh(); }
  void HandleFrame() override;

  Handle<AudioMixer> _audioMixer;
  std::vector<AudioMixerSnapshotEntry> _audioMixerSnapshotEntries;
  float _intensity = AudioConstants::SnapshotIntensity.Default;

  bool _hasUsedDefaultIndex = false;
  int _indexCurrent = AudioConstants::UnsetInt;
  int _indexTarget = AudioConstants::UnsetInt;
  float _transitionTimeTarget = -1;
};

}  // namespace Tevo::Components::Audio
