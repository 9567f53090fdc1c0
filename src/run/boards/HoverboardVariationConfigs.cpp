/*
 * Copies an authored variation into the smaller config for the run, the menu or the thumbnail. On
 * load, the base class starts the import if a variation is set, and the virtual call reaches the
 * override of the actual config. Each override first lets the base take the power types, then
 * picks the model for its own mode and the fields that go with it.
 */
#include "run/boards/HoverboardVariationConfigs.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void BaseHoverboardVariationConfig::Describe(TypeBuilder<BaseHoverboardVariationConfig>& type) {
  type.Base<Asset>();
  type.Field("_template", &BaseHoverboardVariationConfig::_template);
  type.Field("_powerTypes", &BaseHoverboardVariationConfig::_powerTypes);
  type.Field("_variation", &BaseHoverboardVariationConfig::_variation);
}

void BaseHoverboardVariationConfig::HandleLoad() {
  // The import overwrites the fields it covers. Without a variation, the config keeps the values
  // it was loaded with.
  if (_variation) ImportContent(*_variation);
}

void HoverboardRunVariationConfig::Describe(TypeBuilder<HoverboardRunVariationConfig>& type) {
  type.Base<BaseHoverboardVariationConfig>();
  type.Field("_customPowerEffectIds", &HoverboardRunVariationConfig::_customPowerEffectIds);
  type.Field("_animationData", &HoverboardRunVariationConfig::_animationData);
}

void HoverboardRunVariationConfig::ImportContent(const HoverboardVariation& variation) {
  BaseHoverboardVariationConfig::ImportContent(variation);
  // The base leaves the model to the overrides, because each mode shows a different one.
  _template = variation.BoardTemplate();
  _animationData = variation.AnimationData();
  _customPowerEffectIds = variation.CustomPowerEffectIds();
}

void HoverboardMenuVariationConfig::Describe(TypeBuilder<HoverboardMenuVariationConfig>& type) {
  type.Base<BaseHoverboardVariationConfig>();
  type.Field("_customPowerName", &HoverboardMenuVariationConfig::_customPowerName);
  type.Field("_showDescriptionLabel", &HoverboardMenuVariationConfig::_showDescriptionLabel);
  type.Field("_useCustomUIVisuals", &HoverboardMenuVariationConfig::_useCustomUIVisuals);
  type.Field("_customUIVisuals", &HoverboardMenuVariationConfig::_customUIVisuals);
  type.Field("_menuIntroAnimations", &HoverboardMenuVariationConfig::_menuIntroAnimations);
  type.Field("_menuIdleAnimations", &HoverboardMenuVariationConfig::_menuIdleAnimations);
  type.Field("_menuUnlockAnimations", &HoverboardMenuVariationConfig::_menuUnlockAnimations);
}

void HoverboardMenuVariationConfig::ImportContent(const HoverboardVariation& variation) {
  BaseHoverboardVariationConfig::ImportContent(variation);
  _template = variation.MenuTemplate();
  _customPowerName = variation.CustomPowerName();
  // Null stands for a variation that does not use visuals of its own.
  const HoverboardPowerUIVisuals* visuals = variation.CustomPowerUIVisuals();
  _useCustomUIVisuals = visuals != nullptr;
  // Resets to empty visuals when there are none, so that nothing from before the import stays
  // behind.
  _customUIVisuals = visuals ? *visuals : HoverboardPowerUIVisuals();
  _menuIntroAnimations = variation.MenuIntroAnimations();
  _menuIdleAnimations = variation.MenuIdleAnimations();
  _menuUnlockAnimations = variation.MenuUnlockAnimations();
}

void HoverboardThumbnailVariationConfig::Describe(TypeBuilder<HoverboardThumbnailVariationConfig>& type) {
  type.Base<BaseHoverboardVariationConfig>();
  type.Field("_gridScale", &HoverboardThumbnailVariationConfig::_gridScale);
  type.Field("_gridPosition", &HoverboardThumbnailVariationConfig::_gridPosition);
  type.Field("_gridRotation", &HoverboardThumbnailVariationConfig::_gridRotation);
}

void HoverboardThumbnailVariationConfig::ImportContent(const HoverboardVariation& variation) {
  BaseHoverboardVariationConfig::ImportContent(variation);
  // The menu model takes the thumbnail's place in the same cell, so the grid values below apply to
  // either. If both are null, the template is null.
  _template = variation.ThumbnailTemplate() ? variation.ThumbnailTemplate() : variation.MenuTemplate();
  const BoardGridParameters grid = variation.GetGridParameters();
  _gridScale = grid.Scale;
  _gridPosition = grid.Position;
  _gridRotation = grid.Rotation;
}

void HoverboardThumbnailVariationConfig::ConfigureGridTransform(SceneObject* transform) const {
  // Goes through the same ApplyTo as the authored variation, so both lie in the cell alike.
  BoardGridParameters{_gridScale, _gridPosition, _gridRotation}.ApplyTo(transform);
}

}  // namespace Tevo::Vaskor
