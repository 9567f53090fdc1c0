#pragma once

#include "art/sound/WhiteNoise.h"
#include "platform/audio/fwd.h"
#include "platform/input/Key.h"
#include "run/trial/TrialRun.h"

namespace Tevo::Vaskor {

/// The music and the effects of a plain run.
class TrialSound : public Component {
 public:
  struct Effect {
    static void Describe(TypeBuilder<Effect>& type);

    Handle<AudioClip> Clip;
    /// By which share the pitch may stray. Tuned sounds have none.
    float PitchSpread = 0;
  };

  static constexpr Key MuteKey = Key('M');

  static void Describe(TypeBuilder<TrialSound>& type);

 private:
  void HandleWake() override;
  void HandleFrame() override;

  void HandleStarted();
  void HandleJump();
  void HandleLand();
  void HandleRoll() { Play(_roll); }
  void HandleLaneChange(int direction) { Play(direction < 0 ? _dodgeLeft : _dodgeRight); }
  void HandleCoin();
  void HandleStumble(const TrialRun::Impact&) { Play(_stumble); }
  void HandleCrash() { Play(_crash); }
  void HandleCountdown(int) { Play(_countdown); }

  void Play(const Effect& effect, float pitch = 1);
  void FadeThemes();
  void ToggleMute();

  Handle<TrialRun> _run;
  Handle<AudioSource> _runTheme;
  Handle<AudioSource> _menuTheme;
  Effect _start, _jump, _pad, _land, _landOnRoof, _roll, _dodgeLeft, _dodgeRight, _coin, _stumble, _crash, _countdown;

  /// Taken in turn.
  std::array<Handle<AudioSource>, 16> _voices;
  std::size_t _playCount = 0;
  /// Its own chance: what is heard must not change the track.
  Art::WhiteNoise _stray{1};
  /// From 0, the menu's theme alone, to 1, the run's.
  float _runShare = 0;
  std::size_t _coinsInRow = 0;
  double _lastCoinTime = 0;
  bool _isInJump = false;
};

}  // namespace Tevo::Vaskor
