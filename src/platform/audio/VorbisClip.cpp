/*
 * Decodes a packaged Ogg Vorbis file into interleaved floats with stb_vorbis. OpenStream reads the
 * whole file into memory and moves its bytes into a VorbisStream, which opens the decoder and
 * settles the format at once; the samples follow with ReadNext, about a second per call. Failures
 * come as exceptions.
 */
#include "platform/audio/VorbisClip.h"

#define STB_VORBIS_HEADER_ONLY
#include <stb_vorbis.h>

#include "platform/base/Errors.h"
#include "platform/content/PackagedFiles.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

class VorbisStream : public SampleStream {
 public:
  explicit VorbisStream(std::string bytes) : _bytes(std::move(bytes)) {
    int problem = 0;
    const auto* data = reinterpret_cast<const unsigned char*>(_bytes.data());
    _decoder.reset(stb_vorbis_open_memory(data, static_cast<int>(_bytes.size()), &problem, nullptr));
    if (!_decoder) throw FormatError("its file is no Ogg Vorbis");
    const stb_vorbis_info info = stb_vorbis_get_info(_decoder.get());
    // LoopStart keeps its default of 0, so a loop repeats the whole file.
    _format = {info.channels, static_cast<int>(info.sample_rate), stb_vorbis_stream_length_in_samples(_decoder.get())};
    if (_format.FrameCount == 0) throw FormatError("its file is cut short");
  }

  AudioFormat Format() const override { return _format; }

  std::vector<float> ReadNext() override {
    std::vector<float> second(_format.Rate * _format.Channels);
    // The size goes in as a count of floats, but the result counts frames: at 44100 Hz in stereo,
    // 88200 floats hold up to 44100 frames. Past the end it is 0, and the piece comes out empty.
    const int frames = stb_vorbis_get_samples_float_interleaved(_decoder.get(), _format.Channels, second.data(),
                                                                static_cast<int>(second.size()));
    second.resize(frames * _format.Channels);
    return second;
  }

 private:
  // The decoder reads from these bytes without copying them. They are declared before it so that
  // they are destroyed after it.
  std::string _bytes;
  std::unique_ptr<stb_vorbis, decltype(&stb_vorbis_close)> _decoder{nullptr, &stb_vorbis_close};
  AudioFormat _format;
};

}  // namespace

void VorbisClip::Describe(TypeBuilder<VorbisClip>& type) {
  type.Base<AudioClip>();
  type.Field("File", &VorbisClip::File);
}

std::unique_ptr<SampleStream> VorbisClip::OpenStream() const {
  PackagedFiles::File file = PackagedFiles::Read(File);
  if (!file) throw IoError("the packaged file " + File + " cannot be read");
  return std::make_unique<VorbisStream>(std::move(file.Content));
}

}  // namespace Platform
