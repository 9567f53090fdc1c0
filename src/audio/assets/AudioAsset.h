#pragma once

#include <string>

#include "audio/ValidatedAsset.h"
#include "audio/settings/MusicMeta.h"

namespace Tevo::Components::Audio {

/// The seconds that validation works out for an asset.
struct AudioAssetInfo {
  /// Of the content at pitch 1.
  float DurationOriginal = 0;
  float DurationPitched = 0;
  float DurationEnvelope = 0;
  /// The envelope's while that is switched on, else the pitched one.
  float Duration = 0;
  /// The duration and the delay before a loop.
  float SettingsLoopPoint = 0;
  float MetaLoopPoint = 0;
  /// The one that counts: from the music timing while that is switched on, else from the settings.
  float LoopPoint = 0;
};

/// What a playable is made from: one clip, or other such assets.
class AudioAsset : public ValidatedAsset {
 public:
  static void Describe(TypeBuilder<AudioAsset>& type);

  const AudioAssetInfo& Info() const { return _times; }
  float DurationOriginal() const { return _times.DurationOriginal; }
  float DurationPitched() const { return _times.DurationPitched; }
  float DurationEnvelope() const { return _times.DurationEnvelope; }
  float Duration() const { return _times.Duration; }
  float SettingsLoopPoint() const { return _times.SettingsLoopPoint; }
  float MetaLoopPoint() const { return _times.MetaLoopPoint; }
  /// Where a playable loops or ends.
  float LoopPoint() const { return _times.LoopPoint; }
  /// The music is over before the clip is, which leaves a tail.
  bool WillReachLoopPointBeforeWavDuration() const { return MusicMeta.IsEnabled && SettingsLoopPoint() >= LoopPoint(); }
  const std::string& Summary() const { return _summary; }
  bool IsOnChanging() const { return _isOnChanging; }

  /// Whether a playable of it may be started again while it plays.
  virtual bool IsInterruptible() const = 0;
  /// Whether its children may let their tails sound past the loop point.
  virtual bool IsSupportedWillBleedAudio() const { return true; }
  virtual int AudioSourceCountRequired() const = 0;

  /// Clamps what was authored and works out the times.
  void OnChanged() override;
  /// Back to the default settings; the content stays.
  virtual void SoftReset();
  void ResetMusicMeta(bool willOnValidate, bool willEnable);

  Audio::MusicMeta MusicMeta;

 protected:
  /// For a check while the music timing is switched off.
  virtual void SetMetaLoopPointValueDuringChange() { _times.MetaLoopPoint = 0; }

  AudioAssetInfo _times;
  std::string _summary;

 private:
  bool _isOnChanging = false;
};

}  // namespace Tevo::Components::Audio
