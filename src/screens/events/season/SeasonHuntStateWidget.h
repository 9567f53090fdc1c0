#pragma once

#include <memory>
#include <optional>
#include <string>

#include "assets/pooling/SpawnPool.h"
#include "meta/data/HuntData.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"
#include "platform/text/DateTime.h"
#include "ui/fwd.h"
#include "ui/lists/ScrollListSnapping.h"

namespace Tevo::Vaskor {

class SeasonHuntColorConfiguration;
class SeasonHuntColorReceiver;
class SeasonHuntDividerWidget;
class SeasonHuntRewardWidget;
class SeasonHuntTimerDivider;
class SeasonTokenAssetSystem;
class SeasonTokenConfiguration;

/// The season's rewards as stops of a line that climbs the page, with the player's count beside it. It builds itself
/// anew when a part opens or the season ends.
class SeasonHuntStateWidget : public Component {
 public:
  static void Describe(TypeBuilder<SeasonHuntStateWidget>& type);

 private:
  void HandleStart() override;
  void HandleFrame() override;
  void HandleLateFrame() override;

  void Populate();
  void Repopulate();
  void ShowToken(const Handle<SeasonTokenConfiguration>& token);
  /// Returns the anchor of the wanted reward, if that is on the track.
  Handle<Rectangle> AddElements(const std::optional<Meta::Data::RewardItemData>& wanted);
  void AddDivider(const Meta::Data::SeasonPartData& part, bool endsPart, const SeasonHuntColorConfiguration& colors);
  template <class Element>
  Element& AddElement(const Handle<Element>& original);
  void RemoveElements();
  Task<> ScrollTo(Handle<Rectangle> target);
  DateTime EndOf(const Meta::Data::SeasonPartData& part) const;

  /// One of the two is shown.
  Handle<SceneObject> _seasonGroup;
  Handle<SceneObject> _noSeasonGroup;
  Handle<UITimeIndicator> _timeIndicator;
  Handle<Label> _currentCityText;
  /// One of the two is shown, by whether runs still have tokens.
  Handle<SceneObject> _tokensLeftHint;
  Handle<SceneObject> _noTokensLeftHint;

  std::string _uiPoolName = "UI";
  Handle<SceneObject> _rewardsRoot;
  Handle<SeasonHuntRewardWidget> _rewardWidgetTemplate;
  Handle<SeasonHuntDividerWidget> _narrowDividerTemplate;
  Handle<SeasonHuntTimerDivider> _timerDividerTemplate;
  /// The sibling index of each new element, which puts it in front of those that were added earlier.
  int _newScrollListElementSiblingIndex = 0;
  /// The one child of the rewards' root that stays.
  Handle<SeasonHuntColorReceiver> _listBottomElement;
  Handle<UI::ScrollListSnapping> _scrollListSnapping;
  Handle<SeasonHuntColorConfiguration> _lockedColors;
  Handle<SeasonHuntColorConfiguration> _unlockedColors;
  Handle<SeasonHuntColorConfiguration> _awardedColors;

  Handle<SceneObject> _currentTokensRoot;
  Handle<Label> _currentTokensText;
  Handle<SeasonTokenAssetSystem> _seasonTokenAssetSystem;
  Handle<UI::RenderImage> _tokenRenderImage;
  Handle<SceneObject> _tokenModelRoot;
  /// Pictures on a `ModelStage` need neither.
  Handle<Camera> _renderCamera;
  Handle<SceneObject> _renderModelRoot;

  Handle<UI::Slice> _slice;
  Handle<Components::Pooling::SpawnPool> _pool;
  std::shared_ptr<Meta::Data::SeasonHuntData> _season;
  std::shared_ptr<Meta::Data::SeasonPartData> _currentPart;
  DateTime _seasonStart;
  Handle<Rectangle> _currentTokensAnchor;
  Handle<SceneObject> _tokenModel;
};

}  // namespace Tevo::Vaskor
