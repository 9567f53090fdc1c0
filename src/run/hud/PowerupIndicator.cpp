/*
 * Draws the remaining time of one power as a coloured bar, with a count where there is a variable
 * for it. The values are read from shared variables: each frame while the indicator is shown, the
 * bar is redrawn and the end is checked. Showing and hiding set the flag and the objects before
 * they raise their events, so listeners find the new state.
 */
#include "run/hud/PowerupIndicator.h"

#include "core/scene/SmoothFollow.h"
#include "core/variables/Variables.h"
#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "ui/widgets/ProgressBar.h"

namespace Tevo::Vaskor {

void PowerupIndicator::Describe(TypeBuilder<PowerupIndicator>& type) {
  type.Base<Component>();
  type.Field("_graphicsRoot", &PowerupIndicator::_graphicsRoot);
  type.Field("_mainAnimator", &PowerupIndicator::_mainAnimator);
  type.Field("_countLabel", &PowerupIndicator::_countLabel);
  type.Field("_durationBar", &PowerupIndicator::_durationBar);
  type.Field("_durationBarBase", &PowerupIndicator::_durationBarBase);
  type.Field("_durationBarGradient", &PowerupIndicator::_durationBarGradient);
  type.Field("_durationBarGraphics", &PowerupIndicator::_durationBarGraphics);
  type.Field("_powerUpCountVariable", &PowerupIndicator::_powerUpCountVariable);
  type.Field("_durationVariable", &PowerupIndicator::_durationVariable);
  type.Field("_cooldownVariable", &PowerupIndicator::_cooldownVariable);
  type.Operation("ShowIndicator", &PowerupIndicator::ShowIndicator);
  type.Operation("HideIndicator", &PowerupIndicator::HideIndicator);
  type.Operation("UpdateCountLabel", &PowerupIndicator::UpdateCountLabel);
}

bool PowerupIndicator::InCooldown() const { return _cooldownVariable && _cooldownVariable->Value() > 0; }

float PowerupIndicator::Duration() const { return _durationVariable->Value(); }

void PowerupIndicator::Initialize() { IsOver() ? HideIndicator() : ShowIndicator(); }

// The bar is switched on before it is drawn, because DrawBar may switch it off again at once:
// during a cooldown the time left is already 0.
void PowerupIndicator::ShowIndicator() {
  _isShown = true;
  _graphicsRoot->SetActive(true);
  UpdateCountLabel();
  _durationBarGraphics->SetActive(true);
  DrawBar();
  Shown.Raise(this);
}

void PowerupIndicator::HideIndicator() {
  _isShown = false;
  _graphicsRoot->SetActive(false);
  _durationBarGraphics->SetActive(false);
  Hidden.Raise(this);
}

// The count is not polled by HandleFrame, so this has to be called when it changes.
void PowerupIndicator::UpdateCountLabel() {
  _countLabel->SetEnabled(static_cast<bool>(_powerUpCountVariable));
  if (_powerUpCountVariable) _countLabel->SetText(std::to_string(_powerUpCountVariable->Value()));
}

void PowerupIndicator::SetPosition(SceneObject* slot, bool instant) {
  const Handle follower = GetComponent<Common::SmoothFollow>();
  follower->SetTarget(slot);
  if (instant) follower->FastForward();
}

// With no time left but a cooldown of 2, the bar goes and the rest stays. Once the cooldown
// reaches 0 as well, everything hides, and the cleared flag keeps Hidden from being raised again
// on later frames.
void PowerupIndicator::HandleFrame() {
  if (!_isShown) return;
  if (_durationBarGraphics->IsActiveSelf()) DrawBar();
  if (_mainAnimator && _cooldownVariable) _mainAnimator->SetBool("InCooldown", InCooldown());
  if (IsOver()) HideIndicator();
}

void PowerupIndicator::DrawBar() {
  _durationBar->SetValue(Duration());
  _durationBar->UpdateVisualsImmediate();
  _durationBarBase->SetColor(_durationBarGradient.Evaluate(Duration()));
  if (Duration() <= 0) _durationBarGraphics->SetActive(false);
}

}  // namespace Tevo::Vaskor
