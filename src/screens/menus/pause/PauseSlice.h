#pragma once

#include "core/fwd.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

class MissionStatusOverview;

/// Shown while a run is paused: the missions, and the choice between going on and giving up. The back key resumes.
class PauseSlice : public UI::Slice {
 public:
  static constexpr const char* LeavingHeaderKey = "ui.flow.leaving";
  static constexpr const char* LeavingContentKey = "ui.shortTexts.runProgressLost";

  static void Describe(TypeBuilder<PauseSlice>& type);

  void PrepareShow() override;
  void UpdateContext() override;

  void HandleOnResumeButtonClicked();
  /// Asks first.
  void HandleOnQuitButtonClicked();

 private:
  void HandleBackKey();
  void HandleQuitConfirmed();

  Handle<MissionStatusOverview> _missionStatusOverview;
  Handle<UI::ViewConfig> _confirmView;
  Handle<Common::EventChannel> _playerUnpausedRun;
  Handle<Common::EventChannel> _playerQuitRun;
  Handle<Common::EventChannel> _backHandlingEvent;

  /// A choice has been made, and a second one is ignored.
  bool _resumedOrQuit = false;
};

}  // namespace Tevo::Vaskor
