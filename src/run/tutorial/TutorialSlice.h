/*
 * Declares the overlay that listens to the tutorial's channels while it is enabled, showing
 * localized praise in one fading label and the board hint as a clip on an object of its own.
 */
#pragma once

#include <optional>

#include "core/channels/Subscriptions.h"
#include "platform/tasks/Task.h"
#include "run/fwd.h"
#include "ui/navigation/Slice.h"

namespace Platform {
class ClipPlayer;
}

namespace Tevo::Components::UI {
class FadingText;
}

namespace Tevo::Vaskor {

/// Lies over the HUD: the tutorial's words of praise, and the double tap that starts a board.
class TutorialSlice : public Components::UI::Slice {
 public:
  static constexpr const char* FreshMovesKey = "ui.tutorial.freshMoves";
  static constexpr const char* YouRockKey = "ui.tutorial.youRock";

  static void Describe(TypeBuilder<TutorialSlice>& type);

 private:
  void HandleEnable() override;
  void HandleDisable() override;

  void ShowFreshMovesText() { ShowText(FreshMovesKey); }
  void ShowYouRockText() { ShowText(YouRockKey); }
  void ShowText(std::string_view key);
  void ShowDoubleTapAnimation();
  // Runs as a routine, so StopAllRoutines ends the wait before it hides anything.
  Task<> HideDoubleTapAfter(float seconds);
  void HideDoubleTapAnimation();

  Handle<Components::UI::FadingText> _text;
  /// In seconds.
  float _displayTime = 2;
  float _fadeTime = 1;
  Handle<Common::EventChannel> _freshMovesEvent;
  Handle<Common::EventChannel> _doubleTapForHoverboardEvent;
  Handle<Common::EventChannel> _youRockEvent;
  // True while the hint is shown; disabling the slice clears it as well.
  Handle<Common::BoolVariable> _showingHoverboardUI;
  // Its owner is switched on and off with the hint, so it must not sit on the slice's own object.
  Handle<ClipPlayer> _hoverboardAnimation;
  Handle<Common::EventChannel> _hoverboardEnabled;
  Handle<TutorialSystem> _tutorialSystem;
  // Filled while the slice is enabled. Resetting it drops all four listeners at once.
  std::optional<Common::Subscriptions> _subscriptions;
};

}  // namespace Tevo::Vaskor
