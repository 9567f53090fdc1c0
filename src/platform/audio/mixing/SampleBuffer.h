#pragma once

#include <atomic>
#include <memory>
#include <string>

#include "platform/audio/SampleStream.h"

namespace Platform {

/// The samples of a clip. One thread fills it from the front while others play what is ready.
class SampleBuffer {
 public:
  /// Without a stream it is empty. Throws FormatError for a format that cannot be played.
  SampleBuffer(std::string name, std::unique_ptr<SampleStream> stream);

  const AudioFormat& Format() const { return _format; }
  std::int64_t ReadyFrames() const { return _readyFrames.load(std::memory_order_acquire); }
  bool IsComplete() const { return ReadyFrames() == _format.FrameCount; }

  /// Takes the stream's next piece. A stream that fails or ends early costs one error, and the rest is silence.
  void FillMore();
  void FillUpTo(std::int64_t frameCount);

  /// One of the ready frames; a single channel is heard on both sides.
  StereoFrame At(std::int64_t index) const {
    const std::int16_t* frame = _samples.get() + index * _format.Channels;
    return {frame[0] / FullScale, frame[_format.Channels - 1] / FullScale};
  }

 private:
  static constexpr float FullScale = 32767;

  std::vector<float> ReadNextOrSilence(std::size_t missingSamples);

  std::string _name;
  AudioFormat _format;
  std::unique_ptr<SampleStream> _stream;
  std::unique_ptr<std::int16_t[]> _samples;
  std::atomic<std::int64_t> _readyFrames = 0;
};

}  // namespace Platform
