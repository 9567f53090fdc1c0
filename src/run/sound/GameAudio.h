#pragma once

#include <optional>

#include "audio/settings/MusicMeta.h"
#include "core/channels/Subscriptions.h"
#include "run/sound/AudioHandler.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

/// The music and the sounds of the interface. The music never stops: in the menus it is heard through a filter.
class GameAudio : public AudioHandler {
 public:
  static void Describe(TypeBuilder<GameAudio>& type);

  void UpdateBgmVolume() { _musicAudioSource->Volume = _ingameBgmVolume; }
  void SetBgm(AudioClip* clip) { _musicAudioSource->SetClip(clip); }
  /// Starts the music from its beginning.
  void UpdateBgmState() { _musicAudioSource->Play(); }
  void UpdateBgmPlayState(bool mute) { _musicAudioSource->IsMuted = mute; }
  void SetMenuFilterState(bool state) { _menuHighPassFilter->SetEnabled(state); }
  void SetWorldMapFiltersState(bool state);

  void PlayMysteryBoxOpenAudio() { PlayClip(_mysteryBoxOpenAudio); }
  void PlayGuiTap() { PlayClip(_guiTap); }
  void PlayGuiClosePopup() { PlayClip(_guiClosePopup); }
  void PlayHighScoreAudio() { PlayClip(_newHighscore); }
  void PlayNormalDropdownSound() { PlayClip(_normalDropdownSound); }
  void PlaySpecialDropdownSound() { PlayClip(_specialDropdownSound); }
  // These three have no channel of their own, and are bound to designer events.
  void PlayMysteryBoxRewardShow() { PlayClip(_mysteryBoxRewardShowAudio); }
  void PlayCelebrationTapAudio() { PlayClip(_celebrationTapAudio); }
  void PlayUnlockAudio() { PlayClip(_unlockAudio); }
  /// A ticking that climbs an octave in so many seconds.
  void PlayCoinCountup(float playTime);

 private:
  using Sound = Handle<AudioClipInfo>;
  using Channel = Handle<Common::EventChannel>;

  void HandleEnable() override;
  void HandleDisable() override { _subscriptions.reset(); }
  void HandleStart() override;

  void HandlePlayerStartedRun();
  void RestartOnBeat();
  void HandleGameEndedRun();
  AudioClip* BgmOfCity() const;
  Task<> RepeatCountup(Handle<AudioSource> source, float playTime);

  float _ingameBgmVolume = 0.3f;
  /// For a city without music of its own.
  Handle<AudioClip> _placeHolderBgm;
  Handle<ThemeSystem> _themeSystem;
  Handle<Common::BoolVariable> _isMusicMuted;
  Handle<AudioSource> _musicAudioSource;
  /// Plays on unheard during a run. May be missing.
  Handle<AudioSource> _menuMusicSource;
  /// The verse that all themes share, with its chords: the one that comes in does so on the beat of the other.
  Components::Audio::MusicMeta _verse;
  /// A run restarts music that has played for so many seconds.
  float _resetMusicTime = 10;
  Handle<Component> _menuHighPassFilter;
  std::vector<Handle<Component>> _worldMapFilters;
  Sound _mysteryBoxOpenAudio, _mysteryBoxRewardShowAudio, _celebrationTapAudio, _unlockAudio, _coinCountup,
      _newHighscore;
  Sound _normalDropdownSound, _specialDropdownSound, _guiTap, _guiClosePopup;
  /// A channel that is missing is left out.
  Channel _mysteryBoxOpenAudioEvent, _guiTapEvent, _guiClosePopupEvent, _playerStartedRunEvent, _gameEndedRunEvent;
  Channel _worldMapDisplayed, _worldMapHidden, _playHighscoreAuido, _playNormalDropdownSound, _playSpecialDropdownSound;
  Channel _stopAllGameAudioSources;
  Handle<Common::EventChannelFloat> _startCoinCountup;
  /// Seconds between two ticks.
  float _coinCountupSpacing = 0.0625f;
  /// How often all sounds were stopped, which also ends a count-up.
  int _stopCount = 0;

  std::optional<Common::Subscriptions> _subscriptions;
};

}  // namespace Tevo::Vaskor
