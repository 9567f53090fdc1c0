#pragma once

#include "screens/events/rewards/RewardItemWidget.h"

namespace Tevo::Vaskor {

enum class SeasonRewardState { None, Received, Locked };

/// On the root of a reward's layout: the parts that the item widget takes over. Any of them may be missing.
class SeasonHuntRewardContainer : public Component {
 public:
  static void Describe(TypeBuilder<SeasonHuntRewardContainer>& type);

  Handle<SceneObject> NonCityRewardDisplayRoot;
  Handle<Label> NameText;
  Handle<Image> IconImage;
  Handle<Image> InlineTextIcon;
  Handle<SceneObject> CityRewardDisplayRoot;
  Handle<Label> CityNameText;
  Handle<Image> CityIconImage;
  Handle<SceneObject> ModelRoot;
  Handle<CharacterRenderImage> CharacterImage;
  Handle<HoverboardRenderImage> HoverboardImage;
};

/// A reward of the season's track. Each kind has a layout of its own, so only a figure's row pays for a stage.
class SeasonRewardItemWidget : public RewardItemWidget {
 public:
  static void Describe(TypeBuilder<SeasonRewardItemWidget>& type);

  void SetData(const Meta::Data::RewardItemData& reward, SeasonRewardState state, Camera* renderCamera,
               SceneObject* modelRoot);

 private:
  Handle<SceneObject> LayoutOf(const Meta::Data::RewardItemData& reward) const;
  void TakeOver(const SeasonHuntRewardContainer& parts);

  Handle<SceneObject> _checkmark;
  Handle<SceneObject> _rewardRoot;
  Handle<SceneObject> _lootBoxLayout;
  Handle<SceneObject> _currencyLayout;
  Handle<SceneObject> _characterLayout;
  /// A further outfit is drawn and named as its character, so its layout has to tell the two apart.
  Handle<SceneObject> _outfitLayout;
  Handle<SceneObject> _cityLayout;
  Handle<SceneObject> _hoverboardLayout;

  Handle<SceneObject> _layoutInstance;
};

}  // namespace Tevo::Vaskor
