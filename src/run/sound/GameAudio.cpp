/*
 * Steers the background music between menu and run, and plays interface sounds in answer to
 * channels. When a run starts, the city's music is chosen and, if needed, restarted on a beat of
 * the menu music; when it ends, the menu music is cued at the matching place of the run's music.
 * Both handovers need the menu source and an enabled verse. The coin count repeats one sound with
 * rising pitch until its time is up, a stop is announced or its source is taken over.
 */
#include "run/sound/GameAudio.h"

#include <cmath>

#include "audio/AudioConstants.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "platform/audio/AudioClip.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "track/themes/ThemeConfig.h"
#include "track/themes/ThemeSystem.h"

namespace Tevo::Vaskor {

void GameAudio::Describe(TypeBuilder<GameAudio>& type) {
  type.Base<AudioHandler>();
  type.Field("_ingameBgmVolume", &GameAudio::_ingameBgmVolume);
  type.Field("_placeHolderBgm", &GameAudio::_placeHolderBgm);
  type.Field("_themeSystem", &GameAudio::_themeSystem);
  type.Field("_isMusicMuted", &GameAudio::_isMusicMuted);
  type.Field("_musicAudioSource", &GameAudio::_musicAudioSource);
  type.Field("_menuMusicSource", &GameAudio::_menuMusicSource);
  type.Field("_verse", &GameAudio::_verse);
  type.Field("_resetMusicTime", &GameAudio::_resetMusicTime);
  type.Field("_menuHighPassFilter", &GameAudio::_menuHighPassFilter);
  type.Field("_worldMapFilters", &GameAudio::_worldMapFilters);
  type.Field("_mysteryBoxOpenAudio", &GameAudio::_mysteryBoxOpenAudio);
  type.Field("_mysteryBoxRewardShowAudio", &GameAudio::_mysteryBoxRewardShowAudio);
  type.Field("_celebrationTapAudio", &GameAudio::_celebrationTapAudio);
  type.Field("_unlockAudio", &GameAudio::_unlockAudio);
  type.Field("_coinCountup", &GameAudio::_coinCountup);
  type.Field("_newHighscore", &GameAudio::_newHighscore);
  type.Field("_normalDropdownSound", &GameAudio::_normalDropdownSound);
  type.Field("_specialDropdownSound", &GameAudio::_specialDropdownSound);
  type.Field("_guiTap", &GameAudio::_guiTap);
  type.Field("_guiClosePopup", &GameAudio::_guiClosePopup);
  type.Field("_mysteryBoxOpenAudioEvent", &GameAudio::_mysteryBoxOpenAudioEvent);
  type.Field("_guiTapEvent", &GameAudio::_guiTapEvent);
  type.Field("_guiClosePopupEvent", &GameAudio::_guiClosePopupEvent);
  type.Field("_playerStartedRunEvent", &GameAudio::_playerStartedRunEvent);
  type.Field("_gameEndedRunEvent", &GameAudio::_gameEndedRunEvent);
  type.Field("_worldMapDisplayed", &GameAudio::_worldMapDisplayed);
  type.Field("_worldMapHidden", &GameAudio::_worldMapHidden);
  type.Field("_startCoinCountup", &GameAudio::_startCoinCountup);
  type.Field("_playHighscoreAuido", &GameAudio::_playHighscoreAuido);
  type.Field("_playNormalDropdownSound", &GameAudio::_playNormalDropdownSound);
  type.Field("_playSpecialDropdownSound", &GameAudio::_playSpecialDropdownSound);
  type.Field("_stopAllGameAudioSources", &GameAudio::_stopAllGameAudioSources);
  type.Field("_coinCountupSpacing", &GameAudio::_coinCountupSpacing);
  type.Operation("PlayMysteryBoxRewardShow", &GameAudio::PlayMysteryBoxRewardShow);
  type.Operation("PlayCelebrationTapAudio", &GameAudio::PlayCelebrationTapAudio);
  type.Operation("PlayUnlockAudio", &GameAudio::PlayUnlockAudio);
}

void GameAudio::HandleEnable() {
  Common::Subscriptions& my = _subscriptions.emplace();
  my.Add(_mysteryBoxOpenAudioEvent, this, &GameAudio::PlayMysteryBoxOpenAudio);
  my.Add(_guiTapEvent, this, &GameAudio::PlayGuiTap);
  my.Add(_guiClosePopupEvent, this, &GameAudio::PlayGuiClosePopup);
  my.Add(_playerStartedRunEvent, this, &GameAudio::HandlePlayerStartedRun);
  my.Add(_gameEndedRunEvent, this, &GameAudio::HandleGameEndedRun);
  my.Add(_worldMapDisplayed, [this] { SetWorldMapFiltersState(true); });
  my.Add(_worldMapHidden, [this] { SetWorldMapFiltersState(false); });
  my.Add(_startCoinCountup, this, &GameAudio::PlayCoinCountup);
  my.Add(_playHighscoreAuido, this, &GameAudio::PlayHighScoreAudio);
  my.Add(_playNormalDropdownSound, this, &GameAudio::PlayNormalDropdownSound);
  my.Add(_playSpecialDropdownSound, this, &GameAudio::PlaySpecialDropdownSound);
  my.Add(_stopAllGameAudioSources, [this] {
    // A count that waits between two ticks cannot tell from its source that a stop was asked for,
    // and would play on. The raised number tells it.
    ++_stopCount;
    StopAllSources();
  });
}

void GameAudio::HandleStart() {
  _verse.OnChanged();
  UpdateBgmVolume();
  // The placeholder stands in until the first run picks the city's music.
  SetBgm(_placeHolderBgm);
  UpdateBgmState();
  UpdateBgmPlayState(_isMusicMuted->Value());
  SetMuteState(_isSoundEffectsMuted->Value());
  // The current values have been applied by hand above; from here on the listeners follow the
  // changes. Both variables must be set, since they are used without a test.
  _isMusicMuted->OnChanged.Add(this, &GameAudio::UpdateBgmPlayState);
  _isSoundEffectsMuted->OnChanged.Add(this, &GameAudio::SetMuteState);
}

void GameAudio::SetWorldMapFiltersState(bool state) {
  for (const auto& filter : _worldMapFilters) filter->SetEnabled(state);
}

// Falls back to the placeholder when there is no theme system, no theme, or a theme without music.
AudioClip* GameAudio::BgmOfCity() const {
  const Handle<ThemeConfig> theme = _themeSystem ? _themeSystem->Theme() : nullptr;
  return theme && theme->Music ? theme->Music : _placeHolderBgm;
}

void GameAudio::HandlePlayerStartedRun() {
  SetBgm(BgmOfCity());
  // Music that is still playing and has not reached the reset time runs on into the new run. With
  // a reset time of 30, a position of 12 continues and one of 45 starts over.
  if (_musicAudioSource->Position() >= _resetMusicTime || !_musicAudioSource->IsPlaying()) RestartOnBeat();
  SetMenuFilterState(false);
}

void GameAudio::RestartOnBeat() {
  if (!_menuMusicSource || !_verse.IsEnabled) return UpdateBgmState();
  // The loop's length is divided by its number of beats: 16 seconds with 8 bars of 4 beats gives
  // 0.5 seconds a beat. Neither the bars nor the upper number may be 0.
  const float beat = _verse.MetaLoopPoint / static_cast<float>(_verse.Bars * _verse.TimeSignature.Upper);
  // The time left to the next beat: at position 3.2 with beats of 0.5, 0.2 has passed and 0.3
  // remains. Exactly on a beat this is a whole beat, so the start lies ahead of the present.
  const float wait = beat - std::fmod(_menuMusicSource->Position(), beat);
  // The start is expressed through the age of the menu source, so both tracks are lined up by the
  // source's own time and not by the frame in which this runs.
  _musicAudioSource->PlayAt(_menuMusicSource->MomentAtAge(_menuMusicSource->Age() + wait), 0);
}

void GameAudio::HandleGameEndedRun() {
  SetMenuFilterState(true);
  if (!_menuMusicSource || !_verse.IsEnabled) return;
  constexpr float Ahead = Components::Audio::AudioConstants::CueAheadSeconds;
  // The start is set a little ahead, so the place to start from is moved on by the same amount and
  // then wrapped into the loop. With 0.5 ahead, a loop of 16 and a position of 37.5, the menu
  // music enters at 38 - 32 = 6.
  _menuMusicSource->PlayAt(_musicAudioSource->MomentAtAge(_musicAudioSource->Age() + Ahead),
                           std::fmod(_musicAudioSource->Position() + Ahead, _verse.MetaLoopPoint));
}

void GameAudio::PlayCoinCountup(float playTime) {
  // PlayClip gives the first tick, and the routine the later ones. A missing or muted sound
  // returns null, and then nothing is repeated.
  if (AudioSource* source = PlayClip(_coinCountup)) StartRoutine(RepeatCountup(source, playTime));
}

Task<> GameAudio::RepeatCountup(Handle<AudioSource> source, float playTime) {
  const double start = Time::Now();
  // The number at the start is kept, so that any stop during a wait shows as a difference.
  const int stopCount = _stopCount;
  while (Time::Now() < start + playTime) {
    // The pitch climbs one octave over the play time: 1 at the start, about 1.41 halfway and
    // nearly 2 at the end. It replaces the random pitch from ApplyTo. A play time of 0 does not
    // enter the loop, so there is no division by it.
    source->SetPitch(std::exp2(static_cast<float>(Time::Now() - start) / playTime));
    // The time is tested before the wait, so the last tick can fall after the end: with a play
    // time of 1 and a spacing of 0.3 it comes at about 1.2.
    co_await Seconds(_coinCountupSpacing);
    // Between two ticks the source is free, and another sound may have taken it.
    if (_stopCount != stopCount || source->Clip() != _coinCountup->Clip.Get()) co_return;
    source->Play();
  }
}

}  // namespace Tevo::Vaskor
