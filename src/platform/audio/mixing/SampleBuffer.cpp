/*
 * Holds a clip as 16-bit samples, filled piece by piece from a SampleStream. The constructor turns
 * away formats it cannot hold, and FillMore appends one piece and then raises the count of ready
 * frames. A stream that fails is reported, and silence takes the place of the rest.
 */
#include "platform/audio/mixing/SampleBuffer.h"

#include "platform/base/Errors.h"
#include "platform/console/Console.h"

namespace Platform {

SampleBuffer::SampleBuffer(std::string name, std::unique_ptr<SampleStream> stream)
    : _name(std::move(name)), _format(stream ? stream->Format() : AudioFormat()), _stream(std::move(stream)) {
  constexpr std::int64_t MostFrames = 3600 * 48000;
  if (_format.Channels != 1 && _format.Channels != 2) throw FormatError("it must have one channel or two");
  if (_format.Rate < 1000 || _format.Rate > 192000) throw FormatError("its rate must be 1 to 192 kHz");
  if (_format.LoopStart < 0 || _format.LoopStart > std::max<std::int64_t>(_format.FrameCount - 1, 0))
    throw FormatError("its loop must start within it");
  if (_format.FrameCount < 0 || _format.FrameCount > MostFrames) throw FormatError("it is too long");
}

void SampleBuffer::FillMore() {
  if (IsComplete()) return;
  const std::size_t total = _format.FrameCount * _format.Channels;
  const std::size_t filled = ReadyFrames() * _format.Channels;
  // The array is not zeroed, so only the frames below `_readyFrames` hold sound.
  if (!_samples) _samples.reset(new std::int16_t[total]);

  const std::vector<float> piece = ReadNextOrSilence(total - filled);
  // A stream may give more than its format announced; the surplus is dropped to stay within the
  // array.
  const std::size_t count = std::min(piece.size(), total - filled);
  for (std::size_t i = 0; i < count; ++i) _samples[filled + i] = std::lrint(Within(piece[i], -1, 1) * FullScale);
  if (filled + count == total) _stream.reset();
  // Stored last and with release order, so a thread that loads the count with acquire also sees
  // the samples it covers.
  _readyFrames.store((filled + count) / _format.Channels, std::memory_order_release);
}

void SampleBuffer::FillUpTo(std::int64_t frameCount) {
  while (ReadyFrames() < frameCount && !IsComplete()) FillMore();
}

std::vector<float> SampleBuffer::ReadNextOrSilence(std::size_t missingSamples) {
  try {
    std::vector<float> piece = _stream->ReadNext();
    // Less than one frame would bring no progress, and FillUpTo would loop for ever.
    if (piece.size() < std::size_t(_format.Channels)) throw FormatError("it ends early");
    return piece;
  } catch (const std::exception& error) {
    Console::WriteError("The sound {0} is damaged: {1}.", _name, error.what());
    // Covers all that is missing, so this piece completes the clip and the error is written once.
    return std::vector<float>(missingSamples);
  }
}

}  // namespace Platform
