#pragma once

#include "screens/menus/shop/widgets/ProductShopWidget.h"

namespace Tevo::Vaskor {

class BreadcrumbNotificationNode;

/// Sells a loot box, and leads to what it may hold.
class LootBoxProductShopWidget : public ProductShopWidget {
 public:
  static void Describe(TypeBuilder<LootBoxProductShopWidget>& type);

  std::string GetBreadcrumbNotificationPath(const Slot& data) const override;
  void HandleOnClickInfoButton();

 protected:
  void BuildProduct() override;

 private:
  /// May be missing.
  Handle<BreadcrumbNotificationNode> _breadcrumbNode;
  Handle<UI::ViewConfig> _lootBoxContentPopupView;
};

/// The box of tokens: free once, and sold out when no character needs any more.
class TokenBoxShopWidget : public LootBoxProductShopWidget {
 public:
  static void Describe(TypeBuilder<TokenBoxShopWidget>& type);

  void RefreshWidget() override;
  void GiveFreeTokenBox();

 private:
  Handle<SceneObject> _freePurchaseButton;
  Handle<RewardViewSystem> _rewardViewSystem;
};

/// The box that is free every few hours.
class FreeLootBoxShopWidget : public ShopWidget {
 public:
  static void Describe(TypeBuilder<FreeLootBoxShopWidget>& type);

  std::string GetBreadcrumbNotificationPath(const Slot& data) const override;
  void RefreshWidget() override;
  void HandleOnClickCollectButton();
  void HandleOnClickInfoButton();

 private:
  void HandleFrame() override;

  Handle<UI::ViewConfig> _lootBoxContentPopupView;
  Handle<SceneObject> _collectButton;
  Handle<SceneObject> _collectedCheckmark;
  Handle<Label> _nameText;
  Handle<Label> _timeLeftText;
  Handle<RewardViewSystem> _rewardViewSystem;

  CountdownLabel _timeLeft;
};

}  // namespace Tevo::Vaskor
