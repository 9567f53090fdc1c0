#pragma once

#include "ads/configuration/EditorAdConfiguration.h"
#include "platform/events/Event.h"
#include "platform/maths/Color.h"
#include "platform/tasks/Task.h"
#include "platform/ui/fwd.h"

namespace Tevo::Components::Ads::Utility {

/// What stands in for an advert: a panel over the whole screen that counts down and then waits to be closed.
/// Control and Escape close it at any time; its button shows only once the countdown is over.
class EditorAd {
 public:
  struct Settings {
    float Duration;
    float FailureRate;
    float OpenDelay;
    EditorAdConfiguration::WatchFailureType FailureType;
    Color Background;
    std::string Name;
  };

  explicit EditorAd(Settings settings) : _settings(std::move(settings)) {}
  EditorAd(const EditorAd&) = delete;
  ~EditorAd();

  void Show();

  Event<> OnClosed;
  /// It has been watched through.
  Event<> OnSuccess;

 private:
  Task<> Run();
  void BuildOverlay();
  /// False when the player has closed it early.
  Task<bool> CountDown();
  bool IsCloseWanted() const;

  const Settings _settings;
  Routine _routine;
  Handle<SceneObject> _canvas;
  Handle<Label> _countdownLabel;
  bool _isButtonPressed = false;
};

}  // namespace Tevo::Components::Ads::Utility
