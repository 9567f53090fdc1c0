/*
 * Holds small widgets of the HUD that react to signals from the run: a model switched on and off,
 * a pickup animation, a countdown and a fading text. They subscribe once, on wake. Those driven by
 * channels share a helper that drops a signal while the widget is not running, and such a signal
 * is not made up for later. The countdown listens to its variables directly, so it follows them
 * while hidden, and it reads its active state again when enabled.
 */
#include "run/hud/HudWidgets.h"

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "platform/animation/Animator.h"
#include "platform/maths/Random.h"
#include "platform/maths/Rotation.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/texts/Localization.h"
#include "ui/widgets/LabelHelpers.h"

namespace Tevo::Vaskor {

namespace {

// The listener stays in place while the widget is disabled, and the test is made at each raise,
// not when subscribing. The answer is copied into the listener and runs after the caller has
// returned, so it may capture the widget but no local variable by reference.
template <class Answer>
void AnswerWhileRunning(Component* widget, const Handle<Common::EventChannel>& channel, Answer answer) {
  channel->AddListener(widget, [widget, answer] {
    if (widget->IsRunning()) answer();
  });
}

}  // namespace

void PowerupModelView::Describe(TypeBuilder<PowerupModelView>& type) {
  type.Base<Component>();
  type.Field("_enableChannel", &PowerupModelView::_enableChannel);
  type.Field("_disableChannel", &PowerupModelView::_disableChannel);
  type.Field("_powerupModelRoot", &PowerupModelView::_powerupModelRoot);
}

void PowerupModelView::HandleWake() {
  AnswerWhileRunning(this, _enableChannel, [this] { _powerupModelRoot->SetActive(true); });
  AnswerWhileRunning(this, _disableChannel, [this] { _powerupModelRoot->SetActive(false); });
}

void PowerupPickupAnimation::Describe(TypeBuilder<PowerupPickupAnimation>& type) {
  type.Base<Component>();
  type.Field("_powerupPickupEvents", &PowerupPickupAnimation::_powerupPickupEvents);
  type.Field("_animator", &PowerupPickupAnimation::_animator);
  type.Field("_graphics", &PowerupPickupAnimation::_graphics);
}

void PowerupPickupAnimation::HandleWake() {
  for (const auto& channel : _powerupPickupEvents) AnswerWhileRunning(this, channel, [this] { Play(); });
}

// A random turn about the z axis makes repeated pickups look different. It is set before the
// trigger, so the animation starts at the new angle.
void PowerupPickupAnimation::Play() {
  _graphics->SetLocalRotation(FromEuler(0, 0, Random::Range(0.f, 360.f)));
  _animator->SetTrigger("Play");
}

void CountdownWidget::Describe(TypeBuilder<CountdownWidget>& type) {
  type.Base<Component>();
  type.Field("_labelCountdown", &CountdownWidget::_labelCountdown);
  type.Field("_mainGroup", &CountdownWidget::_mainGroup);
  type.Field("_countdownActive", &CountdownWidget::_countdownActive);
  type.Field("_countdownVariable", &CountdownWidget::_countdownVariable);
  type.Field("_playCountAudio", &CountdownWidget::_playCountAudio);
}

void CountdownWidget::HandleWake() {
  _countdownActive->OnChanged.Add(this, &CountdownWidget::HandleCountdownActive);
  // Also while it is hidden: the first number comes before the HUD is back.
  _countdownVariable->OnChanged.Add(this, &CountdownWidget::ScaleCountdownText);
}

// OnChanged tells only of changes. A widget enabled while the countdown already runs would miss
// it, so the current value is applied here.
void CountdownWidget::HandleEnable() { HandleCountdownActive(_countdownActive->Value()); }

// A count of 3, 2, 1, 0 raises the sound three times: the zero is still written to the label, but
// silently.
void CountdownWidget::ScaleCountdownText(int number) {
  if (_playCountAudio && number > 0) _playCountAudio->Raise();
  // A number may come while the last one is still growing. Without this, two tweens would scale
  // the same label.
  _tweener.Kill();
  _labelCountdown->SetText(std::to_string(number));
  // The label keeps the largest size and is scaled: every font size on the way would be drawn into the glyph atlas.
  _labelCountdown->SetFontSize(MaxCountdownTextSize);
  // The ratio of the two sizes makes the text begin as large as the minimum size. Growing to a
  // scale of 1 then brings it to the full font size.
  _labelCountdown->Owner()->SetLocalScale(Vector3(MinCountdownTextSize / MaxCountdownTextSize));
  _tweener = Tweens::LocalScale(_labelCountdown->Owner(), Vector3(1), CountdownTextScaleSpeed);
}

void MysteryPowerupTextWidget::Describe(TypeBuilder<MysteryPowerupTextWidget>& type) {
  type.Base<Component>();
  type.Field("_label", &MysteryPowerupTextWidget::_label);
  type.Field("_fadeTime", &MysteryPowerupTextWidget::_fadeTime);
  type.Field("_fadeWait", &MysteryPowerupTextWidget::_fadeWait);
  type.Field("_doubleJumpEnabled", &MysteryPowerupTextWidget::_doubleJumpEnabled);
  type.Field("_scoreMultiplierEnabled", &MysteryPowerupTextWidget::_scoreMultiplierEnabled);
  type.Field("_randomBoardEnabled", &MysteryPowerupTextWidget::_randomBoardEnabled);
  type.Field("_doubleCoinsEnabled", &MysteryPowerupTextWidget::_doubleCoinsEnabled);
  type.Field("_fadingText", &MysteryPowerupTextWidget::_fadingText);
}

void MysteryPowerupTextWidget::HandleWake() {
  AnswerWhileRunning(this, _doubleJumpEnabled, [this] { ShowText("ui.mysteryPowerup.doubleJump"); });
  AnswerWhileRunning(this, _scoreMultiplierEnabled, [this] { ShowText("ui.mysteryPowerup.plusMultiplier"); });
  AnswerWhileRunning(this, _doubleCoinsEnabled, [this] { ShowText("ui.mysteryPowerup.doubleCoins"); });
  AnswerWhileRunning(this, _randomBoardEnabled, [this] { ShowText("ui.mysteryPowerup.randomBoard"); });
}

// Clears what an earlier showing may have left, so that a text cut off when the widget was hidden
// does not stand there again.
void MysteryPowerupTextWidget::HandleEnable() { _label->SetText(""); }

// The text is looked up at each showing rather than kept from wake. The wait is passed before the
// fade time, the reverse of their order in Describe.
void MysteryPowerupTextWidget::ShowText(std::string_view textKey) {
  _fadingText->ShowText(Localization::Instance().GetString(textKey), _fadeWait, _fadeTime);
}

}  // namespace Tevo::Vaskor
