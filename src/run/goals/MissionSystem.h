#pragma once

#include "core/channels/EventChannel.h"
#include "core/systems/SystemAsset.h"
#include "meta/MissionKinds.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Turns the counts of a run into the progress of the active missions.
class MissionSystem : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<MissionSystem>& type);

  /// Needs the hub, and initialises the target helper too. A second call changes nothing.
  void Initialize() override;

 private:
  void OnRunStarted();
  void OnRunEnded();
  void OnPlayerDied();
  void OnPurchaseComplete(const std::shared_ptr<Meta::Data::ProductData>& product);
  void OnTargetUpdate(MissionTarget target, int amount);
  void OnTargetReset(MissionTarget target);

  Handle<MissionTargetHelper> _missionTargetHelper;
  Handle<MissionConditionHelper> _missionConditionHelper;
  // These three may be missing.
  Handle<Common::EventChannel> _runStarted;
  /// The end of the run, however it came.
  Handle<Common::EventChannel> _playerQuitRun;
  Handle<Common::EventChannel> _characterDied;

  bool _isInitialized = false;
  double _runStartTime = 0;
};

}  // namespace Tevo::Vaskor
