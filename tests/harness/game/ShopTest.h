#pragma once

#include <gmock/gmock.h>

#include "harness/Refusal.h"
#include "harness/game/RunTest.h"
#include "meta/GameDataManager.h"
#include "platform/ui/layout/Rectangle.h"
#include "screens/menus/shop/ShopPanel.h"
#include "ui/navigation/NavigationManager.h"

namespace Harness {

/// A player with a purse, on a day of January 2027. The 4th is a Monday.
class ShopTest : public RunTest {
 protected:
  using CurrencyType = Tevo::Vaskor::CurrencyType;
  static constexpr auto Coins = CurrencyType::Coins, Keys = CurrencyType::Keys;

  static void SetBalance(CurrencyType type, int amount) { Profile().Wallet.AddCurrency(type, amount - Balance(type)); }

  [[nodiscard]] testing::AssertionResult StartsWith(int coins, int keys, int day = 6) {
    const auto fillPurse = [=] {
      SetBalance(Coins, coins);
      SetBalance(Keys, keys);
    };
    return StartsAtHome({.UtcNow = {2027, 1, day, 12, 0, 0, Platform::DateTimeKind::Utc}, .EditSave = fillPurse});
  }
  [[nodiscard]] bool EntersShop() {
    if (!Player().Presses("Stations/Shop") || !Shows("200_Shop")) return false;
    Step(4, .3);  // It may scroll to what is new.
    return true;
  }

  /// Whether the page has a widget of that name, which is in sight afterwards.
  [[nodiscard]] bool Browses(const std::string& name) {
    const auto& page = *Platform::FindFirstComponent<Tevo::Vaskor::ShopPanel>();
    for (const auto& slot : page.GetComponent<Tevo::UI::UIRecycleScrolling>()->RecycleScrollingSlots()) {
      if (!slot || (slot->IsFilled() && slot->Element->Name() != name)) continue;
      page.GetComponent<Tevo::UI::ScrollListSnapping>()->ScrollToElement(*Platform::Rectangle::Of(slot->Owner()));
      Step(4, .3);
      if (slot->IsFilled() && slot->Element->Name() == name) return true;
    }
    return false;
  }

  /// Taps through the reward screens, until that view is back.
  [[nodiscard]] testing::AssertionResult TakesRewardsUntil(const std::string& view) {
    if (!StepUntil([&] { return CurrentView().starts_with("75"); }, 100))
      return Refusal("No reward is shown, but the view '" + CurrentView() + "'.");
    for (int tap = 0; tap < 60 && (CurrentView() != view || Navigation().HasNavigationQueued()); ++tap) {
      if (CurrentView() != view) Player().Types(Platform::Key::Escape);
      Step(4, .1);
    }
    return Shows(view);
  }
};

}  // namespace Harness
