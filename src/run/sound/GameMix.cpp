/*
 * Turns three shared flags and the window's focus into mixer settings. The two mutes and the focus
 * go to the volumes, a pause to the snapshots and the audio manager. After waking, everything is
 * driven by change events, with no work per frame.
 */
#include "run/sound/GameMix.h"

#include "audio/locations/AudioManager.h"
#include "audio/mixer/AudioMixerTrigger.h"
#include "audio/mixer/AudioSnapshotsTrigger.h"
#include "core/variables/Variables.h"
#include "platform/loop/Application.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void GameMix::Describe(TypeBuilder<GameMix>& type) {
  type.Base<Component>();
  type.Field("_volumes", &GameMix::_volumes);
  type.Field("_snapshots", &GameMix::_snapshots);
  type.Field("_isMusicMuted", &GameMix::_isMusicMuted);
  type.Field("_isSoundEffectsMuted", &GameMix::_isSoundEffectsMuted);
  type.Field("_isRunPaused", &GameMix::_isRunPaused);
}

void GameMix::HandleWake() {
  using Components::Audio::AudioMixerTrigger;
  _isMusicMuted->OnChanged.Add(_volumes, &AudioMixerTrigger::SetMusicIsMuted);
  _isSoundEffectsMuted->OnChanged.Add(_volumes, &AudioMixerTrigger::SetSFXIsMuted);
  _isRunPaused->OnChanged.Add(this, &GameMix::HandleRunPaused);
  // The listeners above hear later changes only, so the present values are pushed once by hand.
  _volumes->SetMusicIsMuted(_isMusicMuted->Value());
  _volumes->SetSFXIsMuted(_isSoundEffectsMuted->Value());
  HandleFocus(Application::Current().HasFocus());
}

void GameMix::HandleFocus(bool hasFocus) { _volumes->SetMasterIsMuted(!hasFocus); }

void GameMix::HandleRunPaused(bool isPaused) {
  _snapshots->SetIntensity(isPaused ? 0 : 1);
  // The manager may be missing; the snapshots still follow the pause then.
  if (const auto manager = Components::Audio::AudioManager::Instance()) manager->SetIsPaused(isPaused);
}

}  // namespace Tevo::Vaskor
