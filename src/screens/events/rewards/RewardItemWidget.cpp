/*
 * Turns a reward of any supported type into what a template can display. `SetData` clears the
 * previous reward and hands over to the method for the type, which switches on the city root or
 * the other one and fills the parts that exist. Boxes and currencies become an icon or a model,
 * characters and boards are drawn by their render images, and a city's icon arrives later through
 * a callback. The derived widget changes only how a currency's amount is written.
 */
#include "screens/events/rewards/RewardItemWidget.h"

#include "assets/configs/CityIconAssetSystem.h"
#include "meta/GameDataManager.h"
#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/console/Console.h"
#include "platform/objects/Instantiate.h"
#include "platform/rendering/Sprite.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "run/boards/HoverboardRenderImage.h"
#include "screens/common/figures/CharacterRenderImage.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

// Templates may omit parts, so an unset handle is passed over.
void SetActiveIfSet(const Handle<SceneObject>& object, bool isActive) {
  if (object) object->SetActive(isActive);
}

}  // namespace

void RewardItemWidget::Describe(TypeBuilder<RewardItemWidget>& type) {
  type.Base<Component>();
  type.Field("_nonCityRewardDisplayRoot", &RewardItemWidget::_nonCityRewardDisplayRoot);
  type.Field("_nameText", &RewardItemWidget::_nameText);
  type.Field("_iconImage", &RewardItemWidget::_iconImage);
  type.Field("_inlineTextIcon", &RewardItemWidget::_inlineTextIcon);
  type.Field("_cityRewardDisplayRoot", &RewardItemWidget::_cityRewardDisplayRoot);
  type.Field("_cityNameText", &RewardItemWidget::_cityNameText);
  type.Field("_cityIconImage", &RewardItemWidget::_cityIconImage);
  type.Field("_3DModelRoot", &RewardItemWidget::_3DModelRoot);
  type.Field("_characterRenderImage", &RewardItemWidget::_characterRenderImage);
  type.Field("_hoverboardRenderImage", &RewardItemWidget::_hoverboardRenderImage);
  type.Field("_itemVisualsSystem", &RewardItemWidget::_itemVisualsSystem);
  type.Field("_ignoreCustomCurrencyFormat", &RewardItemWidget::_ignoreCustomCurrencyFormat);
}

void RewardItemWidget::SetData(const Meta::Data::RewardItemData& reward, bool show3DModel, bool showText) {
  using enum Meta::Data::RewardType;
  // The methods below mostly switch things on, and rely on this to have switched off whatever the
  // last reward used.
  CleanupPrevious();
  switch (reward.Type) {
    case LootBox: return ShowLootBox(reward.ID, show3DModel, showText);
    case Currency: return ShowCurrency(reward.GetCurrencyType(), reward.Value, show3DModel);
    case Character: return ShowCharacter(reward.GetCharacterOutfitId());
    case Hoverboard: return ShowHoverboard(reward.GetBoardUpgradeId());
    case City: return ShowCity(reward.ID);
    // `Default` is a reward type brought in by `using enum`, not the catch-all label. Both of
    // these types leave the widget cleared.
    case Default:
    case Trophy: return;
  }
}

void RewardItemWidget::SetRenderElements(Camera* renderCamera, SceneObject* modelRoot) {
  if (_characterRenderImage) _characterRenderImage->SetRenderElements(renderCamera, modelRoot);
  if (_hoverboardRenderImage) _hoverboardRenderImage->SetRenderElements(renderCamera, modelRoot);
}

// The pictures are switched off too, so that a figure which is not shown costs nothing, and one that is still loading
// does not appear over the next reward.
void RewardItemWidget::CleanupPrevious() {
  if (_characterRenderImage) {
    _characterRenderImage->Cleanup();
    _characterRenderImage->Owner()->SetActive(false);
  }
  if (_hoverboardRenderImage) {
    _hoverboardRenderImage->Cleanup();
    _hoverboardRenderImage->Owner()->SetActive(false);
  }
  if (_inlineTextIcon) _inlineTextIcon->Owner()->SetActive(false);
  SetActiveIfSet(_cityRewardDisplayRoot, false);
  SetActiveIfSet(_nonCityRewardDisplayRoot, false);
  // Removes the model that `ShowIconOrModel` created for the last reward.
  Destroy(_model);
  // An icon still on its way for the last city no longer matches and is dropped by the callback in
  // `ShowCity`.
  _cityId.clear();
}

void RewardItemWidget::ShowLootBox(const std::string& lootBoxId, bool show3DModel, bool showText) {
  // Returns before the root is switched on, so without the visuals system the widget stays blank.
  if (!_itemVisualsSystem) return;
  SetActiveIfSet(_nonCityRewardDisplayRoot, true);
  const auto box = Meta::GameDataManager::Instance().LootBoxes()->GetLootBoxData(lootBoxId);
  if (!box) return Console::WriteError("No loot box data found for {0}. Skipping reward item display.", lootBoxId);
  ShowIconOrModel(_itemVisualsSystem->GetLootBoxIcon(box->VisualId),
                  _itemVisualsSystem->GetLootBoxMenuModel(box->VisualId), show3DModel);
  // The empty text is written too, otherwise the name of an earlier reward would remain.
  SetNameText(showText ? Localization::Instance().GetString(box->Name) : "");
}

