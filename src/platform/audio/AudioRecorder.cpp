/*
 * Notes each started sound and, once asked to, renders the mix of a run without a device. Sounds
 * arrive through the audio world's OnPlay event; the mix grows in the input phase of each frame by
 * as many samples as the clock has moved. Both pile up until they are taken, and Store writes what
 * is left, with the sounds timed from the first sample still held.
 */
#include "platform/audio/AudioRecorder.h"

#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioSource.h"
#include "platform/audio/mixing/AudioWorld.h"
#include "platform/audio/mixing/Mixdown.h"
#include "platform/base/Errors.h"
#include "platform/storage/Files.h"
#include "platform/text/Format.h"

namespace Platform {
namespace {

// Lowest byte first, as WAV files want it: 18 in 4 bytes becomes 18, 0, 0, 0.
void AppendNumber(std::string& bytes, std::uint32_t number, int size) {
  for (int i = 0; i < size; ++i) bytes += static_cast<char>(number >> (8 * i));
}

/// 32-bit floats, so that nothing is cut off or rounded.
std::string WaveFileOf(std::span<const StereoFrame> frames) {
  constexpr int FormatSize = 18, FloatFormat = 3, Channels = 2, FrameSize = sizeof(StereoFrame);
  const auto dataSize = static_cast<std::uint32_t>(frames.size_bytes());
  std::string file = "RIFF";
  // Counts all that follows this field: "WAVE", the format chunk with its 8-byte head, the head of
  // the data chunk, and the data. For 80 bytes of data that is 118.
  AppendNumber(file, 4 + 8 + FormatSize + 8 + dataSize, 4);
  file += "WAVEfmt ";
  AppendNumber(file, FormatSize, 4);
  AppendNumber(file, FloatFormat, 2);
  AppendNumber(file, Channels, 2);
  AppendNumber(file, MixRate, 4);
  AppendNumber(file, MixRate * FrameSize, 4);
  AppendNumber(file, FrameSize, 2);
  AppendNumber(file, 8 * FrameSize / Channels, 2);
  AppendNumber(file, 0, 2);  // Of further fields.
  file += "data";
  AppendNumber(file, dataSize, 4);
  return file.append(reinterpret_cast<const char*>(frames.data()), dataSize);
}

}  // namespace

AudioRecorder::AudioRecorder() { ModuleOf<AudioWorld>().OnPlay.Add(this, &AudioRecorder::Note); }

// Defined here because the header only declares Mixdown, and deleting one needs the full type.
AudioRecorder::~AudioRecorder() = default;

void AudioRecorder::Note(const AudioSource* source) {
  // Age is below 0 during a delay, so this is when the sound will start: played at 10 with a delay
  // of 2, it is noted at 12.
  _played.push_back({source->Clip()->Name(), ModuleOf<AudioWorld>().Now() - source->Age(), source->Volume,
                     source->Pitch(), source->IsMuted});
}

// Empties the whole list, so TakePlayed has nothing left of these sounds afterwards.
std::vector<std::string> AudioRecorder::TakePlayedClips() {
  std::vector<std::string> clips;
  for (PlayedSound& played : TakePlayed()) clips.push_back(std::move(played.Clip));
  return clips;
}

void AudioRecorder::RecordMix() {
  if (ModuleOf<AudioWorld>().IsLive()) throw InvalidOperationError("The mix goes to a device and cannot be recorded.");
  if (_mix) return;
  _mix = std::make_unique<Mixdown>(WhenNotReady::MakeThem);
  _heardUntil = ModuleOf<AudioWorld>().Now();
}

void AudioRecorder::Store(const std::string& path) const {
  // The time of the first frame still held. With 3 seconds held at time 10 it is 7, and a sound
  // that started at 8.5 is labelled 1.500.
  const double start = _heardUntil - double(_heard.size()) / MixRate;
  std::string labels;
  for (const PlayedSound& played : _played)
    if (const double at = played.Time - start; at > -1.0 / MixRate)
      labels += Format("{0:F3}\t{0:F3}\t{1} ({2:F2}, {3:F2})\n", at, played.Clip, played.IsMuted ? 0 : played.Volume,
                       played.Pitch);
  Files::Write(path, WaveFileOf(_heard));
  Files::Write(path + ".txt", labels);
}

/// The clock has just advanced, and the sources still stand as they did through the time that has passed.
void AudioRecorder::RunPhase(FramePhase phase) {
  if (phase != FramePhase::Input || !_mix) return;
  AudioWorld& world = ModuleOf<AudioWorld>();
  const double from = std::exchange(_heardUntil, world.Now());
  // Rounds both ends instead of the difference, so that errors do not add up. Were MixRate 100,
  // steps of 0.125 seconds would give 13, 12, 13, 12 samples, 50 in all, where rounding each step
  // would give 52.
  const std::size_t count = std::max(0LL, std::llround(_heardUntil * MixRate) - std::llround(from * MixRate));
  // The plan is made for the start of the span and must be published before Render fills it.
  world.PublishPlan(*_mix, from);
  _heard.resize(_heard.size() + count);
  _mix->Render(std::span(_heard).last(count));
}

}  // namespace Platform
