#pragma once

#include <memory>
#include <vector>

#include "platform/audio/fwd.h"
#include "platform/events/Event.h"
#include "platform/loop/Module.h"

namespace Platform {

class ClipLoader;
class Mixdown;
class SampleBuffer;

/// The sources and listeners that are switched on, their clock, and the mix if anybody hears it. What the game can ask
/// of a source never depends on the mix, so it runs alike with a sound card and without.
class AudioWorld : public Module, public Listener {
 public:
  AudioWorld();
  ~AudioWorld() override;

  /// Real seconds, or stepped ones; it stands still while the application is paused.
  double Now() const;

  std::vector<AudioSource*> Sources;
  /// The last one hears.
  std::vector<AudioListener*> Listeners;
  Event<const AudioSource*> OnPlay;

  /// Starts the mix for a thread that renders it as a device needs it; it lasts as long as the engine. Clips are made
  /// in the background from here on, so call it before any is used.
  Mixdown& GoLive();
  bool IsLive() const { return _loader != nullptr; }
  void LoadAhead(const std::shared_ptr<SampleBuffer>& samples);

  /// Tells a mix how all sources stand at that time.
  void PublishPlan(Mixdown& mix, double time);

  void RunPhase(FramePhase phase) override;

 private:
  void HandlePause(bool isPaused);

  std::unique_ptr<Mixdown> _liveMix;
  std::unique_ptr<ClipLoader> _loader;
  bool _isPaused = false;
  double _pauseStart = 0;
  double _pausedSeconds = 0;
};

}  // namespace Platform
