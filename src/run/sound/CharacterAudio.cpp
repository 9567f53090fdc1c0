/*
 * Translates game events into sounds. Waking makes three sources of its own for the jetpack loop,
 * the magnet loop and the revive sound; enabling subscribes to the channels, fills the pool and
 * applies the current mute state. Short sounds go through the pool of the base class, while the
 * loops keep their own sources so that a later event can stop exactly them. Pickups and expiries
 * share the time of the last pickup, by which the end of a replaced power is kept silent.
 */
#include "run/sound/CharacterAudio.h"

#include "core/channels/EventChannel.h"
#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioMixer.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/character/CharacterStumble.h"
#include "run/powers/ActivePowerups.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {

void CharacterAudio::Describe(TypeBuilder<CharacterAudio>& type) {
  type.Base<AudioHandler>();
  type.Field("_mainCharacterSystem", &CharacterAudio::_mainCharacterSystem);
  type.Field("_introGameStart", &CharacterAudio::_introGameStart);
  type.Field("_dodgeLeft", &CharacterAudio::_dodgeLeft);
  type.Field("_dodgeRight", &CharacterAudio::_dodgeRight);
  type.Field("_stumbleSound", &CharacterAudio::_stumbleSound);
  type.Field("_stumbleBushSound", &CharacterAudio::_stumbleBushSound);
  type.Field("_stumbleSideSound", &CharacterAudio::_stumbleSideSound);
  type.Field("_powerupSound", &CharacterAudio::_powerupSound);
  type.Field("_powerdownSound", &CharacterAudio::_powerdownSound);
  type.Field("_coinSound", &CharacterAudio::_coinSound);
  type.Field("_pickupSound", &CharacterAudio::_pickupSound);
  type.Field("_turboHeadstartSound", &CharacterAudio::_turboHeadstartSound);
  type.Field("_scoreBoosterSound", &CharacterAudio::_scoreBoosterSound);
  type.Field("_jetpackLoop", &CharacterAudio::_jetpackLoop);
  type.Field("_magnetLoop", &CharacterAudio::_magnetLoop);
  type.Field("_reviveSfx", &CharacterAudio::_reviveSfx);
  type.Field("_powerupExpiredAudio", &CharacterAudio::_powerupExpiredAudio);
  type.Field("_characterStumble", &CharacterAudio::_characterStumble);
  type.Field("_characterEvents", &CharacterAudio::_characterEvents);
  type.Field("_runStart", &CharacterAudio::_runStart);
  type.Field("_runEnded", &CharacterAudio::_runEnded);
  type.Field("_characterRevived", &CharacterAudio::_characterRevived);
  type.Field("_coinPickedUp", &CharacterAudio::_coinPickedUp);
  type.Field("_jetpackStart", &CharacterAudio::_jetpackStart);
  type.Field("_jetpackEnd", &CharacterAudio::_jetpackEnd);
  type.Field("_magnetStart", &CharacterAudio::_magnetStart);
  type.Field("_magnetEnd", &CharacterAudio::_magnetEnd);
  type.Field("_doubleCoinsPickedUp", &CharacterAudio::_doubleCoinsPickedUp);
  type.Field("_doubleScorePickedUp", &CharacterAudio::_doubleScorePickedUp);
  type.Field("_magnetPickedUp", &CharacterAudio::_magnetPickedUp);
  type.Field("_pogoStickPickedUp", &CharacterAudio::_pogoStickPickedUp);
  type.Field("_sneakersPickedUp", &CharacterAudio::_sneakersPickedUp);
  type.Field("_letterPickedUp", &CharacterAudio::_letterPickedUp);
  type.Field("_mysteryBoxPickedUp", &CharacterAudio::_mysteryBoxPickedUp);
  type.Field("_superMysteryBoxPickedUp", &CharacterAudio::_superMysteryBoxPickedUp);
  type.Field("_seasonTokenPickedUp", &CharacterAudio::_seasonTokenPickedUp);
  type.Field("_keyPickedUp", &CharacterAudio::_keyPickedUp);
  type.Field("_characterLetterPickedUp", &CharacterAudio::_characterLetterPickedUp);
  type.Field("_mysteryPowerupPickedUp", &CharacterAudio::_mysteryPowerupPickedUp);
  type.Field("_hoverboardEnabled", &CharacterAudio::_hoverboardEnabled);
  type.Field("_powerupExpired", &CharacterAudio::_powerupExpired);
  type.Field("_hoverboardExpired", &CharacterAudio::_hoverboardExpired);
  type.Field("_headstartEngaged", &CharacterAudio::_headstartEngaged);
  type.Field("_headstartIncreased", &CharacterAudio::_headstartIncreased);
  type.Field("_headstartEnded", &CharacterAudio::_headstartEnded);
  type.Field("_scoreBoosterAdded", &CharacterAudio::_scoreBoosterAdded);
  type.Field("_activePowerups", &CharacterAudio::_activePowerups);
  type.Field("_isGamePaused", &CharacterAudio::_isGamePaused);
  type.Field("_isInPlayState", &CharacterAudio::_isInPlayState);
  type.Operation("HandleOnScoreBoostActivated", &CharacterAudio::HandleOnScoreBoostActivated);
  type.Operation("HandleOnTurboHeadstartInput", &CharacterAudio::HandleOnTurboHeadstartInput);
  type.Operation("PogostickStop", &CharacterAudio::PogostickStop);
}

