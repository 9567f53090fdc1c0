/*
 * Registers the fields of the authored board assets, finds a variation in its set by id, and
 * places a thumbnail in its cell. The set's lookup is what its config and run helpers in the
 * header build on, so its rules for ids and its null result hold for them too.
 */
#include "run/boards/HoverboardVariation.h"

#include "meta/data/BoardData.h"
#include "platform/maths/Rotation.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void BoardGridParameters::ApplyTo(SceneObject* transform) const {
  transform->SetLocalScale(Scale);
  // All three values are local, so they count from the parent that the thumbnail hangs under.
  transform->SetLocalPosition(Position);
  transform->SetLocalRotation(FromEuler(Rotation));
}

void HoverboardVariation::Describe(TypeBuilder<HoverboardVariation>& type) {
  type.Base<Asset>();
  type.Field("_upgradeId", &HoverboardVariation::_upgradeId);
  type.Field("_powerTypes", &HoverboardVariation::_powerTypes);
  type.Field("_customPowerEffectIds", &HoverboardVariation::_customPowerEffectIds);
  type.Field("_animationData", &HoverboardVariation::_animationData);
  type.Field("_attachableTemplate", &HoverboardVariation::_attachableTemplate);
  type.Field("_menuTemplate", &HoverboardVariation::_menuTemplate);
  type.Field("_thumbnailTemplate", &HoverboardVariation::_thumbnailTemplate);
  type.Field("_customPowerName", &HoverboardVariation::_customPowerName);
  type.Field("_useCustomUIVisuals", &HoverboardVariation::_useCustomUIVisuals);
  type.Field("_customUIVisuals", &HoverboardVariation::_customUIVisuals);
  type.Field("_menuIntroAnimations", &HoverboardVariation::_menuIntroAnimations);
  type.Field("_menuIdleAnimations", &HoverboardVariation::_menuIdleAnimations);
  type.Field("_menuUnlockAnimations", &HoverboardVariation::_menuUnlockAnimations);
  type.Field("_gridScale", &HoverboardVariation::_gridScale);
  type.Field("_gridPosition", &HoverboardVariation::_gridPosition);
  type.Field("_gridRotation", &HoverboardVariation::_gridRotation);
}

void HoverboardSet::Describe(TypeBuilder<HoverboardSet>& type) {
  type.Base<Asset>();
  type.Field("_boardId", &HoverboardSet::_boardId);
  type.Field("_defaultBoard", &HoverboardSet::_defaultBoard);
  type.Field("_upgrades", &HoverboardSet::_upgrades);
  type.Field("_fullyUpgradedBoard", &HoverboardSet::_fullyUpgradedBoard);
}

HoverboardVariation* HoverboardSet::GetVariation(std::string_view variationId) const {
  using Meta::Data::BoardData;
  // The two reserved ids are tried before the list, so an upgrade that bore one of them would
  // never be found. Either result may itself be null if that variation was not set.
  if (variationId.empty() || variationId == BoardData::PlainVariation) return _defaultBoard;
  if (variationId == BoardData::FullVariation) return _fullyUpgradedBoard;
  // Empty entries are passed over, and of two upgrades with the same id the first wins.
  for (HoverboardVariation* upgrade : _upgrades)
    if (upgrade && upgrade->UpgradeId() == variationId) return upgrade;
  return nullptr;
}

}  // namespace Tevo::Vaskor
