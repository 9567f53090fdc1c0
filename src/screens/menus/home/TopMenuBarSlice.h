#pragma once

#include "meta/fwd.h"
#include "platform/tasks/Task.h"
#include "screens/worldmap/fwd.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

/// The bar above the home screen and the pages: the score multiplier, and what the wallet holds.
class TopMenuBarSlice : public UI::Slice {
 public:
  static void Describe(TypeBuilder<TopMenuBarSlice>& type);

  void PrepareShow() override;
  void UpdateSlice() override;
  void PrepareHide() override;

  void ShowMultiplierTip();
  /// Offers more hoverboards.
  void ShowCurrencyView();

 private:
  void RefreshMultiplierLabel();
  void RefreshWallet();
  void HandleUpdateCityMultiplier();
  Task<> DoDelayedRefresh();

  Handle<ScoreMultiplier> _scoreMultiplier;
  Handle<Label> _multiplierText;
  Handle<Label> _coinsText;
  Handle<Label> _keysText;
  Handle<Label> _boardsText;
  Handle<UI::ViewConfig> _multiplierTip;
  Handle<UI::ViewConfig> _notEnoughOtherCurrency;
  Handle<MapConfig> _mapConfig;
  Handle<Common::EventChannel> _updateCityMultiplierEvent;
};

}  // namespace Tevo::Vaskor
