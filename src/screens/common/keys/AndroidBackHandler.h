#pragma once

#include <vector>

#include "device/fwd.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Turns the back key, which is Escape, into going back one view, or into what is listed for the current view.
class AndroidBackHandler : public Component {
 public:
  enum class BackHandling {
    None,
    FirePauseEvent,
    QuitApplication,       ///< After asking.
    FireAndroidBackEvent,  ///< The view listens for it and decides what to do.
  };

  struct ViewHandling {
    static void Describe(TypeBuilder<ViewHandling>& type);

    Handle<UI::ViewConfig> View;
    BackHandling Handling = BackHandling::None;
  };

  static void Describe(TypeBuilder<AndroidBackHandler>& type);

  void PrepareandShowQuitView();

 private:
  void HandleFrame() override;
  void Apply(BackHandling handling);
  void Trace(const std::string& line) const;

  Handle<DebugGameSettings> _debugGameSettings;
  Handle<Common::EventChannel> _playerPausedRunEvent;
  Handle<Common::EventChannel> _backHandlingEvent;
  Handle<UI::ViewConfig> _quitAppView;
  /// All entries of a view are applied, in order.
  std::vector<ViewHandling> _backHandlingOverrides;
};

}  // namespace Tevo::Vaskor
