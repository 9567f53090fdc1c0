/*
 * Draws the two kinds of simulated advert and tells EditorAd when the player wants to leave.
 * EditorAd calls Begin once, ShowTimeLeft on each frame of the countdown and ShowEnd if it ran
 * out, and polls IsCloseWanted in between. The screens close nothing themselves: a press on the
 * button only sets a flag in the base class, which the next poll reads.
 */
#include "ads/simulated/AdvertScreens.h"

#include <cmath>

#include "platform/input/Input.h"
#include "platform/objects/Instantiate.h"
#include "platform/storage/Preferences.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/ProgressBar.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Components::Ads::Utility {

void AdvertScreen::Describe(TypeBuilder<AdvertScreen>& type) {
  type.Base<Component>();
  type.Field("_closeButton", &AdvertScreen::_closeButton, UI::Required());
}

// The click handler is added here and not earlier, so a press can count only after the end has
// been shown.
void AdvertScreen::ShowCloseButton() {
  _closeButton->Owner()->SetActive(true);
  _closeButton->OnClick.Add(this, [this] { _isClosePressed = true; });
}

// For testers

void AdvertOverlay::Describe(TypeBuilder<AdvertOverlay>& type) {
  type.Base<AdvertScreen>();
  type.Field("_panel", &AdvertOverlay::_panel, UI::Required());
  type.Field("_title", &AdvertOverlay::_title, UI::Required());
  type.Field("_countdown", &AdvertOverlay::_countdown, UI::Required());
}

void AdvertOverlay::Begin(const std::string& name, const Color& background) {
  _name = name;
  _panel->SetColor(background);
  _title->SetText(Format("SHOWING {0}\n\nTap LeftCtrl\n to close", ToUpper(name)));
}

// Rounded up, so 2.3 seconds left reads as 3, and 0 is not shown while time remains.
void AdvertOverlay::ShowTimeLeft(float seconds, float) {
  _countdown->SetText(Format("{0} will finish in {1}", _name, std::ceil(seconds)));
}

void AdvertOverlay::ShowEnd(bool hasFailed) {
  constexpr Color Red{1, .42f, .34f, 1}, Green{.24f, .84f, .69f, 1};
  _countdown->SetText(Format(hasFailed ? "{0} has failed" : "{0} is finished", _name));
  _countdown->SetColor(hasFailed ? Red : Green);
  ShowCloseButton();
}

// The keys work during the countdown as well, which makes CountDown report an advert that was not
// watched through.
bool AdvertOverlay::IsCloseWanted() const {
  return IsClosePressed() || Input::KeyWentDown(Key::Control) || Input::KeyWentDown(Key::Escape);
}

// For players

void AdvertFilm::Describe(TypeBuilder<AdvertFilm>& type) {
  type.Base<AdvertScreen>();
  type.Field("_films", &AdvertFilm::_films, UI::Required());
  type.Field("_stage", &AdvertFilm::_stage, UI::Required());
  type.Field("_timer", &AdvertFilm::_timer, UI::Required());
  type.Field("_secondsLeft", &AdvertFilm::_secondsLeft, UI::Required());
  type.Field("_failure", &AdvertFilm::_failure, UI::Required());
}

// The count is kept in the preferences, so the rotation goes on from one advert to the next: with
// 3 films and 4 showings so far, film 4 % 3 = 1 is next. `_films` must not be empty, as its size
// is the divisor.
void AdvertFilm::Begin(const std::string&, const Color&) {
  const int shown = Preferences::GetInt(ShownCountKey);
  Preferences::SetInt(ShownCountKey, shown + 1);
  Instantiate(_films[static_cast<std::size_t>(shown) % _films.size()], _stage);
}

// The bar runs from 1 down towards 0: with 2.5 of 10 seconds left it stands at 0.25 and the label
// says 3. `duration` is above zero here, because CountDown does not enter its loop otherwise.
void AdvertFilm::ShowTimeLeft(float seconds, float duration) {
  _timer->SetValue(seconds / duration);
  _timer->UpdateVisualsImmediate();
  _secondsLeft->SetText(std::to_string(static_cast<int>(std::ceil(seconds))));
}

void AdvertFilm::ShowEnd(bool hasFailed) {
  _isOver = true;
  _timer->Owner()->SetActive(false);
  _failure->SetActive(hasFailed);
  ShowCloseButton();
}

// Until `_isOver` is set Escape is ignored, so CountDown cannot end early with this screen.
bool AdvertFilm::IsCloseWanted() const { return _isOver && (IsClosePressed() || Input::KeyWentDown(Key::Escape)); }

}  // namespace Tevo::Components::Ads::Utility
