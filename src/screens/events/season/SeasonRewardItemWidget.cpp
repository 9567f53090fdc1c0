/*
 * Shows one reward by instantiating a layout that suits its type and lending the parts of that
 * layout to the base widget. `SetData` picks the template through `LayoutOf`, finds the
 * `SeasonHuntRewardContainer` on the new instance, and copies its handles into the inherited
 * fields with `TakeOver`. Only then does the base class's `SetData` run, as it fills whatever
 * those fields point to. The widget can be reused: each call first removes the layout of the call
 * before.
 */
#include "screens/events/season/SeasonRewardItemWidget.h"

#include "meta/GameDataManager.h"
#include "meta/data/CharacterData.h"
#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "run/boards/HoverboardRenderImage.h"
#include "screens/common/figures/CharacterRenderImage.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {
namespace {

// An outfit counts as a further one when the character has another before it. A character's first
// outfit, or a character that isn't found, gives false and so leads to the plain character layout.
bool IsFurtherOutfit(const CharacterOutfitIdentifier& id) {
  const auto character = Meta::GameDataManager::Instance().Characters()->GetCharacter(id.Character.value_or(""));
  return character && character->GetPreviousOutfit(id.Outfit.value_or(""));
}

}  // namespace

// No field is marked as required here, since a layout fills just the parts that its kind of reward
// uses.
void SeasonHuntRewardContainer::Describe(TypeBuilder<SeasonHuntRewardContainer>& type) {
  type.Base<Component>();
  type.Field("NonCityRewardDisplayRoot", &SeasonHuntRewardContainer::NonCityRewardDisplayRoot);
  type.Field("NameText", &SeasonHuntRewardContainer::NameText);
  type.Field("IconImage", &SeasonHuntRewardContainer::IconImage);
  type.Field("InlineTextIcon", &SeasonHuntRewardContainer::InlineTextIcon);
  type.Field("CityRewardDisplayRoot", &SeasonHuntRewardContainer::CityRewardDisplayRoot);
  type.Field("CityNameText", &SeasonHuntRewardContainer::CityNameText);
  type.Field("CityIconImage", &SeasonHuntRewardContainer::CityIconImage);
  type.Field("ModelRoot", &SeasonHuntRewardContainer::ModelRoot);
  type.Field("CharacterImage", &SeasonHuntRewardContainer::CharacterImage);
  type.Field("HoverboardImage", &SeasonHuntRewardContainer::HoverboardImage);
}

void SeasonRewardItemWidget::Describe(TypeBuilder<SeasonRewardItemWidget>& type) {
  type.Base<RewardItemWidget>();
  type.Field("_checkmark", &SeasonRewardItemWidget::_checkmark, UI::Required());
  type.Field("_rewardRoot", &SeasonRewardItemWidget::_rewardRoot, UI::Required());
  type.Field("_lootBoxLayout", &SeasonRewardItemWidget::_lootBoxLayout, UI::Required());
  type.Field("_currencyLayout", &SeasonRewardItemWidget::_currencyLayout, UI::Required());
  type.Field("_characterLayout", &SeasonRewardItemWidget::_characterLayout, UI::Required());
  type.Field("_outfitLayout", &SeasonRewardItemWidget::_outfitLayout, UI::Required());
  type.Field("_cityLayout", &SeasonRewardItemWidget::_cityLayout, UI::Required());
  type.Field("_hoverboardLayout", &SeasonRewardItemWidget::_hoverboardLayout, UI::Required());
}

void SeasonRewardItemWidget::SetData(const Meta::Data::RewardItemData& reward, SeasonRewardState state,
                                     Camera* renderCamera, SceneObject* modelRoot) {
  // The inherited fields still point into the old layout at this point, so the base class cleans
  // up before that layout is destroyed.
  CleanupPrevious();
  Destroy(_layoutInstance);
  // `None` and `Locked` look alike here; the state changes nothing but the checkmark.
  _checkmark->SetActive(state == SeasonRewardState::Received);

  // An unsupported type ends here with an error in the console, and the row stays without a
  // layout. The same message appears for a supported type whose template is not assigned.
  const Handle<SceneObject> layout = LayoutOf(reward);
  if (!layout) return Console::WriteError("Unsupported reward type {0} in SeasonRewardItemWidget", reward.Type);
  _layoutInstance = Instantiate(layout, _rewardRoot);
  const auto* parts = _layoutInstance->GetComponent<SeasonHuntRewardContainer>();
  if (!parts) return Console::WriteError("Missing SeasonHuntRewardContainer on widget {0}", layout->Name());

  // The order matters: the parts must be in place before the render elements and the reward are
  // handed to the base class, which would otherwise work on the parts of the previous layout.
  TakeOver(*parts);
  SetRenderElements(renderCamera, modelRoot);
  RewardItemWidget::SetData(reward, false, true);
}

Handle<SceneObject> SeasonRewardItemWidget::LayoutOf(const Meta::Data::RewardItemData& reward) const {
  using enum Meta::Data::RewardType;
  switch (reward.Type) {
    case LootBox: return _lootBoxLayout;
    case Currency: return _currencyLayout;
    // Characters and their outfits share one reward type, so the outfit's place in the character's
    // sequence decides between the two layouts.
    case Character: return IsFurtherOutfit(reward.GetCharacterOutfitId()) ? _outfitLayout : _characterLayout;
    case Hoverboard: return _hoverboardLayout;
    case City: return _cityLayout;
    default: return nullptr;
  }
}

// Copies every handle, the empty ones too, so that nothing from the previous layout stays behind
// in the inherited fields. A part added to the container needs a line here and one in `Describe`.
void SeasonRewardItemWidget::TakeOver(const SeasonHuntRewardContainer& parts) {
  _nonCityRewardDisplayRoot = parts.NonCityRewardDisplayRoot;
  _nameText = parts.NameText;
  _iconImage = parts.IconImage;
  _inlineTextIcon = parts.InlineTextIcon;
  _cityRewardDisplayRoot = parts.CityRewardDisplayRoot;
  _cityNameText = parts.CityNameText;
  _cityIconImage = parts.CityIconImage;
  _3DModelRoot = parts.ModelRoot;
  _characterRenderImage = parts.CharacterImage;
  _hoverboardRenderImage = parts.HoverboardImage;
}

}  // namespace Tevo::Vaskor
