#pragma once

#include <vector>

#include "run/fwd.h"
#include "screens/events/rewards/FigureRewardSlice.h"

namespace Tevo::Vaskor {

class IHoverboardMenuVariationConfig;

/// Presents a new board or upgrade, ridden by the selected character and seen from changing sides.
class GetBoardSlice : public FigureRewardSlice {
 public:
  static void Describe(TypeBuilder<GetBoardSlice>& type);

  void UpdateSlice() override;

 private:
  void SetData(const RewardSliceStateInfo& stateInfo) override;
  void HandleVariationLoaded(const Handle<IHoverboardMenuVariationConfig>& variation);
  void ShowPowerName(const Handle<IHoverboardMenuVariationConfig>& upgrade);
  void TurnToCurrentAngle();

  Handle<Label> _titleLabel, _boardNameLabel;
  Handle<SceneObject> _rotatingTransform;
  Handle<Common::Vector3Variable> _rotationVariable;
  /// Euler degrees, each kept for `_switchRotationTime` seconds.
  std::vector<Vector3> _targetAngles;
  float _switchRotationTime = 1;
  Handle<HoverboardSystem> _hoverboardSystem;
};

}  // namespace Tevo::Vaskor
