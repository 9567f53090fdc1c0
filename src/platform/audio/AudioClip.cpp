/*
 * Opens a clip's samples once, on first need, and keeps the buffer for every later question about
 * format, length or sound. Format goes through Samples, so merely asking for a length opens the
 * stream. Clips made by Create take the same path, through a stream that hands out the samples
 * they were given.
 */
#include "platform/audio/AudioClip.h"

#include "platform/audio/mixing/AudioWorld.h"
#include "platform/audio/mixing/SampleBuffer.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

class GivenStream : public SampleStream {
 public:
  GivenStream(AudioFormat format, std::vector<float> samples) : _format(format), _samples(std::move(samples)) {}

  AudioFormat Format() const override { return _format; }
  // Gives everything in one read; the move leaves the vector empty, so a second read returns
  // nothing.
  std::vector<float> ReadNext() override { return std::move(_samples); }

 private:
  AudioFormat _format;
  std::vector<float> _samples;
};

struct GivenClip : AudioClip {
  std::unique_ptr<SampleStream> OpenStream() const override { return std::make_unique<GivenStream>(Given, Values); }

  AudioFormat Given;
  std::vector<float> Values;
};

}  // namespace

void AudioClip::Describe(TypeBuilder<AudioClip>& type) { type.Base<Asset>(); }

AudioClip* AudioClip::Create(std::string name, std::vector<float> samples, int channels, int rate) {
  RegisterDerived<GivenClip, AudioClip>();
  return CreateAsset<GivenClip>(std::move(name), [&](GivenClip& clip) {
    // Must precede the move below, which empties the samples. The last value counts frames: 6
    // samples in 2 channels make 3. The max keeps a channel count of 0 from dividing by zero.
    clip.Given = {channels, rate, std::ssize(samples) / std::max(channels, 1)};
    clip.Values = std::move(samples);
  });
}

const AudioFormat& AudioClip::Format() const { return Samples()->Format(); }

const std::shared_ptr<SampleBuffer>& AudioClip::Samples() const {
  if (_samples) return _samples;
  try {
    _samples = std::make_shared<SampleBuffer>(Name(), OpenStream());
  } catch (const std::exception& error) {
    Console::WriteError("The sound {0} cannot be played: {1}.", Name(), error.what());
    // A buffer without a stream is kept as well, so a clip that failed is neither opened nor
    // reported again.
    _samples = std::make_shared<SampleBuffer>(Name(), nullptr);
  }
  ModuleOf<AudioWorld>().LoadAhead(_samples);
  return _samples;
}

void AudioClip::HandleLoad() {
  if (ModuleOf<AudioWorld>().IsLive()) Samples();
}

}  // namespace Platform
