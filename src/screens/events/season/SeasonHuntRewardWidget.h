#pragma once

#include "meta/data/HuntData.h"
#include "platform/rendering/fwd.h"
#include "screens/events/season/SeasonHuntColors.h"

namespace Tevo::Vaskor {

class SeasonRewardItemWidget;

/// One stop of the season's track: its reward, its price in tokens, and its stretch of the line.
class SeasonHuntRewardWidget : public Component {
 public:
  using RewardData = Meta::Data::SeasonHuntRewardData;
  static void Describe(TypeBuilder<SeasonHuntRewardWidget>& type);

  /// For the figures of the next `Populate`. Pictures on a `ModelStage` do without.
  void SetRenderElements(Camera* renderCamera, SceneObject* modelRoot);
  /// The neighbours are null at the ends of the track.
  void Populate(const RewardData& reward, const SeasonHuntColorConfiguration& colors, const RewardData* previous,
                const RewardData* next, bool hasPartStarted);

  const Handle<Rectangle>& SnappingAnchor() const { return _snappingAnchor; }
  /// Where the player's count stands; null when that is on another stretch.
  const Handle<Rectangle>& ActiveCurrentTokensIndicator() const { return _activeCurrentTokensIndicator; }

 private:
  void ShowReward(const RewardData& reward);

  Handle<Label> _tokenCountText;
  Handle<SeasonHuntColorReceiver> _colorReceiver;
  Handle<Rectangle> _snappingAnchor;
  Handle<Rectangle> _currentTokensAnchor;
  Handle<SeasonRewardItemWidget> _rewardItem;
  /// It is scaled from its foot, over the rear bar.
  Handle<SeasonHuntColorReceiver> _frontBar;
  Handle<SeasonHuntColorReceiver> _rearBar;
  /// Covers the line above the last reward.
  Handle<SceneObject> _topBarHider;
  Handle<SeasonHuntColorConfiguration> _unlockedColors;
  Handle<SeasonHuntColorConfiguration> _awardedColors;
  Handle<SceneObject> _currentTierEffect;
  Handle<SceneObject> _lockMark;

  Handle<Camera> _renderCamera;
  Handle<SceneObject> _modelRoot;
  Handle<Rectangle> _activeCurrentTokensIndicator;
};

}  // namespace Tevo::Vaskor
