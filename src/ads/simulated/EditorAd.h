#pragma once

#include "ads/configuration/EditorAdConfiguration.h"
#include "platform/events/Event.h"
#include "platform/maths/Color.h"
#include "platform/tasks/Task.h"

namespace Tevo::Components::Ads::Utility {

class AdvertScreen;

/// What stands in for an advert: it fills the screen for a while, and then waits to be closed.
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
  void OpenScreen();
  /// False when the player has closed it early.
  Task<bool> CountDown();

  const Settings _settings;
  Routine _routine;
  Handle<SceneObject> _canvas;
  Handle<AdvertScreen> _screen;
};

}  // namespace Tevo::Components::Ads::Utility
