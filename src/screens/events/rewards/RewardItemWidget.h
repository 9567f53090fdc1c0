#pragma once

#include <string>

#include "meta/data/RewardItemData.h"
#include "offers/fwd.h"
#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"
#include "platform/ui/fwd.h"

namespace Tevo::Vaskor {

class CharacterRenderImage;
class HoverboardRenderImage;

/// Draws any reward but a trophy: as an icon or a model, with its name or amount. A template may leave out any part.
class RewardItemWidget : public Component {
 public:
  static void Describe(TypeBuilder<RewardItemWidget>& type);

  /// Both switches concern boxes; the first also currencies.
  void SetData(const Meta::Data::RewardItemData& reward, bool show3DModel, bool showText);
  /// Pictures on a `ModelStage` do without.
  void SetRenderElements(Camera* renderCamera, SceneObject* modelRoot);
  void CleanupPrevious();

  void ShowLootBox(const std::string& lootBoxId, bool show3DModel, bool showText);
  void ShowCurrency(CurrencyType type, int value, bool show3DModel);
  void ShowCharacter(const CharacterOutfitIdentifier& character);
  void ShowHoverboard(const BoardUpgradeIdentifier& board);
  void ShowCity(const std::string& cityId);

 protected:
  virtual void SetCurrencyText(const CurrencyVisuals& visuals, int value);
  void SetNameText(const std::string& text);

  Handle<SceneObject> _nonCityRewardDisplayRoot;
  Handle<Label> _nameText;
  Handle<Image> _iconImage;
  /// The currency's small icon beside the amount.
  Handle<Image> _inlineTextIcon;
  Handle<SceneObject> _cityRewardDisplayRoot;
  Handle<Label> _cityNameText;
  Handle<Image> _cityIconImage;
  Handle<SceneObject> _3DModelRoot;
  Handle<CharacterRenderImage> _characterRenderImage;
  Handle<HoverboardRenderImage> _hoverboardRenderImage;

 private:
  void ShowIconOrModel(const Handle<Sprite>& icon, const Handle<SceneObject>& model, bool show3DModel);
  void ShowIcon(const Handle<Sprite>& icon);

  Handle<UIItemVisualsSystem> _itemVisualsSystem;
  bool _ignoreCustomCurrencyFormat = false;

  Handle<SceneObject> _model;
  /// Whose icon is awaited.
  std::string _cityId;
};

/// Shows a currency's name, and its amount in a label of its own.
class RewardItemWidgetSeparateText : public RewardItemWidget {
 public:
  static void Describe(TypeBuilder<RewardItemWidgetSeparateText>& type);

 protected:
  void SetCurrencyText(const CurrencyVisuals& visuals, int value) override;

 private:
  Handle<Label> _numberText;
  std::string _numberFormat = "x{0}";
};

}  // namespace Tevo::Vaskor
