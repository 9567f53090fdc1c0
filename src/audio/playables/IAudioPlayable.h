#pragma once

#include <memory>

#include "audio/fwd.h"
#include "platform/events/DesignerEvent.h"

namespace Tevo::Components::Audio {

using AudioPlayableEvent = DesignerEvent<AudioPlayable*>;

/// How game code plays and stops a sound without knowing its kind.
class IAudioPlayable {
 public:
  virtual ~IAudioPlayable() = default;

  virtual AudioPlayableEvent& OnStateChanged() = 0;

  virtual void Play() = 0;
  /// With other settings for this one play. The record is shared, not copied; null means the playable's own.
  virtual void Play(std::shared_ptr<PlayAudioSettings> settings) = 0;
  virtual void Stop() = 0;
  virtual void Stop(std::shared_ptr<StopAudioSettings> settings) = 0;
  /// With false it falls silent at once, whatever its release.
  virtual void Stop(bool willHonorSettings) = 0;

  virtual bool CanPlay() const = 0;
  virtual bool CanStop() const = 0;
  virtual bool IsPlaying() const = 0;
};

}  // namespace Tevo::Components::Audio
