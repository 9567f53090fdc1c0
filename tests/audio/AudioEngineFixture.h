/*
 * Gives the audio tests a working manager and short ways to build assets, play them and measure
 * what is heard. Tone and Piece make samples, Make turns an asset into a playable at the default
 * location, and Level and Sounding examine the recorded mix by frequency. The engine and the
 * recorder are shared state: listening moves time on, and reading the started clips empties their
 * list.
 */
#pragma once

#include <gmock/gmock.h>

#include <cmath>

#include "audio/AudioTypes.h"
#include "audio/assets/AudioContainerAsset.h"
#include "audio/assets/AudioSampleAsset.h"
#include "audio/locations/AudioLocation.h"
#include "audio/locations/AudioLocationConfig.h"
#include "audio/locations/AudioManager.h"
#include "audio/playables/AudioPlayable.h"
#include "harness/AudioFixture.h"
#include "harness/Content.h"
#include "platform/audio/AudioMixer.h"

namespace Tevo::Components::Audio {

/// A manager whose location has eight sources. Sounds are sines at half of full scale, told apart by their frequency.
class AudioEngineFixture : public AudioFixture {
 protected:
  AudioEngineFixture() {
    // The types come first, because the manager's template names them in its JSON.
    RegisterAudioTypes();
    AddManager();
    AudioRecorder::Current().RecordMix();
  }

  static void AddManager() {
    Harness::AddResource("AudioManager", R"({"type": "Template", "root": {"components": [{"type": "AudioManager",
      "audioLibrary": {"type": "AudioLibrary", "defaultAudioLocationConfig": {
        "type": "AudioLocationConfig", "AudioMixerGroup": {"type": "AudioMixerGroup"}, "MaxConcurrentAudio": 8}}}]}})");
  }

  static AudioManager& Manager() { return *AudioManager::Instance(); }
  static AudioLocation& Here() { return *Manager().GetDefaultAudioLocation(); }

  static AudioLocation* NewLocation(int sources, PauseBehavior pauseBehavior = PauseBehavior::AutoPause) {
    auto* config = CreateAsset<AudioLocationConfig>("Yard", [&](AudioLocationConfig& made) {
      made.AudioMixerGroup = CreateAsset<AudioMixerGroup>();
      made.MaxConcurrentAudio = sources;
      made.PauseBehavior = pauseBehavior;
    });
    // The location takes the name "Yard" from its config, and error messages quote it.
    return AudioLocation::CreateAudioLocation(config, nullptr);
  }

  /// Its clip is named by its frequency.
  static AudioSampleAsset* Tone(int frequency, double seconds,
                                const std::function<void(AudioSampleAsset&)>& edit = {}) {
    AudioClip* clip = Sine(frequency, seconds);
    clip->SetName(std::to_string(frequency));
    AudioSampleAsset* asset = AudioSampleAsset::CreateAudioSampleAsset(clip);
    // The edit comes before OnChanged, so that clamping and derived lengths take it into account.
    if (edit) edit(*asset);
    asset->OnChanged();
    return asset;
  }

  /// A piece of one endless sine of 400 Hz: joined on the sample, such pieces have no seam. Any other noise may precede
  /// it.
  static AudioSampleAsset* Piece(double from, double to, const std::function<void(AudioSampleAsset&)>& edit = {},
                                 double noise = 0) {
    // The clip holds the noise first and then the piece, and its length is rounded to whole
    // samples once, over the sum.
    std::vector<float> samples(std::lround((noise + to - from) * MixRate));
    const std::size_t start = std::lround(noise * MixRate);
    // The noise jumps between 0 and 1, so a single sample of it would stand out. The sine takes
    // its phase from the piece's place in the endless wave: Piece(0.12, 0.3) starts exactly where
    // Piece(0, 0.12) stops.
    for (std::size_t i = 0; i < samples.size(); ++i)
      samples[i] = i < start ? i % 2 : 0.5 * std::sin(FullTurn * 400 * (from + double(i - start) / MixRate));
    AudioSampleAsset* asset = AudioSampleAsset::CreateAudioSampleAsset(AudioClip::Create("Piece", std::move(samples)));
    if (edit) edit(*asset);
    asset->OnChanged();
    return asset;
  }

  // The value takes no part in deducing T, so a plain 1 can be given to a toggle of floats.
  template <class T>
  static void SwitchOn(Common::NumericToggleOf<T>& toggle, std::type_identity_t<T> value) {
    toggle.SetValue(value);
    toggle.IsEnabled = true;
  }

  // Gives null when the playable made for the asset is not a T.
  template <class T = AudioPlayable>
  static std::shared_ptr<T> Make(AudioAsset* asset) {
    return std::dynamic_pointer_cast<T>(Here().CreateNewAudioPlayable(asset));
  }

  // Measures the left channel between two times, in seconds from the start of the recording.
  static float Level(const Harness::Sound& sound, double frequency, double from, double to) {
    return Harness::LevelAt(Harness::Between(sound, from, to), frequency).Left;
  }

  /// Which of 400, 600 and 800 Hz sound in the next tenth of a second.
  std::vector<int> Sounding() {
    // Each call lets a tenth of a second pass. Only its second half is judged, so the remains of a
    // sound that has just been stopped do not count.
    const Harness::Sound sound = Hear(0.1);
    std::vector<int> heard;
    for (const int frequency : {400, 600, 800})
      if (Level(sound, frequency, 0.05, 0.1) > 0.02f) heard.push_back(frequency);
    return heard;
  }

  // Hands over the clips started since the last call, in order, and forgets them.
  static std::vector<std::string> Started() { return AudioRecorder::Current().TakePlayedClips(); }
};

}  // namespace Tevo::Components::Audio
