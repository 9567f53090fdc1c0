/*
 * Holds a board as it is authored: a variation carries the models, powers, animations and visuals
 * for the run, the menu and the thumbnail, and a set groups the variations of one board. A
 * variation implements all three config interfaces itself, so it can be used directly or copied
 * into the separate config assets through ImportContent. The set finds a variation by id and hands
 * it out as one of those interfaces or as a built Hoverboard.
 */
#pragma once

#include "run/boards/IHoverboardVariationConfig.h"

namespace Tevo::Vaskor {

/// How a board's thumbnail lies in its cell.
struct BoardGridParameters {
  void ApplyTo(SceneObject* transform) const;

  // The order of these fields matters, because the struct is filled by position as scale,
  // position, rotation.
  Vector3 Scale{1, 1, 1};
  Vector3 Position;
  /// Euler degrees.
  Vector3 Rotation;
};

/// One look of a board as it is authored: plain, with one upgrade, or with all. Its three configs are made from it.
class HoverboardVariation : public Asset,
                            public IHoverboardRunVariationConfig,
                            public IHoverboardMenuVariationConfig,
                            public IHoverboardThumbnailVariationConfig {
 public:
  static void Describe(TypeBuilder<HoverboardVariation>& type);

  const std::string& UpgradeId() const { return _upgradeId; }
  SceneObject* MenuTemplate() const { return _menuTemplate; }
  SceneObject* ThumbnailTemplate() const { return _thumbnailTemplate; }
  BoardGridParameters GetGridParameters() const { return {_gridScale, _gridPosition, _gridRotation}; }

  const std::vector<HoverboardPowerType>& PowerTypes() const override { return _powerTypes; }
  // One override serves all three interfaces and gives the run's model. For the other two, use
  // MenuTemplate and ThumbnailTemplate.
  SceneObject* BoardTemplate() const override { return _attachableTemplate; }
  HoverboardAnimationData* AnimationData() const override { return _animationData; }
  const std::vector<std::string>& CustomPowerEffectIds() const override { return _customPowerEffectIds; }
  const std::string& CustomPowerName() const override { return _customPowerName; }
  // Fixed here; the menu config has a switch of its own for this.
  bool ShowDescriptionLabel() const override { return false; }
  // Points into this asset, so it must not outlive it; null when the switch is off, even if
  // visuals are filled in.
  const HoverboardPowerUIVisuals* CustomPowerUIVisuals() const override {
    return _useCustomUIVisuals ? &_customUIVisuals : nullptr;
  }
  const HoverboardAnimationState& MenuIntroAnimations() const override { return _menuIntroAnimations; }
  const HoverboardAnimationState& MenuIdleAnimations() const override { return _menuIdleAnimations; }
  const HoverboardAnimationState& MenuUnlockAnimations() const override { return _menuUnlockAnimations; }
  void ConfigureGridTransform(SceneObject* transform) const override { GetGridParameters().ApplyTo(transform); }

 private:
  // What HoverboardSet::GetVariation compares with the id asked for.
  std::string _upgradeId;
  std::vector<HoverboardPowerType> _powerTypes;
  std::vector<std::string> _customPowerEffectIds;
  Handle<HoverboardAnimationData> _animationData;
  Handle<SceneObject> _attachableTemplate;
  Handle<SceneObject> _menuTemplate;
  Handle<SceneObject> _thumbnailTemplate;
  std::string _customPowerName;
  bool _useCustomUIVisuals = false;
  HoverboardPowerUIVisuals _customUIVisuals;
  HoverboardAnimationState _menuIntroAnimations;
  HoverboardAnimationState _menuIdleAnimations;
  HoverboardAnimationState _menuUnlockAnimations;
  // Starts at 1, since a scale of zero would make the thumbnail vanish.
  Vector3 _gridScale{1, 1, 1};
  Vector3 _gridPosition;
  Vector3 _gridRotation;
};

/// All variations of one board.
class HoverboardSet : public Asset {
 public:
  static void Describe(TypeBuilder<HoverboardSet>& type);

  /// "default" or nothing, "all", or an upgrade's id. Null when there is none.
  HoverboardVariation* GetVariation(std::string_view variationId) const;
  HoverboardVariation* GetDefaultVariation() const { return _defaultBoard; }
  // Config has to be a base of HoverboardVariation, as the pointer converts implicitly. An unknown
  // id stays null.
  template <class Config>
  Config* GetVariationConfig(std::string_view variationId) const {
    return GetVariation(variationId);
  }
  Hoverboard BuildHoverboardForRun(std::string_view variationId) const {
    // The namespace is needed, because the member of the same name hides the free function. An
    // unknown id passes null on and gives an empty board.
    return Vaskor::BuildHoverboardForRun(GetVariation(variationId));
  }

 private:
  std::string _boardId;
  Handle<HoverboardVariation> _defaultBoard;
  std::vector<Handle<HoverboardVariation>> _upgrades;
  Handle<HoverboardVariation> _fullyUpgradedBoard;
};

}  // namespace Tevo::Vaskor