// These sources must exist before HandleEnable runs, since its last step sets the mute state on
// all three. They stay out of the pool, where another sound could take them over once they are
// idle.
void CharacterAudio::HandleWake() {
  const auto makeSource = [this](const AudioClipInfo& sound, bool loops) {
    return Owner()->AddComponent<AudioSource>([&](AudioSource& source) {
      source.PlaysOnWake = false;
      source.SetClip(sound.Clip);
      source.SetLoops(loops);
      source.OutputGroup = _outputGroup;
      // The volume is fixed at the upper bound, and the pitch range is not used: ApplyTo, which
      // makes the random draws, is not called for these sources.
      source.Volume = sound.MaxVolume;
    });
  };
  _jetpackSource = makeSource(*_jetpackLoop, true);
  _magnetSource = makeSource(*_magnetLoop, true);
  _reviveSource = makeSource(*_reviveSfx, false);
}

void CharacterAudio::HandleEnable() {
  // All listeners below are tied to this set, so HandleDisable drops them together by resetting
  // it.
  Common::Subscriptions& my = _subscriptions.emplace();
  my.Add(_runStart, [this] { PlayClip(_introGameStart); });
  my.Add(_runEnded, this, &CharacterAudio::StopLoops);
  _characterStumble->OnStumble.Add(&my, this, &CharacterAudio::HandleOnStumble);
  // A kill that is marked as coming out of a stumble adds no sound here; other kills sound like a
  // stumble of their kind.
  _characterStumble->OnKilled.Add(&my, [this](const DeathCause& cause) {
    if (!cause.WasStumbling) HandleOnStumble(cause);
  });
  // Left is -1; every other direction gets the sound for the right.
  _characterEvents->OnLaneChangeStarted.Add(
      &my, [this](int direction) { PlayClip(direction == -1 ? _dodgeLeft : _dodgeRight); });
  my.Add(_characterRevived, [this] { _reviveSource->Play(); });
  // Both variables lead to the same handler, which reads both again. Otherwise the end of a pause
  // would unmute the sounds although the effects are switched off.
  for (const auto& variable : {_isGamePaused, _isSoundEffectsMuted})
    if (variable) variable->OnChanged.Add(&my, this, &CharacterAudio::HandleOnPauseOrMute);

  ListenToPickups(my);
  ListenToPowers(my);
  SetupAudioSources();
  // Either variable may have changed while nobody was listening, so the state is read once by
  // hand. This comes after the sources are made, so that it reaches them all.
  HandleOnPauseOrMute();
}

void CharacterAudio::ListenToPickups(Common::Subscriptions& my) {
  my.Add(_coinPickedUp, this, &CharacterAudio::OnCoinPickedUp);
  for (const Channel& pickup :
       {_doubleCoinsPickedUp, _doubleScorePickedUp, _magnetPickedUp, _pogoStickPickedUp, _sneakersPickedUp,
        _letterPickedUp, _mysteryBoxPickedUp, _superMysteryBoxPickedUp, _seasonTokenPickedUp, _keyPickedUp,
        _characterLetterPickedUp, _mysteryPowerupPickedUp, _hoverboardEnabled})
    my.Add(pickup, [this] {
      PlayClip(_pickupSound);
      // Remembered for the expiry listeners in ListenToPowers, which compare it with their own
      // time.
      _lastPickupTime = Time::Now();
    });
}

