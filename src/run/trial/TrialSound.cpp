/*
 * Turns the events of the run and of its motor into sounds, and blends two themes by phase.
 * Effects go through Play, which takes the voices made in HandleWake in turn, so that they can
 * overlap. HandleFrame listens for the mute key and moves _runShare, from which both themes get
 * their volumes.
 */
#include "run/trial/TrialSound.h"

#include "platform/audio/AudioClip.h"
#include "platform/audio/AudioSource.h"
#include "platform/input/Input.h"
#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "runner/states/GuidedJumpStates.h"

namespace Tevo::Vaskor {
namespace {

constexpr float MusicVolume = 0.3f;
constexpr float EffectVolume = 0.6f;
// The time of a full fade from one theme to the other.
constexpr float FadeSeconds = 1;

/// In semitones above the clip's G sharp: A C D F G A C, which fit every chord of the music.
constexpr std::array CoinScale{1, 4, 6, 9, 11, 13, 16};
constexpr double LongestGapInCoinRow = 0.5;

/// A skip from lane to lane comes down more softly than this.
constexpr float HardLandingSpeed = 60;
// A landing with the runner's placer higher than this sounds like a roof.
constexpr float LowestRoof = 10;

}  // namespace

void TrialSound::Effect::Describe(TypeBuilder<Effect>& type) {
  type.Field("Clip", &Effect::Clip);
  type.Field("PitchSpread", &Effect::PitchSpread);
}

void TrialSound::Describe(TypeBuilder<TrialSound>& type) {
  type.Base<Component>();
  type.Field("_run", &TrialSound::_run);
  type.Field("_runTheme", &TrialSound::_runTheme);
  type.Field("_menuTheme", &TrialSound::_menuTheme);
  type.Field("_start", &TrialSound::_start);
  type.Field("_jump", &TrialSound::_jump);
  type.Field("_pad", &TrialSound::_pad);
  type.Field("_land", &TrialSound::_land);
  type.Field("_landOnRoof", &TrialSound::_landOnRoof);
  type.Field("_roll", &TrialSound::_roll);
  type.Field("_dodgeLeft", &TrialSound::_dodgeLeft);
  type.Field("_dodgeRight", &TrialSound::_dodgeRight);
  type.Field("_coin", &TrialSound::_coin);
  type.Field("_stumble", &TrialSound::_stumble);
  type.Field("_crash", &TrialSound::_crash);
  type.Field("_countdown", &TrialSound::_countdown);
}

void TrialSound::HandleWake() {
  for (Handle<AudioSource>& voice : _voices)
    voice = Owner()->AddComponent<AudioSource>([](AudioSource& source) {
      source.PlaysOnWake = false;
      source.Volume = EffectVolume;
    });

  _run->OnStarted.Add(this, &TrialSound::HandleStarted);
  _run->OnCoin.Add(this, &TrialSound::HandleCoin);
  _run->OnStumble.Add(this, &TrialSound::HandleStumble);
  _run->OnCrash.Add(this, &TrialSound::HandleCrash);
  _run->OnCountdown.Add(this, &TrialSound::HandleCountdown);

  auto& events = *_run->Runner().Events();
  events.OnJumpStarted.Add(this, &TrialSound::HandleJump);
  events.OnLand.Add(this, &TrialSound::HandleLand);
  events.OnRollStarted.Add(this, &TrialSound::HandleRoll);
  events.OnLaneChangeStarted.Add(this, &TrialSound::HandleLaneChange);
}

// Effects

void TrialSound::HandleStarted() {
  // OnStarted is not raised when a paused run resumes, so a pause does not set the theme going
  // anew.
  _runTheme->Play();
  Play(_start);
}

void TrialSound::HandleJump() {
  // A jump reported while the motor is inactive makes no sound and does not mark the next landing.
  if (!_run->Runner().IsActive()) return;
  _isInJump = true;
  Play(_run->Runner().IsIn<RunnerCore::Character::DeterministicJumpingState>() ? _pad : _jump);
}

void TrialSound::HandleLand() {
  const CharacterMotor& runner = _run->Runner();
  // The exchange stands first so that the flag is cleared at each landing. After a jump he is
  // heard in any case; without one, a fall at 70 sounds and one at 40 does not.
  if (std::exchange(_isInJump, false) || runner.LastImpactVelocity().y < -HardLandingSpeed)
    Play(runner.WorldPlacerPosition().y > LowestRoof ? _landOnRoof : _land);
}

void TrialSound::HandleCoin() {
  if (Time::Now() - _lastCoinTime > LongestGapInCoinRow) _coinsInRow = 0;
  _lastCoinTime = Time::Now();
  // Twelve semitones double the pitch: the first coin, at 1, plays at about 1.06 times the clip's
  // pitch, the fourth, at 9, at about 1.68. The eighth coin in a row starts the scale again.
  Play(_coin, std::exp2(CoinScale[_coinsInRow++ % CoinScale.size()] / 12.f));
}

void TrialSound::Play(const Effect& effect, float pitch) {
  // With 16 voices, the seventeenth effect takes over the first voice, even if that is still
  // playing.
  AudioSource& voice = *_voices[_playCount++ % _voices.size()];
  voice.SetClip(effect.Clip);
  voice.SetPitch(pitch * (1 + effect.PitchSpread * _stray.Next()));
  voice.Play();
}

// Music

void TrialSound::HandleFrame() {
  if (Input::KeyWentDown(MuteKey)) ToggleMute();
  FadeThemes();
}

void TrialSound::FadeThemes() {
  // The countdown counts as the run, so its theme is already returning before he moves.
  const bool isRun = _run->Phase() == TrialPhase::Running || _run->Phase() == TrialPhase::Countdown;
  // The themes share their bars and chords, so the menu's joins in where the run's is.
  if (!isRun && _runShare == 1) _menuTheme->SetPosition(Repeat(_runTheme->Position(), _menuTheme->Clip()->Length()));
  // Reaches exactly 0 or 1, which the comparison with 1 above relies on: the menu's theme is
  // placed as a fade from the full run theme begins, not during it. Unscaled time lets the fade go
  // on in a pause.
  _runShare = MoveTowards(_runShare, isRun ? 1 : 0, Time::UnscaledDeltaTime() / FadeSeconds);
  // Square roots keep the sum of the squared volumes constant. At a share of 0.5 both themes play
  // at about 0.21, not 0.15, so the middle of the fade does not sink.
  _runTheme->Volume = MusicVolume * std::sqrt(_runShare);
  _menuTheme->Volume = MusicVolume * std::sqrt(1 - _runShare);
}

void TrialSound::ToggleMute() {
  // Flips each source by itself, so a source that differs from the others goes on differing.
  for (AudioSource* source : Owner()->GetComponentsInChildren<AudioSource>()) source->IsMuted = !source->IsMuted;
}

}  // namespace Tevo::Vaskor
