/*
 * Works out at which second an asset loops, from the music timing or else from the settings, and
 * repeats that whole check at the end of a soft reset.
 */
#include "audio/assets/AudioAsset.h"

#include <algorithm>

#include "platform/base/ScopeExit.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Audio {

void AudioAsset::Describe(TypeBuilder<AudioAsset>& type) {
  type.Base<ValidatedAsset>();
  type.Field("_musicMeta", &AudioAsset::MusicMeta);
}

void AudioAsset::OnChanged() {
  _isOnChanging = true;
  const ScopeExit finish([this] { _isOnChanging = false; });
  MusicMeta.OnChanged();
  if (MusicMeta.IsEnabled) {
    _times.LoopPoint = _times.MetaLoopPoint = MusicMeta.MetaLoopPoint;
  } else {
    SetMetaLoopPointValueDuringChange();
    _times.LoopPoint = _times.SettingsLoopPoint;
  }
  // A sample without a clip arrives here with -1 plus its delay, so a delay of 0.25 seconds gives
  // -0.75, which becomes 0.
  for (float* point : {&_times.SettingsLoopPoint, &_times.MetaLoopPoint, &_times.LoopPoint})
    *point = std::max(*point, 0.f);
  RaiseIfEdited();
}

void AudioAsset::SoftReset() {
  ResetMusicMeta(false, false);
  _summary = "None";
  OnChanged();
}

void AudioAsset::ResetMusicMeta(bool willOnValidate, bool willEnable) {
  MusicMeta.Reset();
  MusicMeta.IsEnabled = willEnable;
  if (willOnValidate) OnChanged();
}

}  // namespace Tevo::Components::Audio