void CharacterAudio::ListenToPowers(Common::Subscriptions& my) {
  my.Add(_jetpackStart, this, &CharacterAudio::OnJetpackStart);
  my.Add(_jetpackEnd, this, &CharacterAudio::OnJetpackStop);
  my.Add(_magnetStart, [this] { _magnetSource->Play(); });
  my.Add(_magnetEnd, [this] { _magnetSource->Stop(); });
  my.Add(_headstartEngaged, this, &CharacterAudio::OnHeadstartEngagedOrIncreased);
  my.Add(_headstartIncreased, this, &CharacterAudio::OnHeadstartEngagedOrIncreased);
  my.Add(_headstartEnded, [this] { _jetpackSource->Stop(); });
  my.Add(_scoreBoosterAdded, this, &CharacterAudio::OnScoreBoosterAdded);
  // A power that is taken again ends the running one, and that is no loss.
  for (const Channel& end : {_powerupExpired, _hoverboardExpired})
    my.Add(end, [this] {
      // The times must be exactly equal, so this relies on the pickup being announced before the
      // expiry, with the clock unchanged between them. A pickup at 12.5 with an expiry at 12.5 is
      // silent; an expiry at 20 is heard.
      if (_lastPickupTime != Time::Now()) PlayEndOfPower(_powerupExpiredAudio);
    });
}

void CharacterAudio::PlayEndOfPower(const Sound& sound) {
  // Without the variable the sound is played, as if the run were still on.
  if (!_isInPlayState || _isInPlayState->Value()) PlayClip(sound);
}

// The revive source is left alone: it does not loop and ends by itself.
void CharacterAudio::StopLoops() {
  _jetpackSource->Stop();
  _magnetSource->Stop();
}

// True means that the index lies within the list. An entry that is empty or muted still counts as
// found, though PlayClip stays silent for it.
bool CharacterAudio::PlayNumber(const std::vector<Sound>& sounds, int index) {
  if (index < 0 || index >= std::ssize(sounds)) return false;
  PlayClip(sounds[index]);
  return true;
}

// Types other than Minor and Boundary share the general sound, so a type without a case of its own
// is still heard.
void CharacterAudio::HandleOnStumble(const DeathCause& cause) {
  const StumbleType type = _characterStumble->GetStumbleType(cause);
  PlayClip(type == StumbleType::Minor      ? _stumbleBushSound
           : type == StumbleType::Boundary ? _stumbleSideSound
                                           : _stumbleSound);
}

void CharacterAudio::OnJetpackStart() {
  PlayClip(_powerupSound);
  _jetpackSource->Play();
}

// The end sound depends on the play state, but the loop is stopped in any case. PogostickStop
// comes through here too, and so also stops the jetpack loop.
void CharacterAudio::OnJetpackStop() {
  PlayEndOfPower(_powerdownSound);
  _jetpackSource->Stop();
}

// Each coin that is taken in the air is a semitone higher than the one before.
void CharacterAudio::OnCoinPickedUp() {
  constexpr int HighestSemitone = 16;
  // A coin taken on the ground sets the scale back to 1. The ones that follow in the air take 2, 3
  // and so on up to 16, where the pitch stays.
  _scaleSequence = _mainCharacterSystem->Motor()->Grounded() ? 1 : std::min(_scaleSequence + 1, HighestSemitone);
  // Twelve steps double the pitch: step 1 gives about 1.06, step 12 gives 2 and step 16 about
  // 2.52. Both bounds get the same value so that the random draw in ApplyTo has no room to change
  // it. The value is written into the sound asset itself, so it stays there until the next coin.
  _coinSound->MinPitch = _coinSound->MaxPitch = std::exp2(_scaleSequence / 12.f);
  PlayClip(_coinSound);
}

// Tier 1 is entry 0 of the list. A tier without an entry is reported and returns early, so the
// jetpack loop is not started for it.
void CharacterAudio::OnHeadstartEngagedOrIncreased() {
  const int tier = _activePowerups->HeadstartTier->Value();
  if (!PlayNumber(_turboHeadstartSound, tier - 1))
    return Console::WriteWarning("Cannot find headstart audio for tier {0}", tier);
  _jetpackSource->Play();
}

void CharacterAudio::OnScoreBoosterAdded() {
  // A tier of 0 becomes index -1, which PlayNumber refuses, and so ends in the warning as well.
  const int tier = _activePowerups->ScoreBoosterTier->Value();
  if (!PlayNumber(_scoreBoosterSound, tier - 1))
    Console::WriteWarning("Cannot find score booster audio for tier {0}", tier);
}

void CharacterAudio::HandleOnPauseOrMute() {
  SetMuteState((_isGamePaused && _isGamePaused->Value()) || (_isSoundEffectsMuted && _isSoundEffectsMuted->Value()));
}

// The base class knows the pool and nothing of the three sources made on waking, so they are muted
// here. Without this the loops would go on sounding through a pause.
void CharacterAudio::SetMuteState(bool mute) {
  AudioHandler::SetMuteState(mute);
  for (AudioSource* source : {_jetpackSource, _magnetSource, _reviveSource}) source->IsMuted = mute;
}

}  // namespace Tevo::Vaskor
