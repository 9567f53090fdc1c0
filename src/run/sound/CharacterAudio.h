#pragma once

#include <optional>

#include "core/channels/Subscriptions.h"
#include "run/fwd.h"
#include "run/sound/AudioHandler.h"

namespace Tevo::Vaskor {

/// The sounds of what the runner does, meets and picks up. They are muted while the run is paused.
class CharacterAudio : public AudioHandler {
 public:
  static void Describe(TypeBuilder<CharacterAudio>& type);

  void SetMuteState(bool mute) override;

  // For designer events. A number without a sound plays nothing.
  void HandleOnScoreBoostActivated(int scoreboosterTier) { PlayNumber(_scoreBoosterSound, scoreboosterTier - 1); }
  void HandleOnTurboHeadstartInput(int version) { PlayNumber(_turboHeadstartSound, version); }
  void PogostickStop() { OnJetpackStop(); }

 private:
  using Sound = Handle<AudioClipInfo>;
  using Channel = Handle<Common::EventChannel>;

  void HandleWake() override;
  void HandleEnable() override;
  void HandleDisable() override { _subscriptions.reset(); }

  void ListenToPickups(Common::Subscriptions& my);
  void ListenToPowers(Common::Subscriptions& my);
  void StopLoops();
  /// The end of the run takes all powers without a sound: the end screen has its own.
  void PlayEndOfPower(const Sound& sound);
  /// False when there is none of that number.
  bool PlayNumber(const std::vector<Sound>& sounds, int index);
  void HandleOnStumble(const DeathCause& cause);
  void OnJetpackStart();
  void OnJetpackStop();
  void OnCoinPickedUp();
  void OnHeadstartEngagedOrIncreased();
  void OnScoreBoosterAdded();
  void HandleOnPauseOrMute();

  Handle<MainCharacterSystem> _mainCharacterSystem;
  Sound _introGameStart, _dodgeLeft, _dodgeRight, _stumbleSound, _stumbleBushSound, _stumbleSideSound;
  /// The jetpack's start and end.
  Sound _powerupSound, _powerdownSound;
  /// The coin's pitch is written anew for each coin.
  Sound _coinSound, _pickupSound, _powerupExpiredAudio;
  /// For the tiers from 1 on.
  std::vector<Sound> _turboHeadstartSound, _scoreBoosterSound;
  Sound _jetpackLoop, _magnetLoop, _reviveSfx;

  Handle<CharacterStumble> _characterStumble;
  Handle<RunnerCore::Character::CharacterMotorEvents> _characterEvents;
  /// A channel that is missing is left out.
  Channel _runStart, _characterRevived, _coinPickedUp, _jetpackStart, _jetpackEnd, _magnetStart, _magnetEnd;
  Channel _headstartEngaged, _headstartIncreased, _headstartEnded, _scoreBoosterAdded, _powerupExpired,
      _hoverboardExpired;
  /// Stops the loops of powers that end with the run.
  Channel _runEnded;
  /// These all play the pickup sound. Content leaves out those that have a sound of their own.
  Channel _doubleCoinsPickedUp, _doubleScorePickedUp, _magnetPickedUp, _pogoStickPickedUp, _sneakersPickedUp,
      _letterPickedUp, _mysteryBoxPickedUp, _superMysteryBoxPickedUp, _seasonTokenPickedUp, _keyPickedUp,
      _characterLetterPickedUp, _mysteryPowerupPickedUp, _hoverboardEnabled;
  Handle<ActivePowerups> _activePowerups;
  Handle<Common::BoolVariable> _isGamePaused, _isInPlayState;

  Handle<AudioSource> _jetpackSource, _magnetSource, _reviveSource;
  double _lastPickupTime = -1;
  /// The semitone of the last coin.
  int _scaleSequence = 0;
  std::optional<Common::Subscriptions> _subscriptions;
};

}  // namespace Tevo::Vaskor
