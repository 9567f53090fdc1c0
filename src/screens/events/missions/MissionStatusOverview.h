#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "core/channels/Subscriptions.h"
#include "core/fwd.h"
#include "meta/ActiveMission.h"
#include "platform/objects/Component.h"
#include "ui/widgets/ProgressBar.h"

namespace Tevo::Vaskor {

class MissionDisplay;
class RewardItemWidget;

/// The set of missions that is being played: its number, the multiplier that it raises, and a row for each mission.
class MissionStatusOverview : public Component {
 public:
  static constexpr const char* MissionSetKey = "ui.missions.missionSet";

  static void Describe(TypeBuilder<MissionStatusOverview>& type);

  /// Its screen calls this as it is shown. While it is active it follows the set by itself.
  void UpdateActiveMissions();
  void DismissAdRequests();

 private:
  void HandleEnable() override;
  void HandleDisable() override { _whileEnabled.reset(); }
  void ShowSetProgress(const std::vector<std::shared_ptr<ActiveMission>>& missions);

  /// One of each for every mission of a set; as many are on as are completed.
  std::vector<Handle<SceneObject>> _multiplierProgressOff;
  std::vector<Handle<SceneObject>> _multiplierProgressOn;
  /// From the first stop to the prize.
  Handle<UI::ProgressBar> _setProgressBar;
  Handle<Label> _currentMultiplierText;
  /// For a set that raises the multiplier, and for one that has a reward of its own.
  Handle<SceneObject> _storyReward;
  Handle<RewardItemWidget> _repeatableReward;
  Handle<Label> _missionSetText;
  std::vector<Handle<MissionDisplay>> _missionDisplays;
  Handle<Common::IntVariable> _missionScoreMultiplier;
  std::optional<Common::Subscriptions> _whileEnabled;
};

}  // namespace Tevo::Vaskor