void RewardItemWidget::ShowCurrency(CurrencyType type, int value, bool show3DModel) {
  if (!_itemVisualsSystem) return;
  SetActiveIfSet(_nonCityRewardDisplayRoot, true);
  // The picture depends on the amount as well as the type, while the text and the small icon below
  // come from the currency's own visuals.
  ShowIconOrModel(_itemVisualsSystem->GetCurrencyPackIcon(type, value),
                  _itemVisualsSystem->GetCurrencyPackMenuModel(type, value), show3DModel);
  const Handle<CurrencyVisuals> visuals = _itemVisualsSystem->GetCurrencyVisuals(type);
  if (!visuals) return;
  SetCurrencyText(*visuals, value);
  if (!_inlineTextIcon) return;
  _inlineTextIcon->SetSprite(visuals->GetIcon());
  // `CleanupPrevious` has hidden this icon, so it appears only for currencies that ask for it.
  _inlineTextIcon->Owner()->SetActive(visuals->ShowIconWithAmount);
}

void RewardItemWidget::ShowCharacter(const CharacterOutfitIdentifier& character) {
  SetActiveIfSet(_nonCityRewardDisplayRoot, true);
  SetNameText(LocalizationHelper::GetCharacterName(character.Character.value_or("")));
  // Takes away the flat icon, as the figure is drawn by the render image.
  ShowIcon(nullptr);
  if (!_characterRenderImage) return;
  // Undoes the switching off in `CleanupPrevious`, before the figure is requested.
  _characterRenderImage->Owner()->SetActive(true);
  _characterRenderImage->ShowCharacter(character, OutfitVisualMode::Menu, true);
}

void RewardItemWidget::ShowHoverboard(const BoardUpgradeIdentifier& board) {
  SetActiveIfSet(_nonCityRewardDisplayRoot, true);
  SetNameText(LocalizationHelper::GetBoardName(board.Board.value_or("")));
  ShowIcon(nullptr);
  if (!_hoverboardRenderImage) return;
  // As with characters, the picture was switched off by `CleanupPrevious`.
  _hoverboardRenderImage->Owner()->SetActive(true);
  _hoverboardRenderImage->ShowBoard(board);
}

void RewardItemWidget::ShowCity(const std::string& cityId) {
  SetActiveIfSet(_cityRewardDisplayRoot, true);
  if (_cityNameText) _cityNameText->SetText(LocalizationHelper::GetCityName(cityId));
  if (!_cityIconImage || !_itemVisualsSystem) return;
  // Hidden until the right icon comes, so that the last city's picture doesn't stand beside the
  // new name.
  _cityIconImage->SetEnabled(false);
  // Set before the request, so that the callback finds it even if the answer comes at once.
  _cityId = cityId;
  const auto showIcon = [this, cityId](const Handle<CityIconConfiguration>& city) {
    // The captured id is the city that was asked for, the member the one now wanted. If "a" is
    // requested and then "b", the late icon of "a" meets "b" here and is ignored.
    if (cityId != _cityId) return;
    _cityIconImage->SetSprite(city->Icon);
    _cityIconImage->SetEnabled(true);
  };
  _itemVisualsSystem->GetCityIcon(cityId, {this, showIcon});
}

void RewardItemWidget::ShowIconOrModel(const Handle<Sprite>& icon, const Handle<SceneObject>& model, bool show3DModel) {
  // A model needs the caller's wish, a prefab and a place to stand. If one of them is missing, the
  // icon is shown instead; the two never appear together.
  const bool isModel = show3DModel && model && _3DModelRoot;
  if (isModel) _model = Instantiate(model, _3DModelRoot);
  ShowIcon(isModel ? nullptr : icon);
}

void RewardItemWidget::ShowIcon(const Handle<Sprite>& icon) {
  if (!_iconImage) return;
  _iconImage->SetSprite(icon);
  // Passing no sprite is how the other methods hide the icon.
  _iconImage->SetEnabled(icon != nullptr);
}

void RewardItemWidget::SetNameText(const std::string& text) {
  if (_nameText) _nameText->SetText(text);
}

void RewardItemWidget::SetCurrencyText(const CurrencyVisuals& visuals, int value) {
  // With a custom format of "+{0}", 50 becomes "+50"; without one, or when the widget ignores it,
  // the text is "50".
  const bool isPlain = _ignoreCustomCurrencyFormat || visuals.CustomFormat.empty();
  SetNameText(isPlain ? std::to_string(value) : Format(visuals.CustomFormat, value));
}

void RewardItemWidgetSeparateText::Describe(TypeBuilder<RewardItemWidgetSeparateText>& type) {
  type.Base<RewardItemWidget>();
  type.Field("_numberText", &RewardItemWidgetSeparateText::_numberText);
  type.Field("_numberFormat", &RewardItemWidgetSeparateText::_numberFormat);
}

// Called from `ShowCurrency` in place of the base version. The name label takes the currency's
// name and the amount goes to its own label, where 5 reads "x5" by default; neither the currency's
// custom format nor the switch to ignore it has a say here.
void RewardItemWidgetSeparateText::SetCurrencyText(const CurrencyVisuals& visuals, int value) {
  SetNameText(LocalizationHelper::GetCurrencyName(visuals.Type));
  if (_numberText) _numberText->SetText(Format(_numberFormat, value));
}

}  // namespace Tevo::Vaskor
