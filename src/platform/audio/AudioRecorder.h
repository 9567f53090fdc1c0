#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/audio/fwd.h"
#include "platform/audio/signal/Signal.h"
#include "platform/events/Event.h"
#include "platform/loop/Module.h"

namespace Platform {

class Mixdown;

/// A clip was started, with these values at that moment.
struct PlayedSound {
  std::string Clip;
  /// After its delay.
  double Time = 0;
  float Volume = 1;
  float Pitch = 1;
  bool IsMuted = false;
};

/// The ears of a stepped run. From its first use on it notes what is played.
class AudioRecorder : public Module, public Listener {
 public:
  static AudioRecorder& Current() { return ModuleOf<AudioRecorder>(); }
  AudioRecorder();
  ~AudioRecorder() override;

  /// Each hands out what has come since it was last asked.
  std::vector<PlayedSound> TakePlayed() { return std::exchange(_played, {}); }
  std::vector<std::string> TakePlayedClips();
  std::vector<StereoFrame> TakeMix() { return std::exchange(_heard, {}); }

  /// Writes what nobody has taken yet: the mix as a WAV file, and beside it, as "run.wav.txt", the sounds that were
  /// started, in the form that sound editors import as labels.
  void Store(const std::string& path) const;

  /// From now on every frame also renders what a sound card would get while it lasts, the same in every run. Clips are
  /// made as they are reached, on the main thread. Throws InvalidOperationError when a device has the mix.
  void RecordMix();

  void RunPhase(FramePhase phase) override;

 private:
  void Note(const AudioSource* source);

  std::vector<PlayedSound> _played;
  std::unique_ptr<Mixdown> _mix;
  std::vector<StereoFrame> _heard;
  double _heardUntil = 0;
};

}  // namespace Platform
