/*
 * Lets tests play generated tones through the engine and measure what comes out. A clip goes to a
 * source, the engine is stepped while the recorder takes the mix, and the level at one frequency
 * is read from that recording.
 */
#pragma once

#include <gmock/gmock.h>

#include "harness/EngineTest.h"
#include "harness/Hearing.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioRecorder.h"
#include "platform/audio/AudioSource.h"

namespace Platform {

/// Sines at half of full scale, and ears.
class AudioFixture : public Harness::EngineTest {
 protected:
  using EngineTest::EngineTest;

  static AudioClip* Sine(double frequency, double seconds = 1, int rate = MixRate) {
    // Rounded, since a product just below a whole number would otherwise lose a sample.
    std::vector<float> samples(std::lround(seconds * rate));
    for (std::size_t i = 0; i < samples.size(); ++i) samples[i] = 0.5 * std::sin(FullTurn * frequency * i / rate);
    return AudioClip::Create("Sine", std::move(samples), 1, rate);
  }

  static AudioSource* NewSource(AudioClip* clip) {
    auto* source = SceneObject::Create("Speaker")->AddComponent<AudioSource>();
    source->SetClip(clip);
    return source;
  }

  Harness::Sound Hear(double seconds) {
    AudioRecorder::Current().RecordMix();
    StepSeconds(seconds);
    return AudioRecorder::Current().TakeMix();
  }

  /// Once changes have settled.
  StereoFrame HearLevel(double frequency = 400) {
    // Steps a tenth of a second but measures only its second half, so a change still under way in
    // the first 0.05 s does not count.
    return Harness::LevelAt(Harness::Between(Hear(0.1), 0.05, 0.1), frequency);
  }
};

inline auto IsLevel(float left, float right, float tolerance = 0.005f) {
  return testing::FieldsAre(testing::FloatNear(left, tolerance), testing::FloatNear(right, tolerance));
}

// GoogleTest finds this by argument-dependent lookup, so it has to stay in the namespace of
// StereoFrame.
inline void PrintTo(const StereoFrame& frame, std::ostream* out) { *out << frame.Left << " | " << frame.Right; }

}  // namespace Platform
