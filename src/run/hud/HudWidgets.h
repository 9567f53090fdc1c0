#pragma once

#include <string_view>
#include <vector>

#include "platform/animation/fwd.h"
#include "platform/objects/Component.h"
#include "platform/tween/Tween.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {
class FadingText;
}

// The small parts of the HUD. All but the countdown answer only while they are enabled.
namespace Tevo::Vaskor {

/// Shows an object from one signal to another.
class PowerupModelView : public Component {
 public:
  static void Describe(TypeBuilder<PowerupModelView>& type);

 private:
  void HandleWake() override;
  void HandleEnable() override { _powerupModelRoot->SetActive(false); }

  Handle<Common::EventChannel> _enableChannel;
  Handle<Common::EventChannel> _disableChannel;
  Handle<SceneObject> _powerupModelRoot;
};

/// A flash for every powerup that is taken.
class PowerupPickupAnimation : public Component {
 public:
  static void Describe(TypeBuilder<PowerupPickupAnimation>& type);

 private:
  void HandleWake() override;
  void Play();

  std::vector<Handle<Common::EventChannel>> _powerupPickupEvents;
  Handle<Animator> _animator;
  Handle<SceneObject> _graphics;
};

/// The numbers after a pause, each growing while it stands.
class CountdownWidget : public Component {
 public:
  static constexpr float MinCountdownTextSize = 100;
  static constexpr float MaxCountdownTextSize = 200;
  /// In seconds.
  static constexpr float CountdownTextScaleSpeed = 0.75f;
  static void Describe(TypeBuilder<CountdownWidget>& type);

  void ScaleCountdownText(int number);

 private:
  void HandleWake() override;
  void HandleEnable() override;
  void HandleCountdownActive(bool isActive) { _mainGroup->SetActive(isActive); }

  Handle<Label> _labelCountdown;
  Handle<SceneObject> _mainGroup;
  Handle<Common::BoolVariable> _countdownActive;
  Handle<Common::IntVariable> _countdownVariable;
  /// Raised for every number that is counted. May be missing.
  Handle<Common::EventChannel> _playCountAudio;

  Tween _tweener;
};

/// Says what a mystery powerup held.
class MysteryPowerupTextWidget : public Component {
 public:
  static void Describe(TypeBuilder<MysteryPowerupTextWidget>& type);

  void ShowText(std::string_view textKey);

 private:
  void HandleWake() override;
  void HandleEnable() override;

  Handle<Label> _label;
  /// In seconds.
  float _fadeTime = 0.3f;
  float _fadeWait = 1;
  Handle<Common::EventChannel> _doubleJumpEnabled;
  Handle<Common::EventChannel> _scoreMultiplierEnabled;
  Handle<Common::EventChannel> _randomBoardEnabled;
  Handle<Common::EventChannel> _doubleCoinsEnabled;
  Handle<UI::FadingText> _fadingText;
};

}  // namespace Tevo::Vaskor
